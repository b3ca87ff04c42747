import { expect, type Page } from './app';

/** Taps a half hour on the strip of the day. */
export async function chooseTime(page: Page, hour: number): Promise<void> {
  await page.getByTestId('half hours').click({ position: { x: 20 + hour * 60, y: 30 } });
  await expect(page.getByRole('button', { name: `Start, ${hour}:00` })).toBeVisible();
}
