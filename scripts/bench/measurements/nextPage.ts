/*
 * Counts the frames between letting go of a dragged calendar page and the change of the heading. A
 * turn drags with the button still held, starts the counter in the page and only then lets go. The
 * twenty turns follow one another on the same phone, each from where the last one ended.
 */
import type { Browser, Page } from '@playwright/test';

import { builtApp } from '../../builtApp';
import { dragPage, openCalendar, type Pages } from '../calendar';
import { describe, repeat } from '../figures';
import type { Measurement } from '../Measurement';
import { withPhone } from '../phone';

/** Runs in the page: from letting go to the frame that names another day, which brings that day's hours with it. */
function countFrames(heading: Element) {
  const day = heading.textContent;
  const frames = new Promise<number>((resolve) => {
    let count = 0;
    const look = () => {
      count += 1;
      if (heading.textContent === day) requestAnimationFrame(look);
      else resolve(count);
    };
    // The first look runs in the first frame after the release, so a heading that has changed by
    // then gives 1.
    addEventListener('pointerup', () => requestAnimationFrame(look), { once: true, capture: true });
  });
  // Wrapped in an object because evaluateHandle waits for a bare promise, and this one settles
  // only after the mouse up that comes next.
  return { frames };
}

async function turn(page: Page, pages: Pages): Promise<number> {
  await dragPage(page, pages);
  const heading = page.getByRole('heading', { name: /^\d+ \w+ \d{4}$/ });
  const counting = await heading.evaluateHandle(countFrames);
  await page.mouse.up();
  const frames = await counting.evaluate((count) => count.frames);
  await page.waitForLoadState('networkidle');
  return frames;
}

const turnTwenty = (browser: Browser, pages: Pages) =>
  withPhone(browser, builtApp, async (page) => {
    await openCalendar(page);
    return describe(await repeat(20, () => turn(page, pages)), 'frames');
  });

export const nextDay: Measurement = {
  name: 'From turning the calendar to the next day with its activities',
  goal: '1 frame',
  measure: (browser) => turnTwenty(browser, 'days'),
};

export const nextWeek: Measurement = {
  name: 'From turning the calendar to the next week, or its empty hours',
  goal: '1 frame',
  measure: (browser) => turnTwenty(browser, 'weeks'),
};
