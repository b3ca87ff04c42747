/*
 * Drives the workout editor and its two modals through real navigators, from the press of a button
 * to what the platform has stored. Most tests pick a session from a member's programme, open it
 * through `NavigationService`, act on it by role and label, and then read the result back through
 * `RepositoryService`. Requests can be refused or held on the shared `platform`, which fixes the
 * order in which answers and presses meet. A held or refused request has to be set up before the
 * press that sends it.
 */
import 'react-native-gesture-handler/jestSetup';

import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { fireEvent, render, screen, waitFor, waitForElementToBeRemoved } from '@testing-library/react-native';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import * as alert from '@/device/alert';
import { settingKeys } from '@/services/domain/profileSettings';
import { knownRows } from '@/services/domain/testing/knownRows';
import type { WorkoutItem, WorkoutSession } from '@/services/domain/workouts';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, SignedInRoutes } from '@/services/navigation/routes';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findUserId } from '@/services/repository/testing/findContact';
import { findExercise } from '@/services/training/session/exercises';
import { findOpenWorkout } from '@/services/workouts/open/openWorkouts';

import { openPlatform } from '../../../../sandbox/openPlatform';
import { EditWorkoutItems } from './EditWorkoutItems';
import { AddDoneExerciseModal } from './running/AddDoneExerciseModal';
import { UpdatePhysicalActivityWorkloadsModal } from './UpdatePhysicalActivityWorkloadsModal';

// Plays nothing here
jest.mock('expo-video', () => ({}));

const platform = openPlatform();

const Root = createNativeStackNavigator<SignedInRoutes>();
const Main = createNativeStackNavigator<MainRoutes>();
/**
 * The empty home screen lies under the editor, so Back has somewhere to go. Both editor routes
 * draw the same component.
 */
const MainStack = () => (
  <Main.Navigator screenOptions={{ headerShown: false }}>
    <Main.Screen name="home">{() => null}</Main.Screen>
    <Main.Screen name="editWorkoutItems" component={EditWorkoutItems} />
    <Main.Screen name="editWorkoutItemsGroup" component={EditWorkoutItems} />
  </Main.Navigator>
);

/**
 * Reads the programme anew at each call, so it serves both to pick a session and to see what a
 * save has stored. The first session that `choose` accepts is taken; if there is none, the test
 * fails here.
 */
async function findSession(name: string, choose: (session: WorkoutSession) => boolean) {
  const userId = await findUserId(name);
  const { data } = await RepositoryService.getUserTrainingProgramMapped(userId, true, true, false);
  const { id, workoutItems } = data!.trainingProgram!.workoutSessions.find(choose)!;
  return { userId, id, workoutItems };
}

/** The member has just started that session of their programme. */
async function start(name: string, choose: (session: WorkoutSession) => boolean) {
  const { userId, id, workoutItems } = await findSession(name, choose);
  await RepositoryService.startUserWorkoutSession(userId, id);
  return { userId, workoutItems };
}

/**
 * The navigators hang on the reference of `NavigationService`, so tests can open screens the way
 * the app does. Modals sit in the root stack, above the main one, and can be opened with or
 * without the editor beneath them.
 */
function renderApp() {
  render(
    <NavigationContainer ref={NavigationService.navigationRef} onReady={() => NavigationService.setReady()}>
      <Root.Navigator
        screenOptions={{ headerShown: false }}
        screenLayout={({ children }) => <BottomModalLayer>{children}</BottomModalLayer>}
      >
        <Root.Screen name="main" component={MainStack} />
        <Root.Screen
          name="updatePhysicalActivityWorkloadsModal"
          component={UpdatePhysicalActivityWorkloadsModal}
        />
        <Root.Screen name="addDoneExerciseModal" component={AddDoneExerciseModal} />
      </Root.Navigator>
    </NavigationContainer>,
  );
}

function open(params: MainRoutes['editWorkoutItems']) {
  renderApp();
  NavigationService.goToEditWorkoutItems(params);
}

