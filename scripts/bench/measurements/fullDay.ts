/*
 * Times how smoothly the calendar scrolls on a crowded day. Each of five runs has a phone of its
 * own, stores the activities before signing in, and slows the processor only once the day has
 * loaded, so that just the scrolling is measured at the slow pace.
 */
import type { Browser } from '@playwright/test';

import { signIn } from '../../../e2e/signIn';
import { builtApp } from '../../builtApp';
import { addActivities } from '../activities';
import { describe, repeat } from '../figures';
import { longestFrame, scroll } from '../frames';
import type { Measurement } from '../Measurement';
import { slowDown, withPhone } from '../phone';

/** From 7:00 on, each over the next seven. */
const sixtyAtOnce = Array.from({ length: 60 }, (_, index) => {
  // In minutes since midnight. The first runs from 420 to 495, so the eighth, at 490, still
  // overlaps it and the ninth, at 500, does not.
  const start = 7 * 60 + index * 10;
  return { day: 0, time: { start, end: start + 75 } };
});

const scrollFullDay = (browser: Browser) =>
  withPhone(browser, builtApp, async (page, address) => {
    await addActivities(address, 'sofia.lindgren', sixtyAtOnce);
    await signIn(page);
    await page.getByRole('tab', { name: 'Calendar' }).click();
    await page.getByRole('button', { name: /^Talk/ }).nth(5).waitFor({ state: 'attached' });
    await page.waitForLoadState('networkidle');
    await slowDown(page);
    return longestFrame(page, async () => {
      for (const distance of [-1500, 1500, -1500]) await scroll(page, distance);
    });
  });

export const fullDay: Measurement = {
  name: 'Longest frame while a day with 60 activities at once scrolls, on a slow phone',
  goal: 'under 50 ms',
  measure: async (browser) => describe(await repeat(5, () => scrollFullDay(browser)), 'ms'),
};
