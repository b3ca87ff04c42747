/*
 * Renders the container of a member's workout against the platform from the sandbox and checks
 * which buttons, notices and screens follow from starting, closing, deleting, saving and machine
 * reports. Each test looks a member up by name, takes a session from the programme and shows the
 * page either for that session or for whatever runs. Requests can be refused or held back and
 * released later, which puts an event between a request and its answer. Navigation to the editor
 * and the summary is replaced by spies, so a test sees what would have opened.
 */
import 'react-native-gesture-handler/jestSetup';

import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import { WorkloadType, WorkoutSessionType } from '@/services/domain/training';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { TrainingNotificationService } from '@/services/realtime/TrainingNotificationService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findContact } from '@/services/repository/testing/findContact';
import { changeExercise, saveToTrainingProgram } from '@/services/workouts/open/changeWorkout';
import { findOpenWorkout } from '@/services/workouts/open/openWorkouts';

import { openPlatform } from '../../../../../sandbox/openPlatform';
import { ContactWorkoutSessionContainer } from './ContactWorkoutSessionContainer';

const platform = openPlatform();

/**
 * The mocked isOnTop reads this at every call, so a test can leave the screen in the middle of a
 * request by setting it to false. It is set back before each test.
 */
let isOnTop = true;
beforeEach(() => {
  isOnTop = true;
  // No live connection is made; where a test needs a machine report, it publishes the event
  // itself.
  jest.spyOn(TrainingNotificationService, 'connect').mockResolvedValue(undefined as never);
  jest.spyOn(NavigationService, 'isOnTop').mockImplementation(() => isOnTop);
});

async function findMember(name: string) {
  const { facilityUserId: contactId, userId } = await findContact(name, false);
  const { data } = await RepositoryService.getUserTrainingProgramMapped(userId, true, true, false);
  const sessions = data?.trainingProgram?.workoutSessions ?? [];
  // With an id the page opens a session of the programme. Without one the route says inProgress
  // instead, as for a workout that is reached because it runs.
  const show = (workoutSessionId?: string) =>
    render(
      <ContactWorkoutSessionContainer
        route={{
          key: 'a',
          name: 'contactWorkoutSession',
          params: {
            userId,
            contactId,
            workoutSessionId,
            workloadType: WorkloadType.Absolute,
            expertiseLevel: 2,
            inProgress: !workoutSessionId,
          },
        }}
      />,
      { wrapper: BottomModalLayer },
    );
  return { userId, sessions, show };
}

/**
 * Waits until the button is there, so every press also checks that the button has appeared.
 */
const press = async (name: string) => fireEvent.press(await screen.findByRole('button', { name }));

test('whether a workout runs is not guessed: nothing can be started until the platform has said it', async () => {
  const { userId, sessions, show } = await findMember('Noor Haddad');
  await RepositoryService.startUserWorkoutSession(userId, sessions[0]!.id);
  // Each refusal lasts until the function it returned is called. Both requests fail while the page
  // first loads, though the workout has already been started.
  const repairs = ['GetUserWorkoutSession', 'StatusDetails'].map(platform.network.refuse);
  show(sessions[0]!.id);
  await screen.findByRole('alert');
  expect(screen.queryByRole('button', { name: 'Start workout' })).toBeNull();
  // No retry is pressed here: the page has to recover by itself once the requests get through.
  for (const repair of repairs) repair();
  await screen.findByRole('button', { name: 'Continue' });
  await screen.findByText('Haddad Noor');
});

test('a start leads to the first exercise, unless the staff member has gone elsewhere', async () => {
  const openEditor = jest.spyOn(NavigationService, 'goToEditWorkoutItems').mockImplementation();
  const { userId, sessions, show } = await findMember('Noor Haddad');
  show(sessions[0]!.id);
  await press('Start workout');
  await waitFor(() => expect(openEditor).toHaveBeenCalledTimes(1));
  expect(openEditor.mock.calls[0]![0]).toMatchObject({ userId, inProgress: true, initialIndex: 0 });

  // The second half needs a member who isn't training and a fresh page, so the first workout is
  // closed and its screen taken down.
  await RepositoryService.closeUserWorkoutSession(userId);
  screen.unmount();
  show(sessions[1]!.id);
  // The answer to the start is held until the staff member has left. The Continue button then
  // proves that the start went through, and the count of 1 still stems from the first half, so no
  // editor has opened over the other screen.
  const answer = platform.network.hold('StartWorkoutSession');
  await press('Start workout');
  isOnTop = false;
  answer();
  await screen.findByRole('button', { name: 'Continue' });
  expect(openEditor).toHaveBeenCalledTimes(1);
});