const findButton = (name: string | RegExp) => screen.findByRole('button', { name });
/** Once what was begun with it before has ended on screen, too. */
async function press(name: string | RegExp) {
  // A press on a disabled button calls no handler and raises no error, so without this wait it
  // would be lost unnoticed. The button is looked up again afterwards because a render in between
  // may have replaced it.
  await waitFor(() => expect(screen.getByRole('button', { name })).toBeEnabled());
  fireEvent.press(screen.getByRole('button', { name }));
}
const findHeading = (name: string) => screen.findByRole('heading', { name });

test('an exercise is marked, rated, and the next one comes; what fails can be tried again', async () => {
  const { userId, workoutItems } = await start('Noor Haddad', ({ name }) => name === 'Guided strength');
  open({ userId, inProgress: true });
  await findHeading(workoutItems[0]!.title);
  // Marking fails until `repairMarks` is called. The same button must then still be there and
  // work, with no reload in between.
  const repairMarks = platform.network.refuse('markphysicalactivityasdone');
  await press('Mark as completed');
  await waitFor(() => expect(platform.notices()).toHaveLength(1));
  repairMarks();
  await press('Mark as completed');

  const repairEffort = platform.network.refuse('updatePerformedPhysicalActivityRpe');
  await findButton('Save');
  // A colleague, while the effort is chosen
  const { position } = workoutItems[0]!.physicalActivities[0]!;
  // The colleague's note is saved past the screen, and `load` brings it into the open workout
  // while the effort is still being chosen. The effort saved afterwards must not wipe it out,
  // which the last check shows: note and RPE are both there.
  const running = findOpenWorkout({ userId, running: true });
  const { idCr } = running.getCurrent().session!;
  await RepositoryService.updatePerformedPhysicalActivityNotes(userId, idCr!, position, 'Left knee');
  await running.load();
  await press('Save');
  // Two, because the notice of the refused mark is still counted.
  await waitFor(() => expect(platform.notices()).toHaveLength(2));
  repairEffort();
  await press('Save');
  await findHeading(workoutItems[1]!.title);
  // Nothing in the test picks an effort, so the 5 is what Save sends when the choice is left
  // untouched.
  const { data } = await RepositoryService.getUserWorkoutSessionMapped(userId, true);
  expect(findExercise(data!, position)).toMatchObject({ notes: 'Left knee', performed: { RPE: 5 } });
});

test('a page of a group stands for one round: its values and its mark go there', async () => {
  const hasGroup = ({ workoutItems }: WorkoutSession) => workoutItems.some(({ group }) => group);
  const { userId, workoutItems } = await start('Clara Jensen', hasGroup);
  const index = workoutItems.findIndex(({ group }) => group);
  const { group, physicalActivities } = workoutItems[index]!;
  open({ userId, inProgress: true, initialIndex: index });
  await press('Round 2');
  await press(new RegExp(physicalActivities[1]!.name));
  await screen.findByText(/^Round 2\/3/);
  fireEvent.changeText(screen.getByLabelText('Reps'), '17');
  // Held so that the state between press and answer can be seen: the Reps field has to be gone
  // while the mark is under way.
  const answer = platform.network.hold('markphysicalactivityasdone');
  await press('Mark as completed');
  // Its results are on their way: nothing is typed any more
  await waitFor(() => expect(screen.queryByLabelText('Reps')).toBeNull());
  // Not awaited, as the Save button looked for next appears once the answer has been dealt with.
  void answer();

  await findButton('Save');
  const [sent] = platform.network.sentTo('markphysicalactivityasdone');
  // Positions are listed round by round. With two exercises in the group, the second exercise of
  // round 2 is at index 2 + 1 = 3, whereas index 1 would be the same exercise in round 1.
  expect(sent.position).toBe(group!.physicalActivitiesPositions[physicalActivities.length + 1]);
  expect(JSON.stringify(sent.newPrescribedPhysicalActivity)).toContain('17');
});

