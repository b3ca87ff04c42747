/*
 * Draws nothing itself: an effect turns the `open` flag into calls that show and dismiss the
 * system dialog, whose buttons report back through the callbacks.
 */
import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { useEffect, useEffectEvent } from 'react';

import { texts } from '@/i18n/texts';
import { I18nService, t } from '@/services/I18nService';

import type { DateTimePickerProps } from './DateTimePickerProps';

/** Android's own dialog, which takes no title. */
export function DateTimePicker({ open, mode, value, spinner, onConfirm, ...props }: DateTimePickerProps) {
  // An effect event reads the latest props when called, so a new `value` or callback doesn't
  // reopen a dialog that is already showing.
  const show = useEffectEvent(() =>
    DateTimePickerAndroid.open({
      mode,
      value: value ?? new Date(),
      minimumDate: props.minimumDate,
      maximumDate: props.maximumDate,
      display: spinner ? 'spinner' : 'default',
      is24Hour: I18nService.has24HoursTimeFormat(),
      positiveButton: { label: t(texts.ok) },
      negativeButton: { label: t(texts.cancel) },
      onValueChange: (_event, date) => onConfirm(date),
      onDismiss: props.onCancel,
    }),
  );

  useEffect(() => {
    if (!open) return;
    show();
    // Runs when `open` clears, `mode` changes or the component unmounts, so no dialog outlives its
    // owner.
    return () => void DateTimePickerAndroid.dismiss(mode);
  }, [open, mode]);

  return null;
}
