/*
 * Builds the record of a whole session, whether planned, running or finished. sessionRecord adds
 * up the planned totals, has activityRecord describe each exercise with its group and result, and
 * puts the fields of workoutRecord on top if there is a workout. Exercises, rounds and results are
 * linked by position alone, so these numbers must agree.
 */
import { dayOf, dayText, timeTextWithOffset } from '../../days';
import { totalsOf, type Totals } from '../../world/training/loads';
import type { ExerciseGroup, Session, Workout } from '../../world/training/records';
import { activityRecord, isDone, isSessionAvailableIn } from './records';

/**
 * Both flags count as true when left out, so a caller that wants less has to pass false.
 */
export interface SessionOptions {
  facilityUrl: string;
  showExercises?: boolean;
  showWorkloads?: boolean;
  /** When it is trained, or was. */
  workout?: Workout;
}

/**
 * The word goes into the middle of the key: 'Done' gives displayDurationDoneShort, nothing gives
 * displayDurationShort. So planned and performed totals fit into one record without overwriting
 * each other.
 */
const texts = ({ minutes, calories, move }: Totals, done = '') => ({
  [`displayDuration${done}Short`]: `${minutes} min`,
  [`displayCalories${done}Short`]: `${calories} kcal`,
  [`displayMove${done}Short`]: `${move} GLIMs`,
});

/**
 * Gives undefined for an exercise that stands alone, which activityRecord reads as not being in a
 * group.
 */
export const groupAt = ({ groups }: Session, position: number): ExerciseGroup | undefined =>
  groups.find(({ rounds }) => rounds.flat().includes(position));

/**
 * Positions in rounds go out as text, while those of the exercises stay numbers.
 */
function groupRecord({ rounds, ...group }: ExerciseGroup) {
  return { ...group, extData: {}, rounds: rounds.map((round) => ({ round: round.map(String) })) };
}

export function sessionRecord(session: Session, position: number, options: SessionOptions) {
  const { facilityUrl, showExercises = true, showWorkloads = true, workout } = options;
  const { exercises, groups } = session;
  // Each group counts as one: 8 exercises with 2 of them in one group give 8 - 2 + 1 = 7. This
  // holds as long as no position occurs twice in the rounds.
  const grouped = groups.flatMap(({ rounds }) => rounds.flat()).length;
  const planned = totalsOf(exercises);
  return {
    id: session.id,
    position,
    sessionType: session.sessionType,
    displayName: session.name,
    ...texts(planned),
    displayDuration: `${planned.minutes} minutes`,
    displayCalories: `${planned.calories} kilocalories`,
    displayMove: `${planned.move} GLIMs`,
    physicalActivitiesCounter: exercises.length,
    physicalActivitiesGroupedCounter: exercises.length - grouped + groups.length,
    physicalActivities: showExercises
      ? exercises.map((exercise) =>
          activityRecord(exercise, {
            facilityUrl,
            showWorkloads,
            group: groupAt(session, exercise.position),
            result: workout?.results.get(exercise.position),
          }),
        )
      : [],
    physicalActivitiesGroups: showExercises ? groups.map(groupRecord) : [],
    extData: {},
    isAvailable: isSessionAvailableIn(session, facilityUrl),
    ...(workout && workoutRecord(workout)),
  };
}

/**
 * Adds up the performed loads, not the prescribed ones, and leaves out exercises whose result has
 * no load.
 */
function workoutRecord({ idCr, startedOn, closedOn, session, results }: Workout) {
  const done = session.exercises.flatMap(({ physicalActivityId, position }) => {
    const result = results.get(position);
    return isDone(result) ? [{ physicalActivityId, physicalActivityData: result.load }] : [];
  });
  // A workout without closedOn is still running.
  return {
    workoutSessionStatus: closedOn ? 'Closed' : 'Current',
    idCr,
    startedOn: timeTextWithOffset(startedOn),
    closedOn: closedOn && dayText(dayOf(closedOn)),
    ...texts(totalsOf(done), 'Done'),
  };
}
