/*
 * Runs the contact page against a sandbox platform, from the rendered container down to the
 * requests that go out. A test finds a contact by name, renders the page, acts through accessible
 * button names or through services and events, and then checks the screen, the requests or the
 * notices. Network controls are set before the action they are meant to hit, since they work on
 * requests as these arrive. Most waiting is done by polling the screen, because loads and saves
 * finish on their own time.
 */
import 'react-native-gesture-handler/jestSetup';

import { fireEvent, render, screen, waitFor, within } from '@testing-library/react-native';

import type { CalendarItem } from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findContact } from '@/services/repository/testing/findContact';
import { markAsDone } from '@/services/workouts/open/trackWorkout';
import { closeWorkout } from '@/services/workouts/running/closeWorkout';
import { startWorkout } from '@/services/workouts/running/startWorkout';

import { openPlatform } from '../../../../sandbox/openPlatform';
import { ContactDetailContainer } from './ContactDetailContainer';

/**
 * One platform serves the whole file, yet changes do not carry over between tests: Cycling club is
 * removed from Bergström in two of them and is there each time.
 */
const platform = openPlatform();
const failed = 'An error occurred. Please try again.';

// The confirming callback runs inside the call that would show the prompt, so a press on a button
// that asks first goes straight on to its action.
beforeEach(() => {
  // Whoever is asked says yes
  jest
    .spyOn(NotificationService, 'showAlertPrompt')
    .mockImplementation((_title, _message, _action, onAction) => onAction());
});

/**
 * Nothing is rendered yet: show is handed back so that a test can set up refusals or spies before
 * the first load. The route takes the contact's id, while activities and workouts go by userId, so
 * both are returned.
 */
async function open(name: string, onlyMine = false) {
  const { facilityUserId: contactId, userId } = await findContact(name, onlyMine);
  const show = () =>
    render(<ContactDetailContainer route={{ key: 'a', name: 'contactDetail', params: { contactId } }} />);
  return { contactId, userId, show };
}

/**
 * Waits for a button that is not busy. A plain string must match the whole name, so 'Try again'
 * does not match 'Try again: Aspirations'.
 */
const press = async (name: string | RegExp) =>
  fireEvent.press(await screen.findByRole('button', { name, busy: false }));
/**
 * Reads the names off the delete buttons in screen order, 'Delete: Early birds' giving 'Early
 * birds'. It does not wait, and gives an empty list where there is no such button.
 */
const removable = () =>
  screen
    .queryAllByRole('button', { name: /^Delete: / })
    .map((button) => button.props.accessibilityLabel.slice('Delete: '.length));
const sent = () => platform.network.sentTo('/Update');

test('a part that fails says so by itself, and comes when it is tried again', async () => {
  const { show } = await open('Bergström');
  // Each refusal returns the function that lifts it, so the three can be repaired together later.
  const repairs = ['GetAspirationMap', 'TrainingProgramSummary', '/Roles'].map(platform.network.refuse);
  show();
  // This retry still meets the refusal, so the part must fail again and offer its button once
  // more, which brings the count back to three.
  await press('Try again: Aspirations');
  await waitFor(() => expect(screen.getAllByRole('button', { name: /^Try again/ })).toHaveLength(3));
  // Assigned staff come with the contact itself, so they can be removed even though the roles
  // failed to load.
  expect(removable()).toContain('Lindgren Sofia');
  expect(platform.notices()).toEqual([]);

  repairs.forEach((repair) => repair());
  await press('Try again: Aspirations');
  await press('Try again: Assigned staff');
  await press('Try again');
  await screen.findByText('A healthy back');
  await screen.findByRole('button', { name: 'New: Assigned staff' });
  await waitFor(() => expect(screen.queryByText('Not available')).toBeNull());
});

