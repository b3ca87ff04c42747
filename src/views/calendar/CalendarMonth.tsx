/*
 * Draws the weeks of a month as rows of day buttons and reports with each tap whether the date
 * lies in this month or in one beside it.
 */
import { StyleSheet, View } from 'react-native';

import { DateUtils } from '@/services/DateUtils';

import type { Month } from './dateGrid';
import { DayButton, type PickerDates } from './DayButton';

interface CalendarMonthProps extends PickerDates {
  month: Month;
  /** `monthOffset` is -1 or 1 for a day of the month before or after. */
  onDaySelected: (date: Date, monthOffset: number) => void;
}

/** One page of the month list. */
export function CalendarMonth({ month: { firstDate, weeks }, onDaySelected, ...dates }: CalendarMonthProps) {
  return (
    <View role="radiogroup" style={styles.grid}>
      {weeks.map((week, index) => (
        <View key={index} style={styles.week}>
          {week.map((date) => {
            // The month number alone decides, which is enough while a page reaches no further than
            // the neighbouring months. From a `firstDate` of 1 May, 30 April is -1 day away and
            // gives -1; 2 June is 32 days away and gives 1.
            const isOfMonth = date.getMonth() === firstDate.getMonth();
            return (
              <DayButton
                {...dates}
                key={date.getDate()}
                date={date}
                isDimmed={!isOfMonth}
                onPress={() =>
                  onDaySelected(date, isOfMonth ? 0 : Math.sign(DateUtils.countDays(firstDate, date)))
                }
              />
            );
          })}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { height: 200 },
  week: { flex: 1, flexDirection: 'row' },
});
