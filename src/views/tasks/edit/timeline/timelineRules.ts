import { countMinutes, getActivityTimes } from '@/services/activityTimes';
import type { DayTimes, StaffAvailabilityItem } from '@/services/domain/calendar';
import type { CalendarItem } from '@/services/domain/tasks';
import { DateUtils } from '@/services/DateUtils';
import { I18nService } from '@/services/I18nService';

import type { ActivityForm } from '../form/ActivityForm';

/** Where things stand on the strip of one day, and what the time frame collides with. One point is one minute. */

const HOUR_WIDTH = 60;
const SLOT_WIDTH = HOUR_WIDTH / 2;
const SLOT_COUNT = 48;
const MARGIN = 15;
const MINUTES_IN_DAY = 24 * 60;
export const STRIP_WIDTH = MINUTES_IN_DAY + 2 * MARGIN;

export interface Range {
  start: Date;
  end: Date;
}

export const getX = (time: Date): number => time.getHours() * HOUR_WIDTH + time.getMinutes() + MARGIN;

export const getWidth = ({ start, end }: Range): number => countMinutes(start, end);

/** The start of the half hour at that place; none at the margins. */
export function getTouchedTime(day: Date, x: number): Date | undefined {
  const slot = Math.floor((x - MARGIN) / SLOT_WIDTH);
  return slot >= 0 && slot < SLOT_COUNT
    ? I18nService.getDateTime(day, Math.floor(slot / 2), (slot % 2) * 30)
    : undefined;
}

/** Scrolled there, the range stands in the middle, or begins at the left when it is too long. */
export function getOffsetToShow(range: Range, windowWidth: number): number {
  const left = getX(range.start);
  const width = getX(range.end) - left;
  if (width > windowWidth) return left - 30;
  const centred = left + width / 2 - windowWidth / 2;
  return Math.min(Math.max(centred, 0), STRIP_WIDTH - windowWidth);
}

export function toRange(day: Date, period: DayTimes): Range {
  const { startTime: start, endTime: end } = getActivityTimes(day, period);
  return { start, end };
}

/** Ranges that touch or overlap become one. */
function merge(ranges: Range[]): Range[] {
  const merged: Range[] = [];
  for (const range of [...ranges].sort((a, b) => a.start.getTime() - b.start.getTime())) {
    const last = merged.at(-1);
    if (!last || range.start > last.end) merged.push({ ...range });
    else if (range.end > last.end) last.end = range.end;
  }
  return merged;
}

export const isAvailable = ({ start, end }: Range, availability: Range[]): boolean =>
  merge(availability).some((range) => DateUtils.datesIntervalsIncluded(start, end, range.start, range.end));

/** Whether something else stands in that time; the activity that is edited does not count. */
export const isTaken = ({ start, end }: Range, events: CalendarItem[], editedId?: string): boolean =>
  events.some(
    ({ id, startTime, endTime }) =>
      id !== editedId &&
      startTime &&
      endTime &&
      DateUtils.dateIntervalsOverlap(start, end, startTime, endTime),
  );

/** When the staff member can be had for this activity: as what, and whether in the facility or live. */
export function getFittingAvailability(
  { activityType, operator, liveEvent }: Pick<ActivityForm, 'activityType' | 'operator' | 'liveEvent'>,
  availability: StaffAvailabilityItem[],
): StaffAvailabilityItem[] {
  const held = operator?.type === 'Staff' ? operator.roles : [];
  const wanted = activityType?.roles?.map(({ id }) => id) ?? [];
  const isFitting = ({ roleId }: StaffAvailabilityItem) =>
    !activityType ||
    activityType.allRoles ||
    (roleId ? wanted.includes(roleId) : wanted.some((id) => held.includes(id)));
  return availability.filter(
    (item) => isFitting(item) && (liveEvent ? (item.live ?? false) : (item.inFacility ?? true)),
  );
}
