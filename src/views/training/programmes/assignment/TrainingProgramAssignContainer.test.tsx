/*
 * Runs the assignment page inside a real navigator against a sandbox platform, whose network can
 * lose, refuse or hold the answer to a named call. Each test opens a plan for a member, presses
 * buttons as a user would, and then checks three things: what was sent, what the user was told or
 * asked, and what the platform has stored. Alerts are answered by a mock, so a test decides
 * beforehand which buttons get pressed.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import * as device from '@/device/alert';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes } from '@/services/navigation/routes';
import { findUserId } from '@/services/repository/testing/findContact';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { askForLastMeasurement } from '@/services/workouts/measurements';

import { openPlatform } from '../../../../../sandbox/openPlatform';
import { everything } from '../planLibrary/planFilters';
import { searchPlans } from '../planLibrary/plans';
import { TrainingProgramLibraryContainer } from '../planLibrary/TrainingProgramLibraryContainer';
import { TrainingProgramAssignContainer } from './TrainingProgramAssignContainer';

/**
 * Shared by the whole file; the tests steer its network and read the calls and notices from it.
 */
const platform = openPlatform();
const Main = createNativeStackNavigator<MainRoutes>();
/**
 * An empty page at the bottom of the stack; arriving there proves that both the plan and the
 * library have closed.
 */
const Below = () => null;

/** A plan over the library, and that over the page from which it was opened. */
async function open(member: string, textFilter = 'Toned all over') {
  const userId = await findUserId(member);
  // The list is searched outside the page to learn the plan's id. It is returned as well, so that
  // a test can watch a list next to the page.
  const plans = searchPlans();
  await plans.search({ ...everything, textFilter });
  const trainingPlanId = plans.getCurrent().rows[0]!.id;
  render(
    <NavigationContainer
      ref={NavigationService.navigationRef}
      initialState={{
        routes: [
          { name: 'settings' },
          { name: 'trainingprogramlibrary', params: { userId } },
          { name: 'trainingprogramassign', params: { userId, trainingPlanId } },
        ],
      }}
    >
      <Main.Navigator screenOptions={{ headerShown: false }}>
        <Main.Screen name="settings" component={Below} />
        <Main.Screen name="trainingprogramlibrary" component={TrainingProgramLibraryContainer} />
        <Main.Screen name="trainingprogramassign" component={TrainingProgramAssignContainer} />
      </Main.Navigator>
    </NavigationContainer>,
    { wrapper: BottomModalLayer },
  );
  // The buttons appear only once the plan is loaded. Their labels end in "Assign" after the name
  // and the place, hence the pattern.
  await screen.findAllByRole('button', { name: /Assign$/ });
  return { userId, trainingPlanId, plans };
}

/** The places of the programmes for such members. */
const BEGINNER = 0;
/**
 * Positions among the Assign buttons, counted from 0, so this is the third card; the saved levels
 * checked below are 1 and 3 instead.
 */
const ADVANCED = 2;

/** Whoever is asked presses the first button that has one of these names. Gives what was asked. */
function answerWith(...names: string[]) {
  // Returned before anything is asked and filled by later alerts, so tests must read it after the
  // presses. The alert's own button order decides which match is pressed; with no names given, a
  // question stays unanswered.
  const questions: string[] = [];
  jest.spyOn(device, 'showAlert').mockImplementation((_title, message, buttons) => {
    questions.push(message.slice(0, 20));
    buttons.find(({ text }) => names.includes(text))?.onPress?.();
  });
  return questions;
}

/**
 * Looks the buttons up again at each press, so that it acts on what is rendered at that moment.
 */
const assign = (index: number) => fireEvent.press(screen.getAllByRole('button', { name: /Assign$/ })[index]!);
const isClosed = () => NavigationService.isCurrentView('settings');
/**
 * Counts the calls that went out, including those whose answer is lost.
 */
const sent = (call: string) => platform.network.sentTo(call).length;
const programmeOf = async (userId: string) =>
  (await RepositoryService.getUserTrainingProgramMapped(userId, false, false, false)).data?.trainingProgram;

// The second press follows without waiting. One call in all shows that neither it nor the lost
// answer led to another, and the stored programme shows that the first one arrived.
test('a hurried finger and a lost answer give a member one programme, and close two screens', async () => {
  const questions = answerWith();
  const { userId } = await open('Ethan Walsh');
  platform.network.lose('AssignTrainingProgram');
  assign(ADVANCED);
  assign(ADVANCED);
  await waitFor(() => expect(isClosed()).toBe(true));
  expect([sent('AssignTrainingProgram'), questions]).toEqual([1, []]);
  expect((await programmeOf(userId))?.name).toBe('Toned all over');
  expect(platform.notices()).toEqual(['Training programme has been assigned.']);
});

