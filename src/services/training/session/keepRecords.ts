import type { WorkoutItem, WorkoutSession } from '@/services/domain/workouts';
import { isEqual } from '@/services/isEqual';

import { keepSets } from './keepSets';

const keep = <Value>(known: Value | undefined, value: Value): Value =>
  known !== undefined && isEqual(known, value) ? known : value;

/** `session`, in which every exercise and item that says the same as the one at its place in `known` is that one. */
export function keepRecords(known: WorkoutSession, session: WorkoutSession): WorkoutSession {
  const workoutItems = session.workoutItems.map((item, index) => {
    const before: WorkoutItem | undefined = known.workoutItems[index];
    const physicalActivities = item.physicalActivities.map((exercise, place) => {
      const one = before?.physicalActivities[place];
      return keep(one, keepSets(one, exercise));
    });
    return keep(before, { ...item, physicalActivities });
  });
  return keep(known, { ...session, workoutItems });
}
