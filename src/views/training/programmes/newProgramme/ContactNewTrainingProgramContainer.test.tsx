/*
 * Runs the real screen in a navigator of its own against the sandbox platform, and checks what is
 * created, what is sent again after a failure, and what happens to a programme that appeared
 * meanwhile. The open helper prepares a performed workout in the cache and renders the screen; the
 * tests then press, wait for notices and read the programme back from the repository. Going on to
 * the programme is mocked, so it can be counted without a route for it.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import { ActivityHistoryArea } from '@/services/domain/training';
import { dateFormats, I18nService } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { NotificationService } from '@/services/notifications/NotificationService';
import type { ContactNewTrainingProgramRoutes } from '@/services/navigation/routes';
import { CacheService } from '@/services/repository/CacheService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findContact } from '@/services/repository/testing/findContact';
import { askForPerformedWorkout } from '@/services/workouts/askForWorkout';
import { createProgramme } from '@/services/workouts/changeProgramme';

import { openPlatform } from '../../../../../sandbox/openPlatform';
import { ContactNewTrainingProgramContainer } from './ContactNewTrainingProgramContainer';

const platform = openPlatform();
const Modal = createNativeStackNavigator<ContactNewTrainingProgramRoutes>();
/**
 * The screen gets this key as a route parameter and finds the workout in the cache by it.
 */
const KEY = 'performed';

/** Ethan has done free workouts for a year and has no programme. */
async function open({ hasPerformed = true } = {}) {
  const { facilityUserId: contactId, userId } = await findContact('Ethan Walsh');
  const history = await RepositoryService.getContactActivityHistoryMapped({
    userId,
    activityType: ActivityHistoryArea.GymFloor,
  });
  const { idCr, date } = history.data!.items[0]!;
  // The workout is asked for by its id together with its day, the latter in the format of the API.
  const day = I18nService.formatDate(date, dateFormats.apiPartitionDate);
  const performed = await askForPerformedWorkout(userId, idCr!, day);
  // Has to come before the rendering, because the screen reads the entry once, as it mounts. An
  // undefined entry plays the part of a workout that is gone.
  CacheService.set(KEY, hasPerformed ? performed : undefined);
  const openProgramme = jest.spyOn(NavigationService, 'goToContactTrainingProgram').mockReturnValue();
  render(
    <NavigationContainer ref={NavigationService.navigationRef}>
      <Modal.Navigator screenOptions={{ headerShown: false }}>
        <Modal.Screen
          name="contactNewTrainingProgramFromScratchModal"
          component={ContactNewTrainingProgramContainer}
          initialParams={{ contactId, createFromWorkoutCacheKey: KEY }}
        />
      </Modal.Navigator>
    </NavigationContainer>,
    { wrapper: BottomModalLayer },
  );
  return { userId, performed, openProgramme };
}

/**
 * Asks the repository and not the screen, so it shows what was really stored; undefined where the
 * member has no programme.
 */
const load = async (userId: string) =>
  (await RepositoryService.getUserTrainingProgramMapped(userId, true, true, false)).data?.trainingProgram;
/**
 * The button appears after the member is loaded and is disabled without a name or a level, so both
 * waits are needed before the press.
 */
async function create() {
  const button = await screen.findByRole('button', { name: 'Create' });
  await waitFor(() => expect(button).toBeEnabled());
  fireEvent.press(button);
}
/**
 * Waits for exactly this many notices, not for at least as many.
 */
const told = (count: number) => waitFor(() => expect(platform.notices()).toHaveLength(count));
/**
 * Takes the first level that isn't chosen, so that the level differs from the one last measured.
 */
const otherLevel = async () => fireEvent.press((await screen.findAllByRole('radio', { checked: false }))[0]!);

test('a workout becomes a programme once; the next try sends only what has failed', async () => {
  const { userId, performed, openProgramme } = await open();
  // Refuses the measurement until the returned function is called; the programme itself gets
  // through.
  const accept = platform.network.refuse('SaveBiometricMeasurement');
  await otherLevel();
  await create();
  await told(1);
  const created = (await load(userId))!;
  // The name is the untouched proposal, with the last name first; readOnly is the opposite of
  // canMemberEdit, which starts as true.
  expect(created).toMatchObject({ name: 'Training programme of Walsh Ethan', readOnly: false });
  expect(created.workoutSessions.map(({ workoutItems }) => workoutItems.length)).toEqual([
    performed.workoutItems.length,
  ]);
  // The programme exists by now, but the level has failed, so the form stays open for another try.
  expect(openProgramme).not.toHaveBeenCalled();

  accept();
  await create();
  await waitFor(() => expect(openProgramme).toHaveBeenCalledTimes(1));
  // One request over both presses: the second one skipped the creation and sent the level.
  expect(platform.network.sentTo('SaveUserTrainingProgram')).toHaveLength(1);
});

test('nothing is created without the workout', async () => {
  const { userId, openProgramme } = await open({ hasPerformed: false });
  await create();
  await told(1);
  expect(await load(userId)).toBeUndefined();
  expect(openProgramme).not.toHaveBeenCalled();
});

test('a programme that was assigned meanwhile is named, and goes when the user agrees; what was typed stays', async () => {
  // The last two callbacks of the prompt are its answers: the fifth argument declines, the fourth
  // agrees. This one declines.
  const ask = jest
    .spyOn(NotificationService, 'showAlertPrompt')
    .mockImplementation((...prompt) => prompt[4]?.());
  const { userId, openProgramme } = await open();
  fireEvent.changeText(await screen.findByLabelText('Name'), 'First steps');
  // Gives the member a programme behind the open screen, which still believes that there is none.
  await createProgramme(userId, (blank) => ({ ...blank, name: "A colleague's" }));
  await create();
  await told(1);
  // The first press just tells of the other programme. The question whether to replace it comes
  // with the next press.
  expect(platform.notices()).toEqual(["Assigned by somebody else in the meantime: A colleague's"]);
  await create();
  await waitFor(() => expect(ask).toHaveBeenCalledTimes(1));
  expect((await load(userId))?.name).toBe("A colleague's");

  // From here on the user agrees, and the name typed before both refusals is the one that gets
  // stored.
  ask.mockImplementation((...prompt) => prompt[3]());
  await create();
  await waitFor(() => expect(openProgramme).toHaveBeenCalledTimes(1));
  expect((await load(userId))?.name).toBe('First steps');
});
