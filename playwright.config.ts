import { defineConfig } from '@playwright/test';

import { findChromium, quietChromium } from './scripts/chromium';

/**
 * Whenever the walks run, it is about noon where they take place: none meets midnight. The platform and the phone are in
 * that same place, or they would differ about the day.
 */
const hoursToNoon = 12 - new Date().getUTCHours();
// These names count westwards
process.env.TZ = `Etc/GMT${hoursToNoon < 0 ? '+' : '-'}${Math.abs(hoursToNoon)}`;

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.walk.ts',
  fullyParallel: true,
  workers: process.env.CI ? 4 : undefined,
  // For slow machines: only what fails waits that long
  timeout: 180_000,
  expect: { timeout: 30_000 },
  reporter: 'list',
  use: {
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    hasTouch: true,
    locale: 'en-GB',
    timezoneId: process.env.TZ,
    screenshot: 'only-on-failure',
    trace: 'retain-on-failure',
    launchOptions: { executablePath: findChromium(), args: quietChromium },
  },
});
