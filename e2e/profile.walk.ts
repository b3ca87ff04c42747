/*
 * Checks two forms of the profile: own availability, which is created, changed and deleted, and
 * feedback, whose request is first cut and then held back. The time is fixed for the sandbox and
 * for the browser alike, so the dates and hours in the labels can be written out. openProfile
 * leads each test to its form.
 */
import { expect, type Page, test } from './app';
import { signIn } from './signIn';

// A Wednesday, at noon
test.use({ play: { now: () => new Date('2027-03-10T12:00:00') } });

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true });

async function openProfile(page: Page, name: string) {
  // The browser's clock must be set before signIn loads the app, and to the same moment as the
  // sandbox's, or the two would disagree about today.
  await page.clock.install({ time: new Date('2027-03-10T12:00:00') });
  await signIn(page);
  await page.getByRole('tab', { name: 'Profile' }).click();
  await button(page, name).click();
}

test('own hours are chosen day by day, and stand in the list and in the form as they were saved', async ({
  page,
}) => {
  await openProfile(page, 'Settings');
  await button(page, 'New availability').click();
  await button(page, 'Role, All roles').click();
  await button(page, 'Coach').click();
  await page.getByRole('checkbox', { name: 'Friday' }).click();
  // Only the hour is changed, so the half hour stays: 12:30 becomes 09:30, as the row shows after
  // saving.
  await button(page, 'From, 12:30').click();
  await page.getByLabel('Hours').selectOption('9');
  await button(page, 'OK').click();
  await button(page, 'Start, 10/03/2027').click();
  await page.getByRole('radio', { name: '12 March 2027' }).click();
  await button(page, 'OK').click();
  await button(page, 'Save').click();

  const row = button(page, /12\/03\/2027 - 06\/09\/2027.*09:30 - 16:30.*Coach/);
  await row.click();
  await page.getByRole('checkbox', { name: 'Monday' }).click();
  // Leaving with an unsaved change raises a question, and the change is saved from there instead
  // of by the form's own button.
  await button(page, 'Back').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Save', exact: true }).click();
  await row.click();
  await expect(page.getByRole('checkbox', { checked: true })).toHaveCount(3);
  await expect(button(page, 'Role, Coach')).toBeVisible();
  await button(page, 'Delete availability').click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Delete' }).click();
  await expect(button(page, 'New availability')).toBeVisible();
  await expect(row).toHaveCount(0);
});

test('feedback is sent once, waits half written, and its late answer closes no other screen', async ({
  page,
}) => {
  await openProfile(page, 'Leave your feedback');
  const send = button(page, 'Leave your feedback');
  const text = page.getByRole('textbox');
  await text.fill('More colours');
  await button(page, 'Back').click();
  await button(page, 'Leave your feedback').click();
  await expect(text).toHaveValue('More colours');
  await text.fill('More colours, please');
  // Stops a single request. The text has to survive this failure, so that it can be sent again.
  await page.route(/SendNotifyEmail/, (route) => route.abort(), { times: 1 });
  await send.click();
  await expect(page.getByRole('alert')).toHaveText(/^No answer came/);
  await expect(text).toHaveValue('More colours, please');

  let mails = 0;
  let answer = () => {};
  // The promise runs its function at once, so answer is the real release before the route below
  // can wait for it.
  const isAnswered = new Promise<void>((resolve) => (answer = resolve));
  await page.route(/SendNotifyEmail/, async (route) => {
    mails++;
    await isAnswered;
    await route.continue();
  });
  await send.click();
  // A forced click skips the wait for the button to be ready, so the second tap goes out even if
  // the button is disabled by then.
  await send.click({ force: true });
  await button(page, 'Back').click();
  await button(page, 'Settings').click();
  // The answer is let go only when Settings is open. The notice must still appear, and the check
  // after it shows that Settings was not closed.
  answer();
  await expect(page.getByText('Feedback sent successfully')).toBeVisible();
  await expect(button(page, 'New availability')).toBeVisible();
  // The stopped attempt came before this route and is not counted, so 1 means that the double tap
  // sent one mail.
  expect(mails).toBe(1);
});
