import type { Page } from './app';

/** From a tab to the page of a member, by the search. */
export async function openContact(page: Page, name: string): Promise<void> {
  await page.getByRole('tab', { name: 'Contacts' }).click();
  await page.getByRole('textbox', { name: 'Search' }).fill(name);
  await page
    .getByRole('button', { name: new RegExp(name) })
    .first()
    .click();
}