test('an added exercise takes along who waits for it, and nobody who has gone on to another one', async () => {
  // Without the question for the effort, marking leads straight on, with no Save step in between.
  await RepositoryService.saveLoggedUserSettings({ [settingKeys.requestRPE]: false });
  const { userId, workoutItems } = await start('Noor Haddad', ({ name }) => name === 'Guided strength');
  const [second, third] = knownRows(workoutItems.slice(1));
  open({ userId, inProgress: true, initialIndex: 1 });
  await findHeading(second.title);

  /** Gives the function that shows the workout with it. */
  const add = async () => {
    // Held from before the modal opens until its heading shows, then awaited, so this answer is in
    // before anything is marked.
    const settle = platform.network.hold('GetExtendedProfile');
    NavigationService.goToAddDoneExerciseModal({
      userId,
      physicalActivityToAdd: { id: third.physicalActivities[0]!.id, position: 0 },
    });
    await findHeading(third.title);
    await settle();
    const answer = platform.network.hold('markphysicalactivityasdone');
    // `add` runs twice and requests are counted over the whole test: the first call waits for one,
    // the second for two.
    const before = platform.network.sentTo('markphysicalactivityasdone').length;
    await press('Mark as completed');
    await waitFor(() =>
      expect(platform.network.sentTo('markphysicalactivityasdone')).toHaveLength(before + 1),
    );
    // Has to be held before the mark is answered, or the workout could be fetched before the test
    // gets hold of it. The caller decides when the workout with the new exercise arrives.
    const see = platform.network.hold('GetUserWorkoutSession');
    await answer();
    return see;
  };
  // First case: the modal is closed before the workout arrives, so the page must stay where it is.
  const seeFirst = await add();
  await press('Close');
  await findHeading(second.title);
  await seeFirst();
  const running = findOpenWorkout({ userId, running: true });
  // Makes sure that the added exercise has arrived. Without it, the heading check below would pass
  // simply because nothing had happened yet.
  await waitFor(() =>
    expect(running.getCurrent().session!.workoutItems).toHaveLength(workoutItems.length + 1),
  );
  await findHeading(second.title);

  // Second case: nobody closes the modal, so the arriving workout closes it and the page moves on
  // to the added exercise.
  const seeSecond = await add();
  void seeSecond();
  // The modal has a heading with the same title, so it must be gone before that heading can prove
  // anything about the page.
  await waitFor(() => expect(screen.queryByText('Add exercise')).toBeNull());
  await findHeading(third.title);
});

test('an exercise picked in the library comes last in the session, and is saved with it', async () => {
  const { userId, id, workoutItems } = await findSession(
    'Noor Haddad',
    ({ name }) => name === 'Guided strength',
  );
  open({ userId, workoutSessionId: id });
  await findHeading(workoutItems[0]!.title);
  // This exercise is already the fourth item of the session. Hence the last check on the length:
  // it tells an added item from one that was there before.
  const { id: picked } = workoutItems[3]!.physicalActivities[0]!;
  NavigationService.goToEditWorkoutItemsAddExercise({ physicalActivityToAdd: { id: picked, position: 7 } });
  await findHeading(workoutItems[3]!.title);
  await press('Save');

  await waitForElementToBeRemoved(() => screen.queryByRole('button', { name: 'Save' }));
  const saved = await findSession('Noor Haddad', (session) => session.id === id);
  expect(saved.workoutItems.at(-1)?.physicalActivities[0]!.id).toBe(picked);
  expect(saved.workoutItems).toHaveLength(workoutItems.length + 1);
});

