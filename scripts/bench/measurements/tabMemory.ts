import type { Page } from '@playwright/test';

import { signIn } from '../../../e2e/signIn';
import { builtApp } from '../../builtApp';
import { repeat } from '../figures';
import type { Measurement } from '../Measurement';
import { startBrowser, withPhone } from '../phone';

async function visitEveryTab(page: Page): Promise<void> {
  for (const tab of await page.getByRole('tablist').last().getByRole('tab').all()) {
    await tab.click();
    await page.waitForLoadState('networkidle');
  }
}

/** In megabytes, without what only waits to be cleared away. */
async function readMemory(page: Page): Promise<number> {
  const tools = await page.context().newCDPSession(page);
  await tools.send('HeapProfiler.collectGarbage');
  const { usedSize } = await tools.send('Runtime.getHeapUsage');
  await tools.detach();
  return usedSize / 1e6;
}

export const tabMemory: Measurement = {
  name: 'Memory after ten visits to every tab',
  goal: 'no growth from the third on',
  async measure() {
    // A browser that compiles the code it often runs would keep more from visit to visit, whatever the app does.
    const browser = await startBrowser('--js-flags=--jitless');
    try {
      return await withPhone(browser, builtApp, async (page) => {
        await signIn(page);
        const memory = await repeat(10, async () => {
          await visitEveryTab(page);
          return readMemory(page);
        });
        return `${memory[9]!.toFixed(2)} MB; after the third ${memory[2]!.toFixed(2)} MB`;
      });
    } finally {
      await browser.close();
    }
  },
};
