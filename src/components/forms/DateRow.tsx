/*
 * Shows a date as a form row and opens a picker when the row is tapped. The only state is whether
 * the picker is open; the date belongs to the owner, and the row shows a new one once it comes
 * back as `value`. `mode` picks both the picker and the format of the text.
 */
import { useState } from 'react';

import { dateFormats, I18nService } from '@/services/I18nService';

import { DateTimePicker } from '../inputs/DateTimePicker';
import type { DateTimePickerProps } from '../inputs/DateTimePickerProps';
import { FormRow, type FormRowProps } from './FormRow';

export interface DateRowProps
  extends
    Pick<FormRowProps, 'label' | 'placeholder' | 'error' | 'muted'>,
    Partial<Pick<DateTimePickerProps, 'mode' | 'minimumDate' | 'maximumDate' | 'spinner' | 'title'>> {
  value?: Date;
  readOnly?: boolean;
  /** A chosen day keeps the time of `value`, a chosen time its day. */
  onChange: (date: Date) => void;
}

/** A day or a time of day, chosen in a picker. */
export function DateRow({
  mode = 'date',
  label,
  title = label,
  placeholder,
  error,
  muted,
  value,
  readOnly = false,
  onChange,
  ...pickerProps
}: DateRowProps) {
  const [open, setOpen] = useState(false);
  return (
    <>
      <FormRow
        label={label}
        placeholder={placeholder}
        error={error}
        muted={muted}
        value={I18nService.formatDate(value, dateFormats[mode])}
        arrow={false}
        onPress={readOnly ? undefined : () => setOpen(true)}
      />
      <DateTimePicker
        {...pickerProps}
        open={open}
        mode={mode}
        value={value}
        title={title}
        onCancel={() => setOpen(false)}
        onConfirm={(chosen) => {
          // Closed before the owner hears of the date, so the picker goes away even if the owner
          // keeps the old value. Cancelling closes it too, but reports nothing.
          setOpen(false);
          onChange(chosen);
        }}
      />
    </>
  );
}
