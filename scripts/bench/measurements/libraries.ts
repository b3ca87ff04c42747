/*
 * Measures two long lists and the map of the body. The lists hand longList a way to open them and
 * the selector of a row. The map's two figures share one walk, whose turns open the map, touch a
 * muscle and close the map again; each figure runs that walk on its own phone and keeps just the
 * number it reads.
 */
import type { Browser, Page } from '@playwright/test';

import { openContact } from '../../../e2e/openContact';
import { signIn } from '../../../e2e/signIn';
import { builtApp } from '../../builtApp';
import { describe, repeat } from '../figures';
import { longList } from '../longList';
import type { Measurement } from '../Measurement';
import { withPhone } from '../phone';
import { framesFromTap } from '../usable';

/**
 * Hidden buttons are dropped before the first is taken, since a screen below may still hold one of
 * the same name.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name }).filter({ visible: true }).first();

async function openExercises(page: Page) {
  await openContact(page, 'Hohenstein');
  await button(page, 'Resume free workout').click();
  await button(page, /Easy ride/).click();
  await button(page, 'More options').click();
  await button(page, 'Add exercise').click();
}

/** The heart, which is called after what it marks. */
const row = '[aria-label$=": Favourite"]';

export const sixtyPlans = longList({
  name: '60 training plans',
  count: 60,
  row,
  async open(page) {
    await openContact(page, 'Walsh Ethan');
    await button(page, 'New programme').click();
  },
});

export const exerciseLibrary = longList({
  name: 'some 400 exercises',
  count: 392,
  row,
  open: openExercises,
});

const muscle = '[aria-label="Pectorals"]';
/**
 * Has to match the fill attribute as the app writes it, because the touch counts as shown once
 * such a shape exists.
 */
const CHOSEN = '#43AAE0';

/** Opens the map, touches a muscle and closes the map again. */
async function countMapFrames(page: Page) {
  await page.waitForLoadState('networkidle');
  const toOpen = await framesFromTap(page, button(page, 'Isotonic'), muscle);
  const part = page.locator(muscle).first();
  // Brings the pointer over the muscle beforehand, so its travel is not part of the count.
  await part.hover();
  const toTouch = await framesFromTap(page, part, `${muscle} [fill="${CHOSEN}"]`, 'pointerdown');
  // Beside the sheet, which takes no second tap at once
  while (await page.locator(muscle).isVisible()) {
    // Repeated until the map has gone, so the next turn can open it afresh.
    await page.mouse.click(195, 20);
    await page.waitForTimeout(500);
  }
  return { toOpen, toTouch };
}

const measureMap = (browser: Browser, read: (frames: { toOpen: number; toTouch: number }) => number) =>
  withPhone(browser, builtApp, async (page) => {
    await signIn(page);
    await openExercises(page);
    await button(page, 'Quick filters').click();
    return describe(await repeat(10, async () => read(await countMapFrames(page))), 'frames');
  });

export const openingTheMap: Measurement = {
  name: 'From the tap on a category to the map of the body',
  goal: '2 frames',
  measure: (browser) => measureMap(browser, ({ toOpen }) => toOpen),
};

export const touchingAMuscle: Measurement = {
  name: 'From the touch of a muscle to its blue',
  goal: '1 frame',
  measure: (browser) => measureMap(browser, ({ toTouch }) => toTouch),
};
