/*
 * Measures the longest frame in the history of an exercise, once while it scrolls and once while
 * it goes to full screen and back. Both share the way there and differ only in the action that is
 * repeated five times.
 */
import type { Browser, Page } from '@playwright/test';

import { openWorkout } from '../../../e2e/openWorkout';
import { signIn } from '../../../e2e/signIn';
import { builtApp } from '../../builtApp';
import { describe, repeat } from '../figures';
import { longestFrame, scroll } from '../frames';
import type { Measurement } from '../Measurement';
import { slowDown, withPhone } from '../phone';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();

/**
 * Turns an action on the open history into the `measure` of a measurement.
 */
const onHistory = (measure: (page: Page) => Promise<number>) => (browser: Browser) =>
  withPhone(browser, builtApp, async (page) => {
    await signIn(page);
    await openWorkout(page, 'Jensen Clara', 'Upper body');
    await page.getByRole('button', { name: /Chest press/ }).click();
    await button(page, 'View history').click();
    await button(page, 'Full screen').waitFor();
    await page.waitForLoadState('networkidle');
    // Slows the phone only now, so that signing in and loading keep their usual speed.
    await slowDown(page);
    return describe(await repeat(5, () => measure(page)), 'ms');
  });

export const scrollingHistory: Measurement = {
  name: "Longest frame while a year of an exercise's history scrolls, on a slow phone",
  goal: 'under 50 ms',
  measure: onHistory((page) =>
    longestFrame(page, async () => {
      // Down and up again, so that the next run sets out from the top as well.
      for (const distance of [3000, -3000]) await scroll(page, distance);
    }),
  ),
};

export const turningHistory: Measurement = {
  name: 'Longest frame while it turns on its side and back, on a slow phone',
  goal: 'under 50 ms',
  measure: onHistory((page) =>
    longestFrame(page, async () => {
      await button(page, 'Full screen').click();
      await button(page, 'Exit full screen').click();
      // Keeps the frames of the way back within the measurement, and has the button ready for the
      // next run.
      await button(page, 'Full screen').waitFor();
    }),
  ),
};
