/*
 * Drives the activity lists in a browser as a signed-in user: ticking, deleting, filtering, and
 * loading further pages by scrolling. A change is made through the screen, its request is awaited,
 * and a reload or another tab then shows whether it was kept. The wait for a response is set up
 * before the click that causes it and awaited before the page is left, so the answer is not missed
 * and the reload cannot cut the request off. Where a failure is needed, a route answers in place
 * of the platform.
 */
import type { Locator } from '@playwright/test';

import { expect, type Page, test } from './app';
import { signIn } from './signIn';
import { swipeAndPress } from './swipe';

/**
 * A locator is looked up anew at each use, so one made before a reload still serves after it. The
 * name matches as a part of the label, and a click or check fails when two rows fit, which is why
 * some callers add first().
 */
const tick = (page: Page, name: string) => page.getByRole('checkbox', { name: `Done: ${name}` });

test("a tick on today's list is kept", async ({ page }) => {
  await signIn(page);
  await expect(page.getByText(/activities$/)).toHaveCount(2);
  const training = tick(page, 'Training programme');
  await expect(training).not.toBeChecked();
  // Listening starts before the click, since a quick answer could otherwise be gone before anybody
  // waits for it.
  const sent = page.waitForResponse(/markasdone/);
  await training.click();
  await expect(training).toBeChecked();
  await sent;

  await page.reload();
  await expect(training).toBeChecked();
});

test('a refused deletion puts the activity back, an accepted one is final', async ({ page }) => {
  await signIn(page);
  // The question mark is escaped, so this matches a path ending in /delete with a query. The 500
  // comes from the route, and the platform still holds the activity for the second attempt.
  await page.route(/\/delete\?/, (route) => route.fulfill({ status: 500, json: { errorType: 'Error' } }));
  const induction = tick(page, 'Induction');
  const row = page.getByRole('button', { name: /, Induction,/ });
  const remove = () => swipeAndPress(page, row, 'Delete: Induction');
  await remove();
  await expect(page.getByText('An error occurred. Please try again.')).toBeVisible();
  await expect(induction).toBeVisible();

  await page.unroute(/\/delete\?/);
  const sent = page.waitForResponse(/\/delete\?/);
  await remove();
  await expect(induction).toBeHidden();
  await sent;
  await page.reload();
  // A row that must be there comes first: on a page that is not drawn yet, the check that
  // Induction is hidden would pass at once.
  await expect(tick(page, 'Measurement').first()).toBeVisible();
  await expect(induction).toBeHidden();
});

test('the filters are kept from one start to the next', async ({ page }) => {
  await signIn(page);
  const choose = async (filter: Locator) => {
    await page.getByRole('button', { name: 'Filters' }).click();
    // Both choices go through here, and each waits for its own SetPreference answer. Without that,
    // the reload further down could overtake the second one.
    const kept = page.waitForResponse(/SetPreference/);
    await filter.click();
    await kept;
  };
  const done = tick(page, 'Meeting');
  await expect(done).toBeChecked();
  await choose(page.getByRole('switch', { name: 'Show completed activities' }));
  await expect(done).toBeHidden();
  await choose(page.getByRole('radio', { name: /All contacts and activities/ }));
  await expect(tick(page, 'Welcome back')).toBeVisible();

  await page.reload();
  await expect(page.getByRole('heading', { name: 'To Do', exact: true })).toBeVisible();
  // This row shows only under the wider filter, so seeing it proves that the list is drawn and the
  // choice kept. Only then does the absence of Meeting mean anything.
  await expect(tick(page, 'Welcome back')).toBeVisible();
  await expect(done).toBeHidden();
});

async function openAllActivities(page: Page) {
  await signIn(page);
  await page.getByRole('tab', { name: 'Calendar' }).click();
  await page.getByRole('button', { name: 'All activities' }).click();
  const ticks = page.getByRole('checkbox');
  await expect(ticks.first()).toBeVisible();
  return ticks;
}

test('a page that fails is asked for once, and again by a tap at the end of the list', async ({ page }) => {
  const ticks = await openAllActivities(page);
  // After a second the list may ask again by itself, where one scrolls: it never comes
  await page.clock.setFixedTime(Date.now());
  let refused = 0;
  await page.route(/\/Tasks/, async (route) => {
    refused++;
    // Long enough for the loader to show, which changes the list's length
    await new Promise((resolve) => setTimeout(resolve, 200));
    await route.fulfill({ status: 500, json: { errorType: 'Error' } });
  });
  // The wheel turns whatever lies under the pointer, so the pointer has to rest on the list first.
  await ticks.first().hover();
  // The list asks when it rests, and has become longer by then
  await expect(async () => {
    await page.mouse.wheel(0, 4000);
    // The count has to be exactly 1. Should the list ask a second time, refused is 2 and never
    // comes back to 1, so the retries run out and the test fails.
    await expect.poll(() => refused, { timeout: 500 }).toBe(1);
  }).toPass();
  const tryAgain = page.getByRole('button', { name: 'Try again' });
  await expect(tryAgain).toBeVisible();

  await page.unroute(/\/Tasks/);
  const arrived = page.waitForResponse(/\/Tasks/);
  await tryAgain.click();
  expect((await arrived).ok()).toBe(true);
  // The counting route is gone by now, so the request of the tap is not in this number. Still 1
  // means that nothing was asked between the failure and the tap.
  expect(refused).toBe(1);
});

test('all activities come page by page, and filtered', async ({ page }) => {
  const ticks = await openAllActivities(page);

  let last = 20;
  // Keeps the upper bound of the latest request that names one; a request without a body or
  // without "to" leaves it as it was. Starting from 20, the scrolling below goes on until a
  // request has asked for 60 or more.
  page.on('request', (request) => (last = request.postDataJSON()?.to ?? last));
  await ticks.first().hover();
  await expect(async () => {
    await page.mouse.wheel(0, 400);
    expect(last).toBeGreaterThanOrEqual(60);
  }).toPass({ intervals: [50] });
  await page.getByRole('button', { name: 'Done', exact: true }).click();
  await expect(ticks.first()).toBeChecked();
  await page.getByRole('button', { name: 'Back' }).click();
  await expect(page.getByRole('button', { name: 'All activities' })).toBeVisible();
});

test("a contact's activities move from one tab to the other when they are done", async ({ page }) => {
  await signIn(page);
  await page.getByRole('button', { name: 'Anna B' }).click();
  await page.getByRole('button', { name: 'Activities' }).click();
  const followUp = tick(page, 'Follow-up');
  const sent = page.waitForResponse(/markasdone/);
  await followUp.click();
  await expect(followUp).toBeChecked();
  await sent;
  await page.getByRole('tab', { name: 'Done' }).click();
  await expect(followUp).toBeChecked();
  // The home screen has a "To do" tab too, which comes first in the page; the contact's own is the
  // last.
  await page.getByRole('tab', { name: 'To do' }).last().click();
  await expect(tick(page, 'Talk')).toBeVisible();
  await expect(followUp).toBeHidden();
});
