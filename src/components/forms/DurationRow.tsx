/*
 * Shows a length of time as a form row and sets it in a picker that opens on a tap. Confirming
 * passes the seconds straight to the owner; `open` changes back only through `onClose`.
 */
import { useState } from 'react';

import { durationFormats, I18nService } from '@/services/I18nService';

import { TimePicker, type TimePickerProps } from '../inputs/TimePicker';
import { FormRow } from './FormRow';

export interface DurationRowProps extends Pick<TimePickerProps, 'min' | 'max' | 'step'> {
  label?: string;
  /** In seconds, as the rest. */
  value?: number;
  onChange: (seconds: number) => void;
}

/** Minutes and seconds, chosen in a picker. */
export function DurationRow({ label, value, onChange, ...rules }: DurationRowProps) {
  const [open, setOpen] = useState(false);
  // Compared with `undefined` because 0 is a duration to be shown; without a value the label takes
  // its place.
  return (
    <>
      <FormRow
        label={label}
        value={
          value === undefined ? undefined : I18nService.formatDuration(value, durationFormats.minutesSeconds)
        }
        arrow={false}
        onPress={() => setOpen(true)}
      />
      <TimePicker
        {...rules}
        open={open}
        title={label}
        durationInSeconds={value}
        onConfirm={onChange}
        onClose={() => setOpen(false)}
      />
    </>
  );
}
