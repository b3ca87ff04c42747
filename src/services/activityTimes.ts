import type { DayTimes } from '@/services/domain/calendar';
import { I18nService } from '@/services/I18nService';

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