test('what a colleague has assigned meanwhile goes only when the user agrees', async () => {
  const questions = answerWith('Overwrite');
  const { userId, trainingPlanId } = await open('Ethan Walsh');
  // Sent past the page, which has already loaded and so does not know of this programme.
  await RepositoryService.assignLibraryTrainingPlan(userId, trainingPlanId);
  const ofColleague = await programmeOf(userId);

  // The first press ends in a notice: nothing is asked, and the colleague's programme stays in
  // place.
  assign(ADVANCED);
  await waitFor(() => expect(platform.notices()).toHaveLength(1));
  expect(await programmeOf(userId)).toMatchObject({ id: ofColleague?.id });
  expect(questions).toEqual([]);

  // Repeated until it passes, since a press may come too early to have an effect. Once a question
  // has been asked there are no more presses, so only the closing is awaited.
  await waitFor(() => {
    if (!questions.length) assign(ADVANCED);
    expect(isClosed()).toBe(true);
  });
  // Both come from the same plan, so the id has to tell the new programme from the colleague's.
  expect((await programmeOf(userId))?.id).not.toBe(ofColleague?.id);
});

test('a level that could not be updated assigns nothing', async () => {
  answerWith('Overwrite', 'Update');
  const { userId } = await open('Clara Jensen');
  const before = await programmeOf(userId);
  // Refuses this call until the returned function is called, which lets the second half of the
  // test succeed.
  const accept = platform.network.refuse('SaveBiometricMeasurement');
  assign(ADVANCED);
  await waitFor(() => expect(platform.notices()).toHaveLength(1));
  // The level is saved before the programme is sent: as that failed, no assignment went out and
  // the page stays open for another try.
  expect([sent('AssignTrainingProgram'), isClosed()]).toEqual([0, false]);
  expect(await programmeOf(userId)).toMatchObject({ id: before?.id });

  accept();
  // The buttons are blocked while an attempt is running; a press before its end would do nothing.
  await waitFor(() => expect(screen.getAllByRole('button', { name: /Assign$/ })[ADVANCED]).toBeEnabled());
  assign(ADVANCED);
  await waitFor(() => expect(isClosed()).toBe(true));
  expect((await askForLastMeasurement(userId, 'TrainingExpertise'))?.value).toBe(3);
});

test('a level that was saved though its answer got lost is the one that the next programme is compared with', async () => {
  const questions = answerWith('Overwrite', 'Update');
  const { userId } = await open('Clara Jensen');
  // Holding the answer gives the test time to change the network while the save is under way.
  const answer = platform.network.hold('SaveBiometricMeasurement');
  assign(ADVANCED);
  await waitFor(() => expect(sent('SaveBiometricMeasurement')).toBe(1));
  // Refused only after the save has been sent, so that the reads before it still work. With the
  // answer lost as well, the page can't find out at this point which level is stored.
  const repair = platform.network.refuse('LastBiometricsMeasurements');
  platform.network.lose('SaveBiometricMeasurement');
  void answer();
  await waitFor(() => expect(platform.notices()).toHaveLength(1));
  expect([sent('AssignTrainingProgram'), isClosed()]).toEqual([0, false]);

  repair();
  await waitFor(() => expect(screen.getAllByRole('button', { name: /Assign$/ })[BEGINNER]).toBeEnabled());
  assign(BEGINNER);
  await waitFor(() => expect(isClosed()).toBe(true));
  // Two attempts with four questions in all; the level 1 at the end shows that the beginner's
  // level was saved in the second one.
  expect(questions).toHaveLength(4);
  expect((await askForLastMeasurement(userId, 'TrainingExpertise'))?.value).toBe(1);
});

test('a heart on the page of a plan shows in the lists of plans, and goes back in both when it is refused', async () => {
  const { plans } = await open('Ethan Walsh');
  const heart = () => screen.getByRole('button', { name: 'Favourite' });
  // The heart on the page comes first, the plan's row in the separate list second; both have to
  // change together.
  const marks = () => [heart().props.accessibilityState.selected, !!plans.getCurrent().rows[0]!.isFavorite];
  platform.network.refuse('MarkTrainingPlanAsFavorite');
  const answer = platform.network.hold('MarkTrainingPlanAsFavorite');
  // Three quick presses on an unmarked plan end at marked. Only one call is expected for them, and
  // its refusal takes both places back to unmarked.
  [1, 2, 3].forEach(() => fireEvent.press(heart()));
  await waitFor(() => expect(marks()).toEqual([true, true]));
  answer();
  await waitFor(() => expect(marks()).toEqual([false, false]));
  expect(sent('MarkTrainingPlanAsFavorite')).toBe(1);
});
