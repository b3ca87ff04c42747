/*
 * Checks that a save tells the truth about its own change while a colleague saves the same
 * programme in between. A table gives each kind of change a way to prepare a save, a way to look
 * for its result and the result wanted. One body runs that save twice: first it never arrives and
 * must give false, then its answer is lost and it must give true. Two further tests take an
 * exercise that the colleague has replaced and a session that the colleague has deleted.
 */
import { waitFor } from '@testing-library/react-native';

import { openPlatform } from '../../../sandbox/openPlatform';

import { knownRows } from '@/services/domain/testing/knownRows';
import { ActivityHistoryArea } from '@/services/domain/training';
import type { TrainingProgram } from '@/services/domain/trainingPrograms';
import type { PhysicalActivity, WorkoutItem } from '@/services/domain/workouts';
import { dateFormats, I18nService } from '@/services/I18nService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findContact } from '@/services/repository/testing/findContact';

import { askForPerformedWorkout } from './askForWorkout';
import { changeProgramme, withoutSession } from './changeProgramme';
import { addExercise, changeExercise, replaceExercise, saveToTrainingProgram } from './open/changeWorkout';
import { findOpenWorkout } from './open/openWorkouts';
import { addWorkoutSessionToTrainingProgram } from './performedWorkouts';
import { startWorkout } from './running/startWorkout';

const app = openPlatform();

const load = async (userId: string) =>
  (await RepositoryService.getUserTrainingProgramMapped(userId, true, true, false)).data!.trainingProgram!;

/**
 * Gives an edit that types a value into the first property of one set, counted from 0. Other sets
 * and properties stay as they were, so that the changes of two people in one exercise can be told
 * apart.
 */
const typed =
  (set: number, displayValue: number) =>
  (exercise: PhysicalActivity): PhysicalActivity => {
    const prescribed = exercise.prescribed!;
    const steps = prescribed.steps.map((step, index) => {
      const [first, ...others] = knownRows(step.properties);
      return index === set ? { ...step, properties: [{ ...first, displayValue }, ...others] } : step;
    });
    return { ...exercise, prescribed: { ...prescribed, steps } };
  };

/** In the same programme, the same session, the same exercise. */
function changeElsewhere(programme: TrainingProgram): TrainingProgram {
  const [session, ...sessions] = knownRows(programme.workoutSessions);
  // The colleague types 9 into the third set of the second item, where a row of the table types 7
  // into the first set. Both must stand in the end: [7, 12, 9]. The first item is also put once
  // more at the end, so the session grows.
  const [first, press, ...items] = knownRows(session.workoutItems);
  const changed = { ...press, physicalActivities: press.physicalActivities.map(typed(2, 9)) };
  const workoutItems: WorkoutItem[] = [first, changed, ...items, first];
  return {
    ...programme,
    description: 'Elsewhere',
    workoutSessions: [{ ...session, workoutItems }, ...sessions],
  };
}

/** What is blank may as well be missing. */
const withoutBlanks = (answer: unknown): unknown =>
  JSON.parse(JSON.stringify(answer, (_, value) => (['', false, null].includes(value) ? undefined : value)));

interface Member {
  userId: string;
  contactId: string;
  programme: TrainingProgram;
}
type Save = () => Promise<boolean>;

/**
 * The edit is made once, but its save runs twice: after the failed one the open workout must still
 * hold the edit, or the second would have nothing to bring.
 */
const inSession = async (
  { userId, programme }: Member,
  edit: (workout: { userId: string; planned: string }) => unknown,
): Promise<Save> => {
  const workout = { userId, planned: programme.workoutSessions[0]!.id };
  await findOpenWorkout(workout).load();
  await edit(workout);
  return () => saveToTrainingProgram(workout);
};
/**
 * `changeProgramme` rejects where `saveToTrainingProgram` gives false, so its outcome is turned
 * into the boolean that the shared body expects.
 */
