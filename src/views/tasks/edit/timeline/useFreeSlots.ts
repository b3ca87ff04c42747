import { useEffect, useEffectEvent } from 'react';

import { dateFormats, I18nService } from '@/services/I18nService';
import { useRecord } from '@/services/records/useRecord';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import type { ActivityEditor, EditedActivity } from '../ActivityEditor';
import { type ActivityForm, isStaffScheduled } from '../form/ActivityForm';
import { toAssignee } from '../form/operators';
import { startingAt } from '../form/timeFrame';

export interface FreeSlots {
  isLoading: boolean;
  /** The times at which the service can start; none while they are not known. */
  slots?: Date[];
  retry: () => void;
}

/** What the free times depend on; none for an activity that can start at any time. */
function getQuestion({ activityType, date, operator, liveEvent }: ActivityForm) {
  if (!activityType || !operator || !isStaffScheduled(activityType)) return undefined;
  const day = I18nService.formatDate(date, dateFormats.apiDate);
  return JSON.stringify([activityType.id, day, toAssignee(operator), liveEvent]);
}

async function loadSlots(question: string): Promise<Date[]> {
  const [serviceId, day, assignee, liveEvent] = JSON.parse(question);
  const answer = requireData(
    await RepositoryService.getServiceAvailabilites(serviceId, day, assignee, liveEvent),
  );
  const date = I18nService.parseDate(day, dateFormats.apiDate);
  return (answer.availabilities ?? []).map(({ startHour, startMinutes }) =>
    I18nService.getDateTime(date, startHour, startMinutes),
  );
}

/** The next one from then on; the first where all are before. */
export function getNearestSlot(slots: Date[], time: Date): Date | undefined {
  const waitFor = (slot: Date) => {
    const minutes = I18nService.dateDiff(slot, time, 'minutes');
    return minutes < 0 ? Infinity : minutes;
  };
  return [...slots].sort((a, b) => waitFor(a) - waitFor(b) || a.getTime() - b.getTime())[0];
}

const has = (slots: Date[], time?: Date) =>
  !!time && slots.some((slot) => I18nService.isSameTimeInterval(slot, time, 'minute'));

/**
 * The free times of a service that its staff member's timetable schedules; nothing for other activities. A form with
 * another time moves to the nearest one. What is booked already is not free, and still can stay.
 */
export function useFreeSlots(
  editor: ActivityEditor,
  { form, initial, saved }: EditedActivity,
): FreeSlots | undefined {
  const question = getQuestion(form);
  const bookedStart = saved && question === getQuestion(initial) ? initial.startTime : undefined;
  const times = useRecord(`free times ${question}`, async () => (question ? loadSlots(question) : undefined));
  const slots = times.data && withBooked(times.data, bookedStart);

  const settle = useEffectEvent(() => {
    if (!slots || has(slots, form.startTime)) return;
    const start = bookedStart ?? getNearestSlot(slots, form.startTime ?? new Date());
    const frame = start
      ? startingAt(start, form.activityType?.duration)
      : { startTime: undefined, endTime: undefined };
    editor.adjust((latest) => ({ ...latest, ...frame }));
  });
  useEffect(() => settle(), [times.data]);

  if (!question) return undefined;
  const isLoading = times.isLoading || (!slots && times.failure === undefined);
  return { isLoading, slots, retry: () => void times.reload() };
}

function withBooked(free: Date[], booked?: Date): Date[] {
  const slots = booked && !has(free, booked) ? [...free, booked] : [...free];
  return slots.sort((a, b) => a.getTime() - b.getTime());
}
