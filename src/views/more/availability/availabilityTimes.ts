import type { StaffAvailabilityRecurrence } from '@/services/domain/calendar';
import { dateFormats, I18nService, type WeekDay } from '@/services/I18nService';
import { InfrastructureUtils } from '@/services/InfrastructureUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';

export interface AvailabilityDay extends WeekDay {
  isSelected: boolean;
}

/**
 * When a staff member can be booked. Each date says two things: the first and the last day of the span, and from when
 * to when on every day of it.
 */
export interface AvailabilityTimes {
  startDate: Date;
  endDate: Date;
  /** On the selected days of every week of the span; otherwise on the first day alone. */
  hasRecurrence: boolean;
  /** The week as the culture has it. */
  days: AvailabilityDay[];
}

type DayName = keyof ReturnType<typeof I18nService.getIsoWeekDays>;

const nameOf = (isoWeekday: number) =>
  InfrastructureUtils.getKeyByValue(I18nService.getIsoWeekDays(), isoWeekday) as DayName;

const readDay = (day: number) => I18nService.parseDate(day, dateFormats.apiPartitionDate);

export function readTimes(recurrence: StaffAvailabilityRecurrence): AvailabilityTimes {
  const { startDate, startHour, startMinutes, endDate, endHour, endMinutes } = recurrence;
  return {
    startDate: I18nService.getDateTime(readDay(startDate), startHour, startMinutes),
    endDate: I18nService.getDateTime(readDay(endDate), endHour, endMinutes),
    hasRecurrence: startDate !== endDate,
    days: I18nService.getWeekDays().map((day) => ({
      ...day,
      isSelected: !!recurrence[nameOf(day.isoWeekday)],
    })),
  };
}

export function writeTimes({
  startDate,
  endDate,
  hasRecurrence,
  days,
}: AvailabilityTimes): StaffAvailabilityRecurrence {
  const firstDay = I18nService.getIsoWeekDay(startDate);
  const isOn = ({ isoWeekday, isSelected }: AvailabilityDay) =>
    hasRecurrence ? isSelected : isoWeekday === firstDay;
  return {
    startDate: RepositoryService.getApiPartitionDate(startDate),
    startHour: I18nService.getHour(startDate),
    startMinutes: I18nService.getMinutes(startDate),
    endDate: RepositoryService.getApiPartitionDate(hasRecurrence ? endDate : startDate),
    endHour: I18nService.getHour(endDate),
    endMinutes: I18nService.getMinutes(endDate),
    ...(Object.fromEntries(days.map((day) => [nameOf(day.isoWeekday), isOn(day)])) as Record<
      DayName,
      boolean
    >),
  };
}

/** From the next half hour on for four hours, on that day of every week for about half a year. */
export function suggestTimes(): AvailabilityTimes {
  const next = I18nService.getNearestHalfAnHour();
  const startDate = I18nService.getDateTime(next, I18nService.getHour(next), I18nService.getMinutes(next));
  const firstDay = I18nService.getIsoWeekDay(startDate);
  return {
    startDate,
    endDate: I18nService.dateAdd(I18nService.dateAdd(startDate, 'hours', 4), 'days', 180),
    hasRecurrence: true,
    days: I18nService.getWeekDays().map((day) => ({ ...day, isSelected: day.isoWeekday === firstDay })),
  };
}
