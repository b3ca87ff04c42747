/*
 * Drives the whole calendar tab against a sandbox platform with a fixed clock: gestures and
 * presses go in, and the tests read button names, visible dates, notices and the number of
 * requests. `open` draws the tab and waits for the first week, while tests about an unfinished
 * load call `draw` and hold the answer back. Changes from other screens are played by publishing
 * events, so a test can tell an update in place from a new load by `countLoads`.
 */
import 'react-native-gesture-handler/jestSetup';

import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { NavigationContainer } from '@react-navigation/native';
import {
  act,
  fireEvent,
  render,
  screen,
  waitFor,
  waitForElementToBeRemoved,
} from '@testing-library/react-native';
import { RefreshControl } from 'react-native';
import { type PanGesture, State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';

import { activitySaves, withDone } from '@/services/agenda/activityChanges';
import type { CalendarItem } from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { PagedRows } from '@/services/lists/PagedRows';
import { NavigationService } from '@/services/navigation/NavigationService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { openPlatform } from '../../../sandbox/openPlatform';
import { CalendarContainer } from './CalendarContainer';

/** A Wednesday; the clocks change on the Sunday after it. */
const today = new Date('2026-03-25T15:30:00');

const platform = openPlatform({ now: today });
/**
 * Counts the requests to this one path as a measure of how many times a week was loaded.
 */
const countLoads = () => platform.network.sentTo('/Tasks').length;

const Tab = createBottomTabNavigator();
const draw = () =>
  render(
    <NavigationContainer>
      <Tab.Navigator screenOptions={{ headerShown: false }}>
        <Tab.Screen name="calendar" component={CalendarContainer} />
      </Tab.Navigator>
    </NavigationContainer>,
  );

/**
 * These names are also the test ids under which the gestures are found.
 */
type PagerName = 'days' | 'weeks' | 'months';

/**
 * Moves a finger to `furthest` and lifts it at `end`, which is the same place unless given.
 * Negative values go left, towards the later page: `turn('days', 1)` ends at -500. The async `act`
 * lets the updates that follow finish before the test goes on.
 */
const swipe = (pager: PagerName, furthest: number, end = furthest, velocityX = 0) =>
  act(async () =>
    fireGestureHandler<PanGesture>(getByGestureTestId(pager), [
      { state: State.BEGAN },
      { state: State.ACTIVE },
      { translationX: furthest },
      { state: State.END, translationX: end, velocityX },
    ]),
  );
/** To the page after, or the one before. */
const turn = (pager: PagerName, step: 1 | -1) => swipe(pager, -500 * step);
const press = (element: Parameters<typeof fireEvent.press>[0]) => act(async () => fireEvent.press(element));
/**
 * Matches a word and a year, such as "March 2025", which sets the month bar apart from the other
 * buttons.
 */
const getMonthBar = () => screen.getByRole('button', { name: /^\w+ \d{4}$/ });
const findEvent = (name: RegExp) => screen.findByRole('button', { name });

/**
 * Waits for an event of the first week, so tests that use it start with that week loaded.
 */
async function open() {
  draw();
  await findEvent(/^Personal training, Jensen Clara/);
}

test('days of the loaded week show at once, another week is loaded', async () => {
  await open();
  await turn('days', 1);
  screen.getByText('26 March 2026');
  await findEvent(/^Cycling Club Ride/);
  await turn('days', -1);
  // The 25th and the 26th lie in the same week, so turning there and back must not send a second
  // request.
  expect(countLoads()).toBe(1);

  // A week's turn keeps the weekday: Wednesday 25 March becomes Wednesday 1 April, across the
  // change of the clocks.
  await turn('weeks', 1);
  screen.getByText('1 April 2026');
  await findEvent(/^Core Express/);
  expect(countLoads()).toBe(2);
});

test('the answer for a week that was left meanwhile counts no more', async () => {
  // Holds the first week's answer back until the second week is already on screen.
  const answer = platform.network.hold('/Tasks');
  draw();
  await turn('weeks', 1);
  await findEvent(/^Core Express/);
  // Now the late answer arrives. If it were taken, it would replace the events of the week on
  // show, and the next search would fail.
  await act(answer);
  await findEvent(/^Core Express/);
});

test('a failed load says so and leaves the day as it was; an unknown day is marked, and comes with the connection', async () => {
  await open();
  const repair = platform.network.refuse('/Tasks');
  await act(async () => screen.UNSAFE_getAllByType(RefreshControl)[0]!.props.onRefresh?.());
  await waitFor(() => expect(platform.notices()).toEqual(['An error occurred. Please try again.']));
  await findEvent(/^Personal training, Jensen Clara/);
  // The day's events are still known from the first load, so the failure gives a notice but does
  // not mark the day.
  expect(screen.queryByRole('alert')).toBeNull();

  // Nothing is known of this week, so here the failure marks the day as well.
  await turn('weeks', 1);
  await waitFor(() => expect(platform.notices()).toHaveLength(2));
  await screen.findAllByRole('alert');
  // A move to another day of a failed week asks again, which explains the third notice.
  await turn('days', 1);
  await waitFor(() => expect(platform.notices()).toHaveLength(3));
  repair();
  // Nobody touches anything after the repair: the calendar has to try again by itself, hence the
  // long timeouts here and for the whole test.
  await waitFor(() => expect(screen.queryByRole('alert')).toBeNull(), { timeout: 30_000 });
  await turn('days', -1);
  await findEvent(/^Core Express/);
  expect(platform.notices()).toHaveLength(3);
}, 60_000);

test('a tick on another screen shows here too, until it is refused', async () => {
  await open();
  // A list as another screen would have it. It shares just `activitySaves` with the calendar, so
  // the tick can only travel that way.
  const list = new PagedRows<CalendarItem>({ idOf: ({ id }) => id, saves: activitySaves });
  const goToTask = jest.spyOn(NavigationService, 'goToTaskDetail').mockImplementation();
  // Pressed to learn the id, which is read from the arguments of the mocked navigation.
  await press(await findEvent(/^Induction/));
  const [id] = goToTask.mock.calls[0]!;
  let refuse = () => {};
  const answer = new Promise<void>((_, reject) => (refuse = () => reject(new Error('refused'))));
  // The save stays open until `refuse` is called. The empty catch takes the expected rejection,
  // which would otherwise go unhandled.
  list.attempt(withDone(id, true), () => answer).catch(() => {});
  await findEvent(/^Induction.*Done/);
  refuse();
  // No capital D may follow the name, so "Done" must be gone again.
  await findEvent(/^Induction[^D]*$/);
});

test('a finger that comes back leaves the day as it was, however fast', async () => {
  await open();
  // The finger goes 300 to the left, returns to -10 and is lifted while moving right at speed, so
  // the page stays.
  await swipe('days', -300, -10, 3000);
  screen.getByText('25 March 2026');
  // Here 60 is a short way, but the speed points in the same direction, and the page turns.
  await swipe('days', -60, -60, -3000);
  screen.getByText('26 March 2026');
});

test('what other screens add, delete and book shows without a load', async () => {
  await open();
  const added: CalendarItem = {
    id: 'added',
    type: 'task',
    name: 'Added',
    date: new Date('2026-03-25T00:00:00'),
    startTime: new Date('2026-03-25T20:00:00'),
    endTime: new Date('2026-03-25T21:00:00'),
    assignedToStaff: RepositoryService.getLoggedStaffId(),
  };
  // Published before the staff member's own task: once that one shows, this one has been handled
  // too, and its absence means something.
  EventAggregatorService.publishTaskAdded({
    ...added,
    name: 'Theirs',
    id: '2',
    assignedToStaff: 'colleague',
  });
  EventAggregatorService.publishTaskAdded(added);
  await findEvent(/^Added, 20:00 - 21:00/);
  expect(screen.queryByRole('button', { name: /^Theirs/ })).toBeNull();
  EventAggregatorService.publishTaskDeleted(added);
  await waitForElementToBeRemoved(() => screen.queryByRole('button', { name: /^Added/ }));

  // The class's own screen knows only the part of the id that all occurrences share
  const goToClass = jest.spyOn(NavigationService, 'goToClassDetail').mockImplementation();
  // Pressed for the id and partition date that the class screen would receive; the update below is
  // then published with just these.
  await press(await findEvent(/^Core Express/));
  const [id, partitionDate] = goToClass.mock.calls[0]!;
  EventAggregatorService.publishClassUpdated({ id, enrolled: 3, partitionDate: Number(partitionDate) });
  await screen.findByText('3/16');
  // All of the changes above came through events, so the first load is still the only one.
  expect(countLoads()).toBe(1);
});

test('after midnight today is another day', async () => {
  await open();
  // The line of the current time is drawn on today's page only, so its test id tells which day
  // counts as today.
  screen.getByTestId('now');
  jest.setSystemTime(new Date('2026-03-26T00:10:00'));
  await platform.signIn();
  EventAggregatorService.publishTaskUpdated({ wasDone: false } as CalendarItem & { wasDone: boolean });
  await waitForElementToBeRemoved(() => screen.queryByTestId('now'));
  await turn('days', 1);
  screen.getByTestId('now');
});

test('the month list turns without moving the day, and ends at the days before its first month', async () => {
  await open();
  await press(getMonthBar());
  // Twelve turns lead from March 2026 to March 2025; the thirteenth finds no earlier month and
  // must change nothing.
  for (let month = 0; month < 13; month++) await turn('months', -1);
  expect(getMonthBar()).toHaveAccessibleName('March 2025');
  screen.getByText('25 March 2026');

  await press(screen.getByRole('radio', { name: 'Saturday 1 March 2025' }));
  // Days before the first month can still be reached. The bar has no month for them and stays at
  // the first, also after it is toggled, which works the month out anew.
  await turn('days', -1);
  screen.getByText('28 February 2025');
  expect(getMonthBar()).toHaveAccessibleName('March 2025');
  await press(getMonthBar());
  expect(getMonthBar()).toHaveAccessibleName('March 2025');
});

test('a touched half hour opens the editor at its time', async () => {
  const goToAddTask = jest.spyOn(NavigationService, 'goToAddTask').mockImplementation();
  await open();
  const hours = screen.getByTestId('free time');
  // The press itself uses the position noted at `pressIn`, so that event has to come first. A
  // height of 95 falls in the half hour from 01:30.
  fireEvent(hours, 'pressIn', { nativeEvent: { locationY: 95 } });
  await press(hours);
  // Dates are compared by value, so the day handed over must equal `today` down to its time.
  expect(goToAddTask).toHaveBeenCalledWith(undefined, today, new Date('2026-03-25T01:30:00'));
});

test("the phone's own events show to those who want them, also while nobody can ask whether they do", async () => {
  // Given in UTC, an hour behind the local time that the calendar shows on this day.
  const event = { title: 'Dentist', startDate: '2026-03-25T08:00:00Z', endDate: '2026-03-25T09:00:00Z' };
  localStorage.setItem('phone:calendar', JSON.stringify([{ id: '1', allDay: false, ...event }]));
  await open();
  expect(screen.queryByText('Dentist')).toBeNull();
  // As long as the setting is off, the phone is not even asked for permission.
  expect(localStorage.getItem('phone:calendarPermission')).toBeNull();

  // The last that was loaded
  EventAggregatorService.publishStaffAvailabilitiesChanged();
  await platform.network.settle();
  const settings = { kvc_display_native_calendar_events: true };
  await RepositoryService.saveLoggedUserSettings(settings);
  EventAggregatorService.publishUserSettingsChanged({});
  await findEvent(/^Dentist, 09:00 - 10:00/);
  // The settings can no longer be read, yet the event stays, as the last known wish still counts.
  const repair = platform.network.refuse('/GetExtendedProfile');
  EventAggregatorService.publishUserSettingsChanged({});
  await platform.network.settle();
  await findEvent(/^Dentist, 09:00 - 10:00/);

  // The rest of the week waits for nobody's settings
  screen.unmount();
  await open();
  // After a fresh start no wish is known: the week shows without the phone's events and without a
  // notice, and they join once the settings can be read.
  expect([screen.queryByText('Dentist'), platform.notices()]).toEqual([null, []]);
  repair();
  await findEvent(/^Dentist, 09:00 - 10:00/);
});

test('whoever may not plan sees the header only', async () => {
  await platform.signIn('tom.becker');
  const answer = platform.network.hold('/SearchCalendarEvents');
  draw();
  // The request goes out for this user too, so the test waits for its answer before it checks that
  // neither a page nor a notice comes of it.
  await waitFor(() => expect(platform.network.sentTo('/SearchCalendarEvents')).toHaveLength(1));
  await act(answer);
  screen.getByText('Calendar');
  expect(screen.queryByRole('button', { name: 'All activities' })).toBeNull();
  expect(screen.queryByTestId('days')).toBeNull();
  expect(platform.notices()).toEqual([]);
});
