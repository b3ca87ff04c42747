import { expect, type Page } from './app';

/** From the tabs to a session of a member's programme, running or not. */
export async function openWorkout(page: Page, member: string, session: string): Promise<void> {
  await page.getByRole('tab', { name: 'Contacts' }).click();
  await page.getByRole('textbox', { name: 'Search' }).fill(member);
  await page
    .getByRole('button', { name: new RegExp(member) })
    .last()
    .click();
  await page.getByRole('button', { name: /Workouts per week/ }).click();
  await page.getByRole('button', { name: new RegExp(`^${session}`) }).click();
  await expect(page.getByRole('heading', { name: session }).last()).toBeVisible();
}
