/*
 * Runs ticks and deletions on a real `PagedRows`, while platform calls, events and notices end up
 * in one shared log, so that their order can be compared across all three. `home` and
 * `allActivities` differ in `isHome`, which decides when others hear of a deletion and how a
 * refused tick is explained. A test puts a refusal into `answers` before the action that should
 * meet it.
 */
import type { CalendarItem } from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { PagedRows } from '@/services/lists/PagedRows';
import { LoggingService } from '@/services/LoggingService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PlatformError } from '@/services/PlatformError';
import { ApiResponse } from '@/services/repository/ApiResponse';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { activityActions } from './activityActions';

/** What went out, in its order: events, calls and notices. */
let log: unknown[] = [];
/**
 * Laid over a successful answer under the name of the call. It is read when the call is made, so a
 * test can let one action pass and have the next refused.
 */
let answers: Record<string, Partial<ApiResponse>> = {};

const refused = (errorMessage?: string): Partial<ApiResponse> => ({ errors: [{ errorMessage }] });

beforeEach(() => {
  log = [];
  answers = {};
  const calls = ['markTaskAsDone', 'deleteTask', 'updateServiceContactsParticipations'] as const;
  for (const name of calls) {
    jest.spyOn(RepositoryService, name).mockImplementation(async (...args: unknown[]) => {
      // Logged before the answer is made, so a refused call appears as well.
      log.push([name, ...args]);
      return Object.assign(new ApiResponse<never>(), { data: { result: 'Done' } }, answers[name]);
    });
  }
  NotificationService.registerAlert({ addNotification: ({ title }) => void log.push(title) });
  jest.spyOn(LoggingService, 'error').mockImplementation();
  jest
    .spyOn(EventAggregatorService, 'publishTaskDoneChanged')
    .mockImplementation(
      ({ taskId, done, userIds }) => void log.push(['done changed', taskId, done, userIds]),
    );
  // Taken before the spy replaces it: the mock passes the event on, and would otherwise call
  // itself without end.
  const publishTaskDeleted = EventAggregatorService.publishTaskDeleted;
  jest.spyOn(EventAggregatorService, 'publishTaskDeleted').mockImplementation((item) => {
    log.push(['deleted', item.id]);
    publishTaskDeleted(item);
  });
});
// Without this the next `beforeEach` would take the spy for the real `publishTaskDeleted`.
afterEach(() => jest.restoreAllMocks());

const date = new Date(2026, 2, 25);
const task = (id: string): CalendarItem => ({
  id,
  type: 'task',
  name: id,
  date,
  done: false,
  users: [{ userId: 'ada', name: 'Ada', initials: 'A' }],
});
const service: CalendarItem = {
  ...task('s'),
  type: 'service',
  startTime: new Date(2026, 2, 25, 9, 30),
  serviceId: 'massage',
  staffId: 'sofia',
  bookingId: 'booking',
  users: [
    { userId: 'ada', name: 'Ada', initials: 'A' },
    { userId: 'bo', name: 'Bo', initials: 'B' },
  ],
};
/**
 * Hides the platform's own words when a task's tick on the home tab or its deletion is refused;
 * `showFailure` also falls back to it for an error that isn't the platform's.
 */
const general = 'An error occurred. Please try again.';

const newList = (rows: CalendarItem[], hidesDone = false) => {
  const loaded = new Set(rows);
  // Goes by the object, not the id. A tick makes a new object, so with `hidesDone` a row just
  // ticked is dropped, while a loaded one that was already done stays; after a refusal the loaded
  // object is back and counts again.
  const isAsked = (row: CalendarItem) => loaded.has(row) || !(row.done && hidesDone);
  const list = new PagedRows<CalendarItem>({ idOf: ({ id }) => id, isAsked, dropsUnasked: true });
  list.update(() => rows);
  return list;
};
const home = (rows: CalendarItem[], hidesDone = false) => {
  const list = newList(rows, hidesDone);
  return { list, ...activityActions(list, { isHome: true }) };
};
const allActivities = (rows: CalendarItem[]) => {
  const list = newList(rows);
  return { list, ...activityActions(list, { isHome: false }) };
};

/**
 * In the order of `markAsDone`'s parameters; the `false` is `isMultiUserTask`.
 */
const tick = ({ id, type, users }: CalendarItem, done = true) =>
  [id, done, false, type, date, users] as const;
