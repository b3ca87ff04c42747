import { addMinutes, atTimeOf, countMinutes, getEndAfter } from '@/services/activityTimes';
import { I18nService } from '@/services/I18nService';

import type { ActivityForm } from './ActivityForm';

/** From when to when an activity lasts. Whatever is set here stays within its day. */

type Times = Pick<ActivityForm, 'startTime' | 'endTime' | 'duration'>;

const usualDuration = 30;
const { getDateTime, isSameTimeInterval } = I18nService;

/** Midnight, and whatever lies past the day, becomes the day's last minute. */
function getEndTime(day: Date, end: Date): Date {
  const isMidnight = end.getHours() === 0 && end.getMinutes() === 0;
  return isSameTimeInterval(end, day, 'day') && !isMidnight ? end : getDateTime(day, 23, 59);
}

/** In the day's last half hour nothing can start any more: then start and end meet, which nobody can save. */
function getNextHalfHour(day: Date, now: Date): Date {
  const next = I18nService.getNearestHalfAnHour(now);
  return isSameTimeInterval(next, now, 'day') ? atTimeOf(day, next) : getDateTime(day, 23, 59);
}

/** 0 stands for an unknown duration, too. */
export function startingAt(startTime: Date, duration?: number): Required<Times> {
  const minutes = duration || usualDuration;
  return { startTime, endTime: getEndTime(startTime, addMinutes(startTime, minutes)), duration: minutes };
}

export const fromNextHalfHour = (day: Date, now: Date, duration?: number): Times =>
  startingAt(getNextHalfHour(day, now), duration);

/** How long it takes as somebody has set it. An end before the start is one of the next day. */
export const getDuration = (startTime?: Date, endTime?: Date): number | undefined =>
  startTime && endTime && countMinutes(startTime, getEndAfter(startTime, endTime));

/** On another day the activity keeps its hours. One that was saved may run past midnight. */
export const withDate =
  (day: Date) =>
  (form: ActivityForm): ActivityForm => {
    const { startTime, endTime } = form;
    if (!startTime || !endTime) return { ...form, date: day };
    const times = startingAt(atTimeOf(day, startTime), form.duration);
    if (!isSameTimeInterval(startTime, endTime, 'day'))
      times.endTime = addMinutes(times.startTime, times.duration);
    return { ...form, date: day, ...times };
  };

/** From another start on, the activity keeps its length. */
export const withStart =
  (start: Date) =>
  (form: ActivityForm): ActivityForm => ({
    ...form,
    ...startingAt(atTimeOf(form.date, start), form.duration),
  });

/** An end before the start takes the start along, as far as the day reaches. */
export const withEnd =
  (end: Date) =>
  (form: ActivityForm): ActivityForm => {
    const chosen = atTimeOf(form.date, end);
    const endTime = getEndTime(form.date, chosen);
    const { startTime, duration } = form;
    if (!startTime || endTime >= startTime)
      return { ...form, endTime, duration: getDuration(startTime, chosen) };
    const wanted = addMinutes(endTime, -(duration || usualDuration));
    const earlier = isSameTimeInterval(wanted, endTime, 'day') ? wanted : getDateTime(endTime, 0);
    return { ...form, endTime, startTime: earlier, duration: getDuration(earlier, endTime) };
  };

/** A time frame that is switched on again begins at the next half hour. */
export const withAllDay =
  (allDay: boolean) =>
  (form: ActivityForm): ActivityForm => ({
    ...form,
    setTime: !allDay,
    ...(!allDay && fromNextHalfHour(form.date, form.date, form.activityType?.duration)),
  });
