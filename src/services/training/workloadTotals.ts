/*
 * Adds up properties over a list of steps. One function picks the kind to show by itself and
 * returns translated texts, the other sums the kind it is asked for and returns a bare number.
 */
import { texts } from '@/i18n/texts';
import { PhysicalProperty } from '@/services/domain/physicalProperty';
import type { PhysicalActivityStep } from '@/services/domain/workloads';
import { I18nService, t } from '@/services/I18nService';

import { findProperty, normalizeDuration } from './propertyValues';
import { isUnitOfMeasureMinutes } from './unitFormats';

export interface TargetTotal {
  label: string;
  value: string;
  unitOfMeasureLabel: string;
}

/** The first one that the steps hold is shown. */
const totals = [
  { label: texts.totalDuration, kind: PhysicalProperty.Duration },
  { label: texts.totalCalories, kind: PhysicalProperty.Calories },
  { label: texts.totalDistance, kind: PhysicalProperty.HDistance },
] as const;

/** How long, how much or how far all steps are together. */
export function getTargetTotal(steps: PhysicalActivityStep[]): TargetTotal | undefined {
  const properties = steps.flatMap((step) => step.properties);
  // Being there decides, not the size: steps that hold calories and a distance show the calories.
  const total = totals.find(({ kind }) => findProperty(properties, kind));
  if (!total) return undefined;

  const isTimed = total.kind === PhysicalProperty.Duration;
  // Rest counts towards a duration: 5 minutes and 30 seconds of rest give 5:30. Rest alone has
  // found no total above and does not get here.
  const summed: string[] = isTimed ? [total.kind, PhysicalProperty.RestTime] : [total.kind];
  const sum = properties
    .filter((property) => summed.includes(property.physicalProperty))
    .reduce((value, property) => value + normalizeDuration(property), 0);

  // The sum itself has no unit or decimals, so one property of the kind lends its own.
  const found = findProperty(properties, total.kind);
  return {
    label: t(total.label),
    value: isTimed
      ? I18nService.formatDuration(sum)
      : I18nService.formatNumber(sum, found?.numberOfDecimals ?? 0),
    unitOfMeasureLabel: isTimed ? t(texts.minutesUnit) : (found?.unitOfMeasureShortString ?? ''),
  };
}

/** Durations in seconds, not rounded. */
export const getStepGroupsTargetTotal = (
  physicalProperty: PhysicalProperty,
  steps: PhysicalActivityStep[],
): number =>
  steps
    .flatMap((step) => step.properties)
    .reduce((sum, { physicalProperty: kind, displayValue, unitOfMeasure }) => {
      // A text such as "10:00" is skipped, as adding it would turn the sum into a text. 1.5 in
      // minutes adds 90.
      if (kind !== physicalProperty || typeof displayValue !== 'number') return sum;
      return sum + (isUnitOfMeasureMinutes(unitOfMeasure) ? displayValue * 60 : displayValue);
    }, 0);
