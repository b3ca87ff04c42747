/*
 * Drives a paged list against a platform in memory whose rows change between and during requests,
 * so that later rows shift to other places. Time is faked: the platform answers only when a test
 * moves the clock, so its promises are started first and awaited after that. Fixed courses cover
 * page limits, failures and filters; a seeded random one mixes changes, refusals, reloads and
 * pages that overlap.
 */
import { LoggingService } from '@/services/LoggingService';
import * as notices from '@/services/notices';
import { PlatformError } from '@/services/PlatformError';

import { type Page, PagedRows, type RowRange } from './PagedRows';

type Row = { id: string; done?: boolean };

const rowsUpTo = (count: number): Row[] =>
  Array.from({ length: count }, (_, index) => ({ id: `${index + 1}` }));
const ids = (list: PagedRows<Row>) => list.getCurrent().rows.map(({ id }) => id);

/** A platform whose result changes under the list; `delays` say when a request is worked on and when it is answered. */
function platformWith(count: number) {
  const platform = {
    rows: rowsUpTo(count),
    asked: [] as RowRange[],
    delays: () => [0, 0] as [worked: number, answered: number],
    async work<Result>(act: () => Result): Promise<Result> {
      const [worked, answered] = platform.delays();
      await new Promise((resolve) => setTimeout(resolve, worked));
      // Taken between the two waits, so what changes while the answer is on its way is missing
      // from it. A refusal thrown here skips the second wait and leaves the rows as they are.
      const result = act();
      await new Promise((resolve) => setTimeout(resolve, answered));
      return result;
    },
    fetchPage: (range: RowRange): Promise<Page<Row>> => {
      platform.asked.push(range);
      return platform.work(() => ({
        items: platform.rows.slice(range.start - 1, range.end),
        totalCount: platform.rows.length,
      }));
    },
    remove: (id: string, refused = false): Promise<void> =>
      platform.work(() => {
        if (refused) throw new PlatformError('refused');
        platform.rows = platform.rows.filter((row) => row.id !== id);
      }),
  };
  return platform;
}

const newList = () => new PagedRows<Row>({ idOf: ({ id }) => id, isAsked: ({ done }) => !done });
const without = (id: string) => (rows: Row[]) => rows.filter((row) => row.id !== id);
const deletion = (list: PagedRows<Row>, id: string, send: () => Promise<void>) =>
  list.attempt(without(id), send).catch(() => {});

let showGeneralFailure: jest.SpyInstance;
const takeBackNotice = jest.fn();
beforeEach(() => {
  showGeneralFailure = jest.spyOn(notices, 'showGeneralFailure').mockReturnValue(takeBackNotice);
  jest.spyOn(LoggingService, 'error').mockImplementation();
  jest.useFakeTimers();
});
afterEach(() => {
  takeBackNotice.mockClear();
  jest.restoreAllMocks();
  jest.useRealTimers();
});

// Pages hold 20 rows. With 20 the total already says that there is no more; with 45 the third
// request, 41 to 60, brings the last five.
it.each<[count: number, asked: [number, number][]]>([
  [0, [[1, 20]]],
  [20, [[1, 20]]],
  [
    21,
    [
      [1, 20],
      [21, 40],
    ],
  ],
  [
    45,
    [
      [1, 20],
      [21, 40],
      [41, 60],
    ],
  ],
])('with %i rows it asks for what there is and no more', async (count, asked) => {
  const platform = platformWith(count);
  const list = newList();
  // One load and four further calls are more than the three requests that 45 rows need, so the
  // surplus shows that nothing is asked beyond the end.
  for (const step of [() => list.load(platform.fetchPage), ...Array(4).fill(() => list.fetchMore())]) {
    const done = step();
    await jest.runAllTimersAsync();
    await done;
  }
  expect(platform.asked.map(({ start, end }) => [start, end])).toEqual(asked);
  expect(ids(list)).toEqual(rowsUpTo(count).map(({ id }) => id));
});

/**
 * One course of events: changes by the user and by others, refusals, reloads and pages that meet in any order. Others add
 * rows, or take some away, which stay listed until the next reload.
 */
