import type { DayTimes } from '@/services/domain/calendar';
import { DateUtils } from '@/services/DateUtils';
import { I18nService } from '@/services/I18nService';

export const minuteOfDay = (time: Date) => time.getHours() * 60 + time.getMinutes();

/** By the clock on the wall, like the times of every activity: in the night in which it repeats an hour, too. */
export const countMinutes = (start: Date, end: Date): number =>
  DateUtils.countDays(start, end) * 24 * 60 + minuteOfDay(end) - minuteOfDay(start);

/** That day, when the same clock shows the time of day of `time`. */
export const atTimeOf = (day: Date, time: Date): Date =>
  I18nService.getDateTime(day, time.getHours(), time.getMinutes());

/** What that clock shows so many minutes later. */
export const addMinutes = (time: Date, minutes: number): Date =>
  I18nService.getDateTime(time, time.getHours(), time.getMinutes() + minutes);

/** An end that lies before the start on the clock is meant for the next day: the activity runs past midnight. */
export const getEndAfter = (start: Date, end: Date): Date =>
  end < start ? I18nService.dateAdd(end, 'days', 1) : end;

/** When an activity of that day starts and ends. */
export function getActivityTimes(
  day: Date,
  { startHour, startMinutes, endHour, endMinutes }: DayTimes,
): { startTime: Date; endTime: Date } {
  const startTime = I18nService.getDateTime(day, startHour, startMinutes);
  return { startTime, endTime: getEndAfter(startTime, I18nService.getDateTime(day, endHour, endMinutes)) };
}