const inProgramme =
  ({ userId }: Member, change: (programme: TrainingProgram) => TrainingProgram): Save =>
  () =>
    changeProgramme(userId, change).then(
      () => true,
      () => false,
    );

/**
 * Flattened over the items and counted from 0, while `changeExercise` counts positions from 1:
 * position 3 is looked up at index 2.
 */
const exercisesOf = ({ workoutSessions }: TrainingProgram) =>
  workoutSessions[0]!.workoutItems.flatMap(({ physicalActivities }) => physicalActivities);

test.each<
  [string, (member: Member) => Save | Promise<Save>, (programme: TrainingProgram) => unknown, unknown]
>([
  [
    'a value that was typed',
    (member) => inSession(member, (workout) => changeExercise(workout, 2, typed(0, 7))),
    (programme) =>
      exercisesOf(programme)[1]!.prescribed!.steps.map(({ properties }) => properties[0]!.displayValue),
    [7, 12, 9],
  ],
  [
    'a set that was deleted',
    (member) =>
      inSession(member, (workout) =>
        changeExercise(workout, 3, ({ prescribed, ...exercise }) => ({
          ...exercise,
          prescribed: { ...prescribed!, steps: prescribed!.steps.slice(1) },
        })),
      ),
    (programme) => exercisesOf(programme)[2]!.prescribed!.steps.length,
    2,
  ],
  [
    'another strategy',
    (member) => inSession(member, (workout) => replaceExercise(workout, 3, { newStrategy: 'Stripping' })),
    (programme) => exercisesOf(programme)[2]!.prescribed!.strategy,
    'Stripping',
  ],
  [
    'an exercise that was added',
    (member) =>
      inSession(member, (workout) => addExercise(workout, exercisesOf(member.programme)[3]!.id, {})),
    (programme) => exercisesOf(programme).length,
    8,
  ],
  [
    'a session that was deleted',
    (member) => inProgramme(member, withoutSession(member.programme.workoutSessions[1]!.id)),
    ({ workoutSessions }) => workoutSessions.length,
    2,
  ],
  [
    'general data, one of them emptied',
    (member) =>
      inProgramme(member, (latest) => ({ ...latest, lifestyleTips: '', progressionsEnabled: false })),
    ({ lifestyleTips, progressionsEnabled }) => [lifestyleTips, progressionsEnabled],
    ['', false],
  ],
  [
    'a performed workout',
    async ({ userId, contactId }) => {
      const activityType = ActivityHistoryArea.GymFloor;
      const history = await RepositoryService.getContactActivityHistoryMapped({ userId, activityType });
      const { idCr, date } = history.data!.items[0]!;
      const day = I18nService.formatDate(date, dateFormats.apiPartitionDate);
      const performed = await askForPerformedWorkout(userId, idCr!, day);
      // The programme starts with three sessions: an earlier row deletes one and wants 2, this one
      // adds one and wants 4. The colleague's change keeps their number.
      return () => addWorkoutSessionToTrainingProgram(userId, contactId, performed);
    },
    ({ workoutSessions }) => workoutSessions.length,
    4,
  ],
])(
  '%s: what counts is whether the platform has it, whatever a colleague saves in the same programme',
  async (_, prepare, look, wanted) => {
    const { userId, facilityUserId: contactId } = await findContact('Noor Haddad');
    // Blank fields vanish from the answers, so the row that wants ['', false] can't rely on
    // getting back word for word what was sent.
    app.network.bend('GetUserTrainingProgram', withoutBlanks);
    const sent = () => app.network.sentTo('SaveUserTrainingProgram').length;
    const asked = () => app.network.sentTo('GetUserTrainingProgram').length;
    // Reads anew at each call: an older copy, saved whole, would wipe out the very change that is
    // looked for.
    const changeAsColleague = async () => {
      const change = changeElsewhere(await load(userId));
      await RepositoryService.saveUserTrainingProgramMapped(userId, change);
    };
    const programme = await load(userId);
    const save = await prepare({ userId, contactId, programme });

    // Cut, after the programme has been read
    const askedBefore = asked();
    // Holds back the save's own reading. The colleague's reading, a few lines on, gets through, so
    // the save goes on with a programme that is already out of date.
    const release = app.network.hold('GetUserTrainingProgram');
    const cut = save();
    await waitFor(() => expect(asked()).toBe(askedBefore + 1));
    await changeAsColleague();
    // Cut only now, as the colleague's save would have failed too.
    const repair = app.network.cut('SaveUserTrainingProgram');
    void release();
    // The programme has changed since it was read, but by the colleague; that must not pass for
    // the arrival of this save.
    expect(await cut).toBe(false);
    repair();
    expect(look(await load(userId))).not.toEqual(wanted);

    // Saved, but the answer gets lost
    const sentBefore = sent();
    const answer = app.network.hold('SaveUserTrainingProgram');
    const lost = save();
    // The wanted state shows while the answer is still held: the request has arrived, and the
    // colleague now saves on top of it.
    await waitFor(async () => expect(look(await load(userId))).toEqual(wanted));
    await changeAsColleague();
    app.network.lose('SaveUserTrainingProgram');
    void answer();
    expect(await lost).toBe(true);
    // One of the two is the colleague's. The other is the save itself, which was looked up and not
    // sent again.
    expect(sent()).toBe(sentBefore + 2);
    expect((await load(userId)).description).toBe('Elsewhere');
  },
);

