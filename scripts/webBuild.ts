import { spawnSync } from 'node:child_process';
import { existsSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import path from 'node:path';

const root = path.resolve(__dirname, '..');
export const webBuildFolder = path.join(root, 'dist', 'web');
const stamp = path.join(webBuildFolder, '.built-from');

/** Makes the browser build when there is none, or when a source has changed since. */
export function ensureWebBuild(): void {
  const state = newestSource();
  if (existsSync(stamp) && readFileSync(stamp, 'utf8') === state) return;

  console.log('Building the app for the browser …');
  rmSync(webBuildFolder, { recursive: true, force: true });
  const build = spawnSync('npx', ['expo', 'export', '--platform', 'web', '--output-dir', webBuildFolder], {
    cwd: root,
    env: { ...process.env, EXPO_OFFLINE: '1', CI: '1' },
    encoding: 'utf8',
  });
  if (build.status !== 0) throw new Error(`The browser build failed.\n${build.stdout}\n${build.stderr}`);
  writeFileSync(stamp, state);
}

function newestSource(): string {
  const files = ['app.config.ts', 'babel.config.js', 'metro.config.js', 'package-lock.json'].map((name) =>
    path.join(root, name),
  );
  const sources = readdirSync(path.join(root, 'src'), { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map((entry) => path.join(entry.parentPath, entry.name));
  const all = [...files, ...sources];
  return `${all.length} files, ${Math.max(...all.map((file) => statSync(file).mtimeMs))}`;
}
