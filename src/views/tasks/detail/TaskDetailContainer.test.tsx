/*
 * Runs the page of a task against a sandbox platform whose answers can be held back, refused or
 * lost. Most tests find a task by its name, render the container and press what a staff member
 * would press. They then compare the screen, the requests that were sent, the news for other
 * screens and the notices. Saves run in the background, so results are awaited before they are
 * compared.
 */
import 'react-native-gesture-handler/jestSetup';

import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import type { ContactEntry } from '@/components/searchlist/openContactSearch';
import { activitySaves } from '@/services/agenda/activityChanges';
import { type CalendarItem, taskStatus } from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { PagedRows } from '@/services/lists/PagedRows';
import { NavigationService } from '@/services/navigation/NavigationService';
import { mapTask } from '@/services/repository/mappers/taskMappers';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { openPlatform } from '../../../../sandbox/openPlatform';
import { TaskDetailContainer } from './TaskDetailContainer';

/**
 * Months count from zero: this is noon on 10 March 2027.
 */
const today = new Date(2027, 2, 10, 12);
const platform = openPlatform({ now: today });
const { notices } = platform;
const failed = 'An error occurred. Please try again.';
const gone = 'The activity has been deleted.';
/** What the other screens hear. */
let news: (CalendarItem & { wasDone: boolean })[];

// A fresh list for each test, because the tests count the news exactly.
beforeEach(() => {
  news = [];
  EventAggregatorService.subscribeTaskUpdated((_, item) => news.push(item));
});

async function findTask(name: string) {
  const staffId = RepositoryService.getLoggedStaff().staff?.staffId ?? '';
  const day = [today, new Date(2027, 2, 11)] as const;
  const answer = await RepositoryService.getStaffTasks(staffId, ...day, true, false, true, taskStatus.all);
  const task = answer.data?.items.find((one) => one.name === name);
  // Fails here with the name, rather than later with a page that finds nothing.
  if (!task) throw new Error(`No task ${name}`);
  return task;
}

async function open(name: string, prepare?: () => void) {
  const { taskId } = await findTask(name);
  // Runs after the task was looked up and before the page is drawn, so that a prepared fault hits
  // only the page's own requests.
  prepare?.();
  const route = { key: 'task', name: 'taskDetail' as const, params: { taskId } };
  // Can be called again after unmount, to come back to the same task.
  const show = () => render(<TaskDetailContainer route={route} />);
  return { taskId, show, ...show() };
}

const group = 'Back care in a small group';
/**
 * Waits for the count of members, which shows that the task is loaded; before that there is
 * nothing to tick.
 */
const openGroup = async () => {
  const opened = await open(group);
  await screen.findByRole('heading', { name: '4/8 enrolled' });
  return opened;
};
/**
 * The name has to fit in full: 'Done' is the mark of the whole task, 'Done: Jensen Clara' that of
 * one member.
 */
const tick = (name: string) => screen.getByRole('checkbox', { name });
const press = (name: string) => fireEvent.press(tick(name));
/**
 * Pressable hands its aria-label on as accessibilityLabel, hence the name read here. The labels
 * come in the order of the screen.
 */
const ticked = () =>
  screen.getAllByRole('checkbox', { checked: true }).map((box) => box.props.accessibilityLabel);

test('ticks in a row go out as one save, and a change made meanwhile follows with the list as it is by then', async () => {
  await openGroup();
  const answer = platform.network.hold('/SaveTask');
  press('Done: Jensen Clara');
  press('Done: Haddad Noor');
  // The first save must be on its way before the removal. Otherwise the removal would join the
  // waiting ticks, being of the same kind, and one save would carry everything.
  await waitFor(() => expect(platform.network.sentTo('/SaveTask')).toHaveLength(1));
  fireEvent.press(screen.getByRole('button', { name: 'Delete: Almeida Victor' }));
  // The page counts three while the first save still has no answer.
  await screen.findByRole('heading', { name: '3/8 enrolled' });
  answer();
  await waitFor(() => expect(news).toHaveLength(2));

  const sent = platform.network.sentTo('/SaveTask').map(({ enrolledMembers }) => enrolledMembers);
  // The second save holds both ticks as well, as it builds on what the first one has brought.
  expect(sent.map((members) => members.map((one: { taskStatus: string }) => one.taskStatus))).toEqual([
    ['Done', 'Done', 'ToDo', 'ToDo'],
    ['Done', 'Done', 'ToDo'],
  ]);
  // Two ticks of four already make the task done. The second news therefore starts from wasDone
  // true, and only the number of participants changes.
  expect(news.map(({ wasDone, done, participants }) => [wasDone, done, participants])).toEqual([
    [false, true, 4],
    [true, true, 3],
  ]);
  const { enrolledMembers, subTaskType } = await findTask(group);
  expect(enrolledMembers).toHaveLength(3);
  expect(platform.network.sentTo('/SaveTask')).toMatchObject([{ subTaskType }, { subTaskType }]);
});

