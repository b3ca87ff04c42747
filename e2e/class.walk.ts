/*
 * Opens a class, then books, checks in and unbooks its participants, and reads the result from the
 * counts in the heading. Most steps go through `addContact`, which searches and taps a name, and
 * `unbook`, which swipes a row and presses the button behind it. One walk runs with the production
 * setting, which brings up the older shop; the others keep the default settings.
 */
import type { Locator } from '@playwright/test';

import { expect, type Page, test } from './app';
import { signIn } from './signIn';
import { swipeAndPress, turnPage } from './swipe';

// The whole list fits: the header folds up as one scrolls, and a slow machine moves the rows from under the finger
test.use({ viewport: { width: 390, height: 1400 } });

/** Half full, with its check-in open, whatever the time is. */
const soon = 'Core Express';
/**
 * The name has to stand between commas, so a row whose label merely contains it in a longer title
 * is not taken.
 */
const classRow = (page: Page, name: string) => page.getByRole('button', { name: new RegExp(`, ${name},`) });
const title = (page: Page, text: string) => page.getByRole('heading', { name: text });
const booked = (page: Page) => page.getByText('Booking successfully completed.');

/** Notices slide in slowly, one after another, and lie over the arrow that leads back. */
const sendAway = (notice: Locator) => notice.dispatchEvent('click');

async function addContact(page: Page, name: string) {
  await page.getByRole('button', { name: 'Add contact' }).click();
  await page.getByPlaceholder('Search').fill(name);
  await page.getByRole('button', { name }).click();
}

/**
 * The row is found by a label that begins with the name and a comma, which leaves out buttons such
 * as 'Unbook: ' with the same name.
 */
const unbook = (page: Page, name: string) =>
  swipeAndPress(page, page.getByRole('button', { name: new RegExp(`^${name},`) }), `Unbook: ${name}`);

test.describe('in the older shop', () => {
  test.use({ settings: { ENVIRONMENT: 'production' } });

  test('a member is booked, checked in and counted on the home tab; a refused unbooking changes nothing', async ({
    page,
  }) => {
    await signIn(page);
    await classRow(page, soon).click();
    // The heading counts who is checked in, then who is booked: a booking turns 0/8 into 0/9, the
    // check-in makes that 1/9. The row on the home tab counts bookings against places instead,
    // hence 9/16.
    await expect(title(page, '0/8 participants')).toBeVisible();

    await addContact(page, 'Jensen Clara');
    await sendAway(booked(page));
    await expect(title(page, '0/9 participants')).toBeVisible();

    // Unbooking fails from here on. The member must stay in the list, able to be checked in, and
    // the 9 must not drop.
    await page.route(/\/Unbook\?/, (route) => route.abort());
    await unbook(page, 'Jensen Clara');
    await sendAway(page.getByText('An error occurred. Please try again.'));
    const checkIn = page.getByRole('checkbox', { name: 'Check in: Jensen Clara' });
    await checkIn.click();
    await expect(checkIn).toBeChecked();
    await expect(title(page, '1/9 participants')).toBeVisible();

    await page.getByRole('button', { name: 'Back' }).click();
    await expect(classRow(page, soon)).toContainText('9/16 enrolled');
    await page.reload();
    await classRow(page, soon).click();
    await expect(title(page, '1/9 participants')).toBeVisible();
  });
});

test('the newer shop refuses a member, who is booked anyway with a note', async ({ page }) => {
  await signIn(page);
  await classRow(page, soon).click();
  await addContact(page, 'Walsh Ethan');
  await expect(page.getByText('The contact is in penalty')).toBeVisible();
  const book = page.getByRole('button', { name: 'Book', exact: true });
  // The first try has no note and is turned down by the form; the second goes through and stores
  // the note as the reason.
  await book.click();
  await expect(page.getByText('Mandatory field')).toBeVisible();
  await page.getByLabel('Notes').fill('Was ill last week');
  await book.click();
  await expect(booked(page)).toBeVisible();

  await page.getByRole('button', { name: 'More info' }).click();
  const reason = page.getByRole('dialog', { name: 'More info' });
  await expect(reason.getByText('Rules ignored by staff Lindgren Sofia')).toBeVisible();
  await expect(reason.getByText('Was ill last week')).toBeVisible();
});

test('in a full class, somebody who waits takes the place that gets free', async ({ page }) => {
  await signIn(page);
  await page.getByRole('tab', { name: 'Calendar' }).click();
  // Tomorrow: today the class may be over
  await turnPage(page, page.getByRole('button', { name: /^Personal training, Jensen Clara/ }));
  await page.getByRole('button', { name: /^Indoor Cycling, 18:00/ }).click();
  await expect(title(page, '12/12 enrolled')).toBeVisible();

  const first = page.getByRole('button', { name: /^Unbook: / }).first();
  // The label reads 'Unbook: ' and then the name, so the part after the colon is what `unbook`
  // needs to find the row.
  await unbook(page, (await first.getAttribute('aria-label'))!.split(': ')[1]!);
  // The free place must show before somebody who waits is booked into it: 12 of 12, then 11, then
  // 12 again.
  await expect(title(page, '11/12 enrolled')).toBeVisible();
  await page
    .getByRole('button', { name: /^Book: / })
    .first()
    .click();
  await expect(booked(page)).toBeVisible();
  await expect(title(page, '12/12 enrolled')).toBeVisible();
});
