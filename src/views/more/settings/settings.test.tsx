/*
 * Renders the settings screen and the notifications screen against a sandbox platform and follows
 * a turned switch to what is shown, saved, published and told. The tests steer the network by
 * holding, refusing or losing a named request; hold and refuse return a function that ends the
 * hold or the refusal. What the phone permits and how it answers a question are set through
 * localStorage keys beginning with "phone:", so they have to be in place before the switch is
 * turned.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import { settingKeys } from '@/services/domain/profileSettings';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { openPlatform } from '../../../../sandbox/openPlatform';
import { NotificationsContainer } from './NotificationsContainer';
import { SettingsContainer } from './SettingsContainer';

const platform = openPlatform();
const { notices } = platform;
const failed = 'An error occurred. Please try again.';
const rpe = /^Ask for Rate/;
const calendar = 'Display phone calendar';

/** What the calendar hears. */
let published: unknown[];
/** The phone shows the app again. */
let takeUpApp: () => void;

// Storage is emptied so that permissions set by one test don't reach the next. takeUpApp gets its
// function when a rendered screen subscribes to AppState, so it can be called only after render,
// and a later subscription replaces it.
beforeEach(() => {
  localStorage.clear();
  published = [];
  EventAggregatorService.subscribeUserSettingsChanged((_, settings) => published.push(settings));
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, follow) => {
    takeUpApp = () => follow('active');
    return { remove: () => undefined };
  });
});

/**
 * Throws while the switch is not on screen, so a test first waits for it, as turn does.
 */
const isOn = (name: string | RegExp) => screen.getByRole('switch', { name }).props.value;
const turn = async (name: string | RegExp, value: boolean) =>
  fireEvent(await screen.findByRole('switch', { name }), 'valueChange', value);
/**
 * Joins the values of each save in the order they were sent, the calendar first and then the rate
 * question: "true,false" means calendar on, question off.
 */
const saves = () => platform.network.sentTo('SaveExtendedData').map(({ data }) => Object.values(data).join());
const loads = () => platform.network.sentTo('GetExtendedProfile').length;

// The question starts on and the calendar off. The first save, "false,false", is held while the
// calendar is turned on, and is then refused. The second must carry "true,true": the new calendar
// value and the question as it was before the refused change. A save built from the screen's
// values at the time of the tap would send "true,false".
test('a refused switch goes back alone, and the next save does not carry it along', async () => {
  localStorage.setItem('phone:calendarPermission', 'granted');
  render(<SettingsContainer />);
  const answer = platform.network.hold('SaveExtendedData');
  const repair = platform.network.refuse('SaveExtendedData');
  await turn(rpe, false);
  await turn(calendar, true);
  expect([isOn(calendar), isOn(rpe)]).toEqual([true, false]);
  await waitFor(() => expect(saves()).toHaveLength(1));

  // The refusal ends before the held answer is let go, so that the second save, which waits for
  // the first, gets through.
  repair();
  answer();
  await waitFor(() => expect(published).toHaveLength(1));
  expect(saves()).toEqual(['false,false', 'true,true']);
  expect([isOn(calendar), isOn(rpe)]).toEqual([true, true]);
  expect(published).toEqual([
    { kvc_display_native_calendar_events: true, kvc_training_tracking_request_rpe: true },
  ]);
  // One refusal gives one notice, although two switches were changed.
  expect(notices()).toEqual([failed]);
});

// Losing differs from refusing: the switch keeps its new position, the calendar is told, and no
// failure is shown.
test('a switch that was saved stays, and nobody hears of a lost answer but the calendar', async () => {
  render(<SettingsContainer />);
  platform.network.lose('SaveExtendedData');
  await turn(rpe, false);
  await waitFor(() => expect(published).toHaveLength(1));
  expect(isOn(rpe)).toBe(false);
  expect(notices()).toEqual([]);
});

// Two races in one test. First a reload is held, a switch is saved meanwhile, and the late answer
// must not turn the switch on again. Then the screen is closed and opened while a save is still
// waiting, and the new screen has to show the unsaved value.
test('a load that began before a change brings no old value back, neither to the screen nor to the platform', async () => {
  localStorage.setItem('phone:calendarPermission', 'granted');
  const { unmount } = render(<SettingsContainer />);
  await screen.findByRole('switch', { name: rpe });
  const answerLoad = platform.network.hold('GetExtendedProfile');
  takeUpApp();
  await turn(rpe, false);
  await waitFor(() => expect(published).toHaveLength(1));
  await answerLoad();
  expect(isOn(rpe)).toBe(false);

  // The screen is opened again before the save is through
  const answerSave = platform.network.hold('SaveExtendedData');
  // This save, "true,false", stays held across the unmount. The change made on the second screen
  // must queue behind it and keep the calendar on, hence "true,true" at the end.
  await turn(calendar, true);
  unmount();
  render(<SettingsContainer />);
  await screen.findByRole('switch', { name: calendar });
  expect(isOn(calendar)).toBe(true);
  await turn(rpe, true);
  answerSave();
  await waitFor(() => expect(saves()).toEqual(['false,false', 'true,false', 'true,true']));
});

