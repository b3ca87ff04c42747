import type { PhysicalActivity, WorkoutItem, WorkoutSession } from '@/services/domain/workouts';
import { isEqual } from '@/services/isEqual';

import { keepSets } from './keepSets';

const keep = <Value>(known: Value | undefined, value: Value): Value =>
  known !== undefined && isEqual(known, value) ? known : value;

const countSets = (exercise: PhysicalActivity | undefined) => exercise?.prescribed?.steps.length;

/**
 * `session`, in which every exercise and item that says the same as the one at its place in `known` is that one. Where sets
 * were added or deleted in `known`, those of `before` tell which is which.
 */
export function keepRecords(
  known: WorkoutSession,
  session: WorkoutSession,
  before: WorkoutSession = known,
): WorkoutSession {
  const workoutItems = session.workoutItems.map((item, index) => {
    const knownItem: WorkoutItem | undefined = known.workoutItems[index];
    const physicalActivities = item.physicalActivities.map((exercise, place) => {
      const one = knownItem?.physicalActivities[place];
      const isSameCount = countSets(one) === countSets(exercise);
      const named = isSameCount ? one : before.workoutItems[index]?.physicalActivities[place];
      return keep(one, keepSets(named, exercise));
    });
    return keep(knownItem, { ...item, physicalActivities });
  });
  return keep(known, { ...session, workoutItems });
}
