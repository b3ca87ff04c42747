/*
 * Runs the general data page against the sandbox platform, from typing to what is stored in the
 * end. `open` puts the page on top of an empty one, `type` and `save` act as the user does, and
 * `load` reads the programme back. The first test lets a save fail and another change come in
 * between before it succeeds; the second takes away the right to manage programmes and then tries
 * to leave.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import * as alert from '@/device/alert';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes } from '@/services/navigation/routes';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findUserId } from '@/services/repository/testing/findContact';
import { changeProgramme } from '@/services/workouts/changeProgramme';

import { openPlatform } from '../../../../../../sandbox/openPlatform';
import { TrainingProgramGeneralDataContainer } from './TrainingProgramGeneralDataContainer';

const platform = openPlatform();
const Main = createNativeStackNavigator<MainRoutes>();
/**
 * Renders nothing; it lies under the tested page so that `goBack` has somewhere to go.
 */
const Below = () => null;

async function open() {
  const userId = await findUserId('Clara Jensen');
  render(
    <NavigationContainer
      ref={NavigationService.navigationRef}
      initialState={{
        routes: [{ name: 'settings' }, { name: 'trainingprogramgeneraldata', params: { userId } }],
      }}
    >
      <Main.Navigator screenOptions={{ headerShown: false }}>
        <Main.Screen name="settings" component={Below} />
        <Main.Screen name="trainingprogramgeneraldata" component={TrainingProgramGeneralDataContainer} />
      </Main.Navigator>
    </NavigationContainer>,
    { wrapper: BottomModalLayer },
  );
  return userId;
}

/**
 * Asks the repository, not the screen, and with other flags than the page's own three times false.
 */
const load = async (userId: string) =>
  (await RepositoryService.getUserTrainingProgramMapped(userId, true, true, false)).data?.trainingProgram;
const type = async (label: string, text: string) =>
  fireEvent.changeText(await screen.findByLabelText(label), text);
const save = async () => fireEvent.press(await screen.findByRole('button', { name: 'Save' }));

test('only what was changed here is saved; a refused name stays typed', async () => {
  const userId = await open();
  const before = (await load(userId))!;
  await type('Name', 'Spring');
  // The call fails until the function returned here is called.
  const accept = platform.network.refuse('SaveUserTrainingProgram');
  await save();
  await waitFor(() => expect(platform.notices()).toHaveLength(1));
  expect(screen.getByLabelText('Name').props.value).toBe('Spring');

  accept();
  // Changes another field behind the page's back: a save that sent the whole form would put the
  // old tips back.
  await changeProgramme(userId, (programme) => ({ ...programme, lifestyleTips: 'Sleep' }));
  await save();
  await waitFor(async () =>
    expect(await load(userId)).toMatchObject({
      name: 'Spring',
      lifestyleTips: 'Sleep',
      workoutSessions: before.workoutSessions,
    }),
  );
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Save' })).toBeNull());
});

test('whoever may not manage programmes can leave, but not save', async () => {
  // Denies this one permission and grants the others. It has to be in place before `open`, as the
  // form asks for it when it renders.
  jest
    .spyOn(RepositoryService, 'loggedStaffHasPermission')
    .mockImplementation((permission) => permission !== 'ManageMemberTrainingProgram');
  // Shows and answers nothing; the test reads the buttons from its third argument.
  const ask = jest.spyOn(alert, 'showAlert').mockImplementation();
  await open();
  await type('Name', 'Spring');
  // The name has been changed by now, so it is the missing right, not a lack of changes, that
  // keeps the button away.
  expect(screen.queryByRole('button', { name: 'Save' })).toBeNull();
  NavigationService.goBack();
  await waitFor(() => expect(ask).toHaveBeenCalled());
  expect(ask.mock.lastCall?.[2].map(({ text }) => text)).toEqual(['Cancel', 'Do not save']);
});
