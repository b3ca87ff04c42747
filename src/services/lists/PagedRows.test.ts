import { PagedRows } from './PagedRows';
import type { Page, RowRange } from './pagedList';

type Row = { id: string };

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
        if (refused) throw new Error('refused');
        platform.rows = platform.rows.filter((row) => row.id !== id);
      }),
  };
  return platform;
}

const onFailure = jest.fn();
const newList = () => new PagedRows<Row>({ idOf: (row) => row.id, onFailure });
const deletion = (list: PagedRows<Row>, id: string, send: () => Promise<void>) =>
  list.list.attempt((rows) => list.paging.remove(rows, id), send).catch(() => {});

beforeEach(() => {
  onFailure.mockClear();
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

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
  for (const step of [() => list.load(platform.fetchPage), ...Array(4).fill(() => list.fetchMore())]) {
    const done = step();
    await jest.runAllTimersAsync();
    await done;
  }
  expect(platform.asked.map(({ start, end }) => [start, end])).toEqual(asked);
  expect(ids(list)).toEqual(rowsUpTo(count).map(({ id }) => id));
});

/** One course of events: deletions, refusals, reloads and pages that meet in any order. */
async function runWildly(seed: number) {
  let state = seed * 7919;
  const random = (below: number) => {
    state = (state * 48271) % 2147483647;
    return state % below;
  };
  const platform = platformWith(30 + random(40));
  platform.delays = () => [random(40), random(40)];
  const list = newList();
  void list.load(platform.fetchPage);

  for (let step = 0; step < 40; step++) {
    await jest.advanceTimersByTimeAsync(random(30));
    const listed = ids(list);
    const action = random(10);
    if (action < 4) void list.fetchMore();
    else if (action < 8 && listed.length) {
      const id = listed[random(listed.length)];
      void deletion(list, id, () => platform.remove(id, random(3) === 0));
    } else if (action === 8 && random(4) === 0) void list.load(platform.fetchPage);
  }
  for (let page = 0; page < 8; page++) {
    await jest.runAllTimersAsync();
    void list.fetchMore();
  }
  await jest.runAllTimersAsync();
  return { listed: ids(list), remaining: platform.rows.map(({ id }) => id) };
}

it('lists every row once, whatever the order of deletions, refusals, reloads and pages', async () => {
  for (let seed = 1; seed <= 300; seed++) {
    const { listed, remaining } = await runWildly(seed);
    expect([seed, ...listed.sort()]).toEqual([seed, ...remaining.sort()]);
  }
  expect(onFailure).not.toHaveBeenCalled();
});

it('keeps what is there when a load fails, and asks again at the end of the list', async () => {
  const platform = platformWith(30);
  const list = newList();
  const lost = () => Promise.reject(new Error('no connection'));

  await list.load(lost);
  expect(list.getCurrent()).toMatchObject({ initialized: true, loaded: false, refreshing: false });

  void list.load(platform.fetchPage);
  await jest.runAllTimersAsync();
  await list.load(lost);
  expect(list.getCurrent()).toMatchObject({ loaded: true, refreshing: false, totalRows: 30 });
  expect(ids(list)).toHaveLength(20);
  expect(onFailure).toHaveBeenCalledTimes(2);
});

it('never appends the next page of an old filter to a new list', async () => {
  const open = platformWith(40);
  const done = platformWith(3);
  const list = newList();
  void list.load(open.fetchPage);
  await jest.runAllTimersAsync();

  open.delays = () => [100, 0];
  void list.fetchMore();
  void list.load(done.fetchPage);
  await jest.runAllTimersAsync();

  expect(ids(list)).toEqual(['1', '2', '3']);
  expect(list.getCurrent()).toMatchObject({ refreshing: false, loadingMore: false, totalRows: 3 });
});
