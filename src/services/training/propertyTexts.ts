/*
 * Turns the properties and steps of an exercise into short display texts. Single values, labelled
 * values and whole rows go through the same formatter, which decides where the unit stands; step
 * groups add up durations instead.
 */
import { texts } from '@/i18n/texts';
import { PhysicalProperty } from '@/services/domain/physicalProperty';
import type {
  PhysicalActivityProperty,
  PhysicalActivityStep,
  PhysicalActivityStepGroup,
} from '@/services/domain/workloads';
import { I18nService, t } from '@/services/I18nService';
import { TextUtils } from '@/services/TextUtils';

import { getStepDuration } from './propertyValues';

const levels: string[] = [
  PhysicalProperty.Level,
  PhysicalProperty.InclineLevel,
  PhysicalProperty.ElasticLevel,
  PhysicalProperty.ViscosityLevel,
];
/**
 * Matched against unitOfMeasure, while the text shown comes from unitOfMeasureShortString.
 */
const unitsWrittenFirst = ['Level', 'Plates', 'Plate'];

/** "Level 8", but "20 kg". */
export const showUnitOfMeasureBeforePropertyName = (property: PhysicalActivityProperty): boolean =>
  levels.includes(property.physicalProperty) ||
  property.physicalProperty === PhysicalProperty.Profile ||
  unitsWrittenFirst.includes(property.unitOfMeasure ?? '');

/** The value with its unit; `withLevelName` names a level that has none. */
export function getPropertyFormattedValue(property: PhysicalActivityProperty, withLevelName = false): string {
  const value = property.formattedDisplayValue ?? '';
  const unit = property.unitOfMeasureShortString;
  // Without a unit the value stands alone, unless a level is to be named: displayName "Level" and
  // value "8" give "Level 8".
  if (!unit) {
    return withLevelName && levels.includes(property.physicalProperty)
      ? `${property.displayName} ${value}`
      : value;
  }
  // Comes before the percent case, so a level keeps its unit in front whatever that unit is.
  // Further down, a bare "%" leaves nothing after the slice, and the outer trim turns "75% " into
  // "75%".
  if (showUnitOfMeasureBeforePropertyName(property)) return `${unit} ${value}`;
  // "75% HR" for the unit "%HR".
  return unit.startsWith('%') ? `${value}% ${unit.slice(1).trim()}`.trim() : `${value} ${unit}`;
}

export const getPropertyDescription = (property: PhysicalActivityProperty): string =>
  t(texts.labelled, property.displayName, getPropertyFormattedValue(property));

/** A step or a round in one line: "12 x 20 kg", or "10:00 min Level 8" for cardio. */
export function getRowDescription(
  isCardio: boolean | undefined,
  properties: PhysicalActivityProperty[],
  skipExecutionMode = false,
): string {
  const hidden: string[] = [PhysicalProperty.Perc1Rm];
  if (skipExecutionMode) hidden.push(PhysicalProperty.ExecutionMode);
  // Empty texts are dropped before joining, so that no separator is left dangling.
  return properties
    .filter((property) => !hidden.includes(property.physicalProperty))
    .map((property) => TextUtils.joinNumbers(getPropertyFormattedValue(property, true)))
    .filter(Boolean)
    .join(isCardio ? ' ' : ' x ');
}

export function getStepGroupDurationDescription(
  { start, end }: PhysicalActivityStepGroup,
  steps: PhysicalActivityStep[],
): string {
  // Both ends count from 1 and are included: start 2 and end 4 take the steps at indexes 1 to 3. A
  // start of 0 would make slice count from the back.
  const seconds = steps.slice(start - 1, end).reduce((sum, step) => sum + getStepDuration(step), 0);
  return t(texts.durationMinutes, I18nService.formatDuration(seconds));
}

export const getStepGroupsDescription = (
  group: PhysicalActivityStepGroup,
  steps: PhysicalActivityStep[],
): string => `${group.name} ${getStepGroupDurationDescription(group, steps)}`;
