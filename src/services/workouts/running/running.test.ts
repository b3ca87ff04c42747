/*
 * Starts and closes workouts on the sandbox platform while the network loses, refuses, holds or
 * cuts single requests. `runs` asks the platform what is really going on, whereas `listed` gives
 * what the phone believes, and the tests check that the two agree again in the end. The running
 * workouts are followed from before each test until after it. A mocked alert answers the question
 * about closing another workout, and notices and events show what the user and the rest of the app
 * were told.
 */
import { waitFor } from '@testing-library/react-native';

import { openPlatform } from '../../../../sandbox/openPlatform';

import * as device from '@/device/alert';
import type { WorkoutSession } from '@/services/domain/workouts';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findUserId } from '@/services/repository/testing/findContact';

import { findOpenWorkout, followWorkout } from '../open/openWorkouts';
import { markAsDone } from '../open/trackWorkout';
import { closeWorkout } from './closeWorkout';
import { followRunningWorkouts, runningWorkouts } from './runningWorkouts';
import { startWorkout } from './startWorkout';

const app = openPlatform();

/**
 * Does nothing at first, so that `afterEach` has something to call even if the setup fails early.
 */
let unfollow = () => {};
const events: string[] = [];
beforeEach(() => {
  // Emptied before the following begins, so that nothing an earlier test stored is found by it.
  localStorage.clear();
  events.length = 0;
  unfollow = followRunningWorkouts();
  EventAggregatorService.follow({
    userWorkoutSessionStarted: () => void events.push('started'),
    userWorkoutSessionClosed: () => void events.push('closed'),
  });
});
afterEach(() => unfollow());

async function findMember(name = 'Noor Haddad') {
  const userId = await findUserId(name);
  const { data } = await RepositoryService.getUserTrainingProgramMapped(userId, true, true, false);
  const sessions = data?.trainingProgram?.workoutSessions ?? [];
  // Without a session this starts a free workout.
  const start = (session?: WorkoutSession) =>
    startWorkout({ userId, contactId: 'contact', expertiseLevel: 2, hasTrainingProgram: true, session });
  // Undefined when nothing runs.
  const runs = async () => (await RepositoryService.getUserWorkoutSessionMapped(userId, false)).data;
  return { userId, sessions, start, runs };
}

/** Answers the question whether the other workout may be closed. */
const answerWith = (index: number) =>
  jest
    .spyOn(device, 'showAlert')
    .mockImplementation((_title, _message, buttons) => buttons[index]!.onPress?.());

const listed = () => runningWorkouts.getCurrent().map(({ userId }) => userId);

test('a workout is started once, also when the answer gets lost, and closed once', async () => {
  const { userId, sessions, start, runs } = await findMember();
  // The platform carries out the start, but the phone gets no answer and has to find out what
  // became of it.
  app.network.lose('StartWorkoutSession');
  const running = await start(sessions[0]);
  expect(running).toMatchObject({ id: sessions[0]!.id, inProgress: true });
  // The same `idCr` shows that the second call found the run and did not begin another.
  expect(await start(sessions[0])).toMatchObject({ idCr: running?.idCr });
  expect(listed()).toEqual([userId]);

  // `sendClosing` then asks what runs. Nothing does, and undefined differs from the workout's
  // `idCr`, so the closing counts as done.
  app.network.lose('closeworkoutsession');
  expect((await closeWorkout(userId, running!.idCr!))?.idCr).toBe(running?.idCr);
  expect(await runs()).toBeUndefined();
  expect(listed()).toEqual([]);
  expect(app.notices()).toEqual([]);
});

