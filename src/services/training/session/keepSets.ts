import { getId } from '@/services/CommonUtils';
import type { PhysicalActivity } from '@/services/domain/workouts';

import { recognise } from './recognise';

/** The sets of an exercise keep the ids that the screens know them by, so that whoever types stays in theirs. */
export function keepSets(known: PhysicalActivity | undefined, exercise: PhysicalActivity): PhysicalActivity {
  const { prescribed } = exercise;
  const sets = known?.prescribed?.steps;
  if (!prescribed || !sets || known.id !== exercise.id) return exercise;
  const before = recognise(sets, prescribed.steps, ({ properties }) => properties);
  const steps = prescribed.steps.map((step, index) => ({ ...step, id: before[index]?.id ?? getId() }));
  return { ...exercise, prescribed: { ...prescribed, steps } };
}
