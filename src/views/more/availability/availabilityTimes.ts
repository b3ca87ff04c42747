import type { StaffAvailabilityRecurrence } from '@/services/domain/calendar';
import { dateFormats, I18nService, type WeekDay } from '@/services/I18nService';
import { InfrastructureUtils } from '@/services/InfrastructureUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';

export interface AvailabilityDay extends WeekDay {
  /** Its number: each day is changed by itself. */
  id: number;
  isSelected: boolean;
}

/** When a staff member can be booked. */
export interface AvailabilityTimes {
  /** The first day and the last. */
  startDate: Date;
  endDate: Date;
  /** From when to when on each of them: their own day says nothing. */
  startTime: Date;
  endTime: Date;
  /** On the selected days of every week of the span; otherwise on the first day alone. */
  hasRecurrence: boolean;
  /** The week as the culture has it. */
  days: AvailabilityDay[];
}

type DayName = keyof ReturnType<typeof I18nService.getIsoWeekDays>;

const nameOf = (isoWeekday: number) =>
  InfrastructureUtils.getKeyByValue(I18nService.getIsoWeekDays(), isoWeekday) as DayName;

const listDays = (isSelected: (isoWeekday: number) => boolean): AvailabilityDay[] =>
  I18nService.getWeekDays().map((day) => ({
    ...day,
    id: day.isoWeekday,
    isSelected: isSelected(day.isoWeekday),
  }));

const readDay = (day: number) => I18nService.parseDate(day, dateFormats.apiPartitionDate);

export function readTimes(recurrence: StaffAvailabilityRecurrence): AvailabilityTimes {
  const { startDate, startHour, startMinutes, endDate, endHour, endMinutes } = recurrence;
  const start = I18nService.getDateTime(readDay(startDate), startHour, startMinutes);
  const end = I18nService.getDateTime(readDay(endDate), endHour, endMinutes);
  return {
    startDate: start,
    endDate: end,
    startTime: start,
    endTime: end,
    hasRecurrence: startDate !== endDate,
    days: listDays((isoWeekday) => !!recurrence[nameOf(isoWeekday)]),
  };
}

export function writeTimes({
  startDate,
  endDate,
  startTime,
  endTime,
  hasRecurrence,
  days,
}: AvailabilityTimes): StaffAvailabilityRecurrence {
  const firstDay = I18nService.getIsoWeekDay(startDate);
  const isOn = ({ isoWeekday, isSelected }: AvailabilityDay) =>
    hasRecurrence ? isSelected : isoWeekday === firstDay;
  return {
    startDate: RepositoryService.getApiPartitionDate(startDate),
    startHour: I18nService.getHour(startTime),
    startMinutes: I18nService.getMinutes(startTime),
    endDate: RepositoryService.getApiPartitionDate(hasRecurrence ? endDate : startDate),
    endHour: I18nService.getHour(endTime),
    endMinutes: I18nService.getMinutes(endTime),
    ...(Object.fromEntries(days.map((day) => [nameOf(day.isoWeekday), isOn(day)])) as Record<
      DayName,
      boolean
    >),
  };
}

/** From the next half hour on for four hours, on that day of every week for about half a year. */
export function suggestTimes(): AvailabilityTimes {
  const next = I18nService.getNearestHalfAnHour();
  const start = I18nService.getDateTime(next, I18nService.getHour(next), I18nService.getMinutes(next));
  const end = I18nService.dateAdd(I18nService.dateAdd(start, 'hours', 4), 'days', 180);
  const firstDay = I18nService.getIsoWeekDay(start);
  return {
    startDate: start,
    endDate: end,
    startTime: start,
    endTime: end,
    hasRecurrence: true,
    days: listDays((isoWeekday) => isoWeekday === firstDay),
  };
}
