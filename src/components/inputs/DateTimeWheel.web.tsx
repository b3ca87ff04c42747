import type { CSSProperties } from 'react';
import { View } from 'react-native';

import { I18nService } from '@/services/I18nService';

import { LayoutStyles } from '../theme/LayoutStyles';
import { Theme } from '../theme/Theme';
import { TypographyVariants } from '../theme/Typography';
import type { DateTimeWheelProps } from './DateTimeWheel';

const patterns = { date: 'YYYY-MM-DD', time: 'HH:mm' };

/** The browser's own field, which brings a calendar or a clock. */
export function DateTimeWheel({
  mode,
  value,
  label,
  minimumDate,
  maximumDate,
  onChange,
}: DateTimeWheelProps) {
  const write = (date?: Date) => date && I18nService.formatDate(date, patterns[mode]);

  /** The day or the time that was chosen; the rest stays. */
  function read(text: string): Date {
    const [day, time] =
      mode === 'date'
        ? [I18nService.parseDate(text), value]
        : [value, I18nService.parseDate(text, patterns.time)];
    return I18nService.getDateTime(day, time.getHours(), time.getMinutes());
  }

  return (
    <View style={LayoutStyles.horizontalSpacing}>
      <input
        type={mode}
        aria-label={label}
        // Not under control: a date that is half typed would be taken back
        defaultValue={write(value)}
        min={mode === 'date' ? write(minimumDate) : undefined}
        max={mode === 'date' ? write(maximumDate) : undefined}
        required
        autoFocus
        onChange={({ target }) => onChange(target.validity.valid ? read(target.value) : undefined)}
        style={field}
      />
    </View>
  );
}

const field: CSSProperties = {
  ...(TypographyVariants.subtitlem as CSSProperties),
  boxSizing: 'border-box',
  width: '100%',
  height: 56,
  margin: '8px 0',
  padding: '0 16px',
  border: 0,
  borderRadius: Theme.borderRadius,
  color: Theme.text.primary,
  backgroundColor: Theme.gray[3],
};
