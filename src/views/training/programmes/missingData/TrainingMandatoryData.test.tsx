/*
 * Runs the screen in a navigator against the sandbox platform, whose calls can be refused,
 * repaired and counted. The form is opened above `settings`, so that closing it leaves `settings`
 * as the current view, and the two ways onward are replaced by spies that note their parameters.
 * The tests cover a member of whom all is known, one with gaps to fill in, and the free workout
 * that can follow.
 */
import 'react-native-gesture-handler/jestSetup';

import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import * as device from '@/device/alert';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes } from '@/services/navigation/routes';
import { findContact } from '@/services/repository/testing/findContact';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { openPlatform } from '../../../../../sandbox/openPlatform';
import { TrainingMandatoryData } from './TrainingMandatoryData';

/**
 * Shared by the tests below; `refuse` makes a call fail until the function that it returns is run.
 */
const platform = openPlatform();
const Main = createNativeStackNavigator<MainRoutes>();
const Other = () => null;

/**
 * Finds the contact by name and starts with two routes on the stack, so that the screen has
 * something to go back to.
 */
async function open(name: string, params: MainRoutes['usertrainingmandatorydata'] = {}) {
  const { facilityUserId: contactId } = await findContact(name);
  render(
    <NavigationContainer
      ref={NavigationService.navigationRef}
      initialState={{
        routes: [
          { name: 'settings' },
          { name: 'usertrainingmandatorydata', params: { contactId, ...params } },
        ],
      }}
    >
      <Main.Navigator screenOptions={{ headerShown: false }}>
        <Main.Screen name="settings" component={Other} />
        <Main.Screen name="usertrainingmandatorydata" component={TrainingMandatoryData} />
      </Main.Navigator>
    </NavigationContainer>,
    { wrapper: BottomModalLayer },
  );
}

let opened: unknown[][];
beforeEach(() => {
  opened = [];
  // Only notes the call: this navigator has no screens for the library or for a workout.
  const note = (...params: unknown[]) => void opened.push(params);
  jest.spyOn(NavigationService, 'goToTrainingProgramLibrary').mockImplementation(note);
  jest.spyOn(NavigationService, 'goToContactWorkoutSession').mockImplementation(note);
});
/** Something has been opened in the place of the form. */
const hasGoneOn = () =>
  waitFor(() => expect([opened.length, NavigationService.getCurrentView()]).toEqual([1, 'settings']));
const sent = (call: string) => platform.network.sentTo(call);
/**
 * Looked up at each call, so that an expectation sees the button as it is now.
 */
const goOn = () => screen.getByRole('button', { name: 'Continue' });

test('whoever is known is asked for nothing; what can’t be asked has a way out', async () => {
  // Refuses the first loading, so the page offers another try; once that works, all is known and
  // the form is passed over.
  const repair = platform.network.refuse('LastBiometricsMeasurements');
  await open('Ethan Walsh');
  const tryAgain = await screen.findByRole('button', { name: 'Try again' });
  repair();
  fireEvent.press(tryAgain);
  await hasGoneOn();
  expect(sent('SaveBiometricMeasurement')).toEqual([]);
});

test('only a possible weight is taken, and a second try sends what has failed, no more', async () => {
  await open('Victor Almeida');
  fireEvent.press(await screen.findByRole('radio', { name: 'Beginner' }));
  // Runs on one field without a reset, so it also shows that a possible weight followed by an
  // empty text disables the button again. Point and comma both count as decimal signs.
  for (const [text, isPossible] of [
    ['8', false],
    ['much', false],
    ['8200', false],
    ['82.5', true],
    ['', false],
    ['82,5', true],
  ] as const) {
    fireEvent.changeText(screen.getByLabelText('Weight'), text);
    if (isPossible) expect(goOn()).toBeEnabled();
    else expect(goOn()).toBeDisabled();
  }

  const repair = platform.network.refuse('SaveBiometricMeasurement');
  fireEvent.press(goOn());
  // Both measurements are refused, yet the user gets a single notice.
  await waitFor(() => expect(platform.notices()).toHaveLength(1));
  repair();
  fireEvent.press(goOn());
  await hasGoneOn();
  // Level and weight go out together and both fail, hence 1 and 82.5; the second try repeats both,
  // as neither was saved.
  expect(sent('SaveBiometricMeasurement').map(({ biometrics }) => biometrics[0].value)).toEqual([
    1, 82.5, 1, 82.5,
  ]);
});

test('only what was filled in goes to the platform; what a colleague has corrected meanwhile stays', async () => {
  await open('Victor Almeida');
  fireEvent.press(await screen.findByRole('radio', { name: 'Beginner' }));
  fireEvent.changeText(screen.getByLabelText('Weight'), '82');
  fireEvent.press(screen.getByRole('button', { name: /^Gender/ }));
  fireEvent.press(await screen.findByText('Non-binary'));
  const { facilityUserId } = await findContact('Victor Almeida');
  const corrected = { firstName: 'Viktor', lastName: 'Almeida', birthDate: '1990-02-03' };
  // Comes after the form was loaded, so the form still holds the older person. Only the gender was
  // touched there: its O wins over the colleague's M, while names and birth date follow the
  // colleague.
  await RepositoryService.updateContact(facilityUserId, { ...corrected, gender: 'M' });
  fireEvent.press(goOn());
  await hasGoneOn();
  // The last update counts, because the colleague's own change was sent through the same call.
  expect(sent('/Update?').at(-1)).toMatchObject({ ...corrected, gender: 'O' });
});

test('a free workout begins at the level that was just filled in', async () => {
  await open('Victor Almeida', { goTo: 'contactDetailStartFreeWorkout', hasTrainingProgram: false });
  fireEvent.press(await screen.findByRole('radio', { name: 'Advanced' }));
  fireEvent.changeText(screen.getByLabelText('Weight'), '82');
  fireEvent.press(goOn());
  await hasGoneOn();
  // Advanced has the value 3, which must reach the workout straight from the form.
  expect(opened).toEqual([[expect.objectContaining({ expertiseLevel: 3, inProgress: true })]]);
});

test('where nobody knows whether a workout runs, none is started before the next try', async () => {
  // Nothing is missing for this member, so the screen goes on by itself and fails at the question
  // about a running workout.
  const repair = platform.network.refuse('GetUserWorkoutSession');
  await open('Ethan Walsh', { goTo: 'contactDetailStartFreeWorkout' });
  const tryAgain = await screen.findByRole('button', { name: 'Try again' });
  expect(sent('StartFreeSession')).toEqual([]);
  repair();
  fireEvent.press(tryAgain);
  await hasGoneOn();
});

test('a workout that runs goes on when the user would rather keep it', async () => {
  const { userId } = await findContact('Ethan Walsh');
  await RepositoryService.startUserFreeWorkoutSession(userId);
  // Answers the alert at once with its first button, the one that cancels.
  jest.spyOn(device, 'showAlert').mockImplementation((_title, _message, [cancel]) => cancel?.onPress?.());
  await open('Ethan Walsh', { goTo: 'contactDetailStartFreeWorkout' });
  await waitFor(() => expect(NavigationService.getCurrentView()).toBe('settings'));
  // The one start is the test's own from above; the screen has added none and opened nothing.
  expect([sent('StartFreeSession').length, opened]).toEqual([1, []]);
});
