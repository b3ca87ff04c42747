/*
 * Checks training programmes and running workouts by round trips: it loads through the repository,
 * changes or saves, loads again and compares. One sandbox server and one sign-in are shared by all
 * the tests, and nothing is reset in between. What one test saves is therefore what the next one
 * finds: the edited programme, one session shorter, is also the one the last test loads. A new
 * test should not count on untouched data.
 */
import { startSandbox, type RunningSandbox } from '../../../../sandbox/server';

import { knownRows } from '@/services/domain/testing/knownRows';
import type { TrainingProgram } from '@/services/domain/trainingPrograms';
import type { PhysicalActivity, WorkoutItem } from '@/services/domain/workouts';
import { mapSaveTrainingProgramRequest } from '@/services/repository/mappers/training/saveRequest';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findUserId } from '@/services/repository/testing/findContact';
import { signInTo } from '@/services/repository/testing/signInTo';
import { getGroupWorkoutItems } from '@/services/training/workoutItems';

/** Else no two loads would be equal. */
jest.mock('@/device/randomId', () => ({ randomId: () => 'made on the phone' }));

let sandbox: RunningSandbox;
beforeAll(async () => {
  // Port 0 lets the system choose a free port, so the address is known only from `sandbox.url`
  // once the server runs.
  sandbox = await startSandbox({ port: 0 });
  await signInTo(sandbox.url);
});
afterAll(() => sandbox.close());

async function load(userId: string): Promise<TrainingProgram> {
  const loaded = await RepositoryService.getUserTrainingProgramMapped(userId, true, true, true);
  return loaded.data!.trainingProgram!;
}

async function save(userId: string, program: TrainingProgram): Promise<void> {
  const saved = await RepositoryService.saveUserTrainingProgramMapped(userId, program);
  // Errors and data are compared in one go, so that a failed save shows its errors in the test's
  // output.
  expect([saved.errors, saved.data]).toEqual([undefined, { userTrainingProgramId: program.id }]);
}

test.each(['Clara Jensen', 'Marcus O’Neill', 'Noor Haddad', 'Daniel Cohen'])(
  '%s’s programme is the same after it was saved',
  async (name) => {
    const userId = await findUserId(name);
    const before = await load(userId);
    // An empty programme would also come back the same; this makes sure that there is something to
    // compare.
    expect(before.workoutSessions.length).toBeGreaterThan(1);
    await save(userId, before);
    const { lastUpdatedOn, lastUpdatedBy } = await load(userId);
    // The save may renew the two `lastUpdated` fields, so they are taken from a fresh load.
    // Everything else must equal the state before.
    expect(await load(userId)).toEqual({ ...before, lastUpdatedOn, lastUpdatedBy });
  },
);

const isGroup = ({ group }: WorkoutItem) => !!group;

/** Another value in the last round of a group's last exercise. */
function changeLastRound(item: WorkoutItem): WorkoutItem {
  const change = (activity: PhysicalActivity): PhysicalActivity => {
    // Of three rounds, those at 0 and 1 are returned as they are; in the one at 2 each property
    // gets 17.
    const rounds = activity.prescribed!.rounds!.map((round, index, { length }) =>
      index < length - 1
        ? round
        : { ...round, properties: round.properties.map((one) => ({ ...one, displayValue: 17 })) },
    );
    // Copies are made on every level, so the loaded programme stays as it was.
    return { ...activity, prescribed: { ...activity.prescribed!, rounds } };
  };
  const last = item.physicalActivities.length - 1;
  return {
    ...item,
    physicalActivities: item.physicalActivities.map((one, index) => (index === last ? change(one) : one)),
  };
}

