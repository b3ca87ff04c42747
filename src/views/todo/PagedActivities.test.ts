/*
 * Tests `PagedActivities` without a screen. `open` loads a first page from a made-up search and
 * starts listening; a test then acts through `actions` or publishes an event, lets the promises
 * run with `settle`, and reads the rows through `names`. The saves are mocked on
 * `RepositoryService`.
 */
import type { CalendarItem, PlatformTask } from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { ApiResponse } from '@/services/repository/ApiResponse';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { PagedActivities } from './PagedActivities';

/**
 * Assigning to a real `ApiResponse` keeps its prototype, which a plain object would lack.
 */
const answer = (more: Partial<ApiResponse> = {}) => Object.assign(new ApiResponse<never>(), more);
const record = (taskId: string, bookingId?: string) =>
  ({
    taskId,
    bookingId,
    type: 'Talking',
    name: taskId,
    dueDate: '2026-03-25',
    taskStatus: 'ToDo',
  }) as PlatformTask;
/**
 * Belongs to Ada unless `more` brings other users, so a list opened for 'ada' takes it in by
 * default.
 */
const item = (id: string, more: Partial<CalendarItem> = {}): CalendarItem => ({
  id,
  type: 'task',
  name: id,
  date: new Date(2026, 2, 25),
  users: [{ userId: 'ada', name: 'Ada', initials: 'A' }],
  ...more,
});

/**
 * Two rows arrive although the total says 30, so there is more to fetch. Without `userId` the list
 * takes everybody's activities; `asked` collects the start of each page.
 */
async function open(userId?: string) {
  const asked: number[] = [];
  const lists = ({ users }: CalendarItem) => !userId || !!users?.some((user) => user.userId === userId);
  const activities = new PagedActivities(() => ({ showsDone: false, lists, userId }));
  activities.load(async ({ start }) => {
    asked.push(start);
    return answer({ data: { items: [record('a'), record('b')], totalCount: 30 } }) as never;
  }, {});
  // `load` returns nothing to wait for, so the first page is given time to arrive before a test
  // goes on.
  await settle();
  const names = () =>
    activities.rows.getCurrent().rows.map(({ name, done }) => (done ? `${name} done` : name));
  return { activities, asked, names, stop: activities.listen() };
}

