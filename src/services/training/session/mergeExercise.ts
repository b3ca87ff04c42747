import type { PhysicalActivityStep, PrescribedWorkloads } from '@/services/domain/workloads';
import type { PhysicalActivity } from '@/services/domain/workouts';
import { isEqual } from '@/services/isEqual';
import { rebase } from '@/services/rebase';

import { isSamePrescription } from './isSamePrescription';
import { keepSets } from './keepSets';
import { withResultsOf } from './results';

/**
 * `theirs` with the sets or rounds in which `mine` has changed something since `before`. What says the same in the end stays
 * theirs.
 */
export function mergeExercise(
  before: PhysicalActivity | undefined,
  mine: PhysicalActivity,
  theirs: PhysicalActivity,
): PhysicalActivity {
  if (before && isSamePrescription(before, mine)) return theirs;
  const merged = withResultsOf(theirs, (before && changeValues(before, mine, theirs)) ?? mine);
  return isSamePrescription(theirs, merged) ? theirs : merged;
}

/** None where sets were added or deleted, or are done in another way: those don't go together with what was typed. */
function changeValues(
  before: PhysicalActivity,
  mine: PhysicalActivity,
  theirs: PhysicalActivity,
): PhysicalActivity | undefined {
  const [known, changed, latest] = [before, mine, keepSets(before, theirs)].map(
    ({ prescribed }) => prescribed,
  );
  if (!known || !changed || !latest) return undefined;
  if (!isDoneAlike(known, changed) || !isDoneAlike(known, latest)) return undefined;
  const sets = latest.steps.map(idOf);
  const areSetsThere =
    isEqual(known.steps.map(idOf), changed.steps.map(idOf)) &&
    changed.steps.every((set, index) => sets.includes(set.id) || isEqual(set, known.steps[index]));
  return areSetsThere ? { ...theirs, prescribed: rebase(changed, known, latest) } : undefined;
}

const isDoneAlike = (one: PrescribedWorkloads, other: PrescribedWorkloads) =>
  one.target === other.target && one.strategy === other.strategy && one.executionMode === other.executionMode;

const idOf = ({ id }: PhysicalActivityStep) => id;
