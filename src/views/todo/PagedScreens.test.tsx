/*
 * Runs the two activity screens against a sandbox platform, from the tap to the request and back
 * to the rows. A test makes requests fail through `platform.network`, acts on the rendered screen,
 * and then compares the rows, the requests sent and the notices shown. Many steps wait with
 * `waitFor` because loads and saves finish some time after the tap.
 */
import 'react-native-gesture-handler/jestSetup';

import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { FlatList } from 'react-native';

import { TaskList } from '@/components/tasklist/TaskList';
import { activitySaves } from '@/services/agenda/activityChanges';
import type { CalendarItem } from '@/services/domain/tasks';
import { knownRows } from '@/services/domain/testing/knownRows';
import { PagedRows } from '@/services/lists/PagedRows';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { openPlatform } from '../../../sandbox/openPlatform';
import { ContactTasksContainer } from './ContactTasksContainer';
import { TasksCalendarContainer } from './TasksCalendarContainer';

const platform = openPlatform();

/**
 * The list's props are used directly: nothing scrolls in the test renderer, so tests call
 * `onEndReached` and `onRefresh` themselves.
 */
const list = () => screen.UNSAFE_getByType(FlatList<CalendarItem>).props;
const rows = () => list().data as CalendarItem[];
const asked = () => platform.network.sentTo('/Tasks').map(({ from, to }) => [from, to]);
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
/**
 * Checkboxes come with the rows, so waiting for them means waiting for the first page.
 */
const ticks = () => screen.findAllByRole('checkbox');
const nothingToDo = 'No activities to do.';

test('a load that fails leaves a screen to go on with, which claims nothing', async () => {
  // `refuse` returns the function that ends the refusal.
  const repair = platform.network.refuse('/Tasks');
  render(<TasksCalendarContainer />);
  await screen.findByText('All activities');
  await waitFor(() => expect(platform.notices()).toHaveLength(1));
  // After a failure nobody knows whether there are activities, so the text for an empty list must
  // not show.
  expect(screen.queryByText(nothingToDo)).toBeNull();
  repair();
  list().refreshControl.props.onRefresh();
  await ticks();

  // This time rows are there already, but they are to do and the filter now asks for done ones:
  // the failed load has to leave an empty list, not the former rows.
  platform.network.refuse('/Tasks');
  press('Done');
  await platform.network.settle();
  expect(rows()).toEqual([]);
  expect(screen.queryByText('No activities done.')).toBeNull();
});

test('after a deletion and a tick the next page misses none', async () => {
  render(<TasksCalendarContainer />);
  await ticks();
  const [deleted, done] = knownRows(rows());
  fireEvent.press(screen.getAllByRole('button', { name: `Delete: ${deleted.name}` })[0]!);
  fireEvent.press(screen.getAllByRole('checkbox')[0]!);
  await waitFor(() => expect(platform.network.sentTo('/markasdone')).toHaveLength(1));
  list().onEndReached();
  await waitFor(() => expect(rows().length).toBeGreaterThan(20));

  // The second page would be 21 to 40. The deleted and the ticked activity no longer count among
  // those to do, so both ends move down by two.
  expect(asked().at(-1)).toEqual([19, 38]);
  // The platform's first 38 are the yardstick: 20 rows less the two that were changed leave 18,
  // and the second page adds 20.
  const { data } = await RepositoryService.getStaffTasks(
    RepositoryService.getLoggedStaff().staff!.staffId,
    null,
    null,
    true,
    false,
    true,
    'ToDo',
    'Desc',
    1,
    38,
  );
  // The ticked row still stands on the screen though the platform lists it no longer, so it is
  // left out of the comparison.
  const listed = rows()
    .filter(({ id }) => id !== done.id)
    .map(({ id }) => id);
  expect(listed).toEqual(data!.items.map(({ taskId }) => taskId));
});

/**
 * Reads the latest request, so a test has to wait until the one that it caused has been sent.
 */
const flags = () => {
  const { allStaff, onlyWhoIsIn, includeRoleTasks, statusFilter } = platform.network.sentTo('/Tasks').at(-1);
  return [allStaff, onlyWhoIsIn, includeRoleTasks, statusFilter];
};

test('filters act at once from their tags, and together from the panel', async () => {
  render(<TasksCalendarContainer />);
  await ticks();
  expect(flags()).toEqual([false, false, true, 'ToDo']);
  press("Who's in");
  await waitFor(() => expect(flags()).toEqual([true, true, true, 'ToDo']));
  press('Done');
  await waitFor(() => expect(flags()).toEqual([true, true, true, 'Done']));

  const before = asked().length;
  press('Filters');
  expect(screen.getByRole('switch')).toBeChecked();
  fireEvent.press(screen.getByRole('radio', { name: 'All' }));
  press('Reset');
  // Neither the choice of 'All' nor the reset has asked the platform for anything; that is left to
  // 'Apply'.
  expect(asked()).toHaveLength(before);
  fireEvent.press(screen.getByRole('radio', { name: 'Assigned to you' }));
  press('Apply');
  await waitFor(() => expect(flags()).toEqual([false, false, false, 'ToDo']));
});

test('a new activity of a colleague joins only where theirs are listed', async () => {
  const add = (id: string, assignedToStaff: string) =>
    EventAggregatorService.publishTaskAdded({
      id,
      type: 'task',
      name: id,
      date: new Date(),
      assignedToStaff,
    });
  render(<TasksCalendarContainer />);
  await ticks();
  add('theirs', 'colleague');
  add('mine', RepositoryService.getLoggedStaffId());
  await waitFor(() => expect(rows()[0]!.name).toBe('mine'));
  // New rows go to the front. Had 'theirs' joined, it would stand right below 'mine', which was
  // published after it.
  expect(rows()[1]!.name).not.toBe('theirs');
});

