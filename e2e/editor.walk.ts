import { expect, type Page, test } from './app';
import { signIn } from './signIn';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).first();

async function openContact(page: Page, name: string) {
  await signIn(page);
  await page.getByRole('tab', { name: 'Contacts' }).click();
  await page.getByPlaceholder('Search').fill(name);
  await button(page, new RegExp(name)).click();
}

test('an exercise of the library is added to a running workout, with what was done in it', async ({
  page,
}) => {
  await openContact(page, 'Hohenstein');
  await button(page, 'Resume free workout').click();
  await button(page, /Easy ride/).click();
  await button(page, 'More options').click();
  await button(page, 'Add exercise').click();
  await page.getByPlaceholder('Search').fill('Leg press');
  await button(page, 'Machine Leg press').click();

  await page.getByRole('textbox', { name: 'Reps' }).first().fill('17');
  await button(page, 'Mark as completed').click();
  await button(page, 'Notes').click();
  await page.getByRole('textbox', { name: 'Notes' }).fill('Feet higher');
  await button(page, 'Confirm').click();
  await button(page, 'Save').click();

  // The workout goes on with the new page
  await expect(page.getByRole('heading', { name: 'Leg press' })).toBeVisible();
  await expect(button(page, 'Notes: Feet higher')).toBeVisible();
  await expect(page.getByText('17', { exact: true })).toBeVisible();
});
