import { AppState, type AppStateStatus } from 'react-native';

import { EventAggregatorService } from '@/services/EventAggregatorService';

import { TodoRefresh } from './TodoRefresh';

const refreshed = jest.fn();
let refresh: TodoRefresh;
let hideTab: () => void;

const wait = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);
const setAppState = (state: AppStateStatus) =>
  jest.mocked(AppState.addEventListener).mock.lastCall?.[1](state);
const leaveApp = () => ['inactive', 'background'].forEach((state) => setAppState(state as AppStateStatus));

beforeEach(() => {
  jest.useFakeTimers();
  refreshed.mockClear();
  jest.spyOn(AppState, 'addEventListener').mockReturnValue({ remove: () => {} });
  EventAggregatorService.subscribeRefreshTodo(refreshed);
  refresh = new TodoRefresh();
  hideTab = refresh.start();
});
afterEach(() => {
  hideTab();
  EventAggregatorService.unsubscribeAllEvents();
  jest.restoreAllMocks();
});

test('loads every minute while the tab shows', async () => {
  // 125 seconds hold two full intervals, at 60 and at 120.
  await wait(125);
  expect(refreshed).toHaveBeenCalledTimes(2);
  hideTab();
  await wait(600);
  expect(refreshed).toHaveBeenCalledTimes(2);
});

test.each([
  [30, 0],
  [60, 0],
  [61, 1],
])('after %i seconds in another app or tab it loads %i times, and goes on', async (seconds, times) => {
  leaveApp();
  await wait(seconds);
  expect(refreshed).toHaveBeenCalledTimes(0);
  setAppState('active');
  await wait(0);
  expect(refreshed).toHaveBeenCalledTimes(times);

  // Sets the age of the lists back to zero, so that the stay in another tab is measured by itself.
  refresh.markUpdated();
  hideTab();
  await wait(seconds);
  hideTab = refresh.start();
  await wait(0);
  expect(refreshed).toHaveBeenCalledTimes(2 * times);
  await wait(60);
  expect(refreshed).toHaveBeenCalledTimes(2 * times + 1);
});
