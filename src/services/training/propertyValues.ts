import { PhysicalProperty } from '@/services/domain/physicalProperty';
import { UnitFormat } from '@/services/domain/training';
import type { PhysicalActivityProperty } from '@/services/domain/workloads';
import { I18nService } from '@/services/I18nService';

import {
  getDurationFormatFromMeasurementUnitFormat,
  isTimeFormat,
  isUnitOfMeasureMinutes,
} from './unitFormats';

type Value = PhysicalActivityProperty['displayValue'];

export interface FormattedPropertyValue {
  displayValue?: Value;
  formattedDisplayValue?: string;
  /** Not rounded; only of a value that the app has computed. */
  rawValue?: number;
}

/**
 * A value as records keep it: durations in seconds, numbers with the property's decimals. The platform's own text stays;
 * only for a value that the app has computed there is none yet.
 */
export function formatPropertyValues(
  property: PhysicalActivityProperty,
  value: Value,
  formattedDisplayValue: string | undefined,
  isComputed = false,
): FormattedPropertyValue {
  const { measurementUnitFormat: format, unitOfMeasure, numberOfDecimals } = property;
  const asGiven = { displayValue: value, formattedDisplayValue };
  if (typeof value !== 'number') return asGiven;

  if (isTimeFormat(format)) {
    const seconds = isUnitOfMeasureMinutes(unitOfMeasure) ? value * 60 : value;
    const displayValue = format === UnitFormat.TimeShort ? Math.round(seconds) : seconds;
    if (!isComputed) return { displayValue, formattedDisplayValue };
    const durationFormat = getDurationFormatFromMeasurementUnitFormat(format);
    return {
      displayValue,
      formattedDisplayValue: I18nService.formatDuration(displayValue, durationFormat),
      rawValue: seconds,
    };
  }

  if (value === 0 || !(format || isComputed)) return asGiven;
  const text = I18nService.formatNumber(value, numberOfDecimals ?? undefined);
  const displayValue = I18nService.parseNumber(text);
  return isComputed
    ? { displayValue, formattedDisplayValue: text, rawValue: value }
    : { displayValue, formattedDisplayValue };
}

/** In whole seconds where the unit is made of minutes; what is no number counts as 0. */
export function normalizeDuration({
  displayValue,
  unitOfMeasure,
}: Pick<PhysicalActivityProperty, 'displayValue' | 'unitOfMeasure'>): number {
  if (typeof displayValue !== 'number') return 0;
  return isUnitOfMeasureMinutes(unitOfMeasure) ? Math.round(displayValue * 60) : displayValue;
}

export const findProperty = <Property extends PhysicalActivityProperty>(
  properties: Property[],
  physicalProperty: string | undefined,
): Property | undefined => properties.find((property) => property.physicalProperty === physicalProperty);

/** In seconds; 0 for a step that is not timed. */
export function getStepDuration(step: { properties: PhysicalActivityProperty[] }): number {
  const duration = findProperty(step.properties, PhysicalProperty.Duration);
  return duration ? normalizeDuration(duration) : 0;
}
