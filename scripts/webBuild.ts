/*
 * Keeps one browser build in dist/web and reuses it while the sources look the same. A stamp file
 * inside the build holds the summary of the sources it was made from, and a differing summary
 * leads to a new build that replaces the folder.
 */
import { existsSync, readdirSync, readFileSync, renameSync, rmSync, statSync, writeFileSync } from 'node:fs';
import path from 'node:path';

import { exportBundles } from './exportBundles';

const root = path.resolve(__dirname, '..');
export const webBuildFolder = path.join(root, 'dist', 'web');
const stamp = '.built-from';

/** Makes the browser build when there is none, or when a source has changed since. */
export function ensureWebBuild(): void {
  // Taken before bundling: a source saved while the bundler runs then differs from the stamp, and
  // the next call builds again.
  const state = newestSource();
  const lastStamp = path.join(webBuildFolder, stamp);
  if (existsSync(lastStamp) && readFileSync(lastStamp, 'utf8') === state) return;

  console.log('Building the app for the browser …');
  // Made beside the last one, which a preview or walks may be showing.
  const freshFolder = `${webBuildFolder}-${process.pid}`;
  exportBundles({ project: root, platforms: ['web'], outputFolder: freshFolder });
  writeFileSync(path.join(freshFolder, stamp), state);
  rmSync(webBuildFolder, { recursive: true, force: true });
  renameSync(freshFolder, webBuildFolder);
}

function newestSource(): string {
  const files = ['app.config.ts', 'babel.config.js', 'metro.config.js', 'package-lock.json'].map((name) =>
    path.join(root, name),
  );
  const sources = ['src', 'public']
    .flatMap((folder) => readdirSync(path.join(root, folder), { recursive: true, withFileTypes: true }))
    .filter((entry) => entry.isFile())
    .map((entry) => path.join(entry.parentPath, entry.name));
  const all = [...files, ...sources];
  // The count notices a deleted file, which may leave the newest time as it was: "212 files, 1700"
  // becomes "211 files, 1700".
  return `${all.length} files, ${Math.max(...all.map((file) => statSync(file).mtimeMs))}`;
}
