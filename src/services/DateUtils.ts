import { texts } from '@/i18n/texts';

import { type DateInput, I18nService, t } from './I18nService';

/** Every day has a noon; where clocks change at midnight, one begins at one o'clock. */
const noonOf = (date: DateInput) => I18nService.getDateTime(date, 12);

/** How long ago the day of a date was. */
function getLastInteractionDateFromNow(date: DateInput, isShort = true): string {
  if (!I18nService.isDateValid(date)) return '';
  const [today, day] = [noonOf(new Date()), noonOf(date)];
  const days = I18nService.dateDiff(today, day, 'days');
  // Tomorrow counts as less than a day away.
  if (days === 0 || days === -1) return t(texts.today);
  if (days === 1) return t(texts.yesterday);
  if (days < 7) return t(isShort ? texts.daysShort : texts.daysAgo, days);

  const weeks = I18nService.dateDiff(today, day, 'weeks');
  if (weeks === 1) return t(isShort ? texts.oneWeekShort : texts.oneWeekAgo);
  if (days < 180) return t(isShort ? texts.weeksShort : texts.weeksAgo, weeks);

  const months = I18nService.dateDiff(today, day, 'months');
  if (months < 12) return t(isShort ? texts.monthsShort : texts.monthsAgo, months);
  const years = I18nService.dateDiff(today, day, 'years');
  if (years === 1) return t(isShort ? texts.oneYearShort : texts.oneYearAgo);
  return t(isShort ? texts.yearsShort : texts.yearsAgo, years);
}

/** How long a visit has lasted, in minutes or in hours and minutes. */
function getLastVisitDateFromNow(date: DateInput): string {
  const allMinutes = I18nService.dateDiff(new Date(), date, 'minutes');
  if (allMinutes < 60) return t(texts.durationMinutes, allMinutes);
  const hours = Math.floor(allMinutes / 60);
  const minutes = allMinutes % 60;
  return minutes === 0 ? t(texts.durationHours, hours) : t(texts.durationHoursMinutes, hours, minutes);
}

/** Whether that time of today lies at least a whole minute back. */
function isTimeInThePast(hours: number, minutes: number): boolean {
  if (typeof hours !== 'number' || typeof minutes !== 'number') {
    throw new Error('hours and minutes are mandatory: ex: isTimeInThePast(15, 30)');
  }
  const now = new Date();
  return I18nService.dateDiff(I18nService.getDateTime(now, hours, minutes), now, 'minutes') < 0;
}

const dayNumber = (date: Date) => Date.UTC(date.getFullYear(), date.getMonth(), date.getDate()) / 86_400_000;

/** Counted on the calendar, whatever the time of day: where clocks change, a day lasts 23 or 25 hours. */
const countDays = (from: Date, to: Date): number => dayNumber(to) - dayNumber(from);

/** The start of the day so many days later. */
const addDays = (date: Date, days: number): Date =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate() + days);

function isToday(date: DateInput | null | undefined): boolean {
  return !!date && countDays(I18nService.parseDate(date), new Date()) === 0;
}

function datesIntervalsIncluded(
  start: DateInput,
  end: DateInput,
  outerStart: DateInput,
  outerEnd: DateInput,
): boolean {
  return I18nService.dateDiff(outerStart, start) <= 0 && I18nService.dateDiff(outerEnd, end) >= 0;
}

/** The date as the date and time pickers get it: an hour later in summer time, but on the same day. */
function getDateForDatePicker(date: DateInput | null | undefined): Date | undefined {
  if (!date) return undefined;
  const shifted = I18nService.adjustDST(date);
  return I18nService.isSameTimeInterval(shifted, date, 'day') ? shifted : I18nService.parseDate(date);
}

export const DateUtils = {
  getLastInteractionDateFromNow,
  getLastVisitDateFromNow,
  isTimeInThePast,
  countDays,
  addDays,
  isToday,
  datesIntervalsIncluded,
  /** Intervals that only touch do not overlap. */
  dateIntervalsOverlap: I18nService.rangesOverlap,
  getDateForDatePicker,
};
