/*
 * Puts a workout, its timer and the contacts through lost connections, restarts, sleeping phones
 * and changes made by a colleague. A sleeping phone is played by `sleep`, which needs
 * `page.clock.install()` to have run before the app is opened. Changes from elsewhere come through
 * a second browser page or a `TestPhone`, both on the same `address` and so on the same platform.
 * Each walk then checks what the first page shows.
 */
import { TestPhone } from '../sandbox/testing';
import { expect, type Page, test } from './app';
import { closeNotices } from './closeNotices';
import { closeWorkout, openWorkout } from './openWorkout';
import { signIn } from './signIn';

/** What goes wrong on a gym floor. Each time the phone ends up with what the platform holds, and with what was typed. */

const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).first();

/**
 * Hides the page, moves its clock on and shows it again. The browser won't change
 * `visibilityState` for a test, so a property on `document` covers it and the event is sent by
 * hand. `configurable` lets the second call define it again. The time reads as minutes and
 * seconds, or with hours in front: '10:00' is ten minutes, '20:00:00' twenty hours.
 */
async function sleep(page: Page, time: string) {
  const show = (state: DocumentVisibilityState) =>
    page.evaluate((visibilityState) => {
      Object.defineProperty(document, 'visibilityState', { value: visibilityState, configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, state);
  await show('hidden');
  await page.clock.fastForward(time);
  await show('visible');
}

test('a workout that is started in a dead spot runs once, and is found again and closed after a restart', async ({
  page,
  context,
}) => {
  await signIn(page);
  await openWorkout(page, 'Haddad Noor', 'Guided strength');
  await context.setOffline(true);
  await button(page, 'Start workout').click();
  await expect(page.getByText('An error occurred. Please try again.')).toBeVisible();
  await context.setOffline(false);
  await button(page, 'Start workout').click();
  await expect(button(page, 'Mark as completed')).toBeVisible();

  // The reload drops what the page remembers; the way back to the running workout must come from
  // what was saved.
  await page.reload();
  await button(page, 'Workout in progress').click();
  await closeWorkout(page);
  await expect(page.getByText('0/6')).toBeVisible();
  await button(page, 'Close').click();
  await expect(button(page, 'Start workout')).toBeVisible();
  await button(page, 'Back').click();
  await expect(page.getByText('Workout in progress')).toBeHidden();
});

test('two phones follow one member, and one of them sleeps through the rest, and through the end of the workout', async ({
  page,
  browser,
  address,
}) => {
  await page.clock.install();
  await signIn(page);
  await openWorkout(page, 'Cohen Daniel', 'First steps on machines');
  await button(page, 'Continue').click();
  const reps = page.getByRole('textbox', { name: 'Reps' }).first();
  await reps.fill('17');

  // A page with a browser context of its own, so Owen's sign-in doesn't replace the first one. Its
  // clock runs normally, and its finders lack the narrowing that the `page` fixture adds.
  const other = await browser.newPage({ baseURL: address });
  await signIn(other, { username: 'owen.price@kelvora.example' });
  await openWorkout(other, 'Cohen Daniel', 'First steps on machines');
  await button(other, /Crunch/).click();
  await button(other, 'Mark as completed').click();
  await expect(page.getByText('Cohen Daniel performed Crunch on connected equipment.')).toBeVisible();
  // The colleague's progress has arrived by now, and the number typed here but not yet saved must
  // survive it.
  await expect(reps).toHaveValue('17');
  await button(page, 'Mark as completed').click();
  await button(page, 'Save').click();

  await button(page, 'Timer').click();
  await button(page, 'Start').click();
  await expect(button(page, 'Pause')).toBeVisible();
  await sleep(page, '10:00');
  await expect(page.getByText("Time's up")).toBeVisible();

  await button(other, 'Save').click();
  await closeNotices(other);
  await button(other, 'Back').click();
  await expect(other.getByText('5/7')).toBeVisible();
  await closeWorkout(other);
  await sleep(page, '10:00');
  // The click is sent straight to the notice, without waiting for it to stand still or be
  // uncovered.
  await page.getByText('The workout has been closed.').dispatchEvent('click');
  await button(page, 'Back').click();
  await expect(button(page, 'Start workout')).toBeVisible();
});

test('who takes up the phone in the morning finds today, and what others have changed', async ({
  page,
  address,
}) => {
  await page.clock.install();
  await signIn(page);
  // A locator is looked up anew at each use: the same one gives the old day here and the new day
  // at the end.
  const chosenDay = page.getByRole('radio', { checked: true });
  await page.getByRole('tab', { name: 'Calendar' }).click();
  const yesterday = await chosenDay.getAttribute('aria-label');
  await page.getByRole('tab', { name: 'Contacts' }).click();
  await expect(button(page, /^Bergström Anna/)).toBeVisible();

  const owen = await TestPhone.signIn(address, 'owen.price');
  const { facilityUserId } = (await owen.searchContacts({ textFilter: 'Bergström' })).data.items[0];
  // The name is changed on the platform, behind the back of the open page, which has to fetch it
  // on waking.
  await owen.post(`general/{fu}/core/facilityuser/${facilityUserId}/Update`, { lastName: 'Bergman' });
  await sleep(page, '20:00:00');
  await expect(button(page, /^Bergman Anna/)).toBeVisible();
  await page.getByRole('tab', { name: 'Calendar' }).click();
  await expect(chosenDay).not.toHaveAccessibleName(yesterday!);
});
