import type { PhysicalActivity } from '@/services/domain/workouts';

import { getPhysicalActivityInRound } from './rounds';

/** The exercise as it is reported done: with the steps that are ticked, each at its old place, or with all of them. */
export function getPhysicalActivityToMarkAsDone(
  activity: PhysicalActivity,
  roundIndex?: number,
): PhysicalActivity {
  const done = roundIndex === undefined ? activity : getPhysicalActivityInRound(activity, roundIndex);
  if (!done.prescribed) return { ...done };
  const steps = done.prescribed.steps.map((step, position) => ({ ...step, position }));
  const ticked = steps.filter((step) => step.done);
  return {
    ...done,
    prescribed: {
      ...done.prescribed,
      steps: ticked.length ? ticked : steps.map((step) => ({ ...step, done: true })),
    },
  };
}
