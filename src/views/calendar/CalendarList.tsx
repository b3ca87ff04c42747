import { Pager } from '@/components/page/Pager';
import { DateUtils } from '@/services/DateUtils';

import { CalendarMonth } from './CalendarMonth';
import { CalendarWeekDays } from './CalendarWeekDays';
import type { PickerDates } from './DayButton';
import type { DateGrid } from './dateGrid';

interface CalendarListProps extends PickerDates, Pick<DateGrid, 'months'> {
  calendarWidth: number;
  selectedMonth: number;
  onDaySelected: (index: number) => void;
  onMonthSelected: (month: number) => void;
}

/** The picker of one month a page. Turning it leaves the selected day as it is. */
export function CalendarList({
  calendarWidth,
  months,
  selectedMonth,
  onDaySelected,
  onMonthSelected,
  ...dates
}: CalendarListProps) {
  const selectDay = (date: Date, month: number) => {
    onMonthSelected(month);
    onDaySelected(DateUtils.countDays(months[0][0][0], date));
  };
  return (
    <>
      <CalendarWeekDays />
      <Pager
        testID="months"
        page={selectedMonth}
        pageCount={months.length}
        pageWidth={calendarWidth}
        renderPage={(index) => (
          <CalendarMonth
            {...dates}
            month={months[index]}
            onDaySelected={(date, monthOffset) => selectDay(date, index + monthOffset)}
          />
        )}
        onPageSelected={onMonthSelected}
        style={{ height: 200 }}
      />
    </>
  );
}
