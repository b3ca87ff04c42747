/*
 * Runs the hooks behind the workout pages against the sandbox platform, while a second phone or a
 * direct repository call plays the colleague. Listeners on `AppState` are caught in a shared set,
 * so that a test can send the app to the background and bring it back. After most steps the tests
 * wait for the hook's result to settle, because what a page shows follows from answers of the
 * platform. Each test ends by unmounting the page it is about.
 */
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';

import { openPlatform } from '../../../../sandbox/openPlatform';
import { TestPhone } from '../../../../sandbox/testing';

import { knownRows } from '@/services/domain/testing/knownRows';
import { mapToDonePhysicalActivity } from '@/services/repository/mappers/training/workloadsRequest';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findUserId } from '@/services/repository/testing/findContact';
import { findExercise } from '@/services/training/session/exercises';

import { useRunningWorkout } from '../running/useRunningWorkout';
import { changeExercise } from './changeWorkout';
import { hasResultsAt } from './notes';
import { useWorkoutOfMember } from './useWorkout';

const app = openPlatform();

/**
 * An entry leaves only when its subscriber calls the `remove` it was given.
 */
const followers = new Set<(state: AppStateStatus) => void>();
beforeEach(() => {
  jest.spyOn(console, 'info').mockImplementation();
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, follow) => {
    followers.add(follow);
    return { remove: () => followers.delete(follow) } as never;
  });
});

/**
 * `currentState` is set before the listeners run, so one that reads it sees the same state as its
 * argument. A listener that removes itself during the loop does no harm: a Set allows that.
 */
function changeAppState(state: AppStateStatus) {
  Object.assign(AppState, { currentState: state });
  followers.forEach((follow) => follow(state));
}

test('a page follows a workout from its plan to its end: what others do, and what happens while the phone sleeps', async () => {
  const userId = await findUserId('Noor Haddad');
  const { data } = await RepositoryService.getUserTrainingProgramMapped(userId, true, true, false);
  const { id, workoutItems } = data!.trainingProgram!.workoutSessions[0]!;
  // Grouped items are left out, and every other item gives its first activity. Two are needed:
  // this phone changes `first`, the other phone marks `second`, and both changes must show in one
  // session.
  const singles = workoutItems.filter(({ group }) => !group).map((item) => item.physicalActivities[0]!);
  const [first, second] = knownRows(singles);
  const owen = await TestPhone.signIn(
    RepositoryService.apiUrl.replace('/platform/general', ''),
    'owen.price',
  );
  // The paths begin with `general/`, which is why the end of `apiUrl` is cut off for the sign-in
  // above.
  const train = (action: string, body?: object) =>
    owen.post(`general/{fu}/training/user/${userId}/${action}`, body);

  const { result, unmount } = renderHook(() => useWorkoutOfMember(userId, id));
  await waitFor(() => expect(result.current.session).toMatchObject({ id, inProgress: false }));
  // The page beneath says the same
  const { result: beneath } = renderHook(() => useRunningWorkout(userId));
  // `toEqual` takes an undefined property for an absent one, so `{}` passes as well. What is
  // awaited is that `data` itself exists.
  await waitFor(() => expect(beneath.current.data).toEqual({ workout: undefined }));

  // The start comes from the other phone, so this one gets no answer to a request of its own that
  // could tell it.
  await train('StartWorkoutSession', { userWorkoutSessionId: id, startInFacilityId: owen.facility.id });
  changeAppState('background');
  changeAppState('active');
  await waitFor(
    () => expect(result.current).toMatchObject({ workout: { running: expect.anything() }, hasEnded: false }),
    {
      timeout: 5000,
    },
  );
  expect(beneath.current.data?.workout?.id).toBe(id);

  // The target is changed before the colleague's marking arrives. Further down it must still be
  // `Calories` after the session has taken in the new results.
  changeExercise({ userId, running: true }, first.position, (exercise) => ({
    ...exercise,
    prescribed: { ...exercise.prescribed!, target: 'Calories' },
  }));
  const { position } = second;
  const done = { newPrescribedPhysicalActivity: mapToDonePhysicalActivity(second, position), position };
  // Nobody hears of it before the live connection stands
  await waitFor(async () => {
    await train('markphysicalactivityasdone', { ...done, isAdded: false });
    // A failed check makes `waitFor` run the whole callback again, the marking included.
    expect(hasResultsAt(result.current.session!, position)).toBe(true);
  });
  expect(findExercise(result.current.session!, first.position)?.prescribed?.target).toBe('Calories');

  changeAppState('background');
  await train('closeworkoutsession');
  // Counted after the closing and before the return, so that only later loads go into the two
  // expected below.
  const loads = app.network.sentTo('GetUserWorkoutSession').length;
  changeAppState('active');
  // Without `isLoading` the count below could be taken while the plan is still being read.
  await waitFor(() => expect(result.current).toMatchObject({ workout: { planned: id }, isLoading: false }));
  // The whole list is compared: two hooks follow the workout, yet the user is told once.
  expect(app.notices()).toEqual(['The workout has been closed.']);
  expect(beneath.current.data).toEqual({ workout: undefined });
  // The running one once, then the plan
  expect(app.network.sentTo('GetUserWorkoutSession')).toHaveLength(loads + 2);
  unmount();
});

