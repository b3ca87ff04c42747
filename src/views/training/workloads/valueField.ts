import type { SelectableValue } from '@/components/inputs/SelectableValue';
import type { NumberRules } from '@/components/inputs/validNumber';
import type { BiometricDescriptor } from '@/services/domain/biometrics';
import { PhysicalProperty } from '@/services/domain/physicalProperty';
import { constraintTypes, DurationFormat } from '@/services/domain/training';
import type {
  PhysicalActivityConstraint,
  PhysicalActivityProperty,
  WeightStackConstraint,
} from '@/services/domain/workloads';
import { I18nService } from '@/services/I18nService';
import { normalizeDuration } from '@/services/training/propertyValues';
import {
  getDurationFormatFromMeasurementUnitFormat,
  getUnitFormatNumberOfDecimals,
  isTimeFormat,
  isUnitOfMeasureMinutes,
} from '@/services/training/unitFormats';

/** How a value of an exercise is entered. Durations are entered in seconds, whatever the record keeps. */
export type ValueField =
  | { kind: 'number'; rules: NumberRules }
  | { kind: 'duration'; rules: { min: number; max: number; step: number }; format: DurationFormat }
  | { kind: 'choice'; choices: SelectableValue<string | number>[] }
  /** The set goes on until nothing goes any more. */
  | { kind: 'tillFailure' };

/** The loads of a stack, each also with the small weight on top. */
export function getWeightStackSelectableValues({
  canSetZeroLoad,
  additionalWeight = 0,
  plates = [],
}: WeightStackConstraint): number[] {
  const weights = canSetZeroLoad ? [0] : [];
  for (const { from, to, weight, minWeight } of plates) {
    for (let position = 0; position <= to - from; position += 1) {
      const load = minWeight + position * weight;
      if (!weights.includes(load)) weights.push(load);
      if (additionalWeight) weights.push(load + additionalWeight);
    }
  }
  return weights;
}

/** None where the constraint lacks what its kind needs. */
export function getValueField(
  property: Partial<PhysicalActivityProperty>,
  constraint: Omit<PhysicalActivityConstraint, 'physicalProperty'>,
): ValueField | undefined {
  const { type, discreteRange, weightStack, finiteSet, measurementUnitFormat } = constraint;

  if (type === constraintTypes.discreteRange && discreteRange) {
    const { min, max, step, discreteRangeType } = discreteRange;
    if (discreteRangeType === 'ToExhaustion') return { kind: 'tillFailure' };
    if (!isTimeFormat(measurementUnitFormat)) {
      const decimals = getUnitFormatNumberOfDecimals(measurementUnitFormat);
      return { kind: 'number', rules: { min, max, step, decimals } };
    }
    const inSeconds = (value: number) =>
      Math.round(isUnitOfMeasureMinutes(property.unitOfMeasure) ? value * 60 : value);
    return {
      kind: 'duration',
      rules: { min: inSeconds(min), max: inSeconds(max), step: inSeconds(step) },
      format: getDurationFormatFromMeasurementUnitFormat(property.measurementUnitFormat),
    };
  }

  if (type === constraintTypes.weightStack && weightStack) {
    const stepValues = getWeightStackSelectableValues(weightStack);
    return { kind: 'number', rules: { stepValues, decimals: property.numberOfDecimals } };
  }

  if (type === constraintTypes.finitSet && finiteSet) {
    // Only machines themselves offer the sixth mode
    const isExecutionMode = property.name === PhysicalProperty.ExecutionMode;
    return { kind: 'choice', choices: finiteSet.filter(({ value }) => !isExecutionMode || +value !== 6) };
  }
  return undefined;
}

/** The same of something that a member is measured for. */
export function getMeasurementField(descriptor: BiometricDescriptor): ValueField | undefined {
  const { constraintType, finiteSetValues, min = 0, max = Infinity, inc = 0, ...unit } = descriptor;
  const { discreteRange, finitSet } = constraintTypes;
  return getValueField(unit, {
    type: constraintType === discreteRange ? discreteRange : finitSet,
    measurementUnitFormat: unit.measurementUnitFormat,
    discreteRange: { min, max, step: inc },
    finiteSet: finiteSetValues,
  });
}

/** What the field shows for the value that the record keeps … */
export function toEntered(
  property: Pick<PhysicalActivityProperty, 'displayValue' | 'unitOfMeasure'>,
  { kind }: ValueField,
) {
  return kind === 'duration' && typeof property.displayValue === 'number'
    ? normalizeDuration(property)
    : property.displayValue;
}

/** … and what the record keeps of what was entered. */
export const fromEntered = (
  { unitOfMeasure }: Pick<PhysicalActivityProperty, 'unitOfMeasure'>,
  { kind }: ValueField,
  entered: number,
): number => (kind === 'duration' && isUnitOfMeasureMinutes(unitOfMeasure) ? entered / 60 : entered);

/** The value as previews show it. */
function getValueText(property: PhysicalActivityProperty, field: ValueField | undefined): string {
  const { displayValue, numberOfDecimals, additionalWeight } = property;
  if (field?.kind === 'choice') return field.choices.find(({ value }) => value === displayValue)?.label ?? '';
  if (typeof displayValue !== 'number') return displayValue ?? '';
  if (field?.kind === 'duration')
    return I18nService.formatDuration(normalizeDuration(property), field.format);
  const decimals = field?.kind === 'number' ? field.rules.decimals : numberOfDecimals;
  const text = I18nService.formatNumber(displayValue, decimals);
  return additionalWeight ? `${text}+A` : text;
}

/** The property with another value and the text of what is kept, which may differ from what was typed. */
export function setValue(
  property: PhysicalActivityProperty,
  displayValue: number | string,
  constraint: PhysicalActivityConstraint | undefined,
): PhysicalActivityProperty {
  const changed = { ...property, displayValue };
  const field = constraint && getValueField(changed, constraint);
  return { ...changed, formattedDisplayValue: getValueText(changed, field) };
}

/** A value is set, or the small weight on top of a stack is put on or taken off. */
export type ValueChange = { value: number | string } | { additionalWeight: boolean };

export function applyValueChange(
  property: PhysicalActivityProperty,
  change: ValueChange,
  constraint: PhysicalActivityConstraint | undefined,
): PhysicalActivityProperty {
  if ('value' in change) return setValue(property, change.value, constraint);
  const { additionalWeight } = change;
  const text = property.formattedDisplayValue?.replace('+A', '');
  return {
    ...property,
    additionalWeight,
    formattedDisplayValue: text && additionalWeight ? `${text}+A` : text,
  };
}
