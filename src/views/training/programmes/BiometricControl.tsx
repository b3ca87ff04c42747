/*
 * Chooses the input for a measurement from the descriptor that comes with it. The descriptor is
 * turned into a field, and its kind decides between a number row, a duration row and buttons.
 * Values go in and out in the platform's terms; only the duration is converted both ways.
 */
import { ChoiceRow } from '@/components/forms/ChoiceRow';
import { DurationRow } from '@/components/forms/DurationRow';
import { DurationFormat } from '@/services/domain/training';
import type { Measurable } from '@/services/workouts/measurements';

import { fromEntered, getMeasurementField, toEntered } from '../workloads/valueField';
import { MeasuredNumberRow } from './MeasuredNumberRow';

export interface BiometricControlProps {
  measurable: Measurable;
  value?: number;
  /** None where what was entered can't be measured. */
  onChange: (value: number | undefined) => void;
}

/** Something that a member is measured for: a number, a duration or one of several values, as the platform describes it. */
export function BiometricControl({ measurable, value, onChange }: BiometricControlProps) {
  const { name: label, descriptor = {} } = measurable;
  // May be missing, hence the optional chaining in the checks below.
  const field = getMeasurementField(descriptor);

  if (field?.kind === 'number')
    return (
      <MeasuredNumberRow
        label={label}
        unit={descriptor.unitOfMeasureString}
        rules={field.rules}
        value={value}
        onChange={onChange}
      />
    );
  if (field?.kind === 'duration' && field.format === DurationFormat.MinutesSeconds) {
    // A missing value or 0 is not converted, and the row then gets undefined: a duration of zero
    // shows as not entered.
    const seconds = value && toEntered({ ...descriptor, displayValue: value }, field);
    return (
      <DurationRow
        {...field.rules}
        label={label}
        value={Number(seconds) || undefined}
        onChange={(entered) => onChange(fromEntered(descriptor, field, entered))}
      />
    );
  }
  if (field?.kind === 'choice')
    return (
      <ChoiceRow
        variant="buttons"
        label={label}
        options={field.choices.map((choice) => ({ label: choice.label, value: Number(choice.value) }))}
        value={value}
        onChange={onChange}
      />
    );
  // Also reached by a duration in another format than minutes and seconds: it gets no row at all.
  return null;
}
