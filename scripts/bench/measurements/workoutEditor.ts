/*
 * Measures the workout editor in two ways. Opening an exercise is counted in frames at full speed,
 * before the workout is started. Typing a digit, marking a set and turning a page are timed in
 * milliseconds through whileTraining, which starts the workout, reopens the exercise, lets the
 * pages settle and slows the phone before its ten turns. Those turns share one page, so each
 * begins with what the last one left.
 */
import type { Page } from '@playwright/test';

import { signIn } from '../../../e2e/signIn';
import { builtApp } from '../../builtApp';
import { describe, repeat } from '../figures';
import { longestFrame } from '../frames';
import type { Measurement } from '../Measurement';
import { slowDown, withPhone } from '../phone';
import { framesFromTap } from '../usable';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first();
const isIdle = (page: Page) => page.waitForLoadState('networkidle');

/** Not those of the pages behind. */
const shownSets = '[aria-label="Reps"]:not([inert] *)';

/** Six exercises and a super set. */
async function openSession(page: Page) {
  await signIn(page);
  await page.getByRole('tab', { name: 'Contacts' }).click();
  await page.getByPlaceholder('Search').fill('Jensen Clara');
  await button(page, /^Jensen Clara/).click();
  await button(page, /Toned all over/).click();
  await button(page, /Upper body/).click();
  await button(page, /Chest press/).waitFor();
  await isIdle(page);
}

export const openedExercise: Measurement = {
  name: 'From the tap to the page of an exercise in the workout editor',
  goal: '2 frames',
  measure: (browser) =>
    withPhone(browser, builtApp, async (page) => {
      await openSession(page);
      const open = async () => {
        const frames = await framesFromTap(page, button(page, /Chest press/), shownSets);
        // The way back is outside the count, and ends idle so that each tap starts from a quiet
        // page.
        await isIdle(page);
        await button(page, 'Back').click();
        await isIdle(page);
        return frames;
      };
      return describe(await repeat(11, open), 'frames');
    }),
};

/** From an event to the end of the frame that shows what came of it, in milliseconds. */
async function timeToFrame(page: Page, event: string, act: () => Promise<unknown>): Promise<number> {
  const timing = await page.evaluateHandle((name) => {
    const time = new Promise<number>((resolve) => {
      const begin = () => {
        const start = performance.now();
        // An animation frame callback runs before its frame is painted, and the timeout set inside
        // it normally fires afterwards, so the painting is part of the time.
        requestAnimationFrame(() => setTimeout(() => resolve(performance.now() - start)));
      };
      // Capturing on the window starts the clock before handlers further down the page do their
      // work.
      addEventListener(name, begin, { capture: true, once: true });
    });
    // A bare promise would make evaluateHandle wait for an event that act has yet to cause.
    return { time };
  }, event);
  await act();
  return timing.evaluate(({ time }) => time);
}

/** On the page of an exercise whose workout runs, on a slow phone. */
const whileTraining = (
  name: string,
  measure: (page: Page, turn: number) => Promise<number>,
): Measurement => ({
  name: `${name}, on a slow phone`,
  goal: 'the next frame, 33 ms',
  measure: (browser) =>
    withPhone(browser, builtApp, async (page) => {
      await openSession(page);
      await button(page, 'Start workout').click();
      await button(page, 'Mark as completed').waitFor();
      await button(page, 'Back').click();
      await button(page, /Chest press/).click();
      await isIdle(page);
      // The other pages are drawn behind the first one
      await page.waitForTimeout(2000);
      await slowDown(page);
      let turn = 0;
      return describe(await repeat(10, () => measure(page, (turn += 1))), 'ms');
    }),
});

export const typedDigit = whileTraining('A digit is typed into a set', async (page, turn) => {
  // Turns count from 1, and the focus stays in the field, so the first turn alone sets it.
  if (turn === 1) await page.getByRole('textbox', { name: 'Reps' }).first().focus();
  // Odd turns type 2 and even turns 1.
  return timeToFrame(page, 'keydown', () => page.keyboard.press(String(1 + (turn % 2))));
});

export const markedSet = whileTraining('A set is marked', (page) =>
  timeToFrame(page, 'click', () => page.getByRole('checkbox', { name: 'Set 1' }).click()),
);

export const turnedPage = whileTraining('The longest frame while a page is turned', (page, turn) =>
  longestFrame(page, async () => {
    // Odd turns drag to the left and even ones back to the right, so each undoes the one before.
    const [from, to] = turn % 2 ? [300, 60] : [60, 300];
    await page.mouse.move(from, 350);
    await page.mouse.down();
    await page.mouse.move(to, 350, { steps: 10 });
    await page.mouse.up();
    // The page may still glide after the release, and those frames belong to the measurement.
    await page.waitForTimeout(500);
  }),
);
