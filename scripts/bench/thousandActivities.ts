/*
 * Finds the longest frame while the list of all activities is scrolled to its end on a slowed
 * phone. The activities are stored and the first rows loaded at full speed; then scrolling goes on
 * until the list has asked for its last row. Three runs, each on a new phone, make up the figure.
 */
import type { Browser } from '@playwright/test';

import { signIn } from '../../e2e/signIn';
import { builtApp } from '../builtApp';
import { addActivities } from './activities';
import { describe, repeat } from './figures';
import { longestFrame, scroll } from './longestFrame';
import type { Measurement } from './Measurement';
import { slowDown, withPhone } from './phone';

const count = 1000;

const scrollThemAll = (browser: Browser) =>
  withPhone(browser, builtApp, async (page, address) => {
    const plan = Array.from({ length: count }, (_, index) => ({ day: index % 200 }));
    await addActivities(address, 'sofia.lindgren', plan);
    await signIn(page);
    await page.getByRole('tab', { name: 'Calendar' }).click();
    await page.getByRole('button', { name: 'All activities' }).click();
    await page.getByRole('checkbox').first().waitFor();
    await page.waitForLoadState('networkidle');

    // The list asks for its rows as they come near.
    let lastRow = 0;
    // The body of the request says up to which row the list asks; once that reaches 1,000, the
    // loop below ends.
    page.on('request', (request) => {
      if (request.url().includes('/Tasks')) lastRow = request.postDataJSON().to;
    });
    await slowDown(page);
    return longestFrame(page, async () => {
      while (lastRow < count) await scroll(page, 5000);
    });
  });

export const thousandActivities: Measurement = {
  name: 'Longest frame while 1,000 activities scroll, on a slow phone',
  goal: 'under 50 ms',
  measure: async (browser) => describe(await repeat(3, () => scrollThemAll(browser)), 'ms'),
};
