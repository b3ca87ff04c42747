import { DateUtils } from '@/services/DateUtils';
import { I18nService } from '@/services/I18nService';

import { type DateGrid, getMonthIndex, getWeekIndex } from './dateGrid';

/** Where the calendar stands. The positions are those of the date grid. */
export interface CalendarSelection {
  /** Keeps its time of day while it moves. */
  selectedDate: Date;
  selectedDateIndex: number;
  selectedWeek: number;
  /** The month that the month list shows: it can be turned to others than the selected day's. */
  selectedMonth: number;
}

export function selectDate(grid: DateGrid, date: Date): CalendarSelection {
  const selectedDateIndex = DateUtils.countDays(grid.firstDay, date);
  return {
    selectedDate: date,
    selectedDateIndex,
    selectedWeek: getWeekIndex(selectedDateIndex),
    selectedMonth: getMonthIndex(grid, date),
  };
}

/** The month follows a day of another month. */
export function selectDay(grid: DateGrid, selection: CalendarSelection, index: number): CalendarSelection {
  const { selectedDate, selectedDateIndex, selectedMonth } = selection;
  const next = selectDate(grid, I18nService.dateAdd(selectedDate, 'days', index - selectedDateIndex));
  const staysInMonth = next.selectedMonth === getMonthIndex(grid, selectedDate);
  return staysInMonth ? { ...next, selectedMonth } : next;
}

/** The same day of another week, or the nearest that can be chosen. */
export function selectWeek(grid: DateGrid, selection: CalendarSelection, week: number): CalendarSelection {
  if (week === selection.selectedWeek) return selection;
  const date = I18nService.dateAdd(selection.selectedDate, 'weeks', week - selection.selectedWeek);
  if (DateUtils.countDays(grid.firstSelectableDate, date) < 0)
    return selectDate(grid, grid.firstSelectableDate);
  if (DateUtils.countDays(date, grid.lastSelectableDate) < 0)
    return selectDate(grid, grid.lastSelectableDate);
  return selectDate(grid, date);
}
