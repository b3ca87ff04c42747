import 'react-native-gesture-handler/jestSetup';

import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';

import { loadServices } from '@/services/agenda/activityKinds';
import { cancelAppointment } from '@/services/agenda/cancelAppointment';
import type { CalendarItem } from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { openPlatform } from '../../../../sandbox/openPlatform';
import { ToDoContainer } from './ToDoContainer';

const Tab = createBottomTabNavigator();
const platform = openPlatform();

const findTick = (name: string) => screen.findByRole('checkbox', { name: `Done: ${name}` });
/**
 * Counts the matches, because queryByRole would throw where several rows carry the same name.
 */
const isListed = (name: string) => screen.queryAllByRole('checkbox', { name: `Done: ${name}` }).length > 0;
/**
 * False for an unticked row and for a missing one alike, so a test must also know that the row is
 * listed.
 */
const isTicked = (name: string) =>
  screen.queryByRole('checkbox', { name: `Done: ${name}`, checked: true }) !== null;
const tick = async (name: string) => fireEvent.press(await findTick(name));
/**
 * One done flag for each request, so [true, true] stands for two requests that both tick.
 */
const ticksSent = () => platform.network.sentTo('/markasdone').map(({ done }) => done);
const failed = 'An error occurred. Please try again.';

const open = () =>
  render(
    <NavigationContainer>
      <Tab.Navigator>
        <Tab.Screen name="todo" component={ToDoContainer} />
      </Tab.Navigator>
    </NavigationContainer>,
  );

/**
 * A choice closes the panel, so each call has to open it again through the Filters button.
 */
async function showCompleted(value: boolean) {
  fireEvent.press(await screen.findByRole('button', { name: 'Filters' }));
  fireEvent(screen.getByRole('switch'), 'valueChange', value);
}

test('completed activities are hidden, and stay so after the next sign-in', async () => {
  const { unmount } = open();
  await findTick('Meeting');
  await showCompleted(false);
  await waitFor(() => expect(isListed('Meeting')).toBe(false));
  await findTick('Induction');
  unmount();

  await platform.signIn();
  open();
  // Without this wait the next check would also pass on a page that has not loaded yet.
  await findTick('Induction');
  expect(isListed('Meeting')).toBe(false);
});

test('an answer for former filters is dropped', async () => {
  // Held before the page opens, so that the answer for the former filters comes in after the one
  // for the changed filters.
  const release = platform.network.hold('/Tasks');
  open();
  await showCompleted(false);
  await findTick('Induction');
  // Inside act, the state changes that the late answer may cause are applied before the check.
  await act(release);
  expect(isListed('Meeting')).toBe(false);
});

const startTimer = globalThis.setTimeout;
// The void keeps the hook from returning the assigned function, as Jest accepts only a promise or
// undefined from a hook.
afterEach(() => void (globalThis.setTimeout = startTimer));

/** However slow the machine is: what waits for another tap goes on waiting. */
function stopDebounces() {
  // A timer of exactly 500 ms is not started and 0 is returned as its id; another delay, say 350,
  // goes to the real setTimeout.
  const start = (run: () => void, wait?: number) => (wait === 500 ? 0 : startTimer(run, wait));
  globalThis.setTimeout = start as typeof setTimeout;
}

test('ticks show at once; a double tap counts once, and what still waits is sent on leaving', async () => {
  stopDebounces();
  // The spy still calls through; it records the listeners, so that the test can tell them itself
  // that the app goes to the background.
  const appStates = jest.spyOn(AppState, 'addEventListener');
  const { unmount } = open();
  await tick('Induction');
  await tick('Induction');
  await tick('Back care in a small group');
  // Had the second tap been taken as a toggle, Induction would be unticked here.
  expect([isTicked('Induction'), isTicked('Back care in a small group')]).toEqual([true, true]);
  expect(ticksSent()).toEqual([]);
  appStates.mock.calls.forEach(([, listener]) => listener('background'));
  // Three taps make two requests, one for each activity.
  await waitFor(() => expect(ticksSent()).toEqual([true, true]));

  await tick('Training programme review');
  // With the 500 ms timers stopped, unmounting is what sends the third tick.
  unmount();
  await waitFor(() => expect(ticksSent()).toEqual([true, true, true]));
});

