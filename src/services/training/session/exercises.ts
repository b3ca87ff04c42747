/*
 * Translates between the flat positions by which a session is addressed and the nested records
 * that hold its exercises. A lookup gives the item, the index within it and, for a group, the
 * round; updates go through that same lookup. Sessions are not changed in place: changes come back
 * as new objects.
 */
import type { PhysicalActivity, WorkoutItem, WorkoutSession } from '@/services/domain/workouts';

import { getPositions, updateWorkoutSessionPhysicalActivity } from '../workoutItems';

/** Where a session has an exercise; of a group's, one of its rounds is meant, from 0. */
export interface ExercisePlace {
  item: WorkoutItem;
  exercise: PhysicalActivity;
  index: number;
  round?: number;
}

/**
 * Positions of a group run through all its exercises before the next round starts. With two
 * exercises at positions 2 to 5, position 5 is place 3: index 3 % 2 = 1, round floor(3 / 2) = 1.
 */
export function findPlace(session: WorkoutSession, position: number): ExercisePlace | undefined {
  for (const item of session.workoutItems) {
    const { group, physicalActivities } = item;
    const place = getPositions(item).indexOf(position);
    if (place < 0) continue;
    const index = place % physicalActivities.length;
    const exercise = physicalActivities[index];
    if (exercise)
      return { item, exercise, index, round: group && Math.floor(place / physicalActivities.length) };
  }
  return undefined;
}

export const findExercise = (session: WorkoutSession, position: number): PhysicalActivity | undefined =>
  findPlace(session, position)?.exercise;

/**
 * `change` runs once per exercise record, not once per round.
 */
export const mapExercises = (
  session: WorkoutSession,
  change: (exercise: PhysicalActivity) => PhysicalActivity,
): WorkoutSession => ({
  ...session,
  workoutItems: session.workoutItems.map((item) => ({
    ...item,
    physicalActivities: item.physicalActivities.map((exercise) => change(exercise)),
  })),
});

/** The session with one exercise changed; the same one where it has none at that position. */
export function updateExercise(
  session: WorkoutSession,
  position: number | undefined,
  change: (exercise: PhysicalActivity, round: number | undefined) => PhysicalActivity,
): WorkoutSession {
  // Compared with undefined, so that a position of 0 would still be looked up.
  const place = position === undefined ? undefined : findPlace(session, position);
  if (!place) return session;
  const { item, exercise, index, round } = place;
  // `change` gets the whole exercise even for a group; the round only tells it which part is
  // meant.
  const changed = change(exercise, round);
  return updateWorkoutSessionPhysicalActivity(item.id, index, changed, session) ?? session;
}
