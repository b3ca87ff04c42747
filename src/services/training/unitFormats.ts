/*
 * Tells from the unit and format strings of a value whether it is in minutes, whether it reads as
 * a time and how many decimals it gets; an absent or unknown string ends as no, as 0 decimals or
 * as minutes and seconds.
 */
import {
  DurationFormat,
  measurementUnitFormatNumberOfDecimals,
  measurementUnitTypes,
  UnitFormat,
} from '@/services/domain/training';

const minuteUnits: string[] = Object.values(measurementUnitTypes);
/**
 * Widened to plain string keys, so that a format without an entry reads as undefined and not as a
 * type error.
 */
const decimalsByFormat: Partial<Record<string, number>> = measurementUnitFormatNumberOfDecimals;

export const isUnitOfMeasureMinutes = (unit: string | undefined): boolean =>
  unit !== undefined && minuteUnits.includes(unit);

export const isTimeFormat = (format: string | undefined): boolean =>
  format === UnitFormat.TimeShort || format === UnitFormat.TimeShortCentisecond;

export const getUnitFormatNumberOfDecimals = (format: string | undefined): number =>
  decimalsByFormat[format ?? ''] ?? 0;

export const getDurationFormatFromMeasurementUnitFormat = (format: string | undefined): DurationFormat =>
  format === UnitFormat.TimeShortCentisecond
    ? DurationFormat.MinutesSecondsHundredths
    : DurationFormat.MinutesSeconds;
