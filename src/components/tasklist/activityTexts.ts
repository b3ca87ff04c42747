/*
 * Turns the times and participant counts of an activity into the short texts its cards show, with
 * one shared rule for writing a count against its limit.
 */
import { texts } from '@/i18n/texts';
import type { CalendarItem } from '@/services/domain/tasks';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { TextUtils } from '@/services/TextUtils';

/** "09:00 - 10:00"; none for an activity without a time frame. */
export function getTimes({
  startTime,
  endTime,
}: Pick<CalendarItem, 'startTime' | 'endTime'>): string | undefined {
  // Half a time frame counts as none, so callers can fall back to another text.
  if (!startTime || !endTime) return undefined;
  return [startTime, endTime].map((time) => I18nService.formatDate(time, dateFormats.time)).join(' - ');
}

/**
 * A limit of 0 or none means unlimited, so never full; with a limit of 10, both 10 and 12
 * participants are full.
 */
export const isFull = ({ participants = 0, maxParticipants }: CalendarItem): boolean =>
  !!maxParticipants && participants >= maxParticipants;

const getFill = ({ participants = 0, maxParticipants }: CalendarItem) =>
  maxParticipants ? `${participants}/${maxParticipants}` : `${participants}`;

/** "3/10 enrolled", for an activity that several contacts share. */
export const getEnrolledInTask = (item: CalendarItem): string =>
  `${getFill(item)} ${TextUtils.toLowerCase(t(texts.enrolled))}`;

/** "3/20 enrolled", for a class. */
export const getEnrolledInClass = (item: CalendarItem): string =>
  item.participants === 1 && !item.maxParticipants
    ? t(texts.oneEnrolled)
    : t(texts.enrolledCount, getFill(item));
