import { defineConfig } from '@playwright/test';

import { findChromium, quietChromium } from './scripts/chromium';

/** The platform of a walk and its phone are in the same place: late in the evening they would differ about the day. */
process.env.TZ = 'Europe/Rome';

export default defineConfig({
  testDir: 'e2e',
  testMatch: '**/*.walk.ts',
  fullyParallel: true,
  workers: process.env.CI ? 4 : undefined,
  timeout: 60_000,
  expect: { timeout: 10_000 },
  retries: 0,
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