async function runWildly(seed: number) {
  // The same seed gives the same course, so a failing one can be run again. The products below
  // stay under 2^53 and are therefore exact.
  let state = seed * 7919;
  const random = (below: number) => {
    state = (state * 48271) % 2147483647;
    return state % below;
  };
  const platform = platformWith(30 + random(40));
  platform.delays = () => [random(40), random(40)];
  const list = newList();
  // The list isn't told of these, so they may still be listed at the end and are left out of the
  // comparison.
  const takenAway = new Set<string>();
  void list.load(platform.fetchPage);

  for (let step = 0; step < 40; step++) {
    await jest.advanceTimersByTimeAsync(random(30));
    const listed = ids(list);
    const id = listed[random(listed.length || 1)] ?? '';
    const isRefused = random(3) === 0;
    const action = random(12);
    if (action < 4) void list.fetchMore();
    else if (action < 7) void deletion(list, id, () => platform.remove(id, isRefused));
    else if (action < 10) {
      const tick = (row: Row) => (row.id === id ? { ...row, done: true } : row);
      // What is done leaves the platform's result, but not the list
      void list
        .attempt(
          (rows) => rows.map(tick),
          () => platform.remove(id, isRefused),
        )
        .catch(() => {});
    } else if (action === 10 && seed % 2) {
      // The seed decides for the whole course what others do: with an odd one they only take rows
      // away, with an even one they only add some.
      const [taken] = platform.rows.splice(random(platform.rows.length), 1);
      if (taken) takenAway.add(taken.id);
    } else if (action === 10) {
      const added = { id: `new ${step}` };
      platform.rows.splice(random(platform.rows.length), 0, added);
      // The list hears of the row at once, while a page may bring it too. The check by id keeps it
      // from being listed twice when the change is applied again.
      list.update((rows) => (rows.some(({ id }) => id === added.id) ? rows : [added, ...rows]));
    } else if (random(4) === 0) void list.load(platform.fetchPage);
  }
  // At most 69 rows at the start and 40 added ones make 109, which is six pages, so eight rounds
  // are enough to reach the end.
  for (let page = 0; page < 8; page++) {
    await jest.runAllTimersAsync();
    void list.fetchMore();
  }
  await jest.runAllTimersAsync();
  const open = list.getCurrent().rows.filter(({ id, done }) => !done && !takenAway.has(id));
  return { listed: open.map(({ id }) => id), remaining: platform.rows.map(({ id }) => id) };
}

it('lists every row once, whatever the order of changes, refusals, reloads and pages', async () => {
  for (let seed = 1; seed <= 300; seed++) {
    const { listed, remaining } = await runWildly(seed);
    // The seed leads both lists so that a failure names its course. The order of the rows is not
    // compared, but a row listed twice makes the lengths differ.
    expect([seed, ...listed.sort()]).toEqual([seed, ...remaining.sort()]);
  }
  expect(showGeneralFailure).not.toHaveBeenCalled();
});

const lost = <Answer>() => Promise.reject<Answer>(new Error('no connection'));
const nearEnd = async (list: PagedRows<Row>) => {
  void list.fetchMore();
  await jest.advanceTimersByTimeAsync(200);
};

it('keeps what is there when a load fails, and claims nothing', async () => {
  const platform = platformWith(30);
  const list = newList();
  await list.load(lost);
  expect(list.getCurrent()).toMatchObject({ initialized: true, failed: true, loaded: false, isEmpty: false });

  void list.load(platform.fetchPage);
  expect(takeBackNotice).toHaveBeenCalledTimes(1);
  await jest.runAllTimersAsync();
  await list.load(lost);
  expect(list.getCurrent()).toMatchObject({ loaded: true, failed: true, refreshing: false });
  expect(showGeneralFailure).toHaveBeenCalledTimes(2);

  await jest.advanceTimersByTimeAsync(1000);
  await nearEnd(list);
  // `lost` never gives rows, so the last ten show that a failed reload leaves the earlier source
  // of pages in use.
  expect(ids(list)).toHaveLength(30);
});

