import type { PhysicalActivity, WorkoutSession } from '@/services/domain/workouts';
import { isEqual } from '@/services/isEqual';

import { findExercise } from './exercises';
import { keepSets } from './keepSets';

const keep = <Value>(known: Value | undefined, value: Value): Value =>
  known !== undefined && isEqual(known, value) ? known : value;

const countSets = (exercise: PhysicalActivity | undefined) => exercise?.prescribed?.steps.length;

/**
 * `session`, in which every exercise and item that says the same as in `known` is that one. Where sets were added or deleted in
 * `known`, those of `before` tell which is which.
 */
export function keepRecords(
  known: WorkoutSession,
  session: WorkoutSession,
  before: WorkoutSession = known,
): WorkoutSession {
  const workoutItems = session.workoutItems.map((item) => {
    const physicalActivities = item.physicalActivities.map((exercise) => {
      const one = findExercise(known, exercise.position);
      const isSameCount = countSets(one) === countSets(exercise);
      return keep(one, keepSets(isSameCount ? one : findExercise(before, exercise.position), exercise));
    });
    return keep(
      known.workoutItems.find(({ id }) => id === item.id),
      { ...item, physicalActivities },
    );
  });
  return keep(known, { ...session, workoutItems });
}
