/*
 * Runs the page of a member's programme against the sandbox platform and checks that the screen
 * keeps up while the programme or a workout changes, on the page or behind its back. `show`
 * renders the page for a named contact and returns the ids; `load` reads the programme through the
 * repository, so that a test can hold the screen against what is stored. The tests then make a
 * change through a button, the repository, a workout service or a published event, and wait for
 * the page to follow. Calls that are refused or held back stand for a failing or slow network.
 */
import 'react-native-gesture-handler/jestSetup';

import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { dateFormats, I18nService } from '@/services/I18nService';
import { knownRows } from '@/services/domain/testing/knownRows';
import { NavigationService } from '@/services/navigation/NavigationService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { fakeDate } from '@/services/repository/testing/fakeDate';
import { findContact } from '@/services/repository/testing/findContact';
import { askForPlannedSession } from '@/services/workouts/askForWorkout';
import { markAsDone } from '@/services/workouts/open/trackWorkout';
import { closeWorkout } from '@/services/workouts/running/closeWorkout';
import { startWorkout } from '@/services/workouts/running/startWorkout';

import { openPlatform } from '../../../../../sandbox/openPlatform';
import { ContactTrainingProgramContainer } from './ContactTrainingProgramContainer';
import { ContactTrainingProgramResults } from './results/ContactTrainingProgramResults';

/**
 * Shared by the tests below: `network` refuses or holds back a call by its name, and `notices()`
 * lists the messages shown so far.
 */
const platform = openPlatform();

/**
 * The contact's `facilityUserId` is what the route calls `contactId`. This returns before the
 * programme has been read, so a test should first wait for something of the programme: on a page
 * that is still loading, a check that a text is absent passes without proving anything.
 */
async function show(name: string) {
  const { facilityUserId: contactId, userId } = await findContact(name);
  render(
    <ContactTrainingProgramContainer
      route={{ key: 'a', name: 'contactTrainingProgram', params: { userId, contactId } }}
    />,
    { wrapper: BottomModalLayer },
  );
  return { userId, contactId };
}

/**
 * Undefined when the answer holds no programme, hence the `!` where a test cannot go on without
 * one.
 */
const load = async (userId: string) =>
  (await RepositoryService.getUserTrainingProgramMapped(userId, true, true, false)).data?.trainingProgram;
/**
 * Waits for the button and rejects when it does not come, so awaiting it is a check in itself.
 */
const button = (name: string | RegExp) => screen.findByRole('button', { name });

test('a deleted session goes alone, and comes back when it could not be deleted', async () => {
  // The prompt takes title, question, label, confirm and cancel. Calling `prompt[3]` therefore
  // answers yes at once.
  jest.spyOn(NotificationService, 'showAlertPrompt').mockImplementation((...prompt) => prompt[3]());
  const { userId } = await show('Clara Jensen');
  const before = (await load(userId))!.workoutSessions;
  // Saving fails until `accept` is called. The second press is only possible if the row has come
  // back after the first failure, and the count of notices going from 1 to 2 shows that each
  // failure was reported.
  const accept = platform.network.refuse('SaveUserTrainingProgram');
  fireEvent.press(await button('Delete: Upper body'));
  await waitFor(() => expect(platform.notices()).toHaveLength(1));
  fireEvent.press(await button('Delete: Upper body'));
  await waitFor(() => expect(platform.notices()).toHaveLength(2));

  accept();
  fireEvent.press(await button('Delete: Upper body'));
  await waitFor(async () => expect((await load(userId))?.workoutSessions).toHaveLength(before.length - 1));
  // The length alone would not show that the right session went. Comparing the items of what is
  // left with `before.slice(1)` proves that the other sessions kept their exercises and their
  // order; it relies on Upper body being the first.
  expect((await load(userId))?.workoutSessions.map(({ workoutItems }) => workoutItems)).toEqual(
    before.slice(1).map(({ workoutItems }) => workoutItems),
  );
  await button(/^Lower body/);
  expect(screen.queryByText('Upper body')).toBeNull();
});

test('the workout that runs is marked, and one beside the programme has a card of its own', async () => {
  // Keeps the press from navigating, and records what it was called with.
  const open = jest.spyOn(NavigationService, 'goToContactWorkoutSession').mockReturnValue();
  const { userId, contactId } = await show('Clara Jensen');
  await button(/^Upper body/);
  expect(screen.queryByText('In progress')).toBeNull();

  // Without a `session` this is a free workout beside the programme, unlike the one started in the
  // next test.
  const running = await startWorkout({ userId, contactId, expertiseLevel: 2, hasTrainingProgram: true });
  await screen.findByText('In progress');
  fireEvent.press(await button(/^Free workout/));
  // A free workout is opened without an id; `inProgress` alone says which one is meant.
  expect(open.mock.lastCall?.[0]).toMatchObject({ workoutSessionId: undefined, inProgress: true });

  await closeWorkout(userId, running!.idCr!);
  await waitFor(() => expect(screen.queryByText('In progress')).toBeNull());
});

test('who trains sees that at once in the figures and the results', async () => {
  const { userId, contactId } = await show('Clara Jensen');
  await button(/^Upper body/);
  const [session] = (await load(userId))!.workoutSessions;
  // With `session` the workout belongs to the programme, so the date of today has to appear on
  // that session's row.
  const start = { userId, contactId, expertiseLevel: 2, hasTrainingProgram: true, session } as const;
  const idCr = (await startWorkout(start))!.idCr!;
  const today = I18nService.formatDate(new Date(), dateFormats.dateWithMonthNameShort);
  await screen.findByText(`Last performed on ${today}`);
  await markAsDone({ userId, running: idCr }, [1]);
  // Only the weekly figure can end in 3, as the rating is out of 5. The 4 also shows that going
  // past the target is not capped.
  await screen.findByText('4 / 3');

  const route = { key: 'b', name: 'contactTrainingProgramResults', params: { userId } } as const;
  // From here on `screen` refers to the results, so the queries below cannot be met by the
  // programme page. The list is awaited while the workout still runs; the date of today must then
  // come from closing it, not from the first read.
  render(<ContactTrainingProgramResults route={route} />);
  await screen.findAllByRole('button', { name: /Upper body$/ });
  await closeWorkout(userId, idCr);
  await screen.findByText(new RegExp(`^${today}`));
});

