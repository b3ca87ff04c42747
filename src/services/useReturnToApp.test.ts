/*
 * Drives the hook with made-up app states under a faked clock, and notes after each return how
 * many reloads there have been so far.
 */
import { renderHook } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';

import { useReturnToApp } from './useReturnToApp';

const addListener = jest.spyOn(AppState, 'addEventListener').mockReturnValue({ remove: () => {} });

/** Away from the app for so many seconds. */
function leaveFor(seconds: number) {
  const tell = (state: AppStateStatus) => addListener.mock.lastCall?.[1](state);
  tell('background');
  jest.advanceTimersByTime(seconds * 1000);
  tell('active');
}

// An absence that reloads nothing keeps counting: with 60, the age is 60 (not older), then 121
// (reload), 30, then 61 (reload).
test.each([
  ['only what is older', 60, [60, 61, 30, 31], [0, 1, 1, 2]],
  ['everything without an age', 0, [0, 5], [1, 2]],
])('whoever comes back to the app gets %s anew', (_, maxAge, absences, reloads) => {
  jest.useFakeTimers();
  const reload = jest.fn();
  const { result } = renderHook(() => useReturnToApp(maxAge * 1000, reload));
  result.current();
  const seen = absences.map((seconds) => {
    leaveFor(seconds);
    return reload.mock.calls.length;
  });
  expect(seen).toEqual(reloads);
});
