import 'react-native-gesture-handler/jestSetup';

import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { fireEvent, render, screen, waitFor, waitForElementToBeRemoved } from '@testing-library/react-native';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import type { WorkoutSession } from '@/services/domain/workouts';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, SignedInRoutes } from '@/services/navigation/routes';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findUserId } from '@/services/repository/testing/findContact';

import { openPlatform } from '../../../../sandbox/openPlatform';
import { EditWorkoutItems } from './EditWorkoutItems';

// Plays nothing here
jest.mock('expo-video', () => ({}));

const platform = openPlatform();

const Root = createNativeStackNavigator<SignedInRoutes>();
const Main = createNativeStackNavigator<MainRoutes>();
const MainStack = () => (
  <BottomModalLayer>
    <Main.Navigator screenOptions={{ headerShown: false }}>
      <Main.Screen name="home">{() => null}</Main.Screen>
      <Main.Screen name="editWorkoutItems" component={EditWorkoutItems} />
      <Main.Screen name="editWorkoutItemsGroup" component={EditWorkoutItems} />
    </Main.Navigator>
  </BottomModalLayer>
);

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

function open(params: MainRoutes['editWorkoutItems']) {
  render(
    <NavigationContainer ref={NavigationService.navigationRef} onReady={() => NavigationService.setReady()}>
      <Root.Navigator screenOptions={{ headerShown: false }}>
        <Root.Screen name="main" component={MainStack} />
      </Root.Navigator>
    </NavigationContainer>,
  );
  NavigationService.goToEditWorkoutItems(params);
}

const findButton = (name: string | RegExp) => screen.findByRole('button', { name });
const press = async (name: string | RegExp) => fireEvent.press(await findButton(name));
const findHeading = (name: string) => screen.findByRole('heading', { name });

test('an exercise is marked, rated, and the next one comes; what fails can be tried again', async () => {
  const { userId, workoutItems } = await start('Noor Haddad', ({ name }) => name === 'Guided strength');
  open({ userId, inProgress: true });
  await findHeading(workoutItems[0].title);
  const repairMarks = platform.network.refuse('markphysicalactivityasdone');
  await press('Mark as completed');
  await waitFor(() => expect(platform.notices()).toHaveLength(1));
  repairMarks();
  await press('Mark as completed');

  const repairEffort = platform.network.refuse('updatePerformedPhysicalActivityRpe');
  await press('Save');
  await waitFor(() => expect(platform.notices()).toHaveLength(2));
  repairEffort();
  await press('Save');
  await findHeading(workoutItems[1].title);
});

test('a page of a group stands for one round: its values and its mark go there', async () => {
  const hasGroup = ({ workoutItems }: WorkoutSession) => workoutItems.some(({ group }) => group);
  const { userId, workoutItems } = await start('Clara Jensen', hasGroup);
  const index = workoutItems.findIndex(({ group }) => group);
  const { group, physicalActivities } = workoutItems[index];
  open({ userId, inProgress: true, initialIndex: index });
  await press('Round 2');
  await press(new RegExp(physicalActivities[1].name));
  await screen.findByText(/^Round 2\/3/);
  fireEvent.changeText(screen.getByLabelText('Reps'), '17');
  await press('Mark as completed');

  await findButton('Save');
  const [sent] = platform.network.sentTo('markphysicalactivityasdone');
  expect(sent.position).toBe(group!.physicalActivitiesPositions[physicalActivities.length + 1]);
  expect(JSON.stringify(sent.newPrescribedPhysicalActivity)).toContain('17');
});

test('an exercise picked in the library comes last in the session, and is saved with it', async () => {
  const { userId, id, workoutItems } = await findSession(
    'Noor Haddad',
    ({ name }) => name === 'Guided strength',
  );
  open({ userId, workoutSessionId: id });
  await findHeading(workoutItems[0].title);
  const [{ id: picked }] = workoutItems[3].physicalActivities;
  NavigationService.goToEditWorkoutItemsAddExercise({ physicalActivityToAdd: { id: picked, position: 7 } });
  await findHeading(workoutItems[3].title);
  await press('Save');

  await waitForElementToBeRemoved(() => screen.queryByRole('button', { name: 'Save' }));
  const saved = await findSession('Noor Haddad', (session) => session.id === id);
  expect(saved.workoutItems.at(-1)?.physicalActivities[0].id).toBe(picked);
  expect(saved.workoutItems).toHaveLength(workoutItems.length + 1);
});

test('who may not change how members train can look at everything', async () => {
  const { userId, workoutItems } = await start('Noor Haddad', ({ name }) => name === 'Guided strength');
  await platform.signIn('ingrid.vogel');
  open({ userId, inProgress: true, initialIndex: 1 });
  await findHeading(workoutItems[1].title);
  await findButton('Timer');
  expect(screen.queryByRole('button', { name: /Mark as|Add notes|More options/ })).toBeNull();
  for (const control of [...screen.getAllByRole('checkbox'), screen.getByRole('button', { name: 'Add set' })])
    expect(control).toBeDisabled();
  // Without a field around it, a value is only read
  expect(screen.queryByLabelText('Reps')).toBeNull();
});
