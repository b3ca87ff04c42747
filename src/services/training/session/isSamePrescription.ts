import type { PhysicalActivity } from '@/services/domain/workouts';

/**
 * Says nothing that the member would train by: what else could be chosen, how a value is shown, what is kept beside it. A
 * step's place in its list is what counts, not its number.
 */
const aside = new Set([
  ...['id', 'position', 'notes', 'origin'],
  ...['availableStrategies', 'availableTargets', 'constraints', 'executionModeProperty'],
  ...['displayName', 'formattedDisplayValue', 'numberOfDecimals', 'measurementUnitFormat'],
  ...['unitOfMeasureShortString', 'toExhaustion'],
]);

/** What the platform may as well leave out. */
const isBlank = (value: unknown) => value === undefined || value === '' || value === false;

/** Whether two prescriptions, or parts of them, say the same. */
export function saysTheSame(one: unknown, other: unknown): boolean {
  if (one === other) return true;
  const [mine, theirs] = [one, other].map((value) => (isBlank(value) ? {} : value));
  if (!(mine instanceof Object && theirs instanceof Object)) return false;
  const keys = new Set([...Object.keys(mine), ...Object.keys(theirs)]);
  return [...keys].every(
    (key) => aside.has(key) || saysTheSame(Reflect.get(mine, key), Reflect.get(theirs, key)),
  );
}

export const isSamePrescription = (one: PhysicalActivity, other: PhysicalActivity): boolean =>
  one === other || (one.id === other.id && saysTheSame(one.prescribed, other.prescribed));
