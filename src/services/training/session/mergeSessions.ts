import type { PhysicalActivity, WorkoutItem, WorkoutSession } from '@/services/domain/workouts';

import { getWorkoutSessionPhysicalActivityToAddPosition } from '../workoutItems';
import { findExercise, updateExercise } from './exercises';
import { findAgain } from './findAgain';
import { isSamePrescription } from './isSamePrescription';
import { keepRecords } from './keepRecords';
import { getWorkoutSessionNotes } from './notes';
import { withNotes, withResultsOf } from './results';

/**
 * `theirs` with what `mine` has changed since `before`, exercise by exercise, and with what it has added. What has results
 * is theirs; notes that were changed always stay. What is as it was keeps its record, so that whoever draws it has nothing
 * to do.
 */
export function mergeSessions(
  before: WorkoutSession,
  mine: WorkoutSession,
  theirs: WorkoutSession,
): WorkoutSession {
  const workoutItems = theirs.workoutItems.map((item) => ({
    ...item,
    physicalActivities: item.physicalActivities.map((exercise) => mergeExercise(before, mine, exercise)),
  }));
  const merged = getWorkoutSessionNotes(mine, before).reduce(
    (session, { position, notes }) =>
      updateExercise(session, findAgain(theirs, mine, position), (exercise, round) =>
        withNotes(exercise, round, notes),
      ),
    { ...theirs, workoutItems },
  );
  // What was added may have been saved, though its answer got lost
  const added = mine.workoutItems.filter((item) =>
    item.physicalActivities.some(
      ({ id, position }) => !findExercise(before, position) && findExercise(theirs, position)?.id !== id,
    ),
  );
  return keepRecords(mine, added.reduce(appendItem, merged));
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

function mergeExercise(
  before: WorkoutSession,
  mine: WorkoutSession,
  theirs: PhysicalActivity,
): PhysicalActivity {
  const known = findExercise(before, theirs.position) ?? theirs;
  const changed = findExercise(mine, theirs.position);
  if (changed?.id !== theirs.id || known.id !== theirs.id || isSamePrescription(known, changed))
    return theirs;
  return withResultsOf(theirs, changed);
}

/** Whether every exercise that `mine` prescribes differently from `before` still is where it was. */
export const canMerge = (before: WorkoutSession, mine: WorkoutSession, theirs: WorkoutSession): boolean =>
  mine.workoutItems
    .flatMap((item) => item.physicalActivities)
    .every((exercise) => {
      const known = findExercise(before, exercise.position);
      if (!known || isSamePrescription(known, exercise)) return true;
      return findExercise(theirs, exercise.position)?.id === known.id;
    });
