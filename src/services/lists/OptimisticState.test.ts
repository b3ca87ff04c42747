/*
 * Checks that the shown rows stay right in whatever order changes, refusals and loads meet.
 * Answers are promises that a test settles by hand through `request`, so the order of events is
 * the order of the statements. The first tests drive a single state. The last group opens several
 * that share one SavesUnderWay and load the same rows, as a save made on one screen has to show on
 * the others.
 */
import { PlatformError } from '@/services/PlatformError';

import { OptimisticState, type Change } from './OptimisticState';
import { SavesUnderWay } from './SavesUnderWay';

type Rows = Record<string, boolean>;

/**
 * Gives back the same rows where the id is missing. Changes are replayed on newer bases, so a tick
 * that wrote its id regardless would bring back a row that has been deleted since.
 */
const tick =
  (id: string, done: boolean): Change<Rows> =>
  (rows) =>
    id in rows ? { ...rows, [id]: done } : rows;

const remove =
  (id: string): Change<Rows> =>
  ({ [id]: _, ...others }) =>
    others;

/** A request that the test answers. */
function request<Answer = void>() {
  // The executor runs at once, so both functions are set before `request` returns. The promise
  // settles a single time: a second `answer()` changes nothing, which a test below relies on.
  let answer!: (value: Answer) => void;
  let refuse!: () => void;
  const sent = new Promise<Answer>((resolve, reject) => {
    answer = resolve;
    refuse = () => reject(new PlatformError('refused'));
  });
  return { send: () => sent, answer, refuse };
}

