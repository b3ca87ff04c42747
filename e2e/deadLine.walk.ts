/*
 * Lets a request reach the server and cuts the connection before the page gets the answer, then
 * brings it back and expects the page to show what was saved. Each test opens its screen, sets up
 * the cut for one kind of request, taps the button that sends it and calls repair. The cut has to
 * be in place before that tap, and the expectations come after the repair, as the page can load
 * nothing until then.
 */
import type { BrowserContext } from '@playwright/test';

import { expect, type Page, test } from './app';
import { openContact } from './openContact';
import { openWorkout } from './openWorkout';
import { signIn } from './signIn';

/**
 * Takes the last match, as pages that were opened earlier can still be in the document below the
 * current one.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();

/** The next such request is saved; nobody hears of it, as the line is dead from then on. */
const cutAfter = (page: Page, context: BrowserContext, request: RegExp) =>
  page.route(
    request,
    async (route) => {
      // The order counts. The server gets the request while there is a connection, and the context
      // is offline before the page hears of the failure, so whatever the page then tries at once
      // fails too.
      await route.fetch();
      await context.setOffline(true);
      await route.abort();
    },
    { times: 1 },
  );

/** It comes back once the user has heard of it. */
async function repair(page: Page, context: BrowserContext) {
  await expect(page.getByText(/An error occurred|It may have been saved/).first()).toBeVisible();
  await context.setOffline(false);
}

async function openProgrammeMenu(page: Page) {
  await openContact(page, 'Bergström Anna');
  await button(page, /A healthy back/).click();
  await button(page, 'Edit').click();
}

test.beforeEach(({ page }) => signIn(page));

test('a set that was saved while the line went dead is no change any more once it is back', async ({
  page,
  context,
}) => {
  await openWorkout(page, 'Jensen Clara', 'Upper body');
  await button(page, /Chest press/).click();
  await button(page, 'Add set').click();
  await cutAfter(page, context, /SaveUserTrainingProgram/);
  await button(page, 'Save').click();
  await repair(page, context);
  await expect(button(page, 'Save')).toBeHidden();
  // Three sets were prescribed and one was added. Three fields would mean that the saved set was
  // lost, five that it came twice.
  await expect(page.getByRole('textbox', { name: 'Reps' })).toHaveCount(4);
});

test('a programme that was renewed while the line went dead is shown so once it is back', async ({
  page,
  context,
}) => {
  await openProgrammeMenu(page);
  // This opens the form from the menu; the plain "Renew" further down sends it.
  await button(page, /^Renew/).click();
  await cutAfter(page, context, /RenewUserTrainingProgram/);
  await button(page, 'Renew').click();
  await repair(page, context);
  await button(page, 'Back').click();
  await expect(page.getByText(/^Expires on/).last()).toBeVisible();
});

test('a plan that was assigned while the line went dead closes the library once it is back', async ({
  page,
  context,
}) => {
  await openProgrammeMenu(page);
  await button(page, /^From library/).click();
  await page.getByRole('textbox', { name: 'Search' }).last().fill('Toned all');
  // Takes the first match, unlike the helper above, as the library lists several entries with such
  // names.
  const first = (name: RegExp) => page.getByRole('button', { name }).first();
  await first(/Toned all over/).click();
  await cutAfter(page, context, /AssignTrainingProgram/);
  await first(/Assign$/).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Overwrite' }).click();
  await repair(page, context);
  // The doubt has to give way to the plain message of success, without a second assignment by the
  // user.
  await expect(page.getByText(/It may have been saved/)).toBeHidden();
  await expect(page.getByText('Training programme has been assigned.')).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Toned all over' })).toBeVisible();
  await expect(button(page, 'Results')).toBeVisible();
});

test('an exercise that was added while the line went dead is in the list once it is back', async ({
  page,
  context,
}) => {
  await openContact(page, 'Hohenstein');
  await button(page, 'Resume free workout').click();
  await button(page, 'Add exercise').click();
  await page.getByPlaceholder('Search').fill('Calf raise');
  await button(page, 'Machine Calf raise').click();
  await cutAfter(page, context, /markphysicalactivityasdone/);
  await button(page, 'Mark as completed').click();
  await repair(page, context);
  await expect(button(page, 'Mark as completed')).toBeHidden();
  await button(page, 'Close').click();
  // None would mean that the exercise was lost, two that it was added again after the repair.
  await expect(page.getByRole('button', { name: /Calf raise/ })).toHaveCount(1);
});
