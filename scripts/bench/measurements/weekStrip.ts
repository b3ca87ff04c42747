/*
 * Checks that the week strip moves straight to its goal when the calendar is turned. A watcher in
 * the page notes the strip's place frame by frame while a turn is dragged, released and left to
 * settle. The length of the way less the straight distance is the detour, and the largest of ten
 * turns is reported.
 */
import type { Page } from '@playwright/test';

import { builtApp } from '../../builtApp';
import { dragPage, openCalendar, type Pages } from '../calendar';
import type { Measurement } from '../Measurement';
import { withPhone } from '../phone';

/** Runs in the page: where the strip stands in every frame, in points from one fixed week. */
function watchStrip() {
  const places: { x: number; y: number }[] = [];
  const note = () => {
    const week = document.querySelector('[role="radiogroup"]');
    const day = week?.querySelector('[role="radio"]')?.getAttribute('aria-label');
    if (week && day) {
      const { x, y, width } = week.getBoundingClientRect();
      const weeks = Math.round(Date.parse(day.replace(/^\w+ /, '')) / (7 * 864e5));
      // Runs on smoothly when the strip swaps weeks. At a width of 390, week 2000 moved to x -390
      // gives 780,390, and so does week 2001 at x 0.
      places.push({ x: weeks * width - x, y });
    }
    requestAnimationFrame(note);
  };
  note();
  // The loop goes on filling this array, which the caller reads once the strip has had time to
  // settle.
  return places;
}

/** How much longer its way was than the straight one. */
async function strayed(page: Page, pages: Pages): Promise<number> {
  const watched = await page.evaluateHandle(watchStrip);
  await dragPage(page, pages);
  await page.mouse.up();
  await page.waitForLoadState('networkidle');
  await page.waitForTimeout(500);
  const places = await watched.jsonValue();
  type Place = (typeof places)[number];
  const distance = (from: Place, to: Place) => Math.hypot(to.x - from.x, to.y - from.y);
  // Places at 0, 100, 80 and 390 on one line make a way of 430, and so a detour of 40.
  const way = places.slice(1).reduce((sum, place, index) => sum + distance(places[index]!, place), 0);
  return way - distance(places[0]!, places.at(-1)!);
}

export const weekStrip: Measurement = {
  name: 'Detours of the week strip while days and weeks are turned',
  goal: 'none',
  measure: (browser) =>
    withPhone(browser, builtApp, async (page) => {
      await openCalendar(page);
      const turns: Pages[] = [...Array<Pages>(7).fill('days'), 'weeks', 'weeks', 'weeks'];
      const strays: number[] = [];
      for (const pages of turns) strays.push(await strayed(page, pages));
      return `${Math.max(...strays).toFixed(0)} points at most`;
    }),
};
