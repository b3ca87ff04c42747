/*
 * Checks the weekly counts with the clock fixed at 1 January 2027.
 */
import { countByWeek } from './countByWeek';

beforeAll(() => jest.useFakeTimers({ now: new Date(2027, 0, 1, 12) }));
afterAll(() => jest.useRealTimers());

test('workouts are counted by the week, and weeks of which nobody knows all are left out', () => {
  // Two dates lie in the current week and one two weeks earlier; that week is dropped if more may
  // be missing.
  const days = [new Date(2026, 11, 31), new Date(2026, 11, 29), new Date(2026, 11, 16, 18)];
  const count = (mayBeMore: boolean) => countByWeek(days, 4, mayBeMore).map((week) => week.count);
  expect(count(false)).toEqual([0, 1, 0, 2]);
  expect(count(true)).toEqual([0, 2]);
  expect(countByWeek([], 2, false).map((week) => week.count)).toEqual([0, 0]);
});
