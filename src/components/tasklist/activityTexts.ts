import type { CalendarItem } from '@/services/domain/tasks';
import { dateFormats, I18nService } from '@/services/I18nService';
import { TextUtils } from '@/services/TextUtils';

/** "09:00 - 10:00"; none for an activity without a time frame. */
export function getTimes({
  startTime,
  endTime,
}: Pick<CalendarItem, 'startTime' | 'endTime'>): string | undefined {
  if (!startTime || !endTime) return undefined;
  return [startTime, endTime].map((time) => I18nService.formatDate(time, dateFormats.time)).join(' - ');
}

export const isFull = ({ participants = 0, maxParticipants }: CalendarItem): boolean =>
  !!maxParticipants && participants >= maxParticipants;

const getFill = ({ participants = 0, maxParticipants }: CalendarItem) =>
  maxParticipants ? `${participants}/${maxParticipants}` : `${participants}`;

/** "3/10 enrolled", for an activity that several contacts share. */
export const getEnrolledInTask = (item: CalendarItem): string =>
  `${getFill(item)} ${TextUtils.toLowerCase(I18nService.t('S53'))}`;

/** "3/20 enrolled", for a class. */
export const getEnrolledInClass = (item: CalendarItem): string =>
  item.participants === 1 && !item.maxParticipants
    ? I18nService.t('S369')
    : I18nService.t('S368', getFill(item));
