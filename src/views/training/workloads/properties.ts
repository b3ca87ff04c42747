import type { PhysicalProperty } from '@/services/domain/physicalProperty';
import type { PhysicalActivityConstraint, PhysicalActivityProperty } from '@/services/domain/workloads';

export const findConstraint = (
  constraints: PhysicalActivityConstraint[],
  physicalProperty: PhysicalProperty | string | undefined,
): PhysicalActivityConstraint | undefined =>
  constraints.find((constraint) => constraint.physicalProperty === physicalProperty);

/** A set, a round or an exercise with a change of those properties whose `key` has a value. */
export const replaceProperty = <Owner extends { properties: PhysicalActivityProperty[] }>(
  owner: Owner,
  key: 'id' | 'physicalProperty',
  value: string,
  change: (property: PhysicalActivityProperty) => PhysicalActivityProperty,
): Owner => ({
  ...owner,
  properties: owner.properties.map((property) => (property[key] === value ? change(property) : property)),
});
