/*
 * Describes the quantities of training and turns raw values into what is displayed. The properties
 * table gives each quantity a name, a format and a usual unit; valueOf uses it to create values,
 * propertyRecord to present them. The unit stored with a value takes precedence over the usual one
 * when formatting, so a Duration may be in minutes or in seconds. A name missing from the table
 * throws, in both directions.
 */
import type { Value } from './records';

const formats = {
  number: 'FrmtNumber',
  tenths: 'FrmtSingle1Digit',
  hundredths: 'FrmtSingle2Digit',
  time: 'FrmtTimeShort',
} as const;
type Format = (typeof formats)[keyof typeof formats];

interface Property {
  displayName: string;
  format: Format;
  /** The unit that a value has when nothing else is said. */
  um: string;
}

/**
 * Quantities that are merely counted, such as repetitions and levels, keep the empty unit.
 */
const property = (displayName: string, format: Format, um = ''): Property => ({ displayName, format, um });

/** All quantities of training, by the name that the app and the platform give them. */
export const properties: Record<string, Property> = {
  Duration: property('Duration', formats.time, 'Minute'),
  RestTime: property('Rest', formats.time, 'Sec'),
  HDistance: property('Distance', formats.hundredths, 'Km'),
  Calories: property('Calories', formats.number, 'Kcal'),
  IsoReps: property('Reps', formats.number),
  IsoWeight: property('Weight', formats.tenths, 'Kg'),
  Phases: property('Phases', formats.number),
  PhaseIsoReps: property('Reps a phase', formats.number),
  Level: property('Level', formats.number),
  ViscosityLevel: property('Viscosity', formats.number),
  ElasticLevel: property('Elasticity', formats.number),
  Speed: property('Speed', formats.tenths, 'KmH'),
  AvgSpeed: property('Average speed', formats.tenths, 'KmH'),
  Pace: property('Pace', formats.time, 'Min_500m'),
  Power: property('Power', formats.number, 'Watt'),
  AvgPower: property('Average power', formats.number, 'Watt'),
  Rpm: property('Cadence', formats.number, 'Rpm'),
  AvgRpm: property('Average cadence', formats.number, 'Rpm'),
  Spm: property('Strokes', formats.number, 'Spm'),
  Floors: property('Floors', formats.number),
  Grade: property('Gradient', formats.tenths, 'Percent'),
  Hr: property('Heart rate', formats.number, 'Bpm'),
  AvgHr: property('Average heart rate', formats.number, 'Bpm'),
  Profile: property('Profile', formats.number),
  Move: property('Move', formats.number),
  RPE: property('Effort', formats.number),
};

/**
 * Seconds are labelled 'min' as well, because times are written as minutes and seconds: 90 Sec
 * appears as '1:30' with 'min'. Units that aren't listed get an empty label.
 */
const shortUnits: Record<string, string> = {
  Minute: 'min',
  Sec: 'min',
  Km: 'km',
  Kcal: 'kcal',
  Kg: 'kg',
  KmH: 'km/h',
  Min_500m: 'min/500 m',
  Watt: 'W',
  Rpm: 'rpm',
  Spm: 'spm',
  Percent: '%',
  Bpm: 'bpm',
};

const decimals: Record<Format, number> = {
  FrmtNumber: 0,
  FrmtSingle1Digit: 1,
  FrmtSingle2Digit: 2,
  FrmtTimeShort: 0,
};

/**
 * Values in these units are fractions of minutes and are multiplied by 60 before they are written
 * as a time. A new unit of minutes must be added here, or its values are taken for seconds.
 */
const inMinutes = ['Minute', 'Min_500m'];

function formatValue(value: unknown, um: string, format: Format): string {
  // Text and other values are shown as they are, null and undefined as an empty string.
  if (typeof value !== 'number') return value == null ? '' : String(value);
  // Converting back to a number drops trailing zeros: 40 in tenths becomes '40.0' and then '40'.
  if (format !== formats.time) return String(Number(value.toFixed(decimals[format])));
  // Rounded to whole seconds before splitting, so that the seconds can't come out as 60: 1.999
  // minutes are 119.94 seconds, rounded to 120 and shown as '2:00'. A pace of 2.5 becomes 150 and
  // '2:30'.
  const seconds = Math.round(inMinutes.includes(um) ? value * 60 : value);
  return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
}

function findProperty(name: string): Property {
  const property = properties[name];
  if (!property) throw new Error(`No property ${name}`);
  return property;
}

/** A value with everything that the app shows of it. */
export function propertyRecord({ name, um, value, additionalWeight }: Value) {
  // Only the display name and format come from the table; the unit is the value's own, so a
  // Duration of 40 Sec reads '0:40'.
  const { displayName, format } = findProperty(name);
  const text = formatValue(value, um, format);
  return {
    physicalProperty: name,
    name,
    displayName,
    displayValue: value,
    formattedDisplayValue: additionalWeight ? `${text}+A` : text,
    numberOfDecimals: decimals[format],
    measurementUnitFormat: format,
    unitOfMeasure: um,
    unitOfMeasureShortString: shortUnits[um] ?? '',
    additionalWeight,
  };
}

/** A value in the property's usual unit. */
export const valueOf = (name: string, value: unknown, um = findProperty(name).um): Value => ({
  name,
  um,
  value,
});

/** Seconds that a value of time stands for. */
export const secondsOf = ({ um, value }: Value): number => Number(value) * (um === 'Minute' ? 60 : 1);