test('another one is closed only if the user says so, and not while nobody knows', async () => {
  const { sessions, start, runs } = await findMember();
  const first = await start(sessions[0]);
  // While this is refused the start cannot know whether something else runs, so it gives up. No
  // answer to the question has been set up yet.
  const accept = app.network.refuse('GetUserWorkoutSession');
  expect(await start(sessions[1])).toBeUndefined();
  accept();
  // Button 0 leaves the running workout alone, button 1 lets it be closed.
  answerWith(0);
  expect(await start(sessions[1])).toBeUndefined();
  expect((await runs())?.idCr).toBe(first?.idCr);

  answerWith(1);
  app.network.refuse('StartWorkoutSession');
  expect(await start(sessions[1])).toBeUndefined();
  // The first workout is closed before the second start is refused. So there is no second
  // `started`, and nothing runs any more.
  expect(events).toEqual(['started', 'closed']);
  expect(listed()).toEqual([]);
});

test('a start waits for the markings before it, and ends no workout that would lose one', async () => {
  const { userId, sessions, start, runs } = await findMember();
  const { workoutItems, idCr, name } = (await start(sessions[0]))!;
  const ask = answerWith(1);
  app.network.refuse('markphysicalactivityasdone');
  const exercise = workoutItems[0]!.physicalActivities[0]!;
  // Not awaited: the marking has to be still under way when the next start is asked for.
  void markAsDone({ userId, running: idCr! }, [exercise.position]);
  expect(await start(sessions[1])).toBeUndefined();
  expect(app.notices()).toEqual([
    'An error occurred. Please try again.',
    `These exercises have not been marked as completed: ${exercise.name}`,
  ]);
  // The lost marking stops the start before the user is asked, though the mocked answer would have
  // been yes.
  expect(ask).not.toHaveBeenCalled();
  expect(await runs()).toMatchObject({ idCr, name });
  // Once the user has been told, the failed marking no longer holds up the next try.
  expect(await start(sessions[1])).toMatchObject({ id: sessions[1]!.id });
});

test('a start that was cut is none, though a colleague has started another workout', async () => {
  const { userId, sessions, start, runs } = await findMember();
  // Only the first of these requests is held: `runs` sends the same one below and is awaited
  // before `answer` is called.
  const answer = app.network.hold('GetUserWorkoutSession');
  app.network.cut('/StartWorkoutSession');
  const starting = start(sessions[0]);
  await waitFor(() => expect(app.network.sentTo('GetUserWorkoutSession')).toHaveLength(1));
  // By then the platform has said what runs
  await runs();
  // A workout of another type, so that taking whatever runs for the result of the cut start would
  // show.
  await RepositoryService.startUserFreeWorkoutSession(userId);
  await answer();
  expect(await starting).toBeUndefined();
  expect(app.notices()).toEqual(['An error occurred. Please try again.']);
  expect(await runs()).toMatchObject({ type: 'Free' });
});

test.each([true, false])(
  'a free workout that was started unseen is the one that the next try finds; known by then: %s',
  async (isKnown) => {
    const { userId, start, runs } = await findMember('Marcus O’Neill');
    const accept = app.network.refuse('GetUserWorkoutSession');
    // This try ends before any start is sent, as the single `StartFreeSession` at the end proves.
    expect(await start()).toBeUndefined();
    accept();
    const release = app.network.hold('StartFreeSession');
    const starting = start();
    await waitFor(() => expect(app.network.sentTo('StartFreeSession')).toHaveLength(1));
    // Refused only now, because the start has to learn that nothing runs before it is sent. After
    // the release the workout exists, but the phone cannot read which one it is.
    const acceptLoads = app.network.refuse('GetUserWorkoutSession');
    release();
    expect(await starting).toBeUndefined();
    acceptLoads();
    // In one case the phone has found the workout by itself before the next try, in the other the
    // try comes at once. Both must give the same run.
    if (isKnown) await waitFor(() => expect(listed()).toEqual([userId]));
    const ask = answerWith(0);
    const running = await runs();
    expect((await start())?.idCr).toBe(running?.idCr);
    expect(ask).not.toHaveBeenCalled();
    expect(app.network.sentTo('StartFreeSession')).toHaveLength(1);
  },
);

