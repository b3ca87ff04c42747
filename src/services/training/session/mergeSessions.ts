import type { PhysicalActivity, WorkoutItem, WorkoutSession } from '@/services/domain/workouts';

import { getWorkoutSessionPhysicalActivityToAddPosition } from '../workoutItems';
import { findExercise, updateExercise } from './exercises';
import { findAgain } from './findAgain';
import { isSamePrescription } from './isSamePrescription';
import { keepRecords } from './keepRecords';
import { mergeExercise } from './mergeExercise';
import { getWorkoutSessionNotes } from './notes';
import { withNotes } from './results';

/**
 * `theirs` with what `mine` has changed since `before`, value by value, and with what it has added. What has results
 * is theirs; notes that were changed always stay. What is as it was keeps its record, so that whoever draws it has nothing
 * to do.
 */
export function mergeSessions(
  before: WorkoutSession,
  mine: WorkoutSession,
  theirs: WorkoutSession,
): WorkoutSession {
  const found = new Set<PhysicalActivity>();
  const workoutItems = theirs.workoutItems.map((item) => ({
    ...item,
    physicalActivities: item.physicalActivities.map((exercise) => {
      const own = findOwn(before, mine, theirs, exercise);
      if (!own) return exercise;
      found.add(own);
      return mergeExercise(findExercise(before, own.position), own, exercise);
    }),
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
    item.physicalActivities.some((one) => !findExercise(before, one.position) && !found.has(one)),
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

/** An exercise of `theirs` in `mine`: at its position, or, if it was added, before what a colleague has added meanwhile. */
function findOwn(
  before: WorkoutSession,
  mine: WorkoutSession,
  theirs: WorkoutSession,
  { id, position }: PhysicalActivity,
): PhysicalActivity | undefined {
  const isOwn = (one: PhysicalActivity | undefined) => one?.id === id;
  const there = findExercise(mine, position);
  if (isOwn(there) || findExercise(before, position)) return isOwn(there) ? there : undefined;
  return mine.workoutItems
    .flatMap((item) => item.physicalActivities)
    .find((one) => isOwn(one) && !isOwn(findExercise(theirs, one.position)));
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
