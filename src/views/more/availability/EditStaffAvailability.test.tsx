/*
 * Runs the editor of an availability in a navigation stack against the sandbox platform, and
 * checks what is saved, announced and shown when requests are refused, when answers are lost, or
 * when the record is gone. Each test opens the editor above an empty settings screen, so a closed
 * editor shows as settings being the current view. A shared counter, set back before each test,
 * tells how often a change was announced.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import { texts } from '@/i18n/texts';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { openPlatform } from '../../../../sandbox/openPlatform';
import { EditStaffAvailabilityContainer } from './EditStaffAvailabilityContainer';

const platform = openPlatform();
const failed = 'An error occurred. Please try again.';
const Main = createNativeStackNavigator<MainRoutes>();
const Below = () => null;
let changes: number;

beforeEach(() => {
  changes = 0;
  EventAggregatorService.subscribeStaffAvailabilitiesChanged(() => changes++);
});

const loadOwn = async () => {
  const { staffId = '' } = RepositoryService.getLoggedStaff().staff ?? {};
  return (await RepositoryService.getStaffAvailabilityScheduling(staffId, true)).data?.availabilities ?? [];
};
/**
 * Starts with two routes, so that going back has somewhere to land. The ref ties this container to
 * NavigationService, through which the editor closes itself.
 */
const open = (staffAvailabilityId?: string) =>
  render(
    <NavigationContainer
      ref={NavigationService.navigationRef}
      initialState={{
        routes: [{ name: 'settings' }, { name: 'editStaffAvailability', params: { staffAvailabilityId } }],
      }}
    >
      <Main.Navigator screenOptions={{ headerShown: false }}>
        <Main.Screen name="settings" component={Below} />
        <Main.Screen name="editStaffAvailability" component={EditStaffAvailabilityContainer} />
      </Main.Navigator>
    </NavigationContainer>,
    { wrapper: BottomModalLayer },
  );
const isClosed = () => NavigationService.isCurrentView('settings');
const press = async (name: string | RegExp) => fireEvent.press(await screen.findByRole('button', { name }));

test('a refused availability stays as it was typed, and is saved once at the second try', async () => {
  const before = (await loadOwn()).length;
  const repair = platform.network.refuse('SaveStaffAvailability');
  open();
  fireEvent(await screen.findByRole('switch'), 'valueChange', false);
  await press('Save');
  await waitFor(() => expect(platform.notices()).toEqual([failed]));
  expect([changes, screen.getByRole('switch').props.value]).toEqual([0, false]);

  repair();
  // The answer is held back so that the second tap comes while the first save is still running.
  // One event and one more record show that this tap added nothing.
  const answer = platform.network.hold('SaveStaffAvailability');
  await press('Save');
  await press('Save');
  answer();
  await waitFor(() => expect(isClosed()).toBe(true));
  expect([changes, (await loadOwn()).length]).toEqual([1, before + 1]);
});

test('a new one of which nobody knows whether it was saved is there once after the second try', async () => {
  const before = (await loadOwn()).length;
  open();
  await screen.findByRole('switch');
  platform.network.lose('SaveStaffAvailability');
  // The list could tell whether the save went through. With that request refused too, the editor
  // can only report an unknown outcome.
  const repair = platform.network.refuse('GetAvailabilityScheduling');
  await press('Save');
  await waitFor(() => expect(platform.notices()).toEqual([t(texts.outcomeUnknown)]));

  repair();
  // The form changes between the two tries, so the second save no longer matches the first one and
  // still must not add another record.
  fireEvent(screen.getByRole('switch'), 'valueChange', false);
  await press('Save');
  await waitFor(() => expect(isClosed()).toBe(true));
  expect((await loadOwn()).length).toBe(before + 1);
});

test('when the answer to a deletion is lost, the list tells that it was done', async () => {
  const { id } = (await loadOwn())[0]!;
  // Stands in for the user's consent: the fourth argument of the prompt is the action to run once
  // it is confirmed.
  jest.spyOn(NotificationService, 'showAlertPrompt').mockImplementation((...prompt) => prompt[3]());
  open(id ?? '');
  platform.network.lose('/Delete');
  await press('Delete availability');
  await waitFor(() => expect(changes).toBe(1));
  await waitFor(() => expect(isClosed()).toBe(true));
  expect(platform.notices()).toEqual([]);
});

test.each(['Save', 'Delete availability'])('one that is gone by now says so once: %s', async (action) => {
  const id = (await loadOwn())[0]!.id!;
  jest.spyOn(NotificationService, 'showAlertPrompt').mockImplementation((...prompt) => prompt[3]());
  open(id);
  await screen.findByRole('button', { name: action });
  // Deleted only after the form has loaded, since the editor wouldn't offer its buttons for a
  // record that is missing from the start.
  await RepositoryService.deleteStaffAvailability(id);
  await press(action);
  await waitFor(() => expect(isClosed()).toBe(true));
  expect(platform.notices()).toEqual(['This no longer exists.']);
  expect(changes).toBeGreaterThan(0);

  // Opened afresh, the missing record is told in place of the form, and without a button to try
  // again, which couldn't bring it back.
  screen.unmount();
  open(id);
  await screen.findByText('This no longer exists.');
  expect(screen.queryAllByRole('button', { name: 'Try again' })).toEqual([]);
});
