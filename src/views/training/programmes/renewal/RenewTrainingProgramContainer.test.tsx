/*
 * Takes the renewal page through failures, lost answers and changes by colleagues, on the sandbox
 * platform. `open` shows the page above an empty one, `renew` presses its button, and `isClosed`
 * tells success by the return to the page below. Most expectations are about what was sent: a
 * renewal must go out once, with untouched settings as they are by now, and the level must be
 * saved separately from it.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { knownRows } from '@/services/domain/testing/knownRows';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findUserId } from '@/services/repository/testing/findContact';
import { createProgramme } from '@/services/workouts/changeProgramme';
import { askForLastMeasurement } from '@/services/workouts/measurements';

import { openPlatform } from '../../../../../sandbox/openPlatform';
import { RenewTrainingProgramContainer } from './RenewTrainingProgramContainer';

const platform = openPlatform();
const Main = createNativeStackNavigator<MainRoutes>();
/**
 * Lies under the tested page, so that closing it leads somewhere.
 */
const Below = () => null;

async function open() {
  const userId = await findUserId('Clara Jensen');
  render(
    <NavigationContainer
      ref={NavigationService.navigationRef}
      initialState={{ routes: [{ name: 'settings' }, { name: 'renewtrainingprogram', params: { userId } }] }}
    >
      <Main.Navigator screenOptions={{ headerShown: false }}>
        <Main.Screen name="settings" component={Below} />
        <Main.Screen name="renewtrainingprogram" component={RenewTrainingProgramContainer} />
      </Main.Navigator>
    </NavigationContainer>,
    { wrapper: BottomModalLayer },
  );
  return userId;
}

const renew = async () => fireEvent.press(await screen.findByRole('button', { name: 'Renew' }));
/**
 * The page closes only after everything has been saved, so this stands for full success.
 */
const isClosed = () => NavigationService.isCurrentView('settings');
/**
 * Counts attempts, including those that were refused or whose answer was lost.
 */
const sent = (call: string) => platform.network.sentTo(call).length;

test('a programme is renewed once, also when the expertise fails after it', async () => {
  const updated = jest.fn();
  EventAggregatorService.subscribeUserTrainingProgramUpdated(updated);
  // Only saving the level fails; the renewal before it goes through.
  const accept = platform.network.refuse('SaveBiometricMeasurement');
  await open();
  fireEvent.press(await screen.findByRole('radio', { name: 'Advanced' }));
  await renew();
  await waitFor(() => expect(platform.notices()).toHaveLength(1));
  // The programme has been renewed and announced, but the page stays open because the level is
  // still missing.
  expect([updated.mock.calls.length, isClosed()]).toEqual([1, false]);

  accept();
  // The button is disabled while a save runs, and a press would be lost then.
  await waitFor(() => expect(screen.getByRole('button', { name: 'Renew' })).toBeEnabled());
  await renew();
  await waitFor(() => expect(isClosed()).toBe(true));
  // The second try sent only the level again: one renewal, two measurements.
  expect([sent('RenewUserTrainingProgram'), sent('SaveBiometricMeasurement')]).toEqual([1, 2]);
});

test('what was not touched is renewed as a colleague has left it', async () => {
  const userId = await open();
  // The second switch is the one for progressions; the first, whether the member may edit, stays
  // untouched on purpose.
  const [, progressions] = knownRows(await screen.findAllByRole('switch'));
  const isOn = progressions.props.value;
  fireEvent(progressions, 'valueChange', !isOn);
  const { data } = await RepositoryService.getUserTrainingProgramMapped(userId, true, true, false);
  // Plays the colleague: a new name, and no editing by the member. Both have to turn up in the
  // renewal, next to the progressions set here.
  const programme = { ...data!.trainingProgram!, name: 'Spring', readOnly: true };
  await RepositoryService.saveUserTrainingProgramMapped(userId, programme);

  await renew();
  await waitFor(() => expect(isClosed()).toBe(true));
  expect(platform.network.sentTo('RenewUserTrainingProgram')).toMatchObject([
    { name: 'Spring', editMode: 'ReadOnly', progressionsEnabled: !isOn },
  ]);
});

test('where a colleague was faster, theirs shows, and is renewed as it was set here when the user agrees', async () => {
  // Agrees at once by calling the fourth argument, which is the handler for consent.
  const ask = jest
    .spyOn(NotificationService, 'showAlertPrompt')
    .mockImplementation((...prompt) => prompt[3]());
  const userId = await open();
  const [, progressions] = knownRows(await screen.findAllByRole('switch'));
  const progressionsEnabled = !progressions.props.value;
  fireEvent(progressions, 'valueChange', progressionsEnabled);
  // Replaces the programme while the page still shows the former one.
  await createProgramme(userId, (blank) => ({ ...blank, name: "A colleague's" }));
  await renew();
  await screen.findByRole('heading', { name: "A colleague's" });
  expect(platform.notices()).toEqual(["Assigned by somebody else in the meantime: A colleague's"]);
  // The first press only reveals the other programme; the question comes with the second, when the
  // user can see what would be replaced.
  expect(ask).not.toHaveBeenCalled();

  await renew();
  await waitFor(() => expect(isClosed()).toBe(true));
  expect(ask).toHaveBeenCalledTimes(1);
  // The name is the colleague's, while the switch set before their programme appeared has kept its
  // value.
  expect(platform.network.sentTo('RenewUserTrainingProgram')).toMatchObject([
    { name: "A colleague's", progressionsEnabled },
  ]);
});

test('a lost answer counts as what has become of the programme', async () => {
  await open();
  // The request goes out, but its answer does not come back.
  platform.network.lose('RenewUserTrainingProgram');
  await renew();
  await waitFor(() => expect(isClosed()).toBe(true));
  expect(platform.notices()).toEqual(['Training programme has been assigned.']);
  // Nothing is sent twice, and as the level was not touched, no measurement is sent at all.
  expect([sent('RenewUserTrainingProgram'), sent('SaveBiometricMeasurement')]).toEqual([1, 0]);
});

test('a level whose answer got lost is not taken for the one before', async () => {
  const userId = await open();
  const radios = await screen.findAllByRole('radio');
  // Remembers the level chosen at the start by its position, to go back to it later.
  const before = radios.findIndex(({ props }) => props.accessibilityState.checked);
  fireEvent.press(await screen.findByRole('radio', { name: 'Advanced' }));
  platform.network.lose('SaveBiometricMeasurement');
  // Reading the last measurement fails as well, so there is no way to find out whether the level
  // was saved.
  const repair = platform.network.refuse('LastBiometricsMeasurements');
  await renew();
  await waitFor(() =>
    expect(platform.notices()).toEqual(['No answer came. It may have been saved all the same.']),
  );
  repair();
  // Back to the level of the start: compared with that alone, there would seem to be nothing to
  // save.
  fireEvent.press(screen.getAllByRole('radio')[before]!);
  await renew();
  await waitFor(() => expect(isClosed()).toBe(true));
  // 3 would be left over from the choice of Advanced if the way back had not been sent.
  expect((await askForLastMeasurement(userId, 'TrainingExpertise'))?.value).not.toBe(3);
});
