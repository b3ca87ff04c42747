import { execFileSync, spawnSync } from 'node:child_process';
import { existsSync, mkdirSync, mkdtempSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import path from 'node:path';

import { devDependencies } from '../package.json';

const folder = path.resolve(__dirname, '../dist', `chromium-${devDependencies['@sparticuz/chromium']}`);

/** A bare Linux lacks fonts and libraries, too. Those of the package are too new for some Linux that has its own. */
const start = `#!/bin/sh
here=$(dirname "$0")
export XDG_DATA_HOME="$here"
"$here/chromium" --version >/dev/null 2>&1 || export LD_LIBRARY_PATH="$here/al2023/lib"
exec "$here/chromium" "$@"
`;

/** The browser that comes with `npm install`, where it runs: on Linux with an Intel or AMD processor. */
export function packagedChromium(): string | undefined {
  if (!existsSync(folder)) unpack();
  const browser = path.join(folder, 'start');
  return spawnSync(browser, ['--version']).status === 0 ? browser : undefined;
}

/** Somewhere else until it is whole: this may be interrupted, and somebody else may be unpacking it, too. */
function unpack(): void {
  mkdirSync(path.dirname(folder), { recursive: true });
  const freshFolder = mkdtempSync(`${folder}-`);
  execFileSync(process.execPath, ['-e', "require('@sparticuz/chromium').executablePath()"], {
    cwd: __dirname,
    // It unpacks to where temporary files go, and its libraries only for this runtime.
    env: { ...process.env, TMPDIR: freshFolder, AWS_LAMBDA_JS_RUNTIME: 'nodejs20.x' },
  });
  writeFileSync(path.join(freshFolder, 'start'), start, { mode: 0o755 });
  try {
    renameSync(freshFolder, folder);
  } catch (error) {
    rmSync(freshFolder, { recursive: true });
    if (!existsSync(folder)) throw error;
  }
}