it('comes with the connection, but does not insist after a refusal', async () => {
  const platform = platformWith(30);
  let failure = new PlatformError('', { isOutcomeUnknown: true });
  let failures = 3;
  const fetchPage = (range: RowRange) =>
    failures-- > 0 ? Promise.reject(failure) : platform.fetchPage(range);
  const list = newList();
  await list.load(fetchPage);
  await jest.runAllTimersAsync();
  expect(ids(list)).toHaveLength(20);
  expect(list.getCurrent()).toMatchObject({ loaded: true, failed: false });

  // Only one failure is left, so a second try would succeed. That the list stays empty shows that
  // none follows a refusal.
  failures = 1;
  failure = new PlatformError('Not today');
  await list.load(fetchPage, 'other');
  await jest.runAllTimersAsync();
  expect(list.getCurrent()).toMatchObject({ rows: [], failed: true });
  expect(showGeneralFailure).toHaveBeenCalledTimes(2);
});

it('says that a further page has failed; it comes when the user wants it, or with the connection', async () => {
  const platform = platformWith(50);
  const list = newList();
  let fails = () => lost<Page<Row>>();
  const refused = jest.fn((range: RowRange) => (range.end > 20 ? fails() : platform.fetchPage(range)));
  void list.load(refused);
  await jest.runAllTimersAsync();

  // Four calls lead to a single request for the second page; with that for the first page it makes
  // two.
  for (let time = 0; time < 4; time++) await nearEnd(list);
  // The list lays itself out anew when its end says so
  expect(refused).toHaveBeenCalledTimes(2);
  expect(ids(list)).toHaveLength(20);
  fails = () => Promise.reject(new PlatformError('', { isOutcomeUnknown: true }));
  await list.getCurrent().retryMore?.();
  expect(list.getCurrent()).toMatchObject({ loadingMore: false, retryMore: expect.any(Function) });

  // The last failure had an unknown outcome, so the list tries again by itself: nobody calls
  // `retryMore` from here on, yet the second page arrives.
  refused.mockImplementation(platform.fetchPage);
  await jest.runAllTimersAsync();
  expect(ids(list)).toHaveLength(40);
  expect(list.getCurrent().retryMore).toBeUndefined();
  await nearEnd(list);
  expect(ids(list)).toHaveLength(50);
});

it('does not take a list for empty while the platform has more', async () => {
  const platform = platformWith(21);
  const list = newList();
  void list.load(platform.fetchPage);
  await jest.runAllTimersAsync();
  for (const id of ids(list)) void deletion(list, id, () => platform.remove(id));
  await jest.runAllTimersAsync();
  expect(list.getCurrent()).toMatchObject({ rows: [], isEmpty: false });

  // Row 21 now stands first on the platform, so the next page has to start at 1 again; a request
  // from 21 on would find nothing.
  await nearEnd(list);
  expect(ids(list)).toEqual(['21']);
  void deletion(list, '21', () => platform.remove('21'));
  // The clock has not moved since the deletion: the list counts as empty as soon as its last row
  // goes, before the platform has answered.
  expect(list.getCurrent()).toMatchObject({ isEmpty: true });
});

it('never shows the rows of one filter for those of another', async () => {
  const open = platformWith(40);
  const done = platformWith(3);
  const list = newList();
  void list.load(open.fetchPage);
  await jest.runAllTimersAsync();

  // This page is worked on only after 100 ms, when the rows of the other filter are already there.
  // Its late answer must not add to them.
  open.delays = () => [100, 0];
  void list.fetchMore();
  void list.load(done.fetchPage, 'done');
  await jest.runAllTimersAsync();
  expect(ids(list)).toEqual(['1', '2', '3']);
  expect(list.getCurrent()).toMatchObject({ refreshing: false, loadingMore: false });

  // Still unanswered when the filter changes, this deletion has to hold when the list returns to
  // 'done': row 1 stays away.
  void deletion(list, '1', () => done.remove('1'));
  await list.load(lost, 'open');
  expect(list.getCurrent()).toMatchObject({ rows: [], isEmpty: false });
  void list.load(done.fetchPage, 'done');
  await jest.runAllTimersAsync();
  expect(ids(list)).toEqual(['2', '3']);
});