test('a refused mark of the whole task gives every member their own back, and nobody hears of it', async () => {
  await openGroup();
  press('Done: Jensen Clara');
  // This tick has to be accepted first, for it is what the refused mark must give back.
  await waitFor(() => expect(news).toHaveLength(1));
  // Holding the refusal leaves time to see all marks gone before they return.
  const answer = platform.network.hold('/markasdone');
  platform.network.refuse('/markasdone');
  // The task counts as done through its one ticked member, so this press takes all marks away.
  press('Done');
  await waitFor(() => expect(screen.queryAllByRole('checkbox', { checked: true })).toEqual([]));
  answer();
  await waitFor(() => expect(notices()).toEqual([failed]));
  await waitFor(() => expect(ticked()).toEqual(['Done', 'Done: Jensen Clara']));
  expect(news).toHaveLength(1);
});

test('whoever ticks and leaves at once finds it done; a lost answer takes nothing back', async () => {
  const { unmount, show } = await openGroup();
  // The platform carries out the mark, as the last line of the test shows, but its answer never
  // arrives.
  platform.network.lose('/markasdone');
  press('Done');
  // Leaves while the mark still waits for another tap, so that leaving itself must not lose it.
  unmount();
  show();
  // The mark of the whole task and those of its four members.
  await waitFor(() => expect(ticked()).toHaveLength(5));
  await waitFor(() => expect(news).toMatchObject([{ done: true, wasDone: false }]));
  expect(notices()).toEqual([]);
  expect((await findTask(group)).taskStatus).toBe('Done');
});

test('a list that loads after a save shows the mark of a colleague, which the page had not seen', async () => {
  const list = new PagedRows<CalendarItem>({ idOf: ({ id }) => id, saves: activitySaves });
  const load = () => list.load(async () => ({ items: [mapTask(await findTask(group))] }));
  await load();
  // The list loads again on each news, which is published only once the save is settled. Earlier,
  // the page's own view of the mark would lie over the fresh rows.
  EventAggregatorService.follow({ taskUpdated: load });
  const { taskId } = await openGroup();
  // Goes past the page, like a colleague on another device: the open page still takes the task for
  // not done.
  await RepositoryService.markTaskAsDone(taskId, true, true);
  fireEvent.press(screen.getByRole('button', { name: 'Delete: Almeida Victor' }));
  await waitFor(() => expect(list.getCurrent().rows).toMatchObject([{ participants: 3, done: true }]));
  list.cancelLoads();
});

test('a contact joins as done where others are, and only once', async () => {
  // Nothing is opened; the call is only caught, so that the test can act as the search list with
  // the parameters it was given.
  const goToSearchList = jest.spyOn(NavigationService, 'goToSearchList').mockImplementation();
  await openGroup();
  press('Done: Jensen Clara');
  fireEvent.press(screen.getByRole('button', { name: 'Add contact' }));
  const [params] = goToSearchList.mock.lastCall ?? [];
  if (!params || params.sectionedMode) throw new Error('No search list');
  const found = await params.fetchData?.('Daniel Cohen', 1, 20, true);
  const contact = found?.items?.[0] as ContactEntry;
  params.onItemSelected?.(contact, 0);
  // The second choice of the same contact brings the notice below and no further save.
  params.onItemSelected?.(contact, 0);
  await waitFor(() => expect(ticked()).toEqual(['Done', 'Done: Cohen Daniel', 'Done: Jensen Clara']));
  await waitFor(() => expect(news).toMatchObject([{ participants: 5 }]));
  // The tick and the new contact went out together.
  expect(platform.network.sentTo('/SaveTask')).toHaveLength(1);
  expect(notices()).toEqual(['Cohen Daniel has already been added to the list.']);
});

test('a deleted task says so, also when that happens while it is open; without an answer nobody claims it', async () => {
  const { taskId } = await open(group, () => platform.network.lose('/Details'));
  // It is asked again by itself; a task that was taken for deleted would not be
  await screen.findByRole('heading', { name: '4/8 enrolled' });

  // Deletes the task behind the open page, which learns of it only through the failing save that
  // follows.
  await RepositoryService.deleteTask(taskId, true);
  press('Done: Jensen Clara');
  await screen.findByText(gone);
  screen.getByRole('button', { name: 'Back' });
  // The page itself says that the task is gone, so a notice would say it twice.
  expect(notices()).toEqual([]);
});

test('a notice may be about another facility: of a task that is not here nobody claims that it was deleted', async () => {
  const params = { taskId: 'one of Old Town', isFromNotice: true };
  render(<TaskDetailContainer route={{ key: 'task', name: 'taskDetail', params }} />);
  await screen.findByText('Kelvora Club Riverside: Not available');
});

test('an open task that asks for another activity opens the editor with it', async () => {
  const goToAddTask = jest.spyOn(NavigationService, 'goToAddTask').mockImplementation();
  const { taskId } = await open('Schedule an activity');
  fireEvent.press(await screen.findByRole('button', { name: 'Task' }));
  // The prepared values are the last argument of the call.
  expect(goToAddTask.mock.lastCall?.at(-1)).toMatchObject({
    scheduleActivityId: taskId,
    defaultAppointmentCategoryType: 'Meeting',
  });
  // A done task no longer offers to schedule the activity.
  press('Done');
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Task' })).toBeNull());
});

test('a task is called deleted only when the platform says that there is none', async () => {
  // Does nothing until the page is opened: refuse gives the real function only when the
  // preparation runs.
  let repair = () => {};
  await open(group, () => (repair = platform.network.refuse('/Details')));
  // A refused request is not proof of a deletion, so the general failure is shown, with a way to
  // try again.
  await screen.findByText(failed);
  repair();
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  await screen.findByRole('heading', { name: '4/8 enrolled' });
});