test('leaving asks for what was chosen, too, and waits for the save that brings it', async () => {
  const ask = jest.spyOn(alert, 'showAlert').mockImplementation();
  // Presses a button of the latest alert by its text. If there is no alert or no such button it
  // does nothing, and the test fails at a later wait instead.
  const answer = (text: string) => ask.mock.lastCall?.[2].find((button) => button.text === text)?.onPress?.();
  // More than one strategy guarantees that there is another one to switch to further down.
  const hasChoice = ({ group, physicalActivities: [first] }: WorkoutItem) =>
    !group && first!.prescribed!.availableStrategies.length > 1;
  const { userId, id, workoutItems } = await findSession('Clara Jensen', (session) =>
    session.workoutItems.some(hasChoice),
  );
  const index = workoutItems.findIndex(hasChoice);
  const { strategy, availableStrategies } = workoutItems[index]!.physicalActivities[0]!.prescribed!;
  const other = availableStrategies.find((one) => one.strategy !== strategy)!;
  open({ userId, workoutSessionId: id, initialIndex: index });

  // Both answers are held: the exercise for the chosen strategy, and the save. So Back can be
  // pressed once while the choice is still loading and once while it is being saved.
  const come = platform.network.hold('GetReplacingPhysicalActivity');
  const confirm = platform.network.hold('SaveUserTrainingProgram');
  await press(/^Execution mode/);
  fireEvent.press(await screen.findByText(other.name));
  await findButton('Save');
  await press('Back');
  expect(ask).toHaveBeenCalledTimes(1);
  answer('Save');
  come();
  await waitFor(() => expect(platform.network.sentTo('SaveUserTrainingProgram')).toHaveLength(1));
  // During the save, Back neither leaves nor asks a second time; the alert count stays at 1 to the
  // end.
  await press('Back');
  expect(screen.getByRole('heading', { name: workoutItems[index]!.title })).toBeTruthy();

  // Once the save is confirmed the page closes by itself, without another press.
  confirm();
  await waitFor(() => expect(screen.queryByRole('heading', { name: workoutItems[index]!.title })).toBeNull());
  expect(ask).toHaveBeenCalledTimes(1);
  const saved = await findSession('Clara Jensen', (session) => session.id === id);
  expect(saved.workoutItems[index]!.physicalActivities[0]!.prescribed?.strategy).toBe(other.strategy);
});

test('an exercise is saved for the next workout, once, and closes without a question', async () => {
  const ask = jest.spyOn(alert, 'showAlert').mockImplementation();
  const { userId, id, workoutItems } = await findSession(
    'Noor Haddad',
    ({ name }) => name === 'Guided strength',
  );
  // A single exercise that isn't cardio, so that its sets have a Reps field to fill in.
  const { title, physicalActivities } = workoutItems.find(
    (item) => !item.group && !item.physicalActivities[0]!.isCardio,
  )!;
  const exercise = physicalActivities[0]!;
  renderApp();
  NavigationService.goToUpdatePhysicalActivityWorkloadsModal({
    userId,
    workoutSessionId: id,
    physicalActivityId: exercise.id,
    position: exercise.position,
  });
  fireEvent.changeText((await screen.findAllByLabelText('Reps'))[0]!, '17');
  await press('Save');
  await waitFor(() => expect(screen.queryByRole('heading', { name: title })).toBeNull());
  expect(ask).not.toHaveBeenCalled();
  expect(platform.network.sentTo('SaveUserTrainingProgram')).toHaveLength(1);
});

/** As a colleague saves it. */
async function changePlan(userId: string, id: string, change: (items: WorkoutItem[]) => WorkoutItem[]) {
  // Saves the whole programme back with the items of one session replaced, so the other sessions
  // keep what they had.
  const { data } = await RepositoryService.getUserTrainingProgramMapped(userId, true, true, false);
  const programme = data!.trainingProgram!;
  await RepositoryService.saveUserTrainingProgramMapped(userId, {
    ...programme,
    workoutSessions: programme.workoutSessions.map((session) =>
      session.id === id ? { ...session, workoutItems: change(session.workoutItems) } : session,
    ),
  });
}
/**
 * Looks the item up by title, as the tests that use it move or delete items and an index would
 * point to another one.
 */
