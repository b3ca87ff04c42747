import { texts } from '@/i18n/texts';
import { PhysicalProperty } from '@/services/domain/physicalProperty';
import { PhysicalActivityStatus } from '@/services/domain/training';
import type { PerformedProperty, PerformedWorkloads, PrescribedWorkloads } from '@/services/domain/workloads';
import type { WorkoutItem } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';

/** How far cardio may be off the prescription before it counts as different, less what computers lose in fractions. */
const tolerance = 0.03 - 1e-9;

export const isDone = (status: PhysicalActivityStatus | undefined): boolean =>
  status === PhysicalActivityStatus.Done || status === PhysicalActivityStatus.DoneAsModified;

export function isPerformedPropertyDifferentFromPrescribed(
  { leftValue: performed, rightValue: prescribed, toExhaustion }: PerformedProperty,
  isCardio: boolean | undefined,
): boolean {
  if (toExhaustion || !prescribed) return false;
  if (!performed) return true;
  if (!isCardio || typeof performed !== 'number' || typeof prescribed !== 'number')
    return performed !== prescribed;
  return Math.abs((prescribed - performed) / prescribed) >= tolerance;
}

/** Of an exercise of a group one round may be meant; without one, all are. */
export function isPerformedPhysicalActivityDoneDifferently(
  performed: PerformedWorkloads | undefined,
  prescribed: PrescribedWorkloads | undefined,
  roundIndex: number | undefined,
  isCardio: boolean | undefined,
): boolean {
  if (!performed) return false;
  const hasDifferent = ({ properties }: { properties: PerformedProperty[] }) =>
    properties.some((property) => isPerformedPropertyDifferentFromPrescribed(property, isCardio));

  const { rounds } = performed;
  if (!rounds) return [performed, ...performed.steps].some(hasDifferent);
  if (roundIndex === undefined && prescribed?.rounds?.length !== rounds.length) return true;
  return rounds
    .filter((_, index) => roundIndex === undefined || index === roundIndex)
    .some((round) => !round.properties.length || hasDifferent(round));
}

/** A name that speaks for itself, among the values. */
const named = (physicalProperty: PhysicalProperty, text: string): PerformedProperty => ({
  id: physicalProperty,
  physicalProperty,
  name: physicalProperty,
  displayName: '',
  displayValue: text,
  formattedDisplayValue: text,
  leftValue: text,
  leftFormattedDisplayValue: text,
});

/** How it was done, where that has a name, then the values of the exercise. */
export const getPerformedPropertiesResults = ({
  strategyName,
  executionModeName,
  properties,
}: Pick<PerformedWorkloads, 'strategyName' | 'executionModeName' | 'properties'>): PerformedProperty[] => [
  ...(strategyName ? [named(PhysicalProperty.Strategy, strategyName)] : []),
  ...(executionModeName ? [named(PhysicalProperty.ExecutionMode, executionModeName)] : []),
  ...properties,
];

export function getWorkoutItemPerformedTypeLabel(
  item: Partial<Pick<WorkoutItem, 'added' | 'doneDifferently'>>,
): string {
  if (item.added) return t(texts.added);
  return t(item.doneDifferently ? texts.doneDifferently : texts.doneExercise);
}
