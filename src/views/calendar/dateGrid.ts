import { DateUtils } from '@/services/DateUtils';
import { I18nService } from '@/services/I18nService';

const WEEKS_AROUND = 52;
const DAYS_IN_WEEK = 7;
const WEEKS_IN_MONTH_GRID = 6;

/** All days that the calendar pages through; every date is a local midnight. */
export interface DateGrid {
  months: Month[];
  /** The days in runs of seven; the last run may be shorter. */
  weeks: Date[][];
  /** The start of the week that holds the first selectable date. */
  firstDay: Date;
  /** From the first day on. A day's index is its position here. */
  days: Date[];
  firstSelectableDate: Date;
  lastSelectableDate: Date;
}

export interface Month {
  firstDate: Date;
  /** Six, the first of which holds the first date. */
  weeks: Date[][];
}

const monthNumber = (date: Date) => date.getFullYear() * 12 + date.getMonth();

const getDaysFrom = (first: Date, count: number) =>
  Array.from({ length: count }, (_, position) => DateUtils.addDays(first, position));

const cutIntoWeeks = (days: Date[]) =>
  Array.from({ length: Math.ceil(days.length / DAYS_IN_WEEK) }, (_, week) =>
    days.slice(week * DAYS_IN_WEEK, (week + 1) * DAYS_IN_WEEK),
  );

/** A year back and a year ahead, in whole months. */
export function createDateGrid(now: Date): DateGrid {
  const firstSelectableDate = I18nService.getStartUnitDate(
    I18nService.dateAdd(now, 'weeks', -WEEKS_AROUND),
    'month',
  );
  const monthCount =
    monthNumber(I18nService.dateAdd(now, 'weeks', WEEKS_AROUND)) - monthNumber(firstSelectableDate) + 1;
  const getFirstDate = (month: number) => I18nService.dateAdd(firstSelectableDate, 'months', month);
  const lastSelectableDate = I18nService.dateAdd(getFirstDate(monthCount), 'days', -1);
  const firstDay = I18nService.getStartUnitDate(firstSelectableDate, 'week');
  const days = getDaysFrom(firstDay, DateUtils.countDays(firstDay, lastSelectableDate) + 1);

  return {
    months: Array.from({ length: monthCount }, (_, month) => {
      const firstDate = getFirstDate(month);
      const monday = I18nService.getStartUnitDate(firstDate, 'week');
      return { firstDate, weeks: cutIntoWeeks(getDaysFrom(monday, WEEKS_IN_MONTH_GRID * DAYS_IN_WEEK)) };
    }),
    weeks: cutIntoWeeks(days),
    firstDay,
    days,
    firstSelectableDate,
    lastSelectableDate,
  };
}

/** The position of the date's month, or of the nearest one that the calendar has. */
export function getMonthIndex({ months, firstSelectableDate }: DateGrid, date: Date): number {
  const month = monthNumber(date) - monthNumber(firstSelectableDate);
  return Math.min(Math.max(month, 0), months.length - 1);
}

export const getWeekIndex = (dayIndex: number): number => Math.floor(dayIndex / DAYS_IN_WEEK);
