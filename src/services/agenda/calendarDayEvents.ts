import { DateUtils } from '@/services/DateUtils';
import type { StaffAvailabilityItem } from '@/services/domain/calendar';
import { type CalendarItem, eventTypes } from '@/services/domain/tasks';
import { I18nService } from '@/services/I18nService';
import { getApiPartitionDate } from '@/services/repository/apiDates';

/** Stands in `participationInformation` where no place is left. */
export const eventParticipationInformations = { full: 'full' } as const;

export interface CalendarDisplayEvent extends CalendarItem {
  /** Whom the activity is with. */
  subtitle?: string;
  /** How full it is: "3/10", the marker "full", or "3" where everybody finds a place. */
  participationInformation?: string;
}

/** How one day of the calendar is laid out. */
export interface CalendarDayEvents {
  allDay: CalendarDisplayEvent[];
  /** Rows of events that overlap, directly or through others of the row; all in the order of their start. */
  timeFrame: CalendarDisplayEvent[][];
}

/** Days by their index, their position among all days of the calendar. */
export type CalendarDays<Day> = Record<number, Day>;

/** The shown week: its first day, and that day's index. */
export interface CalendarWeekPosition {
  start: Date;
  startIndex: number;
}

type Timed<Event extends CalendarItem> = Event & { startTime: Date; endTime: Date };

export const isTimed = <Event extends CalendarItem>(event: Event): event is Timed<Event> =>
  I18nService.isDateValid(event.startTime) && I18nService.isDateValid(event.endTime);

const isAllDay = ({ startTime, endTime }: CalendarItem) => !startTime && !endTime;

export function getWeekPosition(selectedDate: Date, selectedDateIndex: number): CalendarWeekPosition {
  const start = I18nService.getStartUnitDate(selectedDate, 'week');
  return { start, startIndex: selectedDateIndex - DateUtils.countDays(start, selectedDate) };
}

export const getDayIndex = (date: Date, { start, startIndex }: CalendarWeekPosition): number =>
  startIndex + DateUtils.countDays(start, date);

export function getEventSubtitle({ type, isMultiUserTask, users = [] }: CalendarItem): string | undefined {
  if (type === eventTypes.calendarEvent) return users.map(({ name }) => name).join(', ') || undefined;
  return type === eventTypes.class || isMultiUserTask ? undefined : users[0]?.name;
}

export function getEventParticipationInformation(event: CalendarItem): string | undefined {
  if (event.type === eventTypes.class) return event.bookingAvailable ? getFill(event) : '';
  const isShared = event.type !== eventTypes.calendarEvent && event.isMultiUserTask;
  return isShared ? getFill(event) : undefined;
}

/** Without a maximum there is always a place. */
function getFill({ participants = 0, maxParticipants }: CalendarItem): string {
  if (!maxParticipants) return String(participants);
  return participants < maxParticipants
    ? `${participants}/${maxParticipants}`
    : eventParticipationInformations.full;
}

export const mapDisplayEvent = (event: CalendarItem): CalendarDisplayEvent => ({
  ...event,
  subtitle: getEventSubtitle(event),
  participationInformation: getEventParticipationInformation(event),
});

/** The layout of the week's seven days. */
export function getDisplayEvents(
  events: readonly CalendarItem[],
  { start, startIndex }: CalendarWeekPosition,
): CalendarDays<CalendarDayEvents> {
  const pieces = events.map(mapDisplayEvent).flatMap(cutIntoDays);
  const days = [0, 1, 2, 3, 4, 5, 6].map((position) => {
    const onDay = pieces.filter(({ date }) => DateUtils.countDays(start, date) === position);
    return [startIndex + position, { allDay: onDay.filter(isAllDay), timeFrame: mapTimeFrameEvents(onDay) }];
  });
  return Object.fromEntries(days);
}

/** A phone event that lasts into other days shows on each of them, with the hours that it takes there. */
function cutIntoDays(event: CalendarDisplayEvent): CalendarDisplayEvent[] {
  if (!event.spansMultipleDays || !isTimed(event)) return [event];
  const { startTime, endTime } = event;
  // An event that ends at midnight does not reach into the day that begins then
  const lastMoment = new Date(Math.max(startTime.getTime(), endTime.getTime() - 1));
  return Array.from({ length: DateUtils.countDays(startTime, lastMoment) + 1 }, (_, position) => {
    const date = DateUtils.addDays(startTime, position);
    return {
      ...event,
      date,
      startTime: position === 0 ? startTime : date,
      endTime: DateUtils.countDays(date, endTime) === 0 ? endTime : I18nService.getDateTime(date, 23, 59),
    };
  });
}

/** Rows of overlapping events; events without readable times stand in none. */
export function mapTimeFrameEvents<Event extends CalendarItem>(events: readonly Event[]): Event[][] {
  const rows: Event[][] = [];
  let rowEnd = new Date(0);
  const inOrder = events.filter(isTimed).sort((a, b) => a.startTime.getTime() - b.startTime.getTime());
  for (const event of inOrder) {
    const row = rows.at(-1);
    if (row && event.startTime < rowEnd) {
      row.push(event);
      if (event.endTime > rowEnd) rowEnd = event.endTime;
    } else {
      rows.push([event]);
      rowEnd = event.endTime;
    }
  }
  return rows;
}

/** The free periods of each of the days, the first of which has the given index. */
export function getStaffAvailability(
  periods: readonly StaffAvailabilityItem[],
  days: readonly Date[],
  startIndex: number,
): CalendarDays<StaffAvailabilityItem[]> {
  return Object.fromEntries(
    days.map((day, position) => {
      const partitionDate = getApiPartitionDate(day);
      return [
        startIndex + position,
        periods.filter((period) => Number(period.partitionDate) === partitionDate),
      ];
    }),
  );
}
