import { expect, test, type Page } from './app';
import { openContact } from './openContact';
import { signIn } from './signIn';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();

test('a programme is renamed, then renewed for an advanced member, and its results open', async ({
  page,
}) => {
  await signIn(page);
  await openContact(page, 'Bergström Anna');
  await button(page, /A healthy back/).click();
  await expect(page.getByText('Expired', { exact: true }).last()).toBeVisible();

  await button(page, 'Prescribed programme').click();
  await page.getByRole('textbox', { name: 'Name' }).fill('A strong back');
  await button(page, 'Save').click();
  await expect(button(page, 'Save')).toBeHidden();
  await button(page, 'Back').click();
  await expect(page.getByRole('heading', { name: 'A strong back' })).toBeVisible();

  await button(page, 'Edit').click();
  await button(page, /^Renew/).click();
  await page.getByRole('radio', { name: 'Advanced' }).click();
  await button(page, 'Renew').click();
  await expect(page.getByText('Training programme has been assigned.')).toBeVisible();
  await expect(page.getByText(/^Expires on/).last()).toBeVisible();

  await button(page, 'Results').click();
  await button(page, /Mobility and balance/).click();
  await expect(page.getByText('kcal')).toBeVisible();
});

test('the free workout of a member becomes their first programme', async ({ page }) => {
  await signIn(page);
  await openContact(page, 'Hohenstein');
  await button(page, 'Resume free workout').click();
  await button(page, 'Close workout').click();
  await button(page, 'Create training program').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Create' }).click();
  await page.getByRole('textbox', { name: 'Name' }).fill('First steps');
  await button(page, 'Create').click();
  await expect(page.getByRole('heading', { name: 'First steps' })).toBeVisible();
  await expect(button(page, /^Workout 1/)).toBeVisible();
});
