/*
 * Brings a page to the calendar and begins a swipe there, at the height of the week strip or at a
 * fixed one.
 */
import type { Page } from '@playwright/test';

import { signIn } from '../../e2e/signIn';

export async function openCalendar(page: Page): Promise<void> {
  await signIn(page);
  await page.getByRole('tab', { name: 'Calendar' }).click();
  await page.getByRole('button', { name: /^Personal training/ }).waitFor({ state: 'attached' });
  await page.waitForLoadState('networkidle');
}

export type Pages = 'days' | 'weeks';

/** Drags the next page into view, and keeps hold of it. */
export async function dragPage(page: Page, pages: Pages): Promise<void> {
  const strip = await page.getByRole('radiogroup').boundingBox();
  if (!strip) throw new Error('The week strip does not show');
  const y = pages === 'weeks' ? strip.y + strip.height / 2 : 600;
  await page.mouse.move(340, y);
  await page.mouse.down();
  // Moves 280 points to the left in 8 steps of 35. The button stays down, so the caller has to
  // release it.
  await page.mouse.move(60, y, { steps: 8 });
}
