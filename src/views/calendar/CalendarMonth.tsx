import { StyleSheet, View } from 'react-native';

import { DateUtils } from '@/services/DateUtils';

import { DayButton, type PickerDates } from './DayButton';

interface CalendarMonthProps extends PickerDates {
  /** Six weeks. */
  month: Date[][];
  /** `monthOffset` is -1 or 1 for a day of the month before or after. */
  onDaySelected: (date: Date, monthOffset: number) => void;
}

/** One page of the month list. */
export function CalendarMonth({ month, onDaySelected, ...dates }: CalendarMonthProps) {
  const shownDate = getMonthDate(month);
  return (
    <View role="radiogroup" style={styles.grid}>
      {month.map((week) => (
        <View key={DateUtils.countDays(month[0][0], week[0])} style={styles.week}>
          {week.map((date) => {
            const isOfMonth = date.getMonth() === shownDate.getMonth();
            return (
              <DayButton
                {...dates}
                key={date.getDate()}
                date={date}
                isDimmed={!isOfMonth}
                onPress={() =>
                  onDaySelected(date, isOfMonth ? 0 : Math.sign(DateUtils.countDays(shownDate, date)))
                }
              />
            );
          })}
        </View>
      ))}
    </View>
  );
}

/** A date of the month that a grid is for: its first week always ends in it. */
export const getMonthDate = ([[, , , , , , lastOfFirstWeek]]: Date[][]): Date => lastOfFirstWeek;

const styles = StyleSheet.create({
  grid: { height: 200 },
  week: { flex: 1, flexDirection: 'row' },
});
