import type { Browser, Page } from '@playwright/test';

import { openWorkout } from '../../../e2e/openWorkout';
import { signIn } from '../../../e2e/signIn';
import { builtApp } from '../../builtApp';
import { median, repeat } from '../figures';
import type { Measurement } from '../Measurement';
import { withPhone } from '../phone';
import { readMark, timeFromTap } from '../usable';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last();

/** How many answers it takes, and how many frames follow the last one. */
async function openFromBanner(page: Page) {
  // What the phone had in mind is gone
  await page.reload();
  const banner = button(page, 'Workout in progress');
  await banner.waitFor();
  await page.waitForLoadState('networkidle');
  await page.evaluate(() => performance.clearResourceTimings());
  await timeFromTap(page, banner, '[role="progressbar"][aria-valuemax]');
  const usable = await readMark(page, 'usable');
  const answers = await page.evaluate(
    (until) =>
      performance
        .getEntriesByType('resource')
        .filter(({ name }) => name.includes('GetUserWorkoutSession'))
        .map((entry) => (entry as PerformanceResourceTiming).responseEnd)
        .filter((end) => end <= until),
    usable,
  );
  return { roundTrips: answers.length, after: usable - Math.max(...answers) };
}

export const runningWorkout: Measurement = {
  name: "From the banner's tap to the running workout",
  goal: '1 round trip and 1 frame (17 ms)',
  measure: (browser: Browser) =>
    withPhone(browser, builtApp, async (page) => {
      await signIn(page);
      await openWorkout(page, 'Jensen Clara', 'Upper body');
      await button(page, 'Start workout').click();
      await button(page, 'Mark as completed').waitFor();
      const runs = await repeat(9, () => openFromBanner(page));
      const [trips, after] = [
        median(runs.map(({ roundTrips }) => roundTrips)),
        median(runs.map((run) => run.after)),
      ];
      return `${trips} round trip, and ${after.toFixed(0)} ms`;
    }),
};