test('what was typed stays where a colleague has put another exercise in its place, and comes back with the next save', async () => {
  const { userId } = await findContact('Noor Haddad');
  const programme = await load(userId);
  const [session, ...sessions] = knownRows(programme.workoutSessions);
  const workout = { userId, planned: session.id };
  await findOpenWorkout(workout).load();
  changeExercise(workout, 2, typed(0, 7));
  const [first, press, ...items] = knownRows(session.workoutItems);
  // The second item is left out and the one after it stands twice, so index 1 now holds another
  // exercise.
  const workoutItems = [first, items[0]!, ...items];
  await RepositoryService.saveUserTrainingProgramMapped(userId, {
    ...programme,
    workoutSessions: [{ ...session, workoutItems }, ...sessions],
  });
  const ids = async () => exercisesOf(await load(userId)).map(({ id }) => id);
  const withoutIt = await ids();
  expect(await saveToTrainingProgram(workout)).toBe(false);
  expect(await ids()).toEqual(withoutIt);
  const { name, id } = press.physicalActivities[0]!;
  expect(app.notices()).toEqual([
    `Changed by somebody else in the meantime: ${name}. If you save, yours takes its place.`,
  ]);
  const { session: shown, unsavedItems } = findOpenWorkout(workout).getCurrent();
  expect(unsavedItems).toEqual(['2']);
  expect(shown?.workoutItems[1]?.physicalActivities).toMatchObject([{ id, position: 2 }]);

  expect(await saveToTrainingProgram(workout)).toBe(true);
  // Nothing is removed at index 1: the exercise returns there, and the colleague's moves one
  // further.
  expect(await ids()).toEqual(withoutIt.toSpliced(1, 0, id));
});

test('a session that a colleague has deleted is said to be gone, whatever is done with it', async () => {
  const { userId, facilityUserId: contactId } = await findContact('Noor Haddad');
  const programme = await load(userId);
  const [session, ...workoutSessions] = knownRows(programme.workoutSessions);
  const workout = { userId, planned: session.id };
  await findOpenWorkout(workout).load();
  changeExercise(workout, 2, typed(0, 7));
  await RepositoryService.saveUserTrainingProgramMapped(userId, { ...programme, workoutSessions });
  await findOpenWorkout(workout).reload();
  expect(await saveToTrainingProgram(workout)).toBe(false);
  const start = { userId, contactId, expertiseLevel: 2, hasTrainingProgram: true, session } as const;
  expect(await startWorkout(start)).toBeUndefined();
  // One notice each for the reload, the save and the start, none of which throws.
  expect(app.notices()).toEqual(Array(3).fill('This no longer exists.'));
});
