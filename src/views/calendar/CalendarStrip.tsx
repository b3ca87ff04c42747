/*
 * Pages through the weeks and passes each page its days and its index, from which CalendarWeek
 * derives the index of a tapped day. Turning a page calls `onWeekSelected` alone, so the selected
 * day stays as it is.
 */
import { Pager } from '@/components/page/Pager';

import { CalendarWeek } from './CalendarWeek';
import type { PickerDates } from './DayButton';
import type { DateGrid } from './dateGrid';

interface CalendarStripProps extends PickerDates, Pick<DateGrid, 'weeks'> {
  calendarWidth: number;
  selectedWeek: number;
  onDaySelected: (index: number) => void;
  onWeekSelected: (week: number) => void;
}

/** The picker of one week a page. */
export function CalendarStrip({
  calendarWidth,
  weeks,
  selectedWeek,
  onWeekSelected,
  ...week
}: CalendarStripProps) {
  return (
    <Pager
      testID="weeks"
      page={selectedWeek}
      pages={weeks}
      pageWidth={calendarWidth}
      renderPage={(days, index) => <CalendarWeek {...week} week={days} weekIndex={index} />}
      onPageSelected={onWeekSelected}
      style={{ height: 50 }}
    />
  );
}
