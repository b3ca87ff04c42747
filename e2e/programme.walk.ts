/*
 * Changes programmes that members have, makes one out of a free workout, and checks that a slow
 * reading from the platform does not disturb somebody who is typing. The first two tests walk
 * through the screens and look at headings and notices. The last one holds back the answer that
 * follows a save until a field has the focus, and alters it on the way.
 */
import type { Route } from '@playwright/test';

import { expect, test, type Page } from './app';
import { openContact } from './openContact';
import { openWorkout } from './openWorkout';
import { signIn } from './signIn';

/**
 * Takes the last match, since the screen on top comes after those beneath it in the page.
 */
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
  // The button goes away when the saving is over; going back earlier could find the old name.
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

test('whoever types stays in their set while the programme is read again, though the one before it is gone', async ({
  page,
}) => {
  await signIn(page);
  await openWorkout(page, 'Jensen Clara', 'Upper body');
  await button(page, /Chest press/).click();
  const weights = page.getByRole('textbox', { name: 'Weight' });
  // The third set gets a weight of its own, so it can be recognised. When the first is deleted
  // below, two sets remain and this one is the last.
  await weights.nth(2).fill('90');
  await button(page, 'Set 1: More options').click();
  await button(page, 'Delete').click();
  await expect(weights).toHaveCount(2);

  let release = () => {};
  const hasFocus = new Promise<void>((resolve) => (release = resolve));
  const readAgain = async (route: Route) => {
    // The platform's answer is fetched at once but handed over only after hasFocus is fulfilled,
    // so it is sure to arrive while somebody is in the field.
    const response = await route.fetch();
    await hasFocus;
    // As a colleague has changed it
    const body = (await response.text()).replaceAll('"displayValue":90', '"displayValue":95');
    await route.fulfill({ response, body });
  };
  // Set before saving, because the programme is read again as a result of it. Later readings pass
  // unaltered.
  await page.route(/GetUserWorkoutSession/, readAgain, { times: 1 });
  await button(page, 'Save').click();
  await expect(button(page, 'Save')).toBeHidden();
  await weights.first().click();
  release();
  // The 95 exists only in the altered answer, so from here on the new data is known to be on the
  // screen.
  await expect(weights.last()).toHaveValue('95');
  // The keys go to whatever has the focus. Had the new data moved it to another set, 75 would land
  // there or nowhere, and the two checks below would show it.
  await page.keyboard.type('75');
  await page.keyboard.press('Tab');
  await expect(weights.first()).toHaveValue('75');
  await expect(weights.last()).toHaveValue('95');
});
