/*
 * Counts the frames the app needs to show a running workout once its data has arrived. The workout
 * is started once; then each of nine turns reloads the page, starts the counter and taps the
 * banner. The page reports the number of answers and the frames after the last of them, and a turn
 * without exactly one answer stops the measurement.
 */
import type { Browser, Page } from '@playwright/test';

import { openWorkout } from '../../../e2e/openWorkout';
import { signIn } from '../../../e2e/signIn';
import { builtApp } from '../../builtApp';
import { describe, repeat } from '../figures';
import type { Measurement } from '../Measurement';
import { withPhone } from '../phone';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();

/** Runs in the page: from the answer on, the frames up to the one that has the workout. */
function countFrames() {
  const ends = () =>
    performance
      .getEntriesByType('resource')
      .filter(({ name }) => name.includes('GetUserWorkoutSession'))
      .map((entry) => (entry as PerformanceResourceTiming).responseEnd);
  // Drops what the reload has fetched, so that only answers to the tap are counted.
  performance.clearResourceTimings();
  const frames = new Promise<{ answers: number; count: number }>((resolve) => {
    const times: number[] = [];
    const look = () => {
      // Noted before the check, so the frame that has the workout counts too. With frames at 100,
      // 116, 133 and 150 ms, an answer at 120 and the workout seen at 150, the count is 2.
      times.push(performance.now());
      if (!document.querySelector('[aria-label="Continue"]')) requestAnimationFrame(look);
      else
        resolve({ answers: ends().length, count: times.filter((time) => time > Math.max(...ends())).length });
    };
    requestAnimationFrame(look);
  });
  return { frames };
}

async function openFromBanner(page: Page): Promise<number> {
  // What the phone had in mind is gone
  await page.reload();
  await button(page, 'Workout in progress').waitFor();
  await page.waitForLoadState('networkidle');
  const counting = await page.evaluateHandle(countFrames);
  await button(page, 'Workout in progress').click();
  const { answers, count } = await counting.evaluate(({ frames }) => frames);
  if (answers !== 1) throw new Error(`It took ${answers} answers`);
  return count;
}

export const runningWorkout: Measurement = {
  name: "From the banner's tap to the running workout, after the one answer that it needs",
  goal: '1 frame',
  measure: (browser: Browser) =>
    withPhone(browser, builtApp, async (page) => {
      await signIn(page);
      await openWorkout(page, 'Jensen Clara', 'Upper body');
      await button(page, 'Start workout').click();
      await button(page, 'Mark as completed').waitFor();
      return describe(await repeat(9, () => openFromBanner(page)), 'frames');
    }),
};