test('changes go out one after another; a refused one goes back alone, also for those that wait', async () => {
  const { contactId, show } = await open('Bergström');
  show();
  await screen.findByText('Early birds');
  // Keeps the first update unanswered, so that the next two deletions are made while it is still
  // under way.
  const answer = platform.network.hold('/Update');
  const repair = platform.network.refuse('/Update');
  await press('Delete: Early birds');
  await press('Delete: Cycling club');
  await press('Delete: Costa Bruno');
  // All three names are gone before any answer has come: the page shows a change at once and does
  // not wait for the save.
  expect(removable()).toEqual([
    'Lindgren Sofia',
    'Marchand-Beaufort Élodie',
    'Back in shape after an injury',
  ]);
  await waitFor(() => expect(sent()).toHaveLength(1));
  // The first update has already met the refusal by now. Lifting it before the answer is released
  // lets the two waiting updates through, as they only go out after that answer.
  repair();
  answer();

  await waitFor(() => expect(sent()).toHaveLength(3));
  const [, groups, staff] = sent();
  const { facilityData } = (await RepositoryService.getContactDetail(contactId)).data!;
  // Early birds is back and Cycling club is gone. Likely to leave had no delete button, but it
  // belongs to the list that is saved as a whole and must not get lost.
  expect(facilityData?.groups?.map(({ name }) => name)).toEqual([
    'Early birds',
    'Back in shape after an injury',
    'Likely to leave',
  ]);
  // The second update was put together after the first had been undone, so it carries the id of
  // Early birds. Built at the time of the press, it would have deleted that group after all.
  expect(groups.groups).toEqual(facilityData?.groups?.map(({ id }) => id));
  expect(staff.assignedStaffs).toHaveLength(2);
  await screen.findByText('Early birds');
  expect(platform.notices()).toEqual([failed]);
});

test('a change that was saved stays, and its lost answer is no failure', async () => {
  const { show } = await open('Bergström');
  show();
  for (const name of ['Early birds', 'Costa Bruno']) {
    // Counted before the press, so that the wait below is for the load that follows this lost
    // answer and not for an earlier one.
    const loads = platform.network.sentTo('/Details').length;
    platform.network.lose('/Update');
    await press(`Delete: ${name}`);
    await waitFor(() => expect(platform.network.sentTo('/Details').length).toBeGreaterThan(loads));
  }
  await press('Delete: Cycling club');
  // Three deletions make three updates: a change whose answer was lost is not sent a second time.
  await waitFor(() => expect(sent()).toHaveLength(3));
  expect(removable()).toEqual([
    'Lindgren Sofia',
    'Marchand-Beaufort Élodie',
    'Back in shape after an injury',
  ]);
  expect(platform.notices()).toEqual([]);
});

test('the last group and the last staff member can go too', async () => {
  const { show } = await open('Haddad');
  show();
  await press('Delete: Cycling club');
  await press('Delete: Lindgren Sofia');
  await screen.findByText('No groups');
  await screen.findByText('No staff members');
  await waitFor(() => expect(sent()).toHaveLength(2));
  // Each update carries only the list that changed, and the flag tells that the empty list is
  // meant.
  expect(sent()).toEqual([
    { groups: [], deleteAllAssignedGroups: true },
    { assignedStaffs: [], deleteAllAssignedStaffs: true },
  ]);
});

test('only groups that are filled by hand and lack the contact are offered', async () => {
  const { show } = await open('Haddad');
  // The empty implementation keeps the app from navigating and leaves the search parameters to be
  // read from the recorded call.
  const goToSearchList = jest.spyOn(NavigationService, 'goToSearchList').mockImplementation();
  show();
  await press('New: Assigned groups');
  const [params] = goToSearchList.mock.lastCall ?? [];
  // Stops the test if the search was never opened, and narrows the type to the form that has a
  // plain item list.
  if (!params || params.sectionedMode) throw new Error('No search list');
  const { items = [] } = (await params.fetchData?.('', 1, 20, true)) ?? {};
  // Cycling club is missing because Haddad is already in it.
  expect(items.map(({ text }) => text)).toEqual(['Early birds', 'Back in shape after an injury']);

  params.onItemSelected?.(items[0]!, 0);
  await waitFor(() => expect(removable()).toEqual(['Lindgren Sofia', 'Early birds', 'Cycling club']));
});