const firstRepsOf = ({ workoutItems }: WorkoutSession | { workoutItems: WorkoutItem[] }, title: string) =>
  workoutItems.find((item) => item.title === title)!.physicalActivities[0]!.prescribed!.steps[0]!
    .properties[0]!.displayValue;

test('a page stays with its exercise when a colleague has put another one in its place', async () => {
  const isStrength = ({ name }: WorkoutSession) => name === 'Guided strength';
  const { userId, id, workoutItems } = await findSession('Noor Haddad', isStrength);
  const { title } = workoutItems[1]!;
  open({ userId, workoutSessionId: id, initialIndex: 1 });
  await findHeading(title);
  fireEvent.changeText(screen.getAllByLabelText('Reps')[0]!, '17');
  // Swaps the second and third items: the exercise that is open goes from index 1 to 2. `press` is
  // an item here, not the helper.
  await changePlan(userId, id, ([first, press, next, ...items]) => [first!, next!, press!, ...items]);
  EventAggregatorService.publishUserTrainingProgramUpdated();
  await platform.network.settle();
  await findHeading(title);
  // Typed after the swap, this must land on the same exercise. Had the page stayed with index 1,
  // the 18 would go to its neighbour.
  fireEvent.changeText(screen.getAllByLabelText('Reps')[0]!, '18');
  await press('Save');
  await waitForElementToBeRemoved(() => screen.queryByRole('button', { name: 'Save' }));
  const saved = await findSession('Noor Haddad', isStrength);
  expect(saved.workoutItems.map((item) => item.title).indexOf(title)).toBe(2);
  expect(firstRepsOf(saved, title)).toBe(18);
});

test('an exercise is found for the next workout though a colleague has deleted one before it', async () => {
  const isStrength = ({ name }: WorkoutSession) => name === 'Guided strength';
  const { userId, workoutItems } = await start('Noor Haddad', isStrength);
  const { id } = await findSession('Noor Haddad', isStrength);
  const { title } = workoutItems[1]!;
  open({ userId, inProgress: true, initialIndex: 1 });
  await findHeading(title);
  // Deletes the first item of the plan only after the workout has started. The exercise is at
  // index 1 in the running workout but at 0 in the plan, so its old place no longer leads to it.
  await changePlan(userId, id, ([, ...items]) => items);
  await press('More options');
  await press('Edit for next workout');
  // Waits for the modal before looking for Reps, since the page beneath can have such fields, too.
  await screen.findByRole('button', { name: 'Close' });
  fireEvent.changeText((await screen.findAllByLabelText('Reps'))[0]!, '17');
  await press('Save');
  // This notice goes with a save that worked, as the value read back next shows.
  await waitFor(() => expect(platform.notices()).toHaveLength(1));
  expect(firstRepsOf(await findSession('Noor Haddad', isStrength), title)).toBe(17);
});

test('who may not change how members train can look at everything', async () => {
  const { userId, workoutItems } = await start('Noor Haddad', ({ name }) => name === 'Guided strength');
  // The account changes after the start, so the workout is already running when somebody with
  // fewer rights opens it.
  await platform.signIn('ingrid.vogel');
  open({ userId, inProgress: true, initialIndex: 1 });
  await findHeading(workoutItems[1]!.title);
  // Waits until the page has its controls; before that, the check for missing buttons would pass
  // on an empty page.
  await findButton('Timer');
  expect(screen.queryByRole('button', { name: /Mark as|Add notes|More options/ })).toBeNull();
  // `getAllByRole` throws when it finds nothing, so the loop can't pass for want of checkboxes.
  for (const control of [...screen.getAllByRole('checkbox'), screen.getByRole('button', { name: 'Add set' })])
    expect(control).toBeDisabled();
  // Without a field around it, a value is only read
  expect(screen.queryByLabelText('Reps')).toBeNull();
});
