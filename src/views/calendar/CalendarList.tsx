/*
 * Pages through the months and turns a tapped date into an index counted in days from `firstDay`.
 * Turning a page reports the month alone; a tap reports the month and then the day.
 */
import { Pager } from '@/components/page/Pager';
import { DateUtils } from '@/services/DateUtils';

import { CalendarMonth } from './CalendarMonth';
import { CalendarWeekDays } from './CalendarWeekDays';
import type { PickerDates } from './DayButton';
import type { DateGrid } from './dateGrid';

interface CalendarListProps extends PickerDates, Pick<DateGrid, 'firstDay' | 'months'> {
  calendarWidth: number;
  selectedMonth: number;
  onDaySelected: (index: number) => void;
  onMonthSelected: (month: number) => void;
}

/** The picker of one month a page. Turning it leaves the selected day as it is. */
export function CalendarList({
  calendarWidth,
  firstDay,
  months,
  selectedMonth,
  onDaySelected,
  onMonthSelected,
  ...dates
}: CalendarListProps) {
  const selectDay = (date: Date, month: number) => {
    // A dimmed day belongs to the month beside the page: tapped on page 3 with an offset of 1, it
    // selects month 4.
    onMonthSelected(month);
    // With a `firstDay` of 1 March, 10 March has index 9.
    onDaySelected(DateUtils.countDays(firstDay, date));
  };
  return (
    <>
      <CalendarWeekDays />
      <Pager
        testID="months"
        page={selectedMonth}
        pages={months}
        pageWidth={calendarWidth}
        renderPage={(month, index) => (
          <CalendarMonth
            {...dates}
            month={month}
            onDaySelected={(date, monthOffset) => selectDay(date, index + monthOffset)}
          />
        )}
        onPageSelected={onMonthSelected}
        style={{ height: 200 }}
      />
    </>
  );
}
