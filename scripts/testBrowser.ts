/*
 * Runs the Playwright tests with the browser found and a current web build, passing on
 * command-line arguments; a run that ends without a status counts as 1.
 */
import { spawnSync } from 'node:child_process';

import { findChromium } from './chromium';
import { ensureWebBuild } from './webBuild';

try {
  const chromium = findChromium();
  ensureWebBuild();
  const walks = spawnSync('npx', ['playwright', 'test', ...process.argv.slice(2)], {
    stdio: 'inherit',
    env: { ...process.env, CHROMIUM_PATH: chromium },
  });
  process.exitCode = walks.status ?? 1;
} catch (error) {
  console.error(error instanceof Error ? error.message : error);
  process.exitCode = 1;
}
