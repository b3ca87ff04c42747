import type { PhysicalActivity } from '@/services/domain/workouts';
import { rebase } from '@/services/rebase';

import { isSamePrescription, saysTheSame } from './isSamePrescription';
import { keepSets } from './keepSets';
import { withResultsOf } from './results';

/**
 * `theirs` with what `mine` has changed since `before`. What says the same in the end stays theirs. None where the two don't go
 * together: both have changed the same, or one of them what the other has deleted or made impossible.
 */
export function mergeExercise(
  before: PhysicalActivity | undefined,
  mine: PhysicalActivity,
  theirs: PhysicalActivity,
): PhysicalActivity | undefined {
  if (isSamePrescription(theirs, mine)) return theirs;
  if (!before) return undefined;
  if (isSamePrescription(before, mine)) return theirs;
  const latest = keepSets(before, theirs);
  // Values can go into another way to do it, whoever has chosen that
  const together = isDoneAlike(before, mine) ? layOver(before, mine, latest) : layOver(before, latest, mine);
  return together && withResultsOf(theirs, together);
}

/** The `other` version with what `one` has changed since `before`, if the two go together. */
function layOver(
  before: PhysicalActivity,
  one: PhysicalActivity,
  other: PhysicalActivity,
): PhysicalActivity | undefined {
  const goTogether =
    isSamePrescription(before, one) ||
    isSamePrescription(before, other) ||
    (isDoneAlike(one, other)
      ? areApart(before, one, other)
      : isDoneAlike(before, one) && canTake(before, one, other));
  return goTogether ? rebase(one, before, other) : undefined;
}

const isDoneAlike = ({ prescribed: one }: PhysicalActivity, { prescribed: other }: PhysicalActivity) =>
  one?.target === other?.target &&
  one?.strategy === other?.strategy &&
  one?.executionMode === other?.executionMode;

/** The values of the exercise as a whole, then those of its sets or rounds. */
function getRows({ prescribed }: PhysicalActivity) {
  const { properties = [], steps = [], rounds = steps } = prescribed ?? {};
  return [{ id: '', properties }, ...rounds];
}

const getRowIds = (exercise: PhysicalActivity) => getRows(exercise).map(({ id }) => id);

/** What can be changed by itself: each value, and the list of sets. */
const getParts = (exercise: PhysicalActivity) =>
  new Map<string, unknown>([
    ['sets', [exercise.prescribed?.stepGroups, getRowIds(exercise)]],
    ...getRows(exercise).flatMap(({ id, properties }) =>
      properties.map((property) => [`${id} ${property.id}`, property] as const),
    ),
  ]);

/** Whether nobody has changed what the other has, unless to the same. */
function areApart(before: PhysicalActivity, one: PhysicalActivity, other: PhysicalActivity): boolean {
  const known = getParts(before);
  const ofOne = getParts(one);
  const ofOther = getParts(other);
  return [...ofOne.keys(), ...ofOther.keys()].every(
    (name) =>
      saysTheSame(known.get(name), ofOne.get(name)) ||
      saysTheSame(known.get(name), ofOther.get(name)) ||
      saysTheSame(ofOne.get(name), ofOther.get(name)),
  );
}

/** Whether what was typed can be entered in the other way, too, and leaves an order such as that of a pyramid alone. */
function canTake(before: PhysicalActivity, typed: PhysicalActivity, chosen: PhysicalActivity): boolean {
  const ids = getRowIds(before);
  if (![typed, chosen].every((exercise) => saysTheSame(ids, getRowIds(exercise)))) return false;
  const known = getRows(before).flatMap(({ properties }) => properties);
  const changed = getRows(typed)
    .flatMap(({ properties }) => properties)
    .filter((property, place) => !saysTheSame(property, known[place]));
  return changed.every(({ id, physicalProperty }) => {
    const [column, columnThere] = [before, chosen].map((exercise) =>
      getRows(exercise).flatMap(({ properties }) => properties.filter((property) => property.id === id)),
    );
    const [limits, limitsThere] = [before, chosen].map(({ prescribed }) =>
      prescribed?.constraints.find((constraint) => constraint.physicalProperty === physicalProperty),
    );
    const [first, ...others] = columnThere!;
    const isFree = saysTheSame(column, columnThere) || others.every((one) => saysTheSame(one, first));
    return isFree && first?.physicalProperty === physicalProperty && saysTheSame(limits, limitsThere);
  });
}
