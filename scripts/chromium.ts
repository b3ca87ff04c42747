/*
 * Settles which browser executable to run by going through candidates in order and taking the
 * first that this user may execute. It also holds the switches that keep a browser from making
 * connections of its own.
 */
import { chromium } from '@playwright/test';
import { accessSync, constants } from 'node:fs';
import path from 'node:path';

import { packagedChromium } from './packagedChromium';

/** The browser of the walks and the benchmark: a setting, else what this machine has, else the one of `npm install`. */
export function findChromium(): string {
  if (process.env.CHROMIUM_PATH) return process.env.CHROMIUM_PATH;
  const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];
  const folders = (process.env.PATH ?? '').split(path.delimiter).filter(Boolean);
  // The name counts before the folder: chromium in the last folder of PATH wins over google-chrome
  // in the first.
  const onPath = names.flatMap((name) => folders.map((folder) => path.join(folder, name)));
  const elsewhere = [
    chromium.executablePath(),
    '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
    '/Applications/Chromium.app/Contents/MacOS/Chromium',
  ];
  // The packaged browser is asked for only when no candidate can be executed, since that may mean
  // unpacking it first.
  const found = [...onPath, ...elsewhere].find(isExecutable) ?? packagedChromium();
  if (found) return found;
  throw new Error(
    'The browser tests need Chromium or Chrome: install one (npx playwright install chromium) or name it in CHROMIUM_PATH.',
  );
}

function isExecutable(file: string): boolean {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

export const quietChromium = [
  '--disable-quic',
  '--no-first-run',
  '--disable-background-networking',
  '--disable-component-update',
  '--disable-sync',
];
