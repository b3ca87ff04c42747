/*
 * Times two taps around the activity editor: the one that opens it, in frames, and the one that
 * saves a task, in milliseconds. Each measurement signs in on a phone of its own and repeats a
 * round that ends where it began, with the button for a new activity in reach.
 */
import type { Browser, Page } from '@playwright/test';

import { signIn } from '../../../e2e/signIn';
import { builtApp } from '../../builtApp';
import { describe, repeat } from '../figures';
import type { Measurement } from '../Measurement';
import { withPhone } from '../phone';
import { framesFromTap, timeFromTap } from '../usable';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

async function openAndClose(page: Page): Promise<number> {
  // Waits for the network to fall quiet, so that requests of the round before don't weigh on this
  // tap.
  await page.waitForLoadState('networkidle');
  const frames = await framesFromTap(page, button(page, 'New activity'), '[aria-label="Notes"]');
  await page.waitForLoadState('networkidle');
  await button(page, 'Close').click();
  return frames;
}

export const openingTheEditor: Measurement = {
  name: 'From the tap to the form of a new activity',
  goal: '2 frames',
  measure: (browser: Browser) =>
    withPhone(browser, builtApp, async (page) => {
      await signIn(page);
      return describe(await repeat(20, () => openAndClose(page)), 'frames');
    }),
};

async function saveTask(page: Page): Promise<number> {
  await button(page, 'New activity').click();
  await button(page, 'Add contact').click();
  await page.getByPlaceholder('Search').fill('Jensen Clara');
  await page.getByRole('button', { name: 'Jensen Clara' }).click();
  await page.waitForLoadState('networkidle');
  // Only this tap is timed; filling in the form above stays outside. Every run leaves one more
  // task behind, ten in all.
  return timeFromTap(page, button(page, 'Save'), '[aria-label="New activity"]');
}

export const savingATask: Measurement = {
  name: 'From the tap that saves a new task to the screen below the editor',
  measure: (browser: Browser) =>
    withPhone(browser, builtApp, async (page) => {
      await signIn(page);
      return describe(await repeat(10, () => saveTask(page)), 'ms');
    }),
};
