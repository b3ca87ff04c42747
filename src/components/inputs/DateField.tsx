/*
 * Shows a formatted date in a pressable frame and opens a picker over it. The owner holds the
 * date, while the field holds only whether the picker is open. A press sets that flag, and both
 * ways out of the picker clear it through `close`. A confirmed date travels up through `onChange`
 * and appears in the field once the owner passes it back as `value`.
 */
import { useState } from 'react';

import { dateFormats, I18nService } from '@/services/I18nService';

import { BaseInput, type BaseInputProps } from './BaseInput';
import { DateTimePicker } from './DateTimePicker';
import type { DateTimePickerProps } from './DateTimePickerProps';
import { InputValue } from './InputValue';

export interface DateFieldProps
  extends
    Pick<BaseInputProps, 'size' | 'error' | 'disabled' | 'loading' | 'StartIcon' | 'style'>,
    Pick<DateTimePickerProps, 'minimumDate' | 'maximumDate' | 'spinner'> {
  /** Handed back with every report. */
  id?: string;
  value?: Date | null;
  /** Stands in the empty field, above a date, and over the picker. */
  label?: string;
  onChange?: (date: Date, id?: string) => void;
  /** The picker closed; comes before `onChange`. */
  onBlur?: (id?: string) => void;
}

/** A field whose date is chosen in the phone's own picker. */
export function DateField({
  id,
  value,
  label,
  size = 'm',
  minimumDate,
  maximumDate,
  spinner,
  onChange,
  onBlur,
  ...inputProps
}: DateFieldProps) {
  const [open, setOpen] = useState(false);
  // Also read out after the label, so the button is named, for example, "Due date, 01/07/2026".
  const text = I18nService.formatDate(value, dateFormats.date);
  // The picker waits for its owner to clear `open`, so confirming and cancelling both have to come
  // through here.
  const close = () => {
    setOpen(false);
    onBlur?.(id);
  };

  return (
    <>
      <BaseInput
        {...inputProps}
        size={size}
        startIconActive={!!value}
        role="button"
        accessibilityLabel={[label, text].filter(Boolean).join(', ')}
        onPress={() => setOpen(true)}
      >
        <InputValue
          label={label}
          hasValue={!!value}
          text={text}
          size={size}
          variant="subtitlem"
          compact={false}
          afterIcon={!!inputProps.StartIcon}
        />
      </BaseInput>
      <DateTimePicker
        open={open}
        mode="date"
        value={value ?? undefined}
        title={label}
        minimumDate={minimumDate}
        maximumDate={maximumDate}
        spinner={spinner}
        onConfirm={(date) => {
          // Closing first keeps the promised order of reports: `onBlur`, then `onChange`.
          close();
          onChange?.(date, id);
        }}
        onCancel={close}
      />
    </>
  );
}
