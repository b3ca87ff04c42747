import type { PhysicalActivityStep, PrescribedWorkloads } from '@/services/domain/workloads';
import type { PhysicalActivity } from '@/services/domain/workouts';
import { isEqual } from '@/services/isEqual';
import { rebase } from '@/services/rebase';

import { isSamePrescription } from './isSamePrescription';
import { keepSets } from './keepSets';
import { withResultsOf } from './results';

/**
 * `theirs` with the values that `mine` has changed since `before`. What says the same in the end stays theirs.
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

/**
 * None where it doesn't go together: when somebody has deleted the set that was typed into, both have added or deleted some, or
 * they are done in another way.
 */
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
  const [sets, mySets, theirSets] = [known, changed, latest].map(({ steps }) => steps.map(idOf));
  const canMerge = isEqual(mySets, sets)
    ? changed.steps.every((set, index) => isEqual(set, known.steps[index]) || theirSets!.includes(set.id))
    : mySets!.length !== sets!.length && theirSets!.length === sets!.length;
  if (!canMerge) return undefined;
  const prescribed = rebase(changed, known, latest);
  const { steps, rounds } = prescribed;
  return {
    ...theirs,
    prescribed: {
      ...prescribed,
      steps: mergeValues(steps, known.steps, latest.steps),
      rounds: rounds && mergeValues(rounds, known.rounds, latest.rounds),
    },
  };
}

/** Of a set or round that both have changed, each value counts by itself. */
const mergeValues = <Part extends { id: string }>(
  parts: Part[],
  before: Part[] | undefined,
  latest: Part[] | undefined,
): Part[] =>
  parts.map((part) => {
    const [known, theirs] = [before, latest].map((all) => all?.find(({ id }) => id === part.id));
    return known && theirs ? rebase(part, known, theirs) : part;
  });

const isDoneAlike = (one: PrescribedWorkloads, other: PrescribedWorkloads) =>
  one.target === other.target && one.strategy === other.strategy && one.executionMode === other.executionMode;

const idOf = ({ id }: PhysicalActivityStep) => id;
