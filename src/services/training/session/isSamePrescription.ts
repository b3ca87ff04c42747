import type { PhysicalActivity, WorkoutItem } from '@/services/domain/workouts';

/** Says nothing that the member would train by. A step's place in its list is what counts, not its number. */
const aside = ['id', 'formattedDisplayValue', 'notes', 'origin', 'position'];

const isBlank = (value: unknown) => value === undefined || value === '' || value === false;

/** Whether two prescriptions, or parts of them, say the same. */
export function saysTheSame(one: unknown, other: unknown): boolean {
  if (one === other || (isBlank(one) && isBlank(other))) return true;
  if (!(one instanceof Object && other instanceof Object)) return false;
  const keys = new Set([...Object.keys(one), ...Object.keys(other)]);
  return [...keys].every(
    (key) => aside.includes(key) || saysTheSame(Reflect.get(one, key), Reflect.get(other, key)),
  );
}

export const isSamePrescription = (one: PhysicalActivity, other: PhysicalActivity): boolean =>
  one === other || (one.id === other.id && saysTheSame(one.prescribed, other.prescribed));

/** The ids of the items that are prescribed differently in the two sessions. */
export const getChangedItems = (before: WorkoutItem[], after: WorkoutItem[]): string[] =>
  after.flatMap((item, index) =>
    item.physicalActivities.every((exercise, place) => {
      const known = before[index]?.physicalActivities[place];
      return known && isSamePrescription(known, exercise);
    })
      ? []
      : item.id,
  );
