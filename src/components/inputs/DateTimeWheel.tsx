/*
 * Wraps the native picker as a controlled component: the owner keeps the date, and each change
 * goes up through `onChange` to come back as `value`. A date without `spinner` gets the inline
 * calendar; a time gets wheels whatever `spinner` says.
 */
import NativePicker from '@react-native-community/datetimepicker';

import { I18nService } from '@/services/I18nService';

import { Theme } from '../theme/Theme';
import type { DateTimePickerProps } from './DateTimePickerProps';

export interface DateTimeWheelProps extends Pick<
  DateTimePickerProps,
  'mode' | 'minimumDate' | 'maximumDate' | 'spinner'
> {
  /**
   * Required here, unlike in the picker's props, so the fallback to now is settled before this
   * point.
   */
  value: Date;
  label: string;
  onChange: (date: Date) => void;
}

/** The calendar or the wheels of an iPhone. */
export function DateTimeWheel({ mode, value, label, spinner, onChange, ...limits }: DateTimeWheelProps) {
  return (
    <NativePicker
      {...limits}
      accessibilityLabel={label}
      mode={mode}
      value={value}
      display={mode === 'date' && !spinner ? 'inline' : 'spinner'}
      locale={I18nService.currentCulture}
      themeVariant={Theme.type}
      accentColor={Theme.primary.main}
      onValueChange={(_event, date) => onChange(date)}
      style={{ alignSelf: 'center' }}
    />
  );
}
