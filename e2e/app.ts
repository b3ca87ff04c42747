import { test as base, expect, type Locator, type Page } from '@playwright/test';
import type { AddressInfo } from 'node:net';

import { listen } from '../sandbox/http/listen';
import type { Play } from '../sandbox/server';
import type { SettingValues } from '../scripts/buildSettings';
import { builtApp } from '../scripts/builtApp';
import { createFrontServer } from '../scripts/frontServer';

interface Options {
  /** Build settings of this walk, such as the environment or the phone that the browser plays. */
  settings: SettingValues;
  /** How the platform plays the world around the app. Here nobody trains on unless a pace is given. */
  play: Play;
}

interface Fixtures {
  /** The built app with a platform of its own: what one walk saves, no other one sees. */
  address: string;
}

/** The other tabs and whatever a sheet lies over are in the page, too: a walk finds what a user can reach. */
function findWithinReach(page: Page, browserName: string): void {
  for (const name of ['getByText', 'getByTestId', 'getByLabel', 'getByPlaceholder'] as const) {
    const find = page[name].bind(page) as (...what: unknown[]) => Locator;
    const findVisible = (...what: unknown[]) => find(...what).filter({ visible: true });
    const findReachable = (...what: unknown[]) => findVisible(...what).and(page.locator(':not([inert] *)'));
    // The walks are played on phones, too, which know no selectors
    Object.assign(page, { [name]: browserName === 'chromium' ? findReachable : findVisible });
  }
}

export const test = base.extend<Options & Fixtures>({
  settings: [{}, { option: true }],
  play: [{}, { option: true }],
  address: async ({ settings, play }, provide) => {
    const server = createFrontServer(builtApp, settings, { trainingPace: null, ...play });
    await listen(server, 0);
    await provide(`http://localhost:${(server.address() as AddressInfo).port}`);
    server.closeAllConnections();
    server.close();
  },
  page: async ({ page, browserName }, provide) => {
    findWithinReach(page, browserName);
    // A tap that meets the shield over a new page would scroll it and try again at once: the app takes that for scrolling
    if (browserName === 'chromium')
      await page.addLocatorHandler(page.getByTestId('shield').first(), async () => {});
    await provide(page);
  },
  baseURL: async ({ address }, provide) => provide(address),
});

export { expect, type Page };
