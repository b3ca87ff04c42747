/*
 * Follows the page of a single activity or task: marking it, moving it, deleting it, and opening
 * it from a push notice. Besides the page, some tests use a phone of their own that talks to the
 * server directly, which finds the task for the notice and can mark it as done behind the page's
 * back. Much of it is about what lies below the open page, as lists and sheets there must follow
 * or wait until one comes back to them.
 */
import { TestPhone } from '../sandbox/testing';
import { expect, type Page, test } from './app';
import { chooseTime } from './chooseTime';
import { signIn } from './signIn';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).first();
const tick = (page: Page, name: string) => page.getByRole('checkbox', { name, exact: true });
const back = (page: Page) => page.getByRole('button', { name: 'Back', exact: true }).click();

/** A task of which a push notice tells, and which a colleague can mark as done. */
async function findTask(page: Page, name: string) {
  // The address is taken from the page, so the page must have loaded the app before; a blank page
  // has no usable origin.
  const phone = await TestPhone.signIn(new URL(page.url()).origin);
  const { data } = await phone.post('general/{fu}/core/staff/{sid}/Tasks', {
    allStaff: false,
    onlyWhoIsIn: false,
    includeRoleTasks: false,
    statusFilter: 'ToDoNotExpired',
  });
  // The search covers open tasks, so the task must still be to do at this moment. Its id is kept,
  // and the notice can therefore open it after it has been marked as done.
  const { taskId } = data.items.find((task: { name: string }) => task.name === name);
  const push = { MacroTopic: 'ProAppointment', Topic: 'AppointmentUpdated', TaskId: taskId };
  return {
    async openByPush() {
      // The function runs in the browser and cannot see variables from here, so the data is handed
      // over as an argument.
      await page.evaluate((additionalData) => globalThis.phonePush.open({ additionalData }), push);
      await expect(page.getByRole('heading', { name, exact: true })).toBeVisible();
    },
    markAsDone: () => phone.post(`general/{fu}/core/task/${taskId}/markasdone`, { done: true }),
  };
}

test('what is marked on its page shows below at once, and goes back when it is refused', async ({ page }) => {
  await signIn(page);
  let refuse = () => {};
  // A promise runs its function at once, so refuse is the real one before the route is set up. The
  // request then hangs until refuse is called.
  const answer = new Promise<void>((resolve) => (refuse = resolve));
  await page.route(/markasdone/, async (route) => {
    await answer;
    await route.fulfill({ status: 500, json: { errorType: 'Error' } });
  });
  await button(page, /, Induction,/).click();
  await tick(page, 'Done').click();
  await back(page);
  // No answer has come yet, so the mark in the list can only stem from the page itself.
  await expect(tick(page, 'Done: Induction')).toBeChecked();
  refuse();
  await expect(tick(page, 'Done: Induction')).not.toBeChecked();
  await expect(page.getByText('An error occurred. Please try again.')).toBeVisible();
});

test('an appointment that is moved in the editor stays open, and moves in the list below', async ({
  page,
}) => {
  await signIn(page);
  await button(page, /^14:00.*Small group strength/).click();
  // Marked before the move, so that it shows afterwards whether the attendance came along. Noor
  // stays unmarked for comparison.
  await tick(page, 'Done: Jensen Clara').click();
  await button(page, 'Edit activity').click();
  await chooseTime(page, 21);
  await button(page, 'Save').click();

  // The hour's length is kept: a start at 21 gives an end at 22.
  await expect(page.getByText('21:00 - 22:00').last()).toBeVisible();
  await expect(tick(page, 'Done: Jensen Clara')).toBeChecked();
  await expect(tick(page, 'Done: Haddad Noor')).not.toBeChecked();
  await back(page);
  await expect(button(page, /^21:00.*Small group strength/)).toBeVisible();
  await expect(button(page, /^14:00.*Small group strength/)).toBeHidden();
});

test('a push notice of another task shows that one, which is done once the activity that it asks for is planned', async ({
  page,
}) => {
  await signIn(page);
  await button(page, /, Back care in a small group,/).click();
  await expect(page.getByRole('heading', { name: /enrolled/ })).toBeVisible();
  await (await findTask(page, 'Schedule an activity')).openByPush();
  // The class opened before must give way; its heading would otherwise still be there.
  await expect(page.getByRole('heading', { name: /enrolled/ })).toBeHidden();

  await button(page, 'Edit activity').click();
  await page.getByRole('textbox', { name: 'Notes' }).fill('Asked for it');
  // Until all that can be chosen has come, the question has no such answer
  await expect(button(page, 'Save')).toBeEnabled();
  await page.getByRole('button', { name: 'Task', exact: true }).last().click();
  await page.getByRole('alertdialog').getByText('Save', { exact: true }).click();
  await expect(page.getByText('Meeting', { exact: true }).last()).toBeVisible();
  await expect(page.getByText('Haddad Noor').last()).toBeVisible();
  await button(page, 'Save').click();
  await expect(
    page.getByText('Activity Schedule an activity has been automatically marked as done.'),
  ).toBeVisible();
});

test('a push notice opens its task as it is now, in front of a sheet that waits until the staff member is back', async ({
  page,
}) => {
  await signIn(page);
  const task = await findTask(page, 'Schedule an activity');
  await page.getByRole('tab', { name: 'Profile' }).click();
  await button(page, 'Logout').click();
  const sheet = page.getByRole('dialog').getByRole('button', { name: 'Logout' });
  // The logout is asked about but not confirmed, so the staff member stays signed in and the sheet
  // stays pending.
  await expect(sheet).toBeVisible();
  await task.openByPush();
  await expect(sheet).toBeHidden();
  await expect(tick(page, 'Done')).not.toBeChecked();

  // The page takes no part in this change. Opening the task again must fetch its state, as the
  // copy from the first opening is still unmarked.
  await task.markAsDone();
  await task.openByPush();
  await expect(tick(page, 'Done')).toBeChecked();
  // The notice opened the task twice, yet one step back is enough to reach the sheet.
  await back(page);
  await expect(sheet).toBeVisible();
});

test('a deleted activity leads back to where it was opened, though another one was open before', async ({
  page,
}) => {
  await signIn(page);
  // Builds up the path Induction, member, list of activities, second activity. Deleting the last
  // must lead to the list, not to Induction, which is also the page of an activity and was opened
  // first.
  await button(page, /, Induction,/).click();
  await button(page, /Hohenstein/).click();
  await button(page, /^Activities/).click();
  await button(page, /, Small group session,/).click();
  await button(page, 'Edit activity').click();
  await button(page, 'Delete activity').click();
  await page.getByRole('alertdialog').getByText('Delete', { exact: true }).click();
  await expect(page.getByRole('heading', { name: 'Activities' })).toBeVisible();
  await expect(button(page, /, Small group session,/)).toBeHidden();
  // One more step back shows that the rest of the path is still in order.
  await back(page);
  await expect(page.getByRole('heading', { name: /Hohenstein/ }).first()).toBeVisible();
});