describe('the phone decides whether its calendar can be shown', () => {
  // The columns are the permission before the tap, the phone's answer, the saved value before and
  // after, and whether the switch is shown on. Saved and shown can differ: in the third row the
  // wish stays "true" while the switch is off, because the phone denies the calendar.
  test.each([
    ['granted', 'granted', 'false', 'true', true],
    ['denied', 'granted', 'false', 'true', true],
    ['denied', 'denied', 'true', 'true', false],
    // Cancelled: the switch is saved as it stands
    ['denied', 'blocked', 'true', 'false', false],
    ['blocked', 'blocked', 'true', 'false', false],
  ])('%s, then %s', async (state, answer, before, after, shown) => {
    // Calls the fifth argument at once, which stands for cancelling the prompt.
    jest.spyOn(NotificationService, 'showAlertPrompt').mockImplementation((...prompt) => prompt[4]?.());
    const key = settingKeys.displayNativeCalendarEventsKey;
    const getSaved = async () => (await RepositoryService.getLoggedUserSettings()).data?.profile?.[key];
    await RepositoryService.saveLoggedUserSettings({ [key]: before });
    render(<SettingsContainer />);
    await screen.findByRole('switch', { name: calendar });
    // Permission and answer are written after the screen has loaded, so that they hold for the
    // tap.
    localStorage.setItem('phone:calendarPermission', state);
    localStorage.setItem('phone:calendarAnswer', answer);
    await turn(calendar, true);
    await platform.network.settle();
    expect([await getSaved(), isOn(calendar)]).toEqual([after, shown]);
    expect(NotificationService.showAlertPrompt).toHaveBeenCalledTimes(answer === 'blocked' ? 1 : 0);
  });
});

// The count is the number of saves that follow the first one, which comes from switching off. With
// "blocked" it is 0, since the mocked prompt is never answered and the switch-on is not saved.
test.each([
  ['granted', 1, true],
  // May be asked again: the wish is kept, and the phone stands in its way
  ['denied', 1, false],
  ['blocked', 0, false],
])('notifications are asked for where the phone holds them back: %s', async (answer, count, shown) => {
  const prompt = jest.spyOn(NotificationService, 'showAlertPrompt').mockImplementation();
  localStorage.setItem('phone:pushPermission', 'denied');
  localStorage.setItem('phone:pushAnswer', answer);
  render(<NotificationsContainer />, { wrapper: BottomModalLayer });
  // Switching off needs no permission, so it is saved without a prompt even while the phone denies
  // notifications.
  await turn('Appointments', false);
  await waitFor(() => expect(saves()).toHaveLength(1));
  expect(prompt).not.toHaveBeenCalled();
  await turn('Appointments', true);
  await platform.network.settle();
  expect(prompt).toHaveBeenCalledTimes(answer === 'blocked' ? 1 : 0);
  expect(saves()).toHaveLength(1 + count);
  expect(isOn('Appointments')).toBe(shown);
});

test('coming back from the question of the phone loads nothing, coming back later does', async () => {
  localStorage.setItem('phone:pushPermission', 'denied');
  render(<NotificationsContainer />, { wrapper: BottomModalLayer });
  await screen.findByRole('switch', { name: 'Messages' });
  const before = loads();
  // A promise runs its function immediately, so answer is the real resolve before the switch is
  // turned, and the question stays open until the test calls it.
  let answer = (_: boolean) => {};
  jest
    .spyOn(NotificationService, 'askForNotificationsPermission')
    .mockReturnValue(new Promise((resolve) => (answer = resolve)));
  await turn('Messages', true);
  // The first return to the app belongs to the phone's question and is skipped; the second counts
  // as an ordinary return and loads once.
  takeUpApp();
  expect(loads()).toBe(before);
  takeUpApp();
  expect(loads()).toBe(before + 1);
  answer(true);
  // Saving reads first
  await waitFor(() => expect(loads()).toBeGreaterThan(before + 1));
});

// The refused request is number before + 1, so a higher count proves that the list was asked for
// again without the user doing anything.
test('a saved availability whose list is refused is told of, and comes by itself', async () => {
  render(<SettingsContainer />);
  await screen.findAllByText('Available');
  const repair = platform.network.refuse('GetAvailabilityScheduling');
  const asked = () => platform.network.sentTo('GetAvailabilityScheduling').length;
  const before = asked();
  EventAggregatorService.publishStaffAvailabilitiesChanged();
  await waitFor(() => expect(notices()).toEqual([failed]));
  repair();
  await waitFor(() => expect(asked()).toBeGreaterThan(before + 1));
});
