/*
 * Runs the helpers on small inputs whose results can be counted by hand. Debounce and throttle run
 * on fake timers, so time moves only where a test advances it; the form and list tests need no
 * clock.
 */
import { InfrastructureUtils } from './InfrastructureUtils';

const { debounce, throttle, orderBy, validateFields } = InfrastructureUtils;

describe('bursts of calls', () => {
  beforeAll(() => void jest.useFakeTimers());
  afterAll(() => void jest.useRealTimers());

  test('a debounced function runs once, after the last call', () => {
    const run = jest.fn();
    const debounced = debounce(run);
    for (let call = 1; call <= 5; call++) {
      debounced(call);
      jest.advanceTimersByTime(100);
    }
    // The fifth call came at 400 ms and the clock stands at 500, so the default wait of 500 ends
    // at 900: 399 more is one too few.
    jest.advanceTimersByTime(399);
    expect(run).not.toHaveBeenCalled();
    jest.advanceTimersByTime(1);
    expect(run.mock.calls).toEqual([[5]]);
  });

  test('a throttled function runs at the first call and once more at the end of the period', () => {
    const run = jest.fn();
    const throttled = throttle(run, 300);
    for (let call = 1; call <= 3; call++) throttled(call);
    expect(run.mock.calls).toEqual([[1]]);
    jest.advanceTimersByTime(300);
    expect(run.mock.calls).toEqual([[1], [3]]);
    // The run with 3 opened a new period at 300 ms, so this call waits until 600 instead of
    // running at once.
    throttled(4);
    jest.advanceTimersByTime(300);
    expect(run.mock.calls).toEqual([[1], [3], [4]]);
  });
});

test('a form names its invalid fields', () => {
  const rules = {
    firstName: { required: true },
    email: { type: 'email' },
    weight: { type: 'numeric', required: true, min: 0, max: 300 },
  } as const;
  // An empty email passes because it isn't required, and a weight of 0 counts as a value.
  expect(validateFields(rules, { firstName: 'Anna', email: '', weight: 0 })).toEqual([]);
  // Blanks alone count as empty, the domain "club" lacks a dot, and 301 exceeds the maximum.
  expect(validateFields(rules, { firstName: '   ', email: 'anna@club', weight: 301 })).toEqual(
    Object.keys(rules),
  );
  expect(
    validateFields(rules, { firstName: 'Anna', email: 'an.na@mail.club.example', weight: null }),
  ).toEqual(['weight']);
});

test('a list is ordered by several keys without being changed', () => {
  const list = [
    { day: 2, name: 'a' },
    { day: undefined, name: 'a' },
    { day: 1, name: 'b' },
    { day: 1, name: 'a' },
  ];
  const [second, none, firstB, firstA] = list;
  expect(orderBy(list, ['day', 'name'], true)).toEqual([firstA, firstB, second, none]);
  // Descending order turns the whole comparison round, so the missing day comes first; the two
  // items of day 1 keep their order in the list.
  expect(orderBy(list, ['day'], false)).toEqual([none, second, firstB, firstA]);
  expect(list[0]).toBe(second);
});
