import { OptimisticState, type Change } from './OptimisticState';

type Rows = Record<string, boolean>;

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
  let answer!: (value: Answer) => void;
  let refuse!: () => void;
  const sent = new Promise<Answer>((resolve, reject) => {
    answer = resolve;
    refuse = () => reject(new Error('refused'));
  });
  return { send: () => sent, answer, refuse };
}

const settled = () => new Promise((resolve) => setTimeout(resolve));
const loaded: Rows = { a: false, b: false, c: false };

it.each<[string, Change<Rows>, Change<Rows>, Rows]>([
  ['a tick of another row', tick('a', true), tick('b', true), { a: false, b: true, c: false }],
  ['a later tick of the same row', tick('a', true), tick('a', false), { a: false, b: false, c: false }],
  ['a deletion', tick('a', true), remove('b'), { a: false, c: false }],
  ['the deletion of the same row', tick('a', true), remove('a'), { b: false, c: false }],
  ['a tick, when a deletion is refused', remove('a'), tick('b', true), { a: false, b: true, c: false }],
])('a refused change goes alone and leaves %s', async (_, refused, kept, expected) => {
  const state = new OptimisticState(loaded);
  const first = request();
  const second = request();
  const failure = expect(state.attempt(refused, first.send)).rejects.toThrow('refused');
  void state.attempt(kept, second.send);
  second.answer();
  await settled();
  first.refuse();
  await failure;
  expect(state.getCurrent()).toEqual(expected);
  expect(Object.keys(state.getCurrent())).toEqual(Object.keys(expected));
});

describe('an answer written before a change of the user', () => {
  const reload = (state: OptimisticState<Rows>, ask: () => Promise<Rows>) =>
    state.load(ask, (_, rows) => rows);

  it.each(['before', 'after'])(
    'does not undo it, when the change is confirmed %s the answer arrives',
    async (when) => {
      const state = new OptimisticState(loaded);
      const load = request<Rows>();
      const deletion = request();
      const reloaded = reload(state, load.send);
      const deleted = state.attempt(remove('a'), deletion.send);
      state.update(tick('b', true));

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
    const state = new OptimisticState(loaded);
    void reload(state, request<Rows>().send);
    await state.attempt(remove('a'), async () => {});
    await reload(state, async () => ({ a: false }));
    expect(state.getCurrent()).toEqual({ a: false });
  });
});

it('drops the answers and failures of superseded loads and of those that end after the screen', async () => {
  const state = new OptimisticState<string>('at first');
  const loads = [request<string>(), request<string>(), request<string>()];
  const load = (index: number) => state.load(loads[index].send, (_, answer) => answer);

  const old = load(0);
  const current = load(1);
  loads[1].answer('newer');
  expect(await current).toBe(true);
  loads[0].refuse();
  expect(await old).toBe(false);

  const left = load(2);
  state.cancelLoads();
  loads[2].answer('too late');
  expect(await left).toBe(false);
  expect(state.getCurrent()).toBe('newer');
});
