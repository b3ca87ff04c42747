import { expect, type Page } from './app';
import { openContact } from './openContact';

/** From the tabs to a session of a member's programme, running or not. */
export async function openWorkout(page: Page, member: string, session: string): Promise<void> {
  await openContact(page, member);
  await page.getByRole('button', { name: /Workouts per week/ }).click();
  await page.getByRole('button', { name: new RegExp(`^${session}`) }).click();
  await expect(page.getByRole('heading', { name: session }).last()).toBeVisible();
}

/** Up to its summary, which names the same exercises and marks as the page beneath. */
export async function closeWorkout(page: Page): Promise<void> {
  await page.getByRole('button', { name: 'Close', exact: true }).click();
  await expect(page.getByRole('button', { name: 'Schedule next appointment' })).toBeVisible();
}
