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

/** The rows and texts of the screens beneath the one on top are in the page, too: a walk finds what a user sees. */
function findOnlyVisible(page: Page): void {
  for (const name of ['getByText', 'getByTestId', 'getByLabel', 'getByPlaceholder'] as const) {
    const find = page[name].bind(page) as (...what: unknown[]) => Locator;
    Object.assign(page, { [name]: (...what: unknown[]) => find(...what).filter({ visible: true }) });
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
  page: async ({ page }, provide) => {
    findOnlyVisible(page);
    await provide(page);
  },
  baseURL: async ({ address }, provide) => provide(address),
});

export { expect, type Page };
