/*
 * Walks a faked clock past midnight and then over days of sleep, and counts the drawings of one
 * hook, to see that it draws by what is said and not by the minute.
 */
import { act, renderHook } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';

import { DateUtils } from './DateUtils';
import { useNow } from './useNow';

const addListener = jest.spyOn(AppState, 'addEventListener').mockReturnValue({ remove: () => {} });

test('what is said relative to now is drawn anew when the clock changes it, also after a sleep, and only then', () => {
  jest.useFakeTimers({ now: new Date(2027, 2, 10, 23, 50) });
  const drawn: string[] = [];
  const { unmount } = renderHook(() =>
    drawn.push(useNow(() => DateUtils.getLastInteractionDateFromNow(new Date(2027, 2, 10)))),
  );
  // 23:50 and 9.9 minutes make 23:59:54, so nine minutes of the clock have been told without a new
  // text; the next step crosses midnight.
  act(() => jest.advanceTimersByTime(9.9 * 60_000));
  expect(drawn).toEqual(['Today']);
  act(() => jest.advanceTimersByTime(60_000));
  expect(drawn).toEqual(['Today', 'Yesterday']);

  // Timers stand still meanwhile
  jest.setSystemTime(new Date(2027, 2, 13, 8));
  act(() => addListener.mock.lastCall?.[1]('active' as AppStateStatus));
  expect(drawn).toEqual(['Today', 'Yesterday', '3 dd']);
  unmount();
  expect(jest.getTimerCount()).toBe(0);
});
