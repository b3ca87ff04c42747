/*
 * Measures a start of the app by someone who is already signed in. One phone signs in at full
 * speed, then the delay and the usable mark are set up, and the app is opened seven times in the
 * same browser context. Each opening yields a time in seconds and the longest chain of requests
 * that followed one another.
 */
import type { Browser, Page } from '@playwright/test';

import { signIn } from '../../../e2e/signIn';
import { builtApp } from '../../builtApp';
import { addActivities, tenToday } from '../activities';
import { describe, median, repeat } from '../figures';
import type { Measurement } from '../Measurement';
import { delayRequests, withPhone } from '../phone';
import { markWhenUsable, readMark } from '../usable';

const DELAY = 400;

/** Runs in the page: how many requests the list has waited for one after another, whatever the machine takes. */
function countWaits(usableAt: number): number {
  const requests = (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
    .filter(({ name, responseEnd }) => name.includes('/platform/') && responseEnd <= usableAt)
    .map(({ startTime, responseEnd }) => ({ startTime, responseEnd, waits: 1 }))
    .sort((a, b) => a.startTime - b.startTime);
  for (const request of requests) {
    // With requests at 0–400, 100–500 and 450–850 ms, the third can only have waited for the
    // first, so it counts 2. Sorting by start makes the earlier counts final before they are read
    // here.
    const before = requests.filter(({ responseEnd }) => responseEnd <= request.startTime);
    request.waits = 1 + Math.max(0, ...before.map(({ waits }) => waits));
  }
  return Math.max(0, ...requests.map(({ waits }) => waits));
}

async function openAgain(page: Page) {
  await page.goto('/');
  const time = await readMark(page, 'usable');
  return { time: time / 1000, waits: await page.evaluate(countWaits, time) };
}

const startAgain = (browser: Browser) =>
  withPhone(browser, builtApp, async (page, address) => {
    await addActivities(address, 'sofia.lindgren', tenToday);
    await signIn(page);
    await page.waitForLoadState('networkidle');
    await delayRequests(page, DELAY);
    // Stays in force for later loads of the page, so one call serves all seven openings.
    await page.addInitScript(markWhenUsable, '[role="checkbox"]');
    return repeat(7, () => openAgain(page));
  });

export const keptSession: Measurement = {
  name: `From the start with a kept session to today's list, at ${DELAY} ms a request`,
  goal: '2.0 s, 5 waits',
  async measure(browser) {
    const runs = await startAgain(browser);
    const times = runs.map(({ time }) => time);
    return `${describe(times, 's', 1)}, ${median(runs.map(({ waits }) => waits))} waits`;
  },
};
