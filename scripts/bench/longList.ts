import type { Browser, Page } from '@playwright/test';

import { signIn } from '../../e2e/signIn';
import { builtApp } from '../builtApp';
import { median, repeat } from './figures';
import { frameTimes, scroll } from './frames';
import type { Measurement } from './Measurement';
import { slowDown, withPhone } from './phone';
import { findScroller, isAtEnd, makeStatic, type Scroller, watchGaps } from './scroller';

interface LongList {
  /** "1,000 activities" */
  name: string;
  count: number;
  /** How far down they lie, in points, where more follow. */
  length?: number;
  /** Selects something that every row has, and nothing else on the screen. */
  row: string;
  /** It begins at its bottom, as a chat does. */
  isUpsideDown?: boolean;
  /** Saves the rows through the platform. */
  fill?: (address: string) => Promise<void>;
  /** Leads from the home tab to the list. */
  open: (page: Page) => Promise<void>;
}

const RUNS = 3;

async function scrollToEnd(page: Page, scroller: Scroller, step = 5000, length = Infinity): Promise<void> {
  const isThere = async () =>
    (await isAtEnd(scroller)) || (await scroller.evaluate(({ scrollTop }) => scrollTop)) >= length;
  while (!(await isThere())) {
    await scroll(page, step);
    // The next page may still be on its way.
    if (await isAtEnd(scroller)) await page.waitForTimeout(1000);
  }
}

async function compare(page: Page, { row, count, length, isUpsideDown, open }: LongList) {
  await page.goto('/');
  await open(page);
  const list = await findScroller(page, row);
  await page.waitForLoadState('networkidle');

  const seen = await watchGaps(list);
  const frames = await frameTimes(page, () => scrollToEnd(page, list, isUpsideDown ? -5000 : 5000, length));
  const { looks, gaps } = await seen.jsonValue();

  const still = await makeStatic(list, row, count);
  const stillFrames = await frameTimes(page, () => scrollToEnd(page, still));
  return {
    longest: Math.max(...frames),
    longestOfStill: Math.max(...stillFrames),
    slow: frames.filter((time) => time > 50).length,
    empty: (100 * gaps) / looks,
  };
}

/** Measures how a list scrolls beside a page that only scrolls: whatever slows the machine down meets both. */
export const longList = (list: LongList): Measurement => ({
  name: `Longest frame while ${list.name} scroll on a slow phone, beside a static page of the same rows`,
  goal: '2 ×',
  async measure(browser: Browser) {
    const runs = await withPhone(browser, builtApp, async (page, address) => {
      await list.fill?.(address);
      await signIn(page);
      await slowDown(page);
      return repeat(RUNS, () => compare(page, list));
    });
    const middle = (read: (run: (typeof runs)[number]) => number, digits = 0) =>
      median(runs.map(read)).toFixed(digits);
    return [
      `${middle((run) => run.longest / run.longestOfStill, 1)} × (${middle((run) => run.longest)} ms)`,
      `${middle((run) => run.slow)} frames over 50 ms`,
      `${middle((run) => run.empty)} % empty`,
    ].join(', ');
  },
});
