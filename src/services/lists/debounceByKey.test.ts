/*
 * Replays taps at set times under fake timers and compares the calls that come out. A table covers
 * taps on one row and on several; the last test ends the wait early.
 */
import { debounceByKey } from './debounceByKey';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

type Step = [at: number, row: string, done: boolean];

it.each<[string, Step[], [string, boolean][]]>([
  [
    'repeated taps on one row act once, with the last state',
    [
      [0, 'a', true],
      [300, 'a', false],
    ],
    [['a', false]],
  ],
  [
    'taps on several rows all act',
    [
      [0, 'a', true],
      [300, 'b', true],
      [400, 'c', false],
    ],
    [
      ['a', true],
      ['b', true],
      ['c', false],
    ],
  ],
  [
    'a row can be tapped again later',
    [
      [0, 'a', true],
      [600, 'a', false],
    ],
    [
      ['a', true],
      ['a', false],
    ],
  ],
])('%s', (_, steps, expected) => {
  const run = jest.fn();
  const tick = debounceByKey<[string, boolean]>(run);
  let now = 0;
  for (const [at, row, done] of steps) {
    // The steps hold absolute times, so the clock moves by the difference: 0, 300 and 400 advance
    // it by 0, 300 and 100.
    jest.advanceTimersByTime(at - now);
    now = at;
    tick(row, done);
  }
  jest.advanceTimersByTime(500);
  expect(run.mock.calls).toEqual(expected);
});

it('sends what waits on leaving, once, but not what was cancelled', () => {
  const run = jest.fn();
  const tick = debounceByKey<[string, boolean]>(run);
  tick('a', true);
  tick('b', true);
  tick.cancel('b');
  tick.flush();
  // A timer that outlived the flush or the cancel would fire here and show up as a further call.
  jest.runAllTimers();
  expect(run.mock.calls).toEqual([['a', true]]);
});