test('after a workout the page shows what has become of the programme, also by the hands of others', async () => {
  jest.spyOn(NotificationService, 'showAlertPrompt').mockImplementation((...prompt) => prompt[3]());
  const { userId } = await show('Clara Jensen');
  await button(/^Upper body/);
  const programme = (await load(userId))!;
  const [upper, lower] = knownRows(programme.workoutSessions);
  await RepositoryService.startUserWorkoutSession(userId, upper.id);
  // The page still offers this button although the workout has been started. The deletion fails
  // with one notice, and that failure makes the container read the running workout again, which
  // brings up the tag.
  fireEvent.press(await button('Delete: Upper body'));
  await screen.findByText('In progress');
  expect(platform.notices()).toHaveLength(1);

  // Leaves out Full body, as a colleague might. Saving and closing come before the event is
  // published, so that a read caused by the event finds both the new date and the shorter list.
  await RepositoryService.saveUserTrainingProgramMapped(userId, {
    ...programme,
    workoutSessions: [upper, lower],
  });
  await RepositoryService.closeUserWorkoutSession(userId);
  EventAggregatorService.publishUserWorkoutSessionClosed(userId, upper.id, false);
  const today = I18nService.formatDate(new Date(), dateFormats.dateWithMonthNameShort);
  await screen.findByText(`Last performed on ${today}`);
  await waitFor(() => expect(screen.queryByText('Full body')).toBeNull());
});

test('who comes back to a programme after a while sees whether it has expired, and what a colleague has made of it', async () => {
  // Keeps the listeners for the app's state, so that the test can bring the app to the foreground
  // itself. `remove` takes a listener out again, so one that has unsubscribed is not called.
  const followers = new Set<(state: AppStateStatus) => void>();
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, follow) => {
    followers.add(follow);
    return { remove: () => void followers.delete(follow) };
  });
  const { userId } = await show('Clara Jensen');
  await button(/^Upper body/);
  const { expiresOn, ...programme } = (await load(userId))!;
  await RepositoryService.saveUserTrainingProgramMapped(userId, {
    ...programme,
    workoutSessions: programme.workoutSessions.slice(1),
  });
  // Holding the answer back separates two effects: "Expired" has to come from the clock while the
  // programme read earlier is still shown, and Upper body may go only once the answer is let
  // through. The date is moved before the listeners are called, since they would otherwise find
  // the programme still valid.
  const answer = platform.network.hold('GetUserTrainingProgram');
  fakeDate(expiresOn!);
  followers.forEach((follow) => follow('active'));
  await screen.findByText('Expired');
  void answer();
  await waitFor(() => expect(screen.queryByText('Upper body')).toBeNull());
});

test('a session that is found to be gone is listed no more, nor is what went with it', async () => {
  const { userId } = await show('Clara Jensen');
  await button(/^Upper body/);
  const programme = (await load(userId))!;
  // The gap skips the second session too. Only Upper body is asked for below, yet Lower body must
  // vanish with it, which takes a fresh read and not just the removal of one row.
  const [upper, , ...workoutSessions] = knownRows(programme.workoutSessions);
  await RepositoryService.saveUserTrainingProgramMapped(userId, { ...programme, workoutSessions });
  await expect(askForPlannedSession(userId, upper.id)).rejects.toThrow('This no longer exists.');
  await waitFor(() => expect(screen.queryAllByText(/^(Upper|Lower) body/).length).toBe(0));
  await button(/^Full body/);
});

test('a programme that was replaced goes at once; whether a workout runs is not guessed', async () => {
  await show('Clara Jensen');
  await button(/^Upper body/);
  const accept = platform.network.refuse('GetUserTrainingProgram');
  // This refusal is never lifted. The programme recovers after "Try again", while the running
  // workout stays unknown and keeps a retry button of its own.
  platform.network.refuse('GetUserWorkoutSession');
  EventAggregatorService.publishUserTrainingProgramUpdated();
  await screen.findByRole('alert');
  expect(screen.queryByText('Upper body')).toBeNull();
  accept();
  fireEvent.press(await button('Try again'));
  await button(/^Upper body/);
  await button('Try again: Workout in progress');
});

// Each row holds the rights taken away, the buttons that must be there and enabled, and those that
// must be absent. Rights not named in the first column are granted.
test.each([
  [['ManageMemberTrainingProgram'], ['Prescribed programme', 'Results'], ['Edit', 'Delete: Upper body']],
  [['ViewFacilityUserTraningProgram'], ['Results', 'Edit'], ['Prescribed programme', 'Delete: Upper body']],
  [['ViewFacilityUserResults'], ['Prescribed programme', 'Edit'], ['Results']],
])('without %s there is %s, but not %s', async (missing, there, hidden) => {
  // Has to be in place before `show`, because the container asks for rights while it renders.
  jest
    .spyOn(RepositoryService, 'loggedStaffHasPermission')
    .mockImplementation((permission) => !missing.includes(permission));
  await show('Clara Jensen');
  // The expected buttons are awaited first; only then does the absence of the others mean
  // something.
  for (const name of there) await waitFor(async () => expect(await button(name)).toBeEnabled());
  for (const name of hidden) expect(screen.queryByRole('button', { name })).toBeNull();
});
