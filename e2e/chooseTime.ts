import { expect, type Page } from './app';

/** Taps a half hour on the strip of the day, again if the page was still scrolling there: that takes a tap away. */
export async function chooseTime(page: Page, hour: number): Promise<void> {
  const start = page.getByRole('button', { name: `Start, ${hour}:00` });
  await expect(async () => {
    await page.getByTestId('half hours').click({ position: { x: 20 + hour * 60, y: 30 } });
    await expect(start).toBeVisible({ timeout: 1000 });
  }).toPass();
}
