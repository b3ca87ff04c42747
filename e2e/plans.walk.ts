/*
 * Gives members training programmes from the library and adds an exercise to a free workout, all
 * through the screens a trainer uses. Every test starts signed in on the tabs and goes to a member
 * by openContact. New screens lie over older ones that stay in the page, so the locators choose
 * with first() or last() which one is meant.
 */
import { expect, type Page, test } from './app';
import { openContact } from './openContact';
import { signIn } from './signIn';

/**
 * The exact match holds for plain names only; a regular expression is matched as it is written.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).first();

test.beforeEach(({ page }) => signIn(page));

test('who has never trained gets a programme from the library, at the level that is filled in on the way', async ({
  page,
}) => {
  await openContact(page, 'Almeida');
  await button(page, 'New programme').click();
  await page.getByRole('radio', { name: 'Beginner' }).click();
  await page.getByRole('textbox', { name: 'Weight' }).fill('82.5');
  await button(page, 'Continue').click();

  await button(page, 'Times per week').click();
  await page.getByRole('radio', { name: '3 per week' }).click();
  // The search box of the contacts, filled by openContact, may still be in the page, so the last
  // one is taken.
  await page.getByRole('textbox', { name: 'Search' }).last().fill('toned');
  await button(page, /Toned all over/).click();
  await button(page, /Assign$/).click();

  await expect(page.getByText('Training programme has been assigned.')).toBeVisible();
  await expect(button(page, /Toned all over/)).toBeVisible();
  await page.reload();
  await openContact(page, 'Almeida');
  // After the reload the programme comes from the platform, so this shows that it was saved and
  // not merely drawn.
  await expect(button(page, /Toned all over/)).toBeVisible();
});

test('another programme takes the place of the old one only when that is meant', async ({ page }) => {
  await openContact(page, 'Jensen Clara');
  await button(page, /Toned all over/).click();
  await button(page, 'Edit').click();
  await button(page, /^From library/).click();
  await page.getByRole('textbox', { name: 'Search' }).last().fill('big lifts');
  await button(page, /The big lifts/).click();
  const questions = page.getByRole('alertdialog');
  const assign = page.getByRole('button', { name: 'Assign' }).last();
  await assign.click();
  await questions.getByRole('button', { name: 'Cancel' }).click();
  // Cancelling must leave the choice as it was, so the same button is pressed again without a new
  // search. This time two questions follow one another, Overwrite and then Update, and both must
  // be answered before anything is replaced.
  await assign.click();
  await questions.getByRole('button', { name: 'Overwrite' }).click();
  await questions.getByRole('button', { name: 'Update', exact: true }).click();
  await expect(page.getByRole('heading', { name: 'The big lifts' })).toBeVisible();
  await expect(button(page, 'Edit')).toBeVisible();
});

test('an exercise is found by its category and a muscle on the map of the body, and kept as a favourite', async ({
  page,
}) => {
  await openContact(page, 'Hohenstein');
  await button(page, 'Resume free workout').click();
  const openLibrary = async () => {
    await button(page, 'More options').click();
    await button(page, 'Add exercise').click();
  };
  await button(page, /Easy ride/).click();
  await openLibrary();
  await button(page, 'Quick filters').click();
  await button(page, 'Isotonic').click();
  // Category and muscle are chosen together, and Confirm applies both to the list.
  await page.getByLabel('Pectorals').click();
  await button(page, 'Confirm').click();
  await expect(button(page, 'Machine Chest press')).toBeVisible();
  await page.getByRole('button', { name: 'Favourite' }).first().click();
  // Finds only hearts that are switched on, so a count of 1 shows that the click took effect on a
  // single exercise.
  const favourite = page.getByRole('button', { name: 'Favourite', pressed: true });
  await expect(favourite).toHaveCount(1);
  await button(page, 'Machine Chest press').click();
  await button(page, 'Mark as completed').click();
  await button(page, 'Save').click();

  await expect(page.getByRole('heading', { name: 'Chest press' })).toBeVisible();
  await openLibrary();
  // The library has been closed and opened anew in between, so the favourite was kept beyond the
  // screen it was set on.
  await expect(favourite).toHaveCount(1);
});
