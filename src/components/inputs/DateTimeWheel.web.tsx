/*
 * Builds the browser's picker from the app's own parts: a month calendar for a date, two wheels
 * for a time. Neither keeps the chosen date; it comes in as `value`, and a changed copy of it goes
 * out through `onChange`.
 */
import { StyleSheet, View } from 'react-native';

import { texts } from '@/i18n/texts';
import { I18nService, t } from '@/services/I18nService';

import type { DateTimeWheelProps } from './DateTimeWheel';
import { MonthCalendar } from './MonthCalendar';
import { numbersUpTo, WheelPicker } from './WheelPicker';

const HOURS = 24;

/** Browsers have fields of their own, but write dates in their own language and not in the app's. */
export function DateTimeWheel({ mode, ...props }: DateTimeWheelProps) {
  return mode === 'date' ? <MonthCalendar {...props} /> : <TimeOfDay {...props} />;
}

function TimeOfDay({ value, onChange }: Omit<DateTimeWheelProps, 'mode'>) {
  // Each wheel changes one part and passes the other on from here. At 14:35, choosing hour 9 asks
  // for 9 and 35, so the minutes survive.
  const [hours, minutes] = [value.getHours(), value.getMinutes()];
  return (
    <View style={styles.pickers}>
      <WheelPicker
        label={t(texts.hours)}
        value={hours}
        items={Array.from({ length: HOURS }, (_, hour) => ({
          value: hour,
          label: I18nService.formatDate(new Date(2000, 0, 1, hour), 'hoursShort'),
        }))}
        onChange={(hour) => onChange(I18nService.getDateTime(value, hour, minutes))}
      />
      <WheelPicker
        label={t(texts.minutes)}
        value={minutes}
        items={numbersUpTo(59, 2)}
        onChange={(minute) => onChange(I18nService.getDateTime(value, hours, minute))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  pickers: { flexDirection: 'row', justifyContent: 'center', gap: 16, paddingVertical: 8 },
});
