import { PhysicalProperty } from '@/services/domain/physicalProperty';
import type { PhysicalActivityHistoryItem } from '@/services/domain/trainingHistory';
import type { PerformedProperty } from '@/services/domain/workloads';
import { findProperty } from '@/services/training/propertyValues';

/** The most that was reached in one performance of an exercise. */
export interface Peak {
  value: string;
  unit?: string;
  /** Of the best performance: 1 is that one. */
  share: number;
}

/** What people get better in: the first one that the exercise has. */
const ambitions = [
  PhysicalProperty.IsoWeight,
  PhysicalProperty.HDistance,
  PhysicalProperty.Duration,
  PhysicalProperty.IsoReps,
];

/** One for each performance; none for those that lack the value by which the others are compared. */
export function getPeaks(performances: PhysicalActivityHistoryItem[]): (Peak | undefined)[] {
  const values = performances.map(getPerformedValues);
  const ambition = ambitions.find((kind) => values.some((properties) => findProperty(properties, kind)));
  const highest = values.map((properties) =>
    properties
      .filter(({ physicalProperty }) => physicalProperty === ambition)
      .reduce<PerformedProperty | undefined>(
        (best, property) => (valueOf(property) > valueOf(best) ? property : best),
        undefined,
      ),
  );
  const best = Math.max(...highest.map(valueOf));
  return highest.map(
    (property) =>
      property && {
        value: property.leftFormattedDisplayValue ?? '',
        unit: property.unitOfMeasureShortString,
        share: valueOf(property) / best,
      },
  );
}

const valueOf = (property: PerformedProperty | undefined) => Number(property?.leftValue) || 0;

function getPerformedValues({ performed }: PhysicalActivityHistoryItem): PerformedProperty[] {
  if (!performed) return [];
  const done = performed.steps.filter((step) => step.done);
  return [performed, ...done].flatMap(({ properties }) => properties);
}
