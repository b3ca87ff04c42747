import { getEndAfter } from '@/services/activityTimes';
import { I18nService } from '@/services/I18nService';

import type { ActivityForm } from './ActivityForm';

/** From when to when an activity lasts. Whatever is set here stays within its day. */

type Times = Pick<ActivityForm, 'startTime' | 'endTime'>;

const usualDuration = 30;
const { dateAdd, dateDiff, getDateTime, isSameTimeInterval } = I18nService;

const atTimeOf = (day: Date, time: Date) => getDateTime(day, time.getHours(), time.getMinutes());

/** Midnight, and whatever lies past the day, becomes the day's last minute. */
export function getEndTime(day: Date, end: Date): Date {
  const isMidnight = end.getHours() === 0 && end.getMinutes() === 0;
  return isSameTimeInterval(end, day, 'day') && !isMidnight ? end : getDateTime(day, 23, 59);
}

/** In the day's last half hour nothing can start any more: then start and end meet, which nobody can save. */
function getNextHalfHour(day: Date, now: Date): Date {
  const next = I18nService.getNearestHalfAnHour(now);
  return isSameTimeInterval(next, now, 'day') ? atTimeOf(day, next) : getDateTime(day, 23, 59);
}

const lasting = (startTime: Date, minutes: number): Times => ({
  startTime,
  endTime: getEndTime(startTime, dateAdd(startTime, 'minutes', minutes)),
});

const lengthOf = ({ startTime, endTime }: Times): number =>
  startTime && endTime ? Math.max(dateDiff(endTime, startTime, 'minutes'), 0) : usualDuration;

/** 0 stands for an unknown duration, too. */
export const startingAt = (startTime: Date, duration?: number): Times =>
  lasting(startTime, duration || usualDuration);

export const fromNextHalfHour = (day: Date, now: Date, duration?: number): Times =>
  startingAt(getNextHalfHour(day, now), duration);

/** On another day the activity keeps its time frame. */
export const withDate =
  (day: Date) =>
  (form: ActivityForm): ActivityForm => {
    const startTime = form.startTime && atTimeOf(day, form.startTime);
    const endTime = form.endTime && atTimeOf(day, form.endTime);
    return {
      ...form,
      date: day,
      startTime,
      endTime: startTime && endTime && getEndAfter(startTime, endTime),
    };
  };

/** From another start on, the activity keeps its length. */
export const withStart =
  (start: Date) =>
  (form: ActivityForm): ActivityForm => ({
    ...form,
    ...lasting(atTimeOf(form.date, start), lengthOf(form)),
  });

/** An end before the start takes the start along, as far as the day reaches. */
export const withEnd =
  (end: Date) =>
  (form: ActivityForm): ActivityForm => {
    const endTime = getEndTime(form.date, atTimeOf(form.date, end));
    const { startTime } = form;
    if (!startTime || dateDiff(endTime, startTime, 'minutes') >= 0) return { ...form, endTime };
    const earlier = dateAdd(endTime, 'minutes', -lengthOf(form));
    return {
      ...form,
      endTime,
      startTime: isSameTimeInterval(earlier, endTime, 'day') ? earlier : getDateTime(endTime, 0),
    };
  };

/** A time frame that is switched on again begins at the next half hour. */
export const withAllDay =
  (allDay: boolean) =>
  (form: ActivityForm): ActivityForm => ({
    ...form,
    setTime: !allDay,
    ...(!allDay && fromNextHalfHour(form.date, form.date, form.activityType?.duration)),
  });
