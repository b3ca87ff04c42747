import { AppState, type AppStateStatus } from 'react-native';

import { EventAggregatorService } from '@/services/EventAggregatorService';
import { NavigationService } from '@/services/navigation/NavigationService';

import { TodoRefresh } from './TodoRefresh';

const refreshed = jest.fn();
let currentView: string;
let stop: () => void;

const wait = (seconds: number) => jest.advanceTimersByTimeAsync(seconds * 1000);
const navigateTo = (route: string) => EventAggregatorService.publishNavigateToView(route);
const setAppState = (state: AppStateStatus) =>
  jest.mocked(AppState.addEventListener).mock.lastCall?.[1](state);
const leaveApp = () => ['inactive', 'background'].forEach((state) => setAppState(state as AppStateStatus));

beforeEach(() => {
  jest.useFakeTimers();
  refreshed.mockClear();
  currentView = 'todo';
  jest.spyOn(NavigationService, 'isCurrentView').mockImplementation((name) => name === currentView);
  jest.spyOn(AppState, 'addEventListener').mockReturnValue({ remove: () => {} });
  EventAggregatorService.subscribeRefreshTodo(refreshed);
  stop = new TodoRefresh().start();
});
afterEach(() => {
  stop();
  EventAggregatorService.unsubscribeAllEvents();
  jest.restoreAllMocks();
});

test('loads every minute while the tab shows; from another tab it takes up only by a move that names it', async () => {
  await wait(125);
  expect(refreshed).toHaveBeenCalledTimes(2);

  currentView = 'calendar';
  await wait(60);
  currentView = 'todo';
  await wait(600);
  expect(refreshed).toHaveBeenCalledTimes(2);

  navigateTo('todo');
  await wait(1);
  expect(refreshed).toHaveBeenCalledTimes(3);
  navigateTo('editTask');
  await wait(600);
  expect(refreshed).toHaveBeenCalledTimes(3);
});

test.each([
  [30, 0],
  [60, 0],
  [61, 1],
])('back in the app after %i seconds it loads %i times', async (seconds, times) => {
  leaveApp();
  await wait(seconds);
  expect(refreshed).toHaveBeenCalledTimes(0);
  setAppState('active');
  await wait(0);
  expect(refreshed).toHaveBeenCalledTimes(times);
  await wait(60);
  expect(refreshed).toHaveBeenCalledTimes(times + 1);
});