test('a page of whatever runs belongs to that one, also when it comes with a second try', async () => {
  const userId = await findUserId('Daniel Cohen');
  const accept = app.network.refuse('GetUserWorkoutSession');
  const { result, unmount } = renderHook(() => useWorkoutOfMember(userId));
  await waitFor(() => expect(result.current.failure).toBeDefined());
  accept();
  // The refused load left `first` in `useWorkoutOfMember` unset. When this one brings a session,
  // `isUnknown` turns false, the effect runs again and holds that session. Only so is there an id
  // to fall back on after the closing.
  await result.current.reload();
  await waitFor(() => expect(result.current.session?.inProgress).toBe(true));
  const { id } = result.current.session!;
  await RepositoryService.closeUserWorkoutSession(userId);
  await result.current.reload();
  await waitFor(() => expect(result.current).toMatchObject({ workout: { planned: id }, session: { id } }));
  unmount();
});

test('what a colleague has started shows where nothing ran, though the first reading of it is refused', async () => {
  const userId = await findUserId('Noor Haddad');
  const { result, unmount } = renderHook(() => useRunningWorkout(userId));
  await waitFor(() => expect(result.current.data).toEqual({}));
  await RepositoryService.startUserFreeWorkoutSession(userId);
  const accept = app.network.refuse('GetUserWorkoutSession');
  await result.current.readAgain();
  accept();
  // Nothing in the test asks again after `accept`, so the workout can only appear through
  // something the hook has set going itself.
  await waitFor(() => expect(result.current.data?.workout).toMatchObject({ type: 'Free' }));
  unmount();
});

test('of whichever runs a page shows each in turn, however quickly the next one comes', async () => {
  const userId = await findUserId('Noor Haddad');
  const { result, unmount } = renderHook(() => useRunningWorkout(userId));
  await waitFor(() => expect(result.current.data).toEqual({}));
  // The words are mere labels: they stand in the compared pair, so a failure tells which round it
  // was.
  for (const workout of ['first', 'next']) {
    await RepositoryService.startUserFreeWorkoutSession(userId);
    // There is no `waitFor` here: the data must be right once `readAgain` has resolved, and `act`
    // applies the updates before it is read.
    await act(() => result.current.readAgain());
    expect([workout, result.current.data?.workout?.type]).toEqual([workout, 'Free']);
    await RepositoryService.closeUserWorkoutSession(userId);
    await act(() => result.current.readAgain());
    expect(result.current.data).toEqual({});
  }
  unmount();
});
