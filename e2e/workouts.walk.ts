/*
 * Trains members from the first tap to the summary, and checks that the banner and late answers
 * keep several workouts apart. The page is driven through its visible buttons, with openWorkout,
 * closeWorkout and leave for the longer ways. The last test adds a TestPhone, which posts to the
 * platform directly and so changes the workout without the page knowing.
 */
import { TestPhone } from '../sandbox/testing';
import { expect, type Page, test } from './app';
import { leave } from './leave';
import { closeWorkout, openWorkout } from './openWorkout';
import { signIn } from './signIn';

/**
 * A name given as text must match in full, a pattern may match a part. Hidden matches are dropped
 * before the first is taken, so toBeHidden holds once no visible one is left.
 */
const button = (page: Page, name: string | RegExp) =>
  page.getByRole('button', { name, exact: true }).filter({ visible: true }).first();
const back = (page: Page) => button(page, 'Back').click();

test('a workout is started, trained and closed; its summary leads to the months before and the next appointment', async ({
  page,
}) => {
  await signIn(page);
  await openWorkout(page, 'Jensen Clara', 'Upper body');
  await button(page, 'Start workout').click();
  await button(page, 'Mark as completed').click();
  await button(page, 'Save').click();
  await expect(page.getByRole('heading', { name: 'Chest press' })).toBeVisible();
  await back(page);
  await closeWorkout(page);

  await expect(page.getByText('1/7')).toBeVisible();
  await button(page, /Walk/).click();
  await button(page, 'View history').click();
  await button(page, 'Full screen').click();
  // nth counts from zero: at least three entries must read Done.
  await expect(page.getByText('Done', { exact: true }).nth(2)).toBeVisible();
  await button(page, 'Exit full screen').click();
  await back(page);
  await back(page);

  await button(page, 'Schedule next appointment').click();
  await expect(page.getByText('Jensen Clara').last()).toBeVisible();
  await button(page, 'Save').click();
  await expect(page.getByText('1/7')).toBeVisible();
});

test('from anywhere the banner leads to whoever is training, until their workouts are closed', async ({
  page,
}) => {
  await signIn(page);
  for (const [member, session] of [
    ['Jensen Clara', 'Upper body'],
    ['Haddad Noor', 'Guided strength'],
  ] as const) {
    // The first workout is left running while the second is started, so that the banner has two to
    // offer.
    await leave(page);
    await openWorkout(page, member, session);
    await button(page, 'Start workout').click();
    await expect(button(page, 'Mark as completed')).toBeVisible();
  }

  await button(page, /Workouts in progress/).click();
  await button(page, /Jensen Clara/).click();
  // Not to the programme from which the other one was started: it names nobody
  await back(page);
  await expect(page.getByRole('tab', { name: 'Contacts' })).toBeVisible();

  await button(page, /Workouts in progress/).click();
  await button(page, /Haddad Noor/).click();
  await closeWorkout(page);
  await button(page, 'Close').click();
  // The other one is left
  await button(page, 'Workout in progress').click();
  await expect(page.getByText('Jensen Clara').last()).toBeVisible();
  await expect(button(page, 'Workout in progress')).toBeHidden();
  await closeWorkout(page);
  await button(page, 'Close').click();
  await back(page);
  await expect(page.getByText('Workout in progress')).toBeHidden();
});

test('an answer that comes late finds the next workout running, begun on another phone: each keeps its own', async ({
  page,
  address,
}) => {
  const other = await TestPhone.signIn(address, 'owen.price');
  const userId = await other.findUserId('Jensen');
  // {fu} has no dollar sign, so it goes to post as it stands; only the user and the action are
  // filled in here.
  const train = (action: string) =>
    other.post(`general/{fu}/training/user/${userId}/${action}`, {
      startInFacilityId: other.facility.id,
      showWorkloads: true,
      showAvailablePhysicalActivities: false,
    });

  await signIn(page);
  await openWorkout(page, 'Jensen Clara', 'Upper body');
  await button(page, 'Start workout').click();
  // The order makes the case: the platform first records the exercise, then the other phone closes
  // that workout and begins a free one, and only then does the page get its answer. Just the first
  // such request is held up.
  await page.route(
    /markphysicalactivityasdone/,
    async (route) => {
      const response = await route.fetch();
      await train('closeworkoutsession');
      await train('StartFreeSession');
      await route.fulfill({ response });
    },
    { times: 1 },
  );
  await button(page, 'Mark as completed').click();
  // How hard it was is still asked: it has been done
  await button(page, 'Save').click();
  await expect(page.getByText('The workout has been closed.')).toBeVisible();
  await expect(button(page, 'Mark as completed')).toBeHidden();
  // Asks the platform and not the page: the new workout must still be free and empty, with nothing
  // carried over from the old one.
  const { data } = await train('GetUserWorkoutSession');
  expect(data.workoutSession).toMatchObject({ sessionType: 'Free', physicalActivities: [] });
});
