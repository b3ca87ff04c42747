/*
 * Turns a prescription of the platform into the app's prescribed workloads: values, steps, step
 * groups and constraints. Lists of values, steps and constraints that did not come become empty
 * ones, so that readers can loop over them unchecked. Ids are made from indexes on the way, which
 * gives the same ids whenever the same record is mapped again.
 */
import type { GenericStepGroup } from '@/services/domain/trainingRequests';
import { PhysicalActivityType } from '@/services/domain/training';
import type {
  PhysicalActivityConstraint,
  PhysicalActivityProperty,
  PhysicalActivityStep,
  PhysicalActivityStepGroup,
  PrescribedWorkloads,
} from '@/services/domain/workloads';

import type { PlatformConstraint, PlatformPrescription, PlatformProperty, PlatformStep } from './records';

/** Ids are made of places in the list: a value that is loaded again is still the same one to whoever is typing into it. */
export const mapPhysicalActivityProperty = (
  property: PlatformProperty,
  id: string | number,
): PhysicalActivityProperty => ({
  id: String(id),
  physicalProperty: property.physicalProperty,
  name: property.name,
  displayName: property.displayName,
  displayValue: property.displayValue,
  formattedDisplayValue: property.formattedDisplayValue,
  numberOfDecimals: property.numberOfDecimals,
  measurementUnitFormat: property.measurementUnitFormat,
  unitOfMeasure: property.unitOfMeasure,
  unitOfMeasureShortString: property.unitOfMeasureShortString,
  additionalWeight: property.additionalWeight,
  toExhaustion: property.toExhaustion,
});

/**
 * The spread carries over all other fields of the step, such as its target, instructions and
 * extData, and must come first so that the new id and properties win. Ids of values are unique
 * only within their step, as each step starts again at "set 0"; the prefix keeps that apart from
 * "0", the first value of the exercise itself.
 */
export const mapPhysicalActivityStep = (step: PlatformStep, index: number): PhysicalActivityStep => ({
  ...step,
  id: String(index),
  // A round has them beside those of its exercise
  properties: (step.properties ?? []).map((property, place) =>
    mapPhysicalActivityProperty(property, `set ${place}`),
  ),
});

/**
 * Bounds are passed on as they come. In the round-trip test they count from 1 and include the last
 * step, so that 1 to 2 and 3 to 3 cover three steps.
 */
export const mapPhysicalActivityStepGroup = (
  group: GenericStepGroup,
  index: number,
): PhysicalActivityStepGroup => ({
  id: String(index),
  name: group.name,
  start: group.stepStart,
  end: group.stepEnd,
  position: group.position,
  libraryId: group.libraryId,
  videoUrl: group.videoUrl,
  pictureUrl: group.pictureUrl,
  rounds: group.rounds,
});

/**
 * The shown text of a finite set becomes the label and its id the value. A constraint without such
 * a set keeps finiteSet undefined, which differs from an empty list of choices.
 */
const mapConstraint = (constraint: PlatformConstraint): PhysicalActivityConstraint => ({
  type: constraint.constraintType,
  isReadOnly: constraint.isReadOnly,
  measurementUnitFormat: constraint.measurementUnitFormat,
  physicalProperty: constraint.physicalProperty,
  additionalWeight: constraint.additionalWeight,
  weightStack: constraint.weightStackConstraint,
  finiteSet: constraint.finiteSetConstraints?.displayFinitSetValues?.map(({ displayValue, valueId }) => ({
    label: displayValue,
    value: valueId,
  })),
  discreteRange: constraint.discreteRange,
});

export function mapPrescribedPhysicalActivity(
  prescription: PlatformPrescription | undefined,
  type: PhysicalActivityType | undefined,
): PrescribedWorkloads | undefined {
  // No prescription stays undefined, whereas an empty one becomes a record with empty lists.
  if (!prescription) return undefined;
  const { stepGroups } = prescription;
  // The mappers are handed to map directly and get the index as their second argument, which
  // becomes the id, so that parameter has to stay in second place. The type of the activity
  // matters for stepGroups alone.
  return {
    availableStrategies: prescription.availableStrategies ?? [],
    availableTargets: prescription.availableTargets ?? [],
    executionMode: prescription.executionMode,
    executionModeProperty: prescription.executionModeProperty,
    strategy: prescription.strategy,
    constraints: (prescription.constraints ?? []).map(mapConstraint),
    target: prescription.target,
    properties: (prescription.properties ?? []).map(mapPhysicalActivityProperty),
    steps: (prescription.steps ?? []).map(mapPhysicalActivityStep),
    stepGroups:
      type === PhysicalActivityType.CardioAdvancedProfile
        ? stepGroups?.map(mapPhysicalActivityStepGroup)
        : undefined,
  };
}