const rowsOf = ({ list }: { list: PagedRows<CalendarItem> }) => list.getCurrent().rows;
const listed = (screen: { list: PagedRows<CalendarItem> }) =>
  rowsOf(screen).map(({ id, done }) => (done ? `${id} done` : id));

describe('a tick', () => {
  it('tells the other screens, shows at once and is sent', async () => {
    const section = home([task('a'), service]);
    // Not awaited yet, so the next line sees the list before the platform has answered.
    const sent = [section.markAsDone(...tick(task('a'))), section.markAsDone(...tick(service))];
    expect(listed(section)).toEqual(['a done', 's done']);
    await Promise.all(sent);
    // Both events come first because `markAsDone` publishes before it waits for anything. The
    // service sends one mark for each of its two participants.
    expect(log).toEqual([
      ['done changed', 'a', true, ['ada']],
      ['done changed', 's', true, ['ada', 'bo']],
      ['markTaskAsDone', 'a', true, false],
      ['updateServiceContactsParticipations', 's', '2026-03-25', { ada: true, bo: true }],
    ]);
  });

  it('takes the row off the home tab where done activities are hidden, and back to its place when refused', async () => {
    answers.markTaskAsDone = refused('Task is locked');
    const section = home([task('a'), task('b'), task('c')], true);
    const sent = section.markAsDone(...tick(task('b')));
    expect(listed(section)).toEqual(['a', 'c']);
    await sent;
    // The middle row is the one refused: a row put back at either end would show here.
    expect(rowsOf(section)).toEqual([task('a'), task('b'), task('c')]);
    expect(log.slice(-2)).toEqual([['done changed', 'b', false, ['ada']], general]);
  });

  it('stays with the other screens as long as nobody knows, and when it was saved', async () => {
    const section = home([task('a')]);
    const isSavedAfterAll = Promise.resolve(true);
    // The actions hold this same list, so they meet the mocked `attempt` and no platform call is
    // logged.
    jest
      .spyOn(section.list, 'attempt')
      .mockRejectedValue(new PlatformError('', { isOutcomeUnknown: true, isSavedAfterAll }));
    await section.markAsDone(...tick(task('a')));
    // The `catch` attached its handler to this promise earlier, so it has run by now, and an event
    // taking the tick back would already be in the log.
    await isSavedAfterAll;
    expect(log).toEqual([['done changed', 'a', true, ['ada']], expect.any(String)]);
  });

  it('that is taken back leaves the row where it is, also where done activities are hidden', async () => {
    // Loaded as done although such rows are hidden; unticked it becomes a new object, which passes
    // because it is no longer done.
    const section = home([{ ...service, done: true }], true);
    await section.markAsDone(...tick(service, false));
    expect(listed(section)).toEqual(['s']);
  });

  it('on the other lists is explained when refused, and not sent when its row has left', async () => {
    answers.markTaskAsDone = refused('Task is locked');
    const activities = allActivities([task('a')]);
    await activities.markAsDone(...tick(task('a')));
    expect([listed(activities), log.at(-1)]).toEqual([['a'], 'Task is locked']);
    log = [];
    await activities.markAsDone(...tick(task('gone')));
    // The tick is announced before the row is looked for, so it has to be announced back; no
    // platform call stands between the two.
    expect(log).toEqual([
      ['done changed', 'gone', true, ['ada']],
      ['done changed', 'gone', false, ['ada']],
      general,
    ]);
  });
});

describe('a deletion', () => {
  // The first deletion is accepted, the second refused. The home tab therefore never tells of `b`,
  // while the other lists have told of it before the refusal arrives.
  it.each([
    ['on the home tab is told once the platform has agreed', home, ['delete a', 'tell a', 'delete b']],
    ['on the other lists is told at once', allActivities, ['tell a', 'delete a', 'tell b', 'delete b']],
  ])('%s', async (_, show, expected) => {
    const screen = show([task('a'), task('b')]);
    await screen.delete('a');
    answers.deleteTask = refused('Task is locked');
    await screen.delete('b');
    // The last entry is the notice, a plain string, and is checked on its own below.
    const steps = log.slice(0, -1).map((step) => (step as string[]).slice(0, 2).join(' '));
    expect(steps).toEqual(
      expected.map((step) => step.replace('delete', 'deleteTask').replace('tell', 'deleted')),
    );
    // The accepted deletion stays, the refused row is back, and both screens show the general
    // text.
    expect([log.at(-1), rowsOf(screen)]).toEqual([general, [task('b')]]);
  });
});
