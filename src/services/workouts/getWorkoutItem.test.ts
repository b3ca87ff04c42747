/*
 * Runs getWorkoutItem, the question for the running workout and the copying of a finished workout
 * against one sandbox server, started once and shared by the tests. Most checks go through a round
 * trip: something is chosen or done, saved, and then loaded anew to compare it with what was sent.
 * Nothing here resets the sandbox between tests, so a test that starts a workout also has to close
 * it.
 */
import { startSandbox, type RunningSandbox } from '../../../sandbox/server';

import { knownRows } from '@/services/domain/testing/knownRows';
import type { TrainingProgram } from '@/services/domain/trainingPrograms';
import type { WorkoutItem } from '@/services/domain/workouts';
import { mapSaveTrainingProgramRequest } from '@/services/repository/mappers/training/saveRequest';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findUserId } from '@/services/repository/testing/findContact';
import { signInTo } from '@/services/repository/testing/signInTo';
import { watchNetwork } from '@/services/repository/testing/watchNetwork';
import { getWorkoutSessionPhysicalActivityToAddPosition } from '@/services/training/workoutItems';

import { askForRunningWorkout } from './askForWorkout';
import { getWorkoutItem } from './getWorkoutItem';
import { addWorkoutSessionToTrainingProgram } from './performedWorkouts';

let sandbox: RunningSandbox;
beforeAll(async () => {
  // Port 0 lets the system pick a free one, so the address is known only once the sandbox is up;
  // signing in has to come second.
  sandbox = await startSandbox({ port: 0 });
  await signInTo(sandbox.url);
});
afterEach(() => jest.restoreAllMocks());
afterAll(() => sandbox.close());

/**
 * The `!` marks check nothing at run time: without data this throws a TypeError, while a missing
 * programme is returned as undefined and breaks the caller instead.
 */
async function load(userId: string): Promise<TrainingProgram> {
  const loaded = await RepositoryService.getUserTrainingProgramMapped(userId, true, true, false);
  return loaded.data!.trainingProgram!;
}

/** The platform adds empty `extData` wherever there is none. */
const workloadsOf = (program: TrainingProgram): unknown =>
  JSON.parse(
    JSON.stringify(mapSaveTrainingProgramRequest(program).workoutSessions, (key, value) =>
      key === 'extData' ? undefined : value,
    ),
  );

test('an exercise in every strategy, resistance and target is saved as it was chosen', async () => {
  const userId = await findUserId('Noor Haddad');
  const program = await load(userId);
  const [session, ...sessions] = knownRows(program.workoutSessions);
  // The exercise with the most strategies gives the most choices to try. flatMap has made a new
  // array, so sorting it leaves the order in the programme alone.
  const physicalActivity = session.workoutItems
    .flatMap((item) => item.physicalActivities)
    .sort((a, b) => strategiesOf(b).length - strategiesOf(a).length)[0]!;
  // Each choice changes one thing only. An exercise with 5 strategies and 3 targets gives 5 + 3 +
  // 3 = 11 of them.
  const choices = [
    ...strategiesOf(physicalActivity).map(({ strategy }) => ({ newStrategy: strategy })),
    ...['1', '4', '6'].map((newExecutionMode) => ({ newExecutionMode })),
    ...physicalActivity.prescribed!.availableTargets.map((target) => ({
      newTarget: target.physicalProperty,
    })),
  ];
  // Guards against sample data so poor that the loop below would prove little: strategies and
  // targets together must come to at least 8.
  expect(choices.length).toBeGreaterThan(10);
  const workoutItems: WorkoutItem[] = [];
  for (const choice of choices) {
    // Every choice starts from the same original exercise, not from the previous answer. Without
    // addAtPosition it counts as a replacement, which must keep the position.
    const item = await getWorkoutItem({
      userId,
      physicalActivityId: physicalActivity.id,
      physicalActivity,
      ...choice,
    });
    expect(item!.physicalActivities[0]!.position).toBe(physicalActivity.position);
    workoutItems.push(item!);
  }
  // The first session now holds one item for each choice, all at the same position; the other
  // sessions go along unchanged.
  const edited = { ...program, workoutSessions: [{ ...session, workoutItems }, ...sessions] };
  await RepositoryService.saveUserTrainingProgramMapped(userId, edited);
  // Loaded anew, so that the stored programme is compared and not the copy in memory. Both sides
  // pass through the save mapper, which limits the comparison to what a save would send.
  expect(workloadsOf(await load(userId))).toEqual(workloadsOf(edited));
});