test('a tick made while completed activities were hidden does not hide its row when they show again', async () => {
  open();
  await showCompleted(false);
  await waitFor(() => expect(isListed('Meeting')).toBe(false));
  // The tick stays unanswered while the lists load for the other filter, so the row's tick has to
  // come from what the app itself remembers.
  const release = platform.network.hold('/markasdone');
  await tick('Induction');
  await waitFor(() => expect(isListed('Induction')).toBe(false));
  await showCompleted(true);
  await findTick('Meeting');
  expect(isTicked('Induction')).toBe(true);
  release();
});

test('where completed activities are hidden, a refused tick brings the row back', async () => {
  open();
  await showCompleted(false);
  await waitFor(() => expect(isListed('Meeting')).toBe(false));
  // Holding the call as well as refusing it leaves time to see the row disappear before the
  // failure brings it back.
  const release = platform.network.hold('/markasdone');
  platform.network.refuse('/markasdone');
  await tick('Induction');
  expect(isTicked('Induction')).toBe(true);
  await waitFor(() => expect(isListed('Induction')).toBe(false));
  release();
  await findTick('Induction');
  expect([isTicked('Induction'), platform.notices()]).toEqual([false, [failed]]);
});

test('after a failed load nothing is claimed, the next one brings the day back, and no failure takes it away', async () => {
  let repair = platform.network.refuse('/Tasks');
  open();
  // The two task lists fail with one notice apiece; the failed refresh further down brings the
  // count from 2 to 4.
  await waitFor(() => expect(platform.notices()).toEqual([failed, failed]));
  expect(screen.queryByText(/no activities/)).toBeNull();
  repair();
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  await findTick('Induction');

  repair = platform.network.refuse('/Tasks');
  EventAggregatorService.publishRefreshTodo();
  await waitFor(() => expect(platform.notices()).toHaveLength(4));
  expect(isListed('Induction')).toBe(true);
  // What is listed does not answer other filters
  await showCompleted(false);
  // Induction is still open and would fit the new filter, but its row came from an answer to the
  // old one, so it goes when the load for the new filter fails.
  await waitFor(() => expect(isListed('Induction')).toBe(false));
  expect(screen.queryByText(/no activities/)).toBeNull();
  repair();
});

test('a new activity of today joins its assignee, done ones and those of a role only where they show', async () => {
  const { staffId = '', roles = [] } = RepositoryService.getLoggedStaff().staff ?? {};
  const now = new Date();
  // Publishes the event without storing the activity on the platform. The spread comes last, so a
  // date in rest replaces today's.
  const add = (name: string, rest: Partial<CalendarItem>) =>
    EventAggregatorService.publishTaskAdded({ id: name, name, type: 'task', date: now, ...rest });
  open();
  await showCompleted(false);
  await waitFor(() => expect(isListed('Meeting')).toBe(false));
  await findTick('Induction');

  const ofMyRole = { assignedToStaff: `role_${roles[0]}` };
  add('of my role', ofMyRole);
  add('mine', { assignedToStaff: staffId });
  add('of another role', { assignedToStaff: 'role_other' });
  add('of nobody', {});
  add('done', { assignedToStaff: staffId, done: true });
  // 86,400,000 ms are 24 hours, which moves the date to the next day.
  add('tomorrow', { assignedToStaff: staffId, date: new Date(now.getTime() + 86_400_000) });
  await findTick('mine');
  // Filtering by isListed leaves the names that should not show, so a failure says which activity
  // slipped in.
  expect(['of my role', 'of another role', 'of nobody', 'done', 'tomorrow'].filter(isListed)).toEqual([]);

  fireEvent.press(screen.getByRole('button', { name: 'Filters' }));
  fireEvent.press(screen.getByRole('radio', { name: /^To Do/ }));
  // The activity exists only as an event, so the load for the changed filter does not bring it
  // back.
  await waitFor(() => expect(isListed('mine')).toBe(false));
  add('of my role', ofMyRole);
  await findTick('of my role');
});

test('an appointment that a colleague has cancelled leaves the day when it is ticked, and the user hears why', async () => {
  const name = 'Small group strength';
  open();
  await findTick(name);
  const { staffId = '' } = RepositoryService.getLoggedStaff().staff ?? {};
  const services = await loadServices(staffId, new Date(), new Date());
  // Cancels through the service and not through the page, whose row is still there to be ticked
  // afterwards.
  await cancelAppointment(services.find((service) => service.name === name)!);
  await tick(name);
  await waitFor(() => expect(platform.notices()).toEqual(['The activity has been deleted.']));
  await waitFor(() => expect(isListed(name)).toBe(false));
});
