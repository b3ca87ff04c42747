import type { Locator } from '@playwright/test';

import { expect, type Page } from './app';

/** The raw mouse waits for nothing: neither for a row that moves nor for what still lies over it. */
async function dragLeft(page: Page, held: Locator): Promise<void> {
  const { x, y, width, height } = (await held.boundingBox())!;
  const from = { x: x + width / 2, y: y + height / 2 };
  await page.mouse.move(from.x, from.y);
  await page.mouse.down();
  await page.mouse.move(from.x - 160, from.y, { steps: 10 });
  await page.mouse.up();
}

/** Swipes a row aside until its button stands under the finger, and presses that. */
export async function swipeAndPress(page: Page, row: Locator, name: string): Promise<void> {
  const button = page.getByRole('button', { name });
  await row.scrollIntoViewIfNeeded();
  await expect(async () => {
    await dragLeft(page, row);
    await expect(button).toBeInViewport({ ratio: 0.9, timeout: 1000 });
  }).toPass();
  await button.click();
}

/** Turns the page that this stands on, once a finger can reach it: a second try might turn the next one, too. */
export async function turnPage(page: Page, held: Locator): Promise<void> {
  await held.scrollIntoViewIfNeeded();
  await held.hover();
  await dragLeft(page, held);
}