/**
 * An exercise without a prescription counts as having no strategies and so sorts last.
 */
const strategiesOf = ({ prescribed }: WorkoutItem['physicalActivities'][0]) =>
  prescribed?.availableStrategies ?? [];

test('a new exercise comes for its place; a refused one does not come', async () => {
  const userId = await findUserId('Clara Jensen');
  const { items } = (
    await RepositoryService.searchTrainingLibraryItems({
      name: 'squat',
      type: 'physicalActivity',
      from: 1,
      to: 5,
    })
  ).data!;
  const request = { userId, physicalActivityId: items[0]!.id, addAtPosition: 9 };
  expect(await getWorkoutItem(request)).toMatchObject({
    added: true,
    physicalActivities: [{ id: items[0]!.id, position: 9 }],
  });
  // The same request that has just succeeded now fails, and getWorkoutItem turns that into
  // undefined instead of rejecting.
  watchNetwork().refuse('GetReplacingPhysicalActivity');
  expect(await getWorkoutItem(request)).toBeUndefined();
});

test('none runs, or nobody knows', async () => {
  expect(await askForRunningWorkout(await findUserId('Daniel Cohen'))).toMatchObject({ inProgress: true });
  const userId = await findUserId('Marcus O’Neill');
  // Undefined is a definite answer, that no workout runs. A refused request must reject instead,
  // or a failure would pass for "none".
  expect(await askForRunningWorkout(userId)).toBeUndefined();
  watchNetwork().refuse('GetUserWorkoutSession');
  await expect(askForRunningWorkout(userId)).rejects.toThrow();
});

test('a free workout becomes a session of the programme, with what was done in it', async () => {
  const userId = await findUserId('Marcus O’Neill');
  const { workoutSessions } = await load(userId);
  await RepositoryService.startUserFreeWorkoutSession(userId);
  // Asks afresh at every call, because the position for the next exercise is worked out from the
  // session as it stands after the previous one was marked as done.
  const running = async () => (await askForRunningWorkout(userId))!;
  for (const name of ['Bench press', 'Run', 'Plank']) {
    const found = await RepositoryService.searchTrainingLibraryItems({
      name,
      type: 'physicalActivity',
      from: 1,
      to: 1,
    });
    const session = await running();
    const position = getWorkoutSessionPhysicalActivityToAddPosition(session);
    const item = await getWorkoutItem({
      userId,
      physicalActivityId: found.data!.items[0]!.id,
      addAtPosition: position,
    });
    const exercise = item!.physicalActivities[0]!;
    await RepositoryService.markPhysicalActivityAsDone(userId, exercise, position, undefined, true);
  }
  // Has to be read before the workout is closed, since afterwards it is no longer the running one.
  const performed = await running();
  await RepositoryService.closeUserWorkoutSession(userId);

  expect(await addWorkoutSessionToTrainingProgram(userId, 'contact', performed)).toBe(true);
  const after = await load(userId);
  expect(after.workoutSessions).toHaveLength(workoutSessions.length + 1);
  const added = after.workoutSessions.at(-1)!;
  // The name counts on from the sessions that were there before: with 3 of them, the new one is
  // "Workout 4".
  expect(added.name).toBe(`Workout ${workoutSessions.length + 1}`);
  // Reduces a session to titles and the shown values of each step, taken from the first exercise
  // of each item, so that prescribed and performed work can be compared in one shape.
  const stepsOf = (one: typeof added, kind: 'prescribed' | 'performed') =>
    one.workoutItems.map(({ title, physicalActivities }) => [
      title,
      physicalActivities[0]![kind]!.steps.map(({ properties }) =>
        properties.map(({ physicalProperty, displayValue }) => [physicalProperty, displayValue]),
      ),
    ]);
  expect(added.workoutItems).toHaveLength(3);
  expect(stepsOf(added, 'prescribed')).toEqual(stepsOf(performed, 'performed'));
});
