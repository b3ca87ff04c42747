import { getId } from '@/services/CommonUtils';
import type { PhysicalActivity } from '@/services/domain/workouts';

import { saysTheSame } from './isSamePrescription';

/**
 * The platform has no names for the sets of an exercise. They keep those that the screens know them by, so that whoever types
 * stays in their set; where there are more or fewer by now, it is the same one if it says the same.
 */
export function keepSets(known: PhysicalActivity | undefined, exercise: PhysicalActivity): PhysicalActivity {
  const { prescribed } = exercise;
  const sets = known?.prescribed?.steps;
  if (!prescribed || !sets || known.id !== exercise.id) return exercise;
  const isSameCount = sets.length === prescribed.steps.length;
  let left = sets;
  const steps = prescribed.steps.map((step) => {
    const place = isSameCount ? 0 : left.findIndex((set) => saysTheSame(set.properties, step.properties));
    const id = left[place]?.id ?? getId();
    left = left.slice(place + 1);
    return { ...step, id };
  });
  return { ...exercise, prescribed: { ...prescribed, steps } };
}