/**
 * A timer fires after the promise callbacks that are already queued, and those they queue in turn.
 * Needs real timers; under fake ones it would wait for ever.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));
const newState = () => new OptimisticState(loaded, { fit: (change) => change, readAgain: async () => {} });
const loaded: Rows = { a: false, b: false, c: false };

afterEach(() => jest.useRealTimers());

it.each<[string, Change<Rows>, Change<Rows>, Rows]>([
  ['a tick of another row', tick('a', true), tick('b', true), { a: false, b: true, c: false }],
  ['a later tick of the same row', tick('a', true), tick('a', false), { a: false, b: false, c: false }],
  ['a deletion', tick('a', true), remove('b'), { a: false, c: false }],
  ['the deletion of the same row', tick('a', true), remove('a'), { b: false, c: false }],
  ['a tick, when a deletion is refused', remove('a'), tick('b', true), { a: false, b: true, c: false }],
])('a refused change goes alone and leaves %s', async (_, refused, kept, expected) => {
  const state = newState();
  const first = request();
  const second = request();
  const failure = expect(state.attempt(refused, first.send)).rejects.toThrow('refused');
  void state.attempt(kept, second.send);
  // The later change is confirmed first. It can't join the base yet, as settled changes move there
  // only from the front of the list, where the unanswered one still stands.
  second.answer();
  await settled();
  first.refuse();
  await failure;
  expect(state.getCurrent()).toEqual(expected);
  // `toEqual` ignores the order of keys; this checks that a row whose deletion was refused is back
  // in its old place.
  expect(Object.keys(state.getCurrent())).toEqual(Object.keys(expected));
});

describe('an answer written before a change of the user', () => {
  const reload = (state: OptimisticState<Rows>, ask: () => Promise<Rows>) =>
    state.load(ask, (_, rows) => rows);

  it.each(['before', 'after'])(
    'does not undo it, when the change is confirmed %s the answer arrives',
    async (when) => {
      const state = newState();
      const load = request<Rows>();
      const deletion = request();
      const reloaded = reload(state, load.send);
      const deleted = state.attempt(remove('a'), deletion.send);
      state.update(tick('b', true));

      // Confirmed while the load runs, the deletion stays among the changes instead of joining the
      // base, which the answer is about to replace. Otherwise that answer, which still has row a,
      // would bring it back.
      if (when === 'before') deletion.answer();
      await settled();
      load.answer({ ...loaded, d: false });
      await reloaded;
      deletion.answer();
      await deleted;

      expect(state.getCurrent()).toEqual({ b: true, c: false, d: false });
    },
  );

  it('is not mistaken for a later one, which holds, even if an older load was still running', async () => {
    const state = newState();
    void reload(state, request<Rows>().send);
    // The unanswered load keeps the state loading, so this removal waits among the changes. The
    // next load moves it into the base when it starts; left on top, it would remove row a from the
    // newer answer too.
    await state.attempt(remove('a'), async () => {});
    await reload(state, async () => ({ a: false }));
    expect(state.getCurrent()).toEqual({ a: false });
  });
});

it('drops the answers and failures of superseded loads and of those that end after the screen', async () => {
  const state = new OptimisticState('at first', {
    fit: (change) => change,
    readAgain: async () => {},
  });
  const loads = [request<string>(), request<string>(), request<string>()];
  const load = (index: number) => state.load(loads[index]!.send, (_, answer) => answer);

  const old = load(0);
  const current = load(1);
  loads[1]!.answer('newer');
  expect(await current).toBe(true);
  loads[0]!.refuse();
  expect(await old).toBe(false);

  const left = load(2);
  state.cancelLoads();
  loads[2]!.answer('too late');
  expect(await left).toBe(false);
  expect(state.getCurrent()).toBe('newer');
});

it('is read once at a time, and once more for all who ask meanwhile; what hangs holds that up for a while only', async () => {
  jest.useFakeTimers();
  const readings: ReturnType<typeof request<void>>[] = [];
  const readAgain = () => readings[readings.push(request()) - 1]!.send();
  const state = new OptimisticState(loaded, { fit: (change) => change, readAgain });
  // Before a first load `readAgain` returns without reading, since the state follows no saves yet.
  await state.load(
    async () => loaded,
    (rows) => rows,
  );
  const ask = () => [1, 2, 3].forEach(() => void state.readAgain());

  ask();
  expect(readings).toHaveLength(1);
  readings[0]!.answer();
  await jest.advanceTimersByTimeAsync(0);
  expect(readings).toHaveLength(2);
  // The second reading is never answered. The three callers share one waiting reading, which
  // starts when the 2000 ms are over: two readings become three, not five.
  ask();
  await jest.advanceTimersByTimeAsync(2000);
  expect(readings).toHaveLength(3);

  ask();
  state.cancelLoads();
  await jest.advanceTimersByTimeAsync(2000);
  expect(readings).toHaveLength(3);
});

describe('a save belongs to the records, not to the screen that sent it', () => {
  /** The platform's rows, and screens that show them. */
  function platform() {
    const saves = new SavesUnderWay<Rows>();
    const kept = { rows: loaded };
    const ask = async () => kept.rows;
    async function open() {
      const load = () => state.load(ask, (_, rows) => rows);
      const state: OptimisticState<Rows> = new OptimisticState<Rows>(
        {},
        { fit: (change) => change, saves, readAgain: async () => void (await load()) },
      );
      await load();
      return state;
    }
    return { kept, open };
  }
  const shown = (...screens: OptimisticState<Rows>[]) => screens.map((screen) => !!screen.getCurrent().a);

  it.each([
    ['saved', true],
    ['refused', false],
  ])(
    'it shows on every screen, also on one that is opened after the first was left, until it is %s',
    async (_, isSaved) => {
      const { open } = platform();
      const save = request();
      const [first, beside] = [await open(), await open()];
      void first.attempt(tick('a', true), save.send).catch(() => {});
      first.cancelLoads();
      const later = await open();
      expect(shown(beside, later)).toEqual([true, true]);
      if (isSaved) save.answer();
      else save.refuse();
      await settled();
      expect(shown(beside, later)).toEqual([isSaved, isSaved]);
    },
  );

  // `isSaved` is what the screens show in the end, `isDone` what the failure's promise gives. They
  // differ when a later untick overrules the lost tick: not saved, yet nothing has failed. With
  // undefined the rows have to be read again.
  it.each<[string, isSaved: boolean, isDone: boolean | undefined]>([
    ['had been saved', true, true],
    ['had not been saved', false, false],
    ['had not been saved, though only other rows are listed by then', false, false],
    ['was undone by a later change', false, true],
    ['had been saved, which only the rows can tell', true, undefined],
  ])(
    'after an answer that got lost, every screen shows it until somebody knows that it %s',
    async (what, isSaved, isDone) => {
      const { kept, open } = platform();
      const screens = [await open(), await open()];
      let tell = (_answer?: boolean) => {};
      const isSavedAfterAll = new Promise<boolean | undefined>((resolve) => (tell = resolve));
      const lost = screens[0]!.attempt(tick('a', true), async () => {
        throw new PlatformError('', { isOutcomeUnknown: true, isSavedAfterAll });
      });
      const error = await lost.catch((reason: PlatformError) => reason);
      if (isSaved) kept.rows = { ...loaded, a: true };
      expect(shown(...screens)).toEqual([true, true]);
      if (isDone && !isSaved) await screens[0]!.attempt(tick('a', false), async () => {});
      if (what.includes('other rows')) {
        kept.rows = { b: false };
        await Promise.all(screens.map((screen) => screen.readAgain()));
      }

      // In the fourth case the lost tick turns a from false to true, but with the later untick on
      // top both ways end at false. So it counts as overruled, and the promise gives true although
      // the tick was not saved.
      tell(isDone === undefined ? undefined : isSaved);
      // Nothing has failed where something else is wanted by now
      expect(await error!.isSavedAfterAll).toBe(isDone);
      await settled();
      expect(shown(...screens)).toEqual([isSaved, isSaved]);
    },
  );
});