/**
 * A timer fires after the promise callbacks that are waiting, including those that they queue in
 * turn.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

// The subscriptions are shared by the whole module; a list left listening would react to the
// events of the next test.
afterEach(() => {
  EventAggregatorService.unsubscribeAllEvents();
  jest.restoreAllMocks();
});

test('a ticked row stays, but the next page starts earlier', async () => {
  jest.spyOn(RepositoryService, 'markTaskAsDone').mockResolvedValue(answer());
  const { activities, asked, names } = await open();
  await activities.actions.markAsDone('a', true, false, 'task', new Date(), []);
  expect(names()).toEqual(['a done', 'b']);
  await activities.rows.fetchMore();
  // A page spans 20 places, so the second would start at 21. The ticked row has left the
  // platform's list to do, which moves the rest up by one: 21 - 1 = 20.
  expect(asked).toEqual([1, 20]);
});

test('the row of a refused deletion comes back, though the other screens were told at once; theirs hold', async () => {
  jest.spyOn(NotificationService, 'showGeneralFailure').mockImplementation();
  jest.spyOn(RepositoryService, 'deleteTask').mockResolvedValue(answer({ errors: [{}] }));
  const { activities, names } = await open();
  await activities.actions.delete('a');
  await settle();
  expect(names()).toEqual(['a', 'b']);
  // This deletion isn't the list's own, so `isOwnDeletion` doesn't hold it back and the row goes.
  EventAggregatorService.publishTaskDeleted(item('b'));
  await settle();
  expect(names()).toEqual(['a']);
});

test('a reload waits for the ticks on their way', async () => {
  let confirm = () => {};
  const marked = new Promise<ApiResponse<never>>((resolve) => (confirm = () => resolve(answer())));
  jest.spyOn(RepositoryService, 'markTaskAsDone').mockReturnValue(marked);
  const { activities } = await open();
  // Not awaited, as the save stays open until `confirm` is called below.
  void activities.actions.markAsDone('a', true, false, 'task', new Date(), []);
  const search = jest.fn().mockResolvedValue(answer());
  activities.load(search, {});
  await settle();
  expect(search).not.toHaveBeenCalled();
  confirm();
  await settle();
  expect(search).toHaveBeenCalledTimes(1);
});

test('new activities join the list that they concern, once, as they are by then', async () => {
  const { names } = await open('ada');
  const users = [{ userId: 'bo', name: 'Bo', initials: 'B' }];
  // The second 'new' replaces the first, since `add` drops the row with the same id before it puts
  // the item in front. 'done' fails `isAsked`, and 'of bo' fails `lists`.
  for (const added of [
    item('new'),
    item('new', { name: 'joined' }),
    item('done', { done: true }),
    item('of bo', { users }),
  ])
    EventAggregatorService.publishTaskAdded(added);
  await settle();
  expect(names()).toEqual(['joined', 'a', 'b']);
});

test('an appointment that several share is to do for a contact until they have been there themselves', async () => {
  const { names } = await open('ada');
  const [ada, bo] = ['ada', 'bo'].map((userId) => ({
    userId,
    name: userId,
    initials: '',
    done: userId === 'bo',
  }));
  // The appointment is done because of Bo. `asListed` puts Ada's own `done`, which is false, in
  // its place, so it passes as to do.
  const shared = item('shared', { type: 'service', done: true, users: [ada!, bo!] });
  EventAggregatorService.publishTaskAdded(shared);
  await settle();
  expect(names()).toEqual(['shared', 'a', 'b']);
  // `update` doesn't ask `isAsked`, so the row stays in the list, now as done.
  EventAggregatorService.publishTaskUpdated({ ...shared, users: [{ ...ada!, done: true }], wasDone: true });
  await settle();
  expect(names()).toContain('shared done');
});

test('an appointment that is moved to the hour of another one is listed once', async () => {
  const { names } = await open();
  const [first, second] = ['first', 'second'].map((id) => item(id, { type: 'service', bookingId: id }));
  EventAggregatorService.publishTaskAdded(first!);
  EventAggregatorService.publishTaskAdded(second!);
  // Two rows match: 'second' by `oldId` and 'first' by its booking. From second, first, a, b the
  // update takes the place of 'second', found first, and drops the other match.
  EventAggregatorService.publishTaskUpdated({ ...first!, oldId: 'second', wasDone: false });
  await settle();
  expect(names()).toEqual(['first', 'a', 'b']);
});

test('changed ones take the place of their booking, else of the id that they have or had; a contact’s list is sorted again, and loses what concerns them no longer', async () => {
  const { names } = await open('ada');
  const booking = { bookingId: 'booking', type: 'service' } as const;
  EventAggregatorService.publishTaskAdded(item('service', booking));
  // With a booking given, the id isn't compared: the 'service' row changes, while the row 'a',
  // which has no booking, keeps its name.
  EventAggregatorService.publishTaskUpdated({
    ...item('a', { ...booking, name: 'moved service' }),
    wasDone: false,
  });
  EventAggregatorService.publishTaskUpdated({
    ...item('c', { oldId: 'b', name: 'timed', startTime: new Date() }),
    wasDone: false,
  });
  EventAggregatorService.publishTaskUpdated({ ...item('unknown'), wasDone: false });
  await settle();
  expect(names()).toEqual(['timed', 'moved service', 'a']);

  const users = [{ userId: 'bo', name: 'Bo', initials: 'B' }];
  // The row that was 'b' has had the id 'c' since the update above, so it is found by id. Ada is
  // no longer among its users, `lists` returns false, and it leaves.
  EventAggregatorService.publishTaskUpdated({ ...item('c', { users }), wasDone: false });
  await settle();
  expect(names()).toEqual(['moved service', 'a']);
});
