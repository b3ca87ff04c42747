/*
 * Turns the properties of a workload into the columns of a table, joining each one with the
 * constraint on the same physical property, and tells from such a constraint whether an additional
 * weight applies.
 */
import { PhysicalProperty } from '@/services/domain/physicalProperty';
import type { PhysicalActivityConstraint, PhysicalActivityProperty } from '@/services/domain/workloads';

/** One column of a table of workloads. */
export interface WorkoutItemsHeaderProperty extends Pick<
  PhysicalActivityProperty,
  'id' | 'unitOfMeasureShortString' | 'unitOfMeasure' | 'numberOfDecimals' | 'physicalProperty'
> {
  name: string;
  /**
   * Undefined where no constraint names the physical property of the column.
   */
  constraint?: PhysicalActivityConstraint;
}

/**
 * One column for each property, in the same order. If several constraints name the same physical
 * property, the first one counts.
 */
export const mapWorkoutItemsHeaderProperties = (
  properties: PhysicalActivityProperty[],
  constraints: PhysicalActivityConstraint[],
): WorkoutItemsHeaderProperty[] =>
  properties.map((property) => ({
    id: property.id,
    name: property.displayName,
    unitOfMeasureShortString: property.unitOfMeasureShortString,
    unitOfMeasure: property.unitOfMeasure,
    numberOfDecimals: property.numberOfDecimals,
    physicalProperty: property.physicalProperty,
    constraint: constraints.find(({ physicalProperty }) => physicalProperty === property.physicalProperty),
  }));

/** Some stacks of plates have a small weight to add on top. */
export const showAdditionalWeight = ({
  physicalProperty,
  weightStack,
}: PhysicalActivityConstraint): boolean =>
  physicalProperty === PhysicalProperty.IsoWeight &&
  ['Level', 'Plates'].includes(weightStack?.levelOrPlatesUnitOfMeasure ?? '') &&
  (weightStack?.additionalWeight ?? 0) > 0;