test('what other screens change reaches the page of the contact that it is about, then the platform’s word', async () => {
  const { contactId, userId, show } = await open('Jensen Clara');
  show();
  const { tasksToDo = 0 } = (await RepositoryService.getContactDetail(contactId)).data!;
  // Counts from what the platform reported at the start, so the test does not depend on the number
  // in the sample data.
  const hasMoreToDo = async (more: number) => {
    const row = await screen.findByRole('button', { name: /^Activities to do/ });
    await waitFor(() => expect(within(row).getByText(String(tasksToDo + more))).toBeTruthy());
  };
  const task = { id: '1', done: false, users: [{ userId, name: 'Clara', initials: 'C' }] } as CalendarItem;
  await hasMoreToDo(0);
  // With loads refused, the counts that follow can only come from the events themselves.
  const repair = platform.network.refuse('/Details');

  EventAggregatorService.publishTaskAdded(task);
  await hasMoreToDo(1);
  // Of these three events only one may count: the update leaves an open activity open, the second
  // activity belongs to someone else, and activity 2 is open again for this contact. That makes 1
  // + 0 + 0 + 1 = 2.
  EventAggregatorService.publishTaskUpdated({ ...task, wasDone: false });
  EventAggregatorService.publishTaskAdded({
    ...task,
    users: [{ userId: 'other', name: 'Other', initials: 'O' }],
  });
  EventAggregatorService.publishTaskDoneChanged({ taskId: '2', done: false, userIds: [userId] });
  await hasMoreToDo(2);

  // It never heard of them. Whom an activity has lost is not among its people any more
  repair();
  EventAggregatorService.publishTaskUpdated({ ...task, users: [], wasDone: false });
  await hasMoreToDo(0);

  // Saved past the page, which learns of the new name only through the event published next.
  await RepositoryService.updateContact(contactId, { lastName: 'Berg' });
  EventAggregatorService.publishContactDataUpdated(contactId);
  await screen.findByRole('heading', { name: 'Berg Clara' });
});

test('a free workout that runs can be resumed, until it is closed', async () => {
  const { contactId, userId, show } = await open('Abbott');
  const goToWorkout = jest.spyOn(NavigationService, 'goToContactWorkoutSession').mockImplementation();
  show();
  await screen.findByRole('button', { name: 'Start free workout' });
  // Started through the service and not by a press, so the button has to change on a page that is
  // already open.
  const running = await startWorkout({ userId, contactId, expertiseLevel: 2, hasTrainingProgram: false });
  await press('Resume free workout');
  expect(goToWorkout).toHaveBeenCalledWith(
    expect.objectContaining({ userId, contactId, hasTrainingProgram: false, inProgress: true }),
  );

  await closeWorkout(userId, running!.idCr!);
  await screen.findByRole('button', { name: 'Start free workout' });
});

test('the workouts of the week are counted as soon as something has been done', async () => {
  const { contactId, userId, show } = await open('Jensen Clara');
  show();
  // Seeing the first count before the workout starts proves that the later 4 comes from an update
  // of the open page. The count may pass the goal of 3.
  await screen.findByText(/^3 \/ 3/);
  const { data } = await RepositoryService.getUserTrainingProgramMapped(userId, true, true, false);
  const [session] = data!.trainingProgram!.workoutSessions;
  const start = { userId, contactId, expertiseLevel: 2, hasTrainingProgram: true, session } as const;
  const { idCr } = (await startWorkout(start))!;
  await markAsDone({ userId, running: idCr! }, [1]);
  await screen.findByText(/^4 \/ 3/);
});

test('who may only manage members sees neither activities nor visits, and can assign nobody', async () => {
  await platform.signIn('tom.becker');
  const { show } = await open('', true);
  show();
  // Waits for something this person may see. On a page that is still loading, the checks for
  // absent texts would pass without proving anything.
  await screen.findByRole('button', { name: 'New: Assigned groups' });
  const absent = ['Last visit', 'Activities to do', 'Training programme', 'Assigned staff'];
  // Filtering keeps the texts that were found, so a failure names them.
  expect(absent.filter((text) => screen.queryByText(text))).toEqual([]);
  expect(screen.queryByRole('button', { name: 'New activity' })).toBeNull();
});
