import type { PhysicalActivity, WorkoutItem, WorkoutSession } from '@/services/domain/workouts';

import { getPositions, getWorkoutSessionPhysicalActivityToAddPosition } from '../workoutItems';
import { findExercise, mapExercises, updateExercise } from './exercises';
import { findAgain } from './findAgain';
import { isSamePrescription } from './isSamePrescription';
import { keepRecords } from './keepRecords';
import { mergeExercise } from './mergeExercise';
import { getWorkoutSessionNotes } from './notes';
import { withNotes, withResultsOf } from './results';

interface Merged {
  session: WorkoutSession;
  /** The exercises that stay as `mine` has them, though somebody else has changed or deleted them. */
  overruled: PhysicalActivity[];
}

/**
 * `theirs` with what `mine` has changed since `before`, value by value, and with what it has added. What has results
 * is theirs; notes that were changed always stay. What is as it was keeps its record, so that whoever draws it has nothing
 * to do.
 */
export function mergeSessions(before: WorkoutSession, mine: WorkoutSession, theirs: WorkoutSession): Merged {
  const overruled: PhysicalActivity[] = [];
  const merged = mapExercises(theirs, (exercise) => {
    const own = findExercise(mine, exercise.position);
    if (own?.id !== exercise.id) return exercise;
    const together = mergeExercise(findExercise(before, own.position), own, exercise);
    if (together) return together;
    const kept = withResultsOf(exercise, own);
    if (kept !== exercise) overruled.push(own);
    return kept;
  });
  const withOwn = mine.workoutItems.reduce((session, item, index) => {
    const missing = item.physicalActivities.filter((own) => isMissing(before, own, theirs));
    overruled.push(...missing.filter(({ position }) => findExercise(before, position)));
    return missing.length ? insertItem(session, item, index) : session;
  }, merged);
  const session = getWorkoutSessionNotes(mine, before).reduce(
    (latest, { position, notes }) =>
      updateExercise(latest, findAgain(theirs, mine, position), (exercise, round) =>
        withNotes(exercise, round, notes),
      ),
    withOwn,
  );
  return { session: keepRecords(mine, session), overruled };
}

/** Whether `theirs` has no place for an exercise that was added or changed here. */
function isMissing(before: WorkoutSession, own: PhysicalActivity, theirs: WorkoutSession): boolean {
  const known = findExercise(before, own.position);
  return findExercise(theirs, own.position)?.id !== own.id && !(known && isSamePrescription(known, own));
}

/** In the place of what is left of it. */
function insertItem(session: WorkoutSession, item: WorkoutItem, index: number): WorkoutSession {
  const positions = getPositions(item);
  const others = session.workoutItems.filter(
    (one) => !getPositions(one).some((position) => positions.includes(position)),
  );
  const physicalActivities = item.physicalActivities.map((own) => findExercise(session, own.position) ?? own);
  return {
    ...session,
    workoutItems: [...others.slice(0, index), { ...item, physicalActivities }, ...others.slice(index)],
  };
}

/** One more exercise, at the first position that is free. */
export function appendItem(session: WorkoutSession, item: WorkoutItem): WorkoutSession {
  const position = getWorkoutSessionPhysicalActivityToAddPosition(session);
  const physicalActivities = item.physicalActivities.map((exercise) => ({ ...exercise, position }));
  return {
    ...session,
    workoutItems: [...session.workoutItems, { ...item, id: String(position), physicalActivities }],
  };
}
