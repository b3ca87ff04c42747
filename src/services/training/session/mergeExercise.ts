import type { PhysicalActivity } from '@/services/domain/workouts';
import { rebase } from '@/services/rebase';

import { isSamePrescription } from './isSamePrescription';
import { keepSets } from './keepSets';
import { withResultsOf } from './results';

const isDoneAlike = ({ prescribed: one }: PhysicalActivity, { prescribed: other }: PhysicalActivity) =>
  one?.target === other?.target &&
  one?.strategy === other?.strategy &&
  one?.executionMode === other?.executionMode;

/**
 * `theirs` with the sets or rounds that `mine` has changed since `before`. Those of another target, strategy or mode don't go
 * together: then all of them are `mine`. What says the same in the end stays theirs.
 */
export function mergeExercise(
  before: PhysicalActivity | undefined,
  mine: PhysicalActivity,
  theirs: PhysicalActivity,
): PhysicalActivity {
  if (before && isSamePrescription(before, mine)) return theirs;
  const merged = withResultsOf(theirs, before ? changeSets(before, mine, theirs) : mine);
  return isSamePrescription(theirs, merged) ? theirs : merged;
}

function changeSets(
  before: PhysicalActivity,
  mine: PhysicalActivity,
  theirs: PhysicalActivity,
): PhysicalActivity {
  const { prescribed } = keepSets(before, theirs);
  if (!before.prescribed || !mine.prescribed || !prescribed) return mine;
  if (!isDoneAlike(before, mine) || !isDoneAlike(mine, theirs)) return mine;
  return { ...theirs, prescribed: rebase(mine.prescribed, before.prescribed, prescribed) };
}
