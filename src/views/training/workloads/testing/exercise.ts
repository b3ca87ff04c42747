/*
 * Builds whole activities from plain maps of property to value, one map per step. Overrides are
 * spread last and shallowly: passing `constraints` drops both default ranges, and a `prescribed`
 * inside `activity` replaces the entire block, including the steps made from `sets`.
 */
import type { PhysicalProperty } from '@/services/domain/physicalProperty';
import { constraintTypes, UnitFormat } from '@/services/domain/training';
import type {
  PhysicalActivityConstraint,
  PhysicalActivityProperty,
  PrescribedWorkloads,
} from '@/services/domain/workloads';
import type { PhysicalActivity } from '@/services/domain/workouts';

/** For tests: exercises in few words. */

export type Values = Partial<Record<PhysicalProperty, number | string>>;

/**
 * Ids repeat the property key, so they are unique within one set but recur across sets. The text
 * skips locale formatting: 20 becomes "20" despite `numberOfDecimals` being 1.
 */
export const valuesOf = (values: Values): PhysicalActivityProperty[] =>
  Object.entries(values).map(([kind, displayValue]) => ({
    id: kind,
    physicalProperty: kind as PhysicalProperty,
    name: kind,
    displayName: kind,
    displayValue,
    formattedDisplayValue: String(displayValue),
    numberOfDecimals: 1,
  }));

/**
 * Leaves `discreteRangeType` unset, so `getValueField` yields a number or duration field, not
 * `tillFailure`. Pass a time format to get a duration; [0, 200, 2.5] means 0 to 200 in steps of
 * 2.5.
 */
export const range = (
  physicalProperty: PhysicalProperty,
  [min, max, step]: [min: number, max: number, step: number],
  measurementUnitFormat: UnitFormat = UnitFormat.Single1Digit,
): PhysicalActivityConstraint => ({
  type: constraintTypes.discreteRange,
  physicalProperty,
  measurementUnitFormat,
  discreteRange: { min, max, step },
});

/** An exercise of these sets, which are called "1", "2" and so on. */
export const exerciseOf = (
  sets: Values[],
  prescribed: Partial<PrescribedWorkloads> = {},
  activity: Partial<PhysicalActivity> = {},
): PhysicalActivity => ({
  id: 'exercise',
  name: 'Chest press',
  position: 1,
  minSteps: 1,
  maxSteps: 10,
  prescribed: {
    availableStrategies: [],
    availableTargets: [],
    constraints: [range('IsoReps', [1, 50, 1], UnitFormat.Number), range('IsoWeight', [0, 200, 2.5])],
    properties: [],
    steps: sets.map((values, index) => ({
      id: String(index + 1),
      properties: valuesOf(values),
    })),
    ...prescribed,
  },
  ...activity,
});
