/*
 * Works out the prescribed side of performed values when the prescription gives it in steps only.
 * A first pass sums the steps or averages them by duration, and a second derives distance and pace
 * from the unrounded results that the first left in a shared map. Values that already have a
 * prescribed side pass through both unchanged and add nothing to that map.
 */
import { PhysicalProperty } from '@/services/domain/physicalProperty';
import type {
  PerformedProperty,
  PhysicalActivityProperty,
  PhysicalActivityStep,
} from '@/services/domain/workloads';
import { findProperty, formatPropertyValues } from '@/services/training/propertyValues';

/** An exercise is performed as a whole, but often prescribed in steps: what they come to is worked out here. */

type Kind = Pick<PhysicalActivityProperty, 'physicalProperty'>;

/** A performed average is compared with the prescribed value. */
export const matches = (prescribed: Kind, performed: Kind): boolean =>
  [prescribed.physicalProperty, `Avg${prescribed.physicalProperty}`].includes(performed.physicalProperty);

/**
 * Missing and textual values count as 0, so they add nothing to a sum.
 */
const numberOf = (property: PhysicalActivityProperty | undefined): number =>
  typeof property?.displayValue === 'number' ? property.displayValue : 0;

const sum = (values: number[]) => values.reduce((total, value) => total + value, 0);

/**
 * A prescribed 0 or an empty text counts as lacking too.
 */
const lacksPrescribedValue = (property: PerformedProperty) => !property.rightValue;

/** Gives the prescribed value to all performed ones that the exercise itself has none for. */
export function completeFromSteps(
  properties: PerformedProperty[],
  steps: PhysicalActivityStep[],
  target: string | undefined,
): PerformedProperty[] {
  /** Not rounded, by quantity: distance and pace follow from them. */
  const computed = new Map<string, number>();

  function complete(
    property: PerformedProperty,
    value: number,
    formattedLike: PhysicalActivityProperty,
  ): PerformedProperty {
    // Divisions by zero end here: NaN, Infinity and 0 leave the property without a new prescribed
    // value.
    if (!value || !Number.isFinite(value)) return property;
    const { displayValue, formattedDisplayValue, rawValue } = formatPropertyValues(
      formattedLike,
      value,
      '',
      true,
    );
    if (rawValue) computed.set(property.physicalProperty, rawValue);
    return { ...property, rightValue: displayValue, rightFormattedDisplayValue: formattedDisplayValue };
  }

  // One entry for each step, undefined where the step lacks the target, so that indexes agree with
  // those of the values below.
  const targets = steps.map((step) => findProperty(step.properties, target));

  function completeFromValues(property: PerformedProperty): PerformedProperty {
    const values = steps.map((step) => step.properties.find((one) => matches(one, property)));
    const first = values.find(Boolean);
    if (!first || !targets.some(Boolean)) return property;
    const { toExhaustion } = first;
    if (property.physicalProperty === target) {
      // Amounts of the target add up: steps of 12, 10 and 8 repetitions make 30.
      return complete({ ...property, toExhaustion }, sum(values.map(numberOf)), first);
    }
    // Without durations there is nothing to weigh the steps by, so only the exhaustion mark is
    // taken over.
    if (target !== PhysicalProperty.Duration) return { ...property, toExhaustion };
    // A long step weighs more than a short one.
    const weighted = sum(values.map((value, index) => numberOf(value) * numberOf(targets[index])));
    // Durations of 10 and 5 with speeds of 8 and 11 give (80 + 55) / 15 = 9.
    return complete({ ...property, toExhaustion }, weighted / sum(targets.map(numberOf)), first);
  }

  function completeFromOthers(property: PerformedProperty): PerformedProperty {
    const valueOf = (kind: PhysicalProperty) => computed.get(kind) ?? 0;
    const duration = valueOf(PhysicalProperty.Duration);
    if (property.physicalProperty === PhysicalProperty.HDistance) {
      // A raw speed of 9 and a raw duration of 900 give 9 / 3600 * 900 = 2.25.
      return complete(property, (valueOf(PhysicalProperty.Speed) / 3600) * duration, property);
    }
    if (property.physicalProperty === PhysicalProperty.Pace) {
      // The distance is read from the map, so one that is derived in this same pass has to stand
      // before the pace in the list.
      return complete(property, duration / 60 / valueOf(PhysicalProperty.HDistance), property);
    }
    return property;
  }

  return properties
    .map((property) => (lacksPrescribedValue(property) ? completeFromValues(property) : property))
    .map((property) => (lacksPrescribedValue(property) ? completeFromOthers(property) : property));
}
