import { type Browser, chromium, type Page } from '@playwright/test';

import { listen } from '../../sandbox/http/listen';
import { findChromium, quietChromium } from '../chromium';
import { type AppSource, createFrontServer } from '../frontServer';

const phone = {
  viewport: { width: 390, height: 844 },
  deviceScaleFactor: 2,
  hasTouch: true,
  locale: 'en-GB',
  timezoneId: 'Europe/Rome',
};

export const startBrowser = (...flags: string[]): Promise<Browser> =>
  chromium.launch({ executablePath: findChromium(), args: [...quietChromium, ...flags] });

/** Lets an app run on a new phone, with a platform that nobody else uses. */
export async function withPhone<T>(
  browser: Browser,
  app: AppSource,
  run: (page: Page, address: string) => Promise<T>,
): Promise<T> {
  const server = createFrontServer(app, {});
  const address = `http://localhost:${await listen(server, 0)}`;
  const context = await browser.newContext({ ...phone, baseURL: address });
  // The compiler that runs these scripts wraps functions in this helper, which pages lack.
  await context.addInitScript('globalThis.__name = (named) => named');
  try {
    return await run(await context.newPage(), address);
  } finally {
    await context.close();
    server.closeAllConnections();
    server.close();
  }
}

/** Four times slower: a cheap phone. */
export async function slowDown(page: Page): Promise<void> {
  const tools = await page.context().newCDPSession(page);
  await tools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
}

/** Every request to the platform takes so many milliseconds longer: a phone on the move. */
export async function delayRequests(page: Page, milliseconds: number): Promise<void> {
  await page.route(/\/platform\//, async (route) => {
    await new Promise((resolve) => setTimeout(resolve, milliseconds));
    // The page may be gone by then.
    await route.continue().catch(() => undefined);
  });
}