test('a workout opened from the banner is closed, and its summary opens though the plan cannot be loaded', async () => {
  const openSummary = jest
    .spyOn(NavigationService, 'goToPerformedWorkoutSessionSummaryModal')
    .mockImplementation();
  const { userId, sessions, show } = await findMember('Daniel Cohen');
  // Read before the closing, because the summary has to open with the idCr of the workout that
  // ran.
  const running = (await RepositoryService.getUserWorkoutSessionMapped(userId, false)).data!;
  show();
  await screen.findByText(sessions[0]!.name);
  const answer = platform.network.hold('closeworkoutsession');
  await press('Close');
  await waitFor(() => expect(platform.network.sentTo('closeworkoutsession')).toHaveLength(1));
  // Refused only after the close has been sent. Earlier it could hit the load of the page itself,
  // and then there would be no button to press; now it hits just what is loaded after the close.
  platform.network.refuse('GetUserWorkoutSession');
  answer();
  await waitFor(() => expect(openSummary).toHaveBeenCalledTimes(1));
  expect(openSummary.mock.calls[0]![0]).toMatchObject({ userId, idCr: running.idCr, hasTp: true });
});

test('what a machine reports of this workout is told, by the name of the exercise', async () => {
  const { userId, sessions, show } = await findMember('Clara Jensen');
  // A grouped item is needed, because its exercises come round again and one exercise then has
  // several positions.
  const session = sessions.find(({ workoutItems }) => workoutItems.some(({ group }) => group))!;
  await RepositoryService.startUserWorkoutSession(userId, session.id);
  const { idCr } = (await RepositoryService.getUserWorkoutSessionMapped(userId, false)).data!;
  show();
  await screen.findByText('Jensen Clara');
  await screen.findByRole('button', { name: 'Continue' });

  const { group, physicalActivities } = session.workoutItems.find((item) => item.group)!;
  // The positions of a group run round by round. With 3 exercises the indices 0 to 2 are the first
  // round, 3 starts the second, and 4 is the second exercise again, so the notice has to name
  // physicalActivities[1].
  const secondRound = group!.physicalActivitiesPositions[physicalActivities.length + 1]!;
  const report = EventAggregatorService.publishUserPhysicalActivityPerformed;
  // The first two reports must stay silent, one for another member and one for another idCr. The
  // third is found in the group, and 99 is no place in the session, so it gets the notice without
  // a name. That makes two notices out of four reports.
  report({ userId: 'other', idCr: idCr!, position: 1 });
  report({ userId, idCr: 1, position: 1 });
  report({ userId, idCr: idCr!, position: secondRound });
  report({ userId, idCr: idCr!, position: 99 });
  await waitFor(() => expect(platform.notices()).toHaveLength(2));
  expect(platform.notices()).toEqual([
    `Jensen Clara performed ${physicalActivities[1]!.name} on connected equipment.`,
    'Jensen Clara performed an exercise on connected equipment.',
  ]);
});

test('a free workout of the programme shows as running once it is started, and is started once', async () => {
  const { sessions, show } = await findMember('Hana Suzuki');
  show(sessions.find(({ type }) => type === WorkoutSessionType.Free)!.id);
  await press('Start free workout');
  await screen.findByRole('button', { name: 'Close workout' });
  // Were the start button still there, the same workout could be started a second time.
  expect(screen.queryByRole('button', { name: 'Start free workout' })).toBeNull();
});

test('a session that a colleague has started meanwhile is not deleted, and shows as running', async () => {
  const { userId, sessions, show } = await findMember('Noor Haddad');
  show(sessions[0]!.id);
  await press('More options');
  // Started past the page while its options are open, so the page still offers a deletion that is
  // no longer allowed.
  await RepositoryService.startUserWorkoutSession(userId, sessions[0]!.id);
  await press('Delete workout');
  await screen.findByRole('button', { name: 'Continue' });
  expect(platform.notices()).toHaveLength(1);
  // The refusal has to come before anything is written: no request to save the programme may have
  // gone out.
  expect(platform.network.sentTo('SaveUserTrainingProgram')).toEqual([]);
});

test('what could not be saved before the editor was left can be saved here, and nobody trains without it', async () => {
  const { userId, sessions, show } = await findMember('Noor Haddad');
  const planned = { userId, planned: sessions[0]!.id };
  // Loaded and changed outside the page, the way an editor would leave it: one exercise loses its
  // first step.
  await findOpenWorkout(planned).load();
  changeExercise(planned, 2, (latest) => ({
    ...latest,
    prescribed: { ...latest.prescribed!, steps: latest.prescribed!.steps.slice(1) },
  }));
  const accept = platform.network.refuse('SaveUserTrainingProgram');
  // Not awaited yet, so the page appears while the save is under way. The save then ends with
  // false, and the page must go on offering Save instead of the start.
  const saving = saveToTrainingProgram(planned);
  show(sessions[0]!.id);
  expect(await saving).toBe(false);
  expect(screen.queryByRole('button', { name: 'Start workout' })).toBeNull();
  accept();
  await press('Save');
  await screen.findByRole('button', { name: 'Start workout' });
  expect(screen.queryByRole('button', { name: 'Save' })).toBeNull();
});
