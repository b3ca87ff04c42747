import type { PrescribedRound, PrescribedWorkloads } from '@/services/domain/workloads';
import type { PhysicalActivity } from '@/services/domain/workouts';

import { saysTheSame } from './isSamePrescription';
import { hasResults } from './results';

/**
 * An edited exercise as the session keeps it. A page shows a copy of it, for one round, which has that round's position:
 * the stored one stays.
 */
export function settleChange(stored: PhysicalActivity, edited: PhysicalActivity): PhysicalActivity {
  const { prescribed } = edited;
  return {
    ...edited,
    position: stored.position,
    prescribed: prescribed && {
      ...prescribed,
      steps: numberSteps(stored, prescribed),
      rounds: edited.equalRoundsWorkloads ? spreadRound(stored, prescribed.rounds) : prescribed.rounds,
    },
  };
}

/** A step that was added is a copy of another one, which may be done and has a number of its own. */
function numberSteps(stored: PhysicalActivity, { steps }: PrescribedWorkloads): PrescribedWorkloads['steps'] {
  const known = new Set(stored.prescribed?.steps.map(({ id }) => id));
  return steps.map((step, position) =>
    known.has(step.id)
      ? step.position === position
        ? step
        : { ...step, position }
      : { ...step, position, done: false },
  );
}

/** Equal rounds: what was changed in one holds for all that are still to do. */
function spreadRound(
  stored: PhysicalActivity,
  rounds: PrescribedRound[] | undefined,
): PrescribedRound[] | undefined {
  const changed = rounds?.find(
    ({ properties }, index) => !saysTheSame(properties, stored.prescribed?.rounds?.[index]?.properties),
  );
  if (!changed) return rounds;
  return rounds?.map((round, index) =>
    hasResults(stored, index) ? round : { ...round, properties: changed.properties },
  );
}