test('an edited programme comes back as it was edited: a session deleted, an exercise moved, a round changed', async () => {
  const userId = await findUserId('Clara Jensen');
  const before = await load(userId);
  // Leaves out the first session, which is the deletion under test.
  const [, ...sessions] = before.workoutSessions;
  const edited = {
    ...before,
    workoutSessions: sessions.map((session) => {
      // The first exercise goes to the end: a, b, c becomes b, c, a.
      const [first, ...others] = knownRows(session.workoutItems);
      const workoutItems = [...others, first].map((item) => (isGroup(item) ? changeLastRound(item) : item));
      return { ...session, workoutItems };
    }),
  };
  // Without a group in the remaining sessions no round would have been changed, and the test would
  // prove less than its name says.
  expect(edited.workoutSessions.flatMap(({ workoutItems }) => workoutItems).some(isGroup)).toBe(true);
  await save(userId, edited);
  // Both sides are compared as save requests, which leaves out whatever a save doesn't send.
  const after = mapSaveTrainingProgramRequest(await load(userId));
  expect(after).toEqual(mapSaveTrainingProgramRequest(edited));
  // Shows that the new value itself came back, as a number and not as text.
  expect(JSON.stringify(after)).toContain('"value":17');
});

test('in a running workout each round of an exercise gets its own result, notes and effort', async () => {
  const userId = await findUserId('Noor Haddad');
  const program = await load(userId);
  const session = program.workoutSessions.find(({ workoutItems }) => workoutItems.some(isGroup))!;
  // The place is looked up in the programme and used again in the running session, so both must
  // list their items in the same order.
  const index = session.workoutItems.findIndex(isGroup);
  await RepositoryService.startUserWorkoutSession(userId, session.id);
  // Asks the platform on each call, so that the results below are read after the changes and not
  // before.
  const running = async () => (await RepositoryService.getUserWorkoutSessionMapped(userId, true)).data!;

  const { idCr, workoutItems } = await running();
  // The pages run round by round. With three exercises, 0 to 2 are the first round, 3 opens the
  // second, and 3 + 1 is its second exercise.
  const exercises = workoutItems[index]!.physicalActivities.length;
  /** The second exercise in the second round. */
  const page = getGroupWorkoutItems(index, workoutItems, true)[exercises + 1]!;
  const activity = page.physicalActivities[0]!;
  const { position } = activity;
  // Rounds count from 0, so 1 is the second.
  const done = await RepositoryService.markPhysicalActivityAsDone(userId, activity, position, 1);
  expect(done.data?.physicalActivityId).toBe(activity.id);
  await RepositoryService.updatePerformedPhysicalActivityNotes(userId, idCr!, position, 'Left knee');
  await RepositoryService.updatePerformedPhysicalActivityRPE(userId, idCr!, position, 8);

  const results = (await running()).workoutItems[index]!.physicalActivities.map(({ performed }) =>
    performed?.rounds?.map((round) => [round.done, round.notes, round.RPE]),
  );
  const toDo = [false, undefined, undefined];
  // Only the middle one of three rounds has a result; the rounds before and after it stay open.
  expect(results[1]).toEqual([toDo, [true, 'Left knee', 8], toDo]);
  // The other exercises of the group have no performed rounds at all and give undefined, which the
  // filter drops.
  expect(results.filter(Boolean)).toHaveLength(1);
});

test('another strategy keeps the exercise in its place, in a group for every round', async () => {
  const userId = await findUserId('Clara Jensen');
  const { workoutSessions } = await load(userId);
  const group = workoutSessions.flatMap(({ workoutItems }) => workoutItems).find(isGroup)!;
  const physicalActivity = group.physicalActivities[0]!;
  const { rounds } = group.group!;
  // The exercise is replaced by itself: the same id is asked for and sent as the present one, so
  // its loads should survive.
  const replaced = await RepositoryService.getUserTrainingProgramWorkoutItem({
    physicalActivityId: physicalActivity.id,
    physicalActivity,
    userId,
    workloadType: 'Absolute',
    addInGroup: true,
    rounds,
  });
  const exercise = replaced.data!.workoutItem.physicalActivities[0]!;
  expect(exercise.id).toBe(physicalActivity.id);
  // One list for each round, holding the values of its properties, so a lost round shows up as
  // well as a changed value.
  const valuesOf = ({ prescribed }: PhysicalActivity) =>
    prescribed!.rounds!.map(({ properties }) => properties.map(({ displayValue }) => displayValue));
  expect(valuesOf(exercise)).toEqual(valuesOf(physicalActivity));
});