test('a workout that was closed elsewhere counts as closed, and the next one goes on', async () => {
  const { userId, sessions, start, runs } = await findMember();
  const first = await start(sessions[0]);
  // Sent past `startWorkout`, as from another phone. It takes the place of the first workout,
  // which is thereby closed.
  await RepositoryService.startUserWorkoutSession(userId, sessions[1]!.id);
  expect((await closeWorkout(userId, first!.idCr!))?.idCr).toBe(first?.idCr);
  // The late closing must not hit the workout that runs now.
  expect((await runs())?.id).toBe(sessions[1]!.id);
});

test('a workout that somebody closes before its start is answered is said to be closed', async () => {
  const { userId, sessions, start, runs } = await findMember();
  const answer = app.network.hold('/StartWorkoutSession');
  const starting = start(sessions[0]);
  // The platform has started the workout although its answer is held, so the closing below has
  // something to close.
  await waitFor(async () => expect(await runs()).toBeDefined());
  await RepositoryService.closeUserWorkoutSession(userId);
  await answer();
  expect(await starting).toBeUndefined();
  expect(app.notices()).toEqual(['The workout has been closed.']);
});

test('a workout whose page is left before anybody knows that it runs is known all the same', async () => {
  const { userId, sessions, start } = await findMember();
  const record = findOpenWorkout({ userId, running: true });
  const leave = followWorkout(record);
  // The page has to know that nothing runs before the start, or its first load could be taken for
  // the one awaited below.
  await record.whenLoaded();
  const letStart = app.network.hold('StartWorkoutSession');
  const starting = start(sessions[0]);
  await waitFor(() => expect(app.network.sentTo('StartWorkoutSession')).toHaveLength(1));
  // Counted before the start is released, so that a higher number means a reading that the start
  // has caused.
  const asked = app.network.sentTo('GetUserWorkoutSession').length;
  const answer = app.network.hold('GetUserWorkoutSession');
  letStart();
  await waitFor(() => expect(app.network.sentTo('GetUserWorkoutSession').length).toBeGreaterThan(asked));
  // The page is left while that reading is on its way. Its answer must reach the list although no
  // page follows the record.
  leave();
  answer();
  expect(await starting).toMatchObject({ id: sessions[0]!.id });
  expect(listed()).toEqual([userId]);
});

test('whoever may not see how members train hears nothing of what a colleague has started here', async () => {
  const { userId, sessions, start } = await findMember();
  await start(sessions[0]);
  await app.signIn('tom.becker');
  await runningWorkouts.check();
  expect(listed()).toEqual([]);
  await app.signIn();
  // Nothing was closed in between: the member comes back to the list with the permission to see
  // it.
  await runningWorkouts.check();
  expect(listed()).toEqual([userId]);
});

test('only an answer changes what the phone knows, and none that was overtaken', async () => {
  const { userId, sessions, start } = await findMember();
  await start(sessions[0]);
  const accept = app.network.refuse('GetUserWorkoutSession');
  // A refused check says nothing about what runs, so the list stays as it was.
  await runningWorkouts.check();
  expect(listed()).toEqual([userId]);
  accept();

  await RepositoryService.closeUserWorkoutSession(userId);
  // The held answer was asked for while nothing ran. The start below overtakes it, and when it
  // arrives at last it must not remove the new workout.
  const release = app.network.hold('GetUserWorkoutSession');
  const asked = () => app.network.sentTo('GetUserWorkoutSession').length;
  const before = asked();
  const checking = runningWorkouts.check();
  await waitFor(() => expect(asked()).toBe(before + 1));
  await start(sessions[1]);
  release();
  await checking;
  expect(listed()).toEqual([userId]);

  await RepositoryService.closeUserWorkoutSession(userId);
  // The counterpart: an answer that nothing has overtaken does empty the list.
  await runningWorkouts.check();
  expect(listed()).toEqual([]);
});