test('what was ticked a moment ago is listed among the done ones', async () => {
  render(<TasksCalendarContainer />);
  await ticks();
  const { id } = rows()[0]!;
  fireEvent.press(screen.getAllByRole('checkbox')[0]!);
  // Pressed without waiting for the save, so the done ones may be asked for before the platform
  // knows of the tick.
  press('Done');
  await waitFor(() => expect(rows().every(({ done }) => done)).toBe(true));
  expect(rows().map((row) => row.id)).toContain(id);
});

const failed = 'An error occurred. Please try again.';

// With 'cut' the tick never gets stored; with 'lose' it is stored but the answer doesn't arrive.
// The screen sees a failed request both times and has to find out which it was. The last value
// tells whether the tick was stored.
test.each([
  ['was never saved goes back, and the user hears of it', 'cut', false],
  ['was saved stays, and nobody hears of a failure', 'lose', true],
] as const)('a tick that %s, whatever is listed by then', async (_, fate, isSaved) => {
  const isToldOfFailure = () => platform.notices().includes(failed);
  render(<TasksCalendarContainer />);
  await ticks();
  list().onEndReached();
  await waitFor(() => expect(rows().length).toBeGreaterThan(20));
  // The 21st row, the first of the second page: a reload of the first page alone doesn't bring it
  // back.
  const { id, isMultiUserTask, date, users } = rows()[20]!;
  // The look at the activity's details, which could tell whether the tick was stored, is cut off
  // too, so the outcome stays open until `repair`.
  const repair = platform.network.cut('/Details');
  platform.network[fate]('/markasdone');
  // Called through the props because a `FlatList` need not have rendered a row this far down.
  screen.UNSAFE_getByType(TaskList).props.onMarkTaskAsDone!(id, true, isMultiUserTask, 'task', date, users);
  await waitFor(() => expect(platform.network.sentTo('/Details')).toHaveLength(1));
  press('Done');
  await waitFor(() => expect(rows().every(({ done }) => done)).toBe(true));
  // As long as the outcome is open, no failure may be reported.
  expect(isToldOfFailure()).toBe(false);
  // Counted before the repair, so that a higher number later proves a new look.
  const looks = platform.network.sentTo('/Details').length;
  repair();
  // What is answered brings the look for the tick with it
  list().refreshControl.props.onRefresh();
  await waitFor(() => expect(platform.network.sentTo('/Details').length).toBeGreaterThan(looks));
  await waitFor(() => expect(isToldOfFailure()).toBe(!isSaved));
  press('Done');
  await waitFor(() => expect(rows().every(({ done }) => !done)).toBe(true));
  // The row was on the second page, so its presence or absence shows only after that page has been
  // fetched again.
  list().onEndReached();
  await waitFor(() => expect(rows().length).toBeGreaterThan(20));
  expect(rows().some((row) => row.id === id)).toBe(!isSaved);
  expect(isToldOfFailure()).toBe(!isSaved);
});

test.each([
  ['ticked', 'checkbox', 'Done: '],
  ['deleted', 'button', 'Delete: '],
])(
  'an activity that is %s after a colleague has deleted it leaves every list, and the user hears it once',
  async (_, role, action) => {
    render(<TasksCalendarContainer />);
    await ticks();
    const { id, name, isMultiUserTask } = rows()[0]!;
    // Stands for the list of another screen. It follows no events and has `activitySaves` in
    // common with the rendered one, which is how it can learn that the row is gone.
    const other = new PagedRows<CalendarItem>({ idOf: (row) => row.id, saves: activitySaves });
    await other.load(async () => ({ items: rows() }));
    // Goes past the actions of the screen, whose row is still there to be pressed.
    await RepositoryService.deleteTask(id, !!isMultiUserTask);
    fireEvent.press(screen.getAllByRole(role, { name: `${action}${name}` })[0]!);
    await waitFor(() => expect(platform.notices()).toEqual(['The activity has been deleted.']));
    const isListed = (shown: CalendarItem[]) => shown.some((row) => row.id === id);
    await waitFor(() => expect([rows(), other.getCurrent().rows].map(isListed)).toEqual([false, false]));
  },
);

test('who may see only their own contacts has only their own activities to choose from', async () => {
  const { staff } = RepositoryService.session;
  // Has to happen before the render, as the container reads the permission once, when it mounts.
  staff!.permissions = staff!.permissions.filter((one) => one !== 'ViewAllFacilityUser');
  render(<TasksCalendarContainer />);
  await screen.findByText('All activities');
  expect(screen.queryByRole('button', { name: "Who's in" })).toBeNull();
  press('Filters');
  expect(screen.getAllByRole('radio')).toHaveLength(2);
});

test('a contact has two tabs; a new activity is for that contact, and done where the done ones show', async () => {
  const { data } = await RepositoryService.searchContacts(
    false,
    true,
    false,
    false,
    'Anna Bergström',
    null,
    null,
    'FullName',
    'Asc',
    1,
    1,
  );
  const { facilityUserId: contactId, userId } = data!.items[0]!;
  const goToAddTask = jest.spyOn(NavigationService, 'goToAddTask');
  render(<ContactTasksContainer route={{ key: 'k', name: 'contactTasks', params: { contactId, userId } }} />);
  await screen.findByText('Follow-up');
  press('New activity');
  fireEvent.press(screen.getByRole('tab', { name: 'DONE' }));
  // By now the done tab shows, so the second press has to pass `true`.
  await screen.findByText('No activities done.');
  press('New activity');
  expect(goToAddTask.mock.calls.map(([id, , , , done]) => [id, done])).toEqual([
    [contactId, false],
    [contactId, true],
  ]);
});
