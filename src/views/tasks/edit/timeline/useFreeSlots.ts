import { useEffect, useEffectEvent, useState } from 'react';

import { dateFormats, I18nService } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PlatformError } from '@/services/PlatformError';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import type { ActivityEditor, EditedActivity } from '../ActivityEditor';
import { type EditTaskFormState, isStaffScheduled } from '../form/EditTaskFormState';
import { toAssignee } from '../form/operators';
import { startingAt } from '../form/timeFrame';

export interface FreeSlots {
  isLoading: boolean;
  /** The times at which the service can start; none while they are not known. */
  slots?: Date[];
  retry: () => void;
}

/** What the free times depend on; none for an activity that can start at any time. */
function getQuestion({ taskType, date, operator, liveEvent }: EditTaskFormState) {
  if (!taskType || !operator || !isStaffScheduled(taskType)) return undefined;
  const day = I18nService.formatDate(date, dateFormats.apiDate);
  return JSON.stringify([taskType.id, day, toAssignee(operator), liveEvent]);
}

async function loadSlots(question: string): Promise<Date[]> {
  const [serviceId, day, assignee, liveEvent] = JSON.parse(question);
  const answer = dataOf(await RepositoryService.getServiceAvailabilites(serviceId, day, assignee, liveEvent));
  if (!answer) throw new PlatformError();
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
  const [answer, setAnswer] = useState<{ question: string; slots?: Date[] }>();
  const [tries, setTries] = useState(0);
  const question = getQuestion(form);
  const bookedStart = saved && question === getQuestion(initial) ? initial.startTime : undefined;

  const take = useEffectEvent((asked: string, free: Date[]) => {
    const slots = !bookedStart || has(free, bookedStart) ? free : [...free, bookedStart];
    slots.sort((a, b) => a.getTime() - b.getTime());
    setAnswer({ question: asked, slots });
    if (has(slots, form.startTime)) return;
    const start = bookedStart ?? getNearestSlot(slots, form.startTime ?? new Date());
    const times = start
      ? startingAt(start, form.taskType?.duration)
      : { startTime: undefined, endTime: undefined };
    editor.adjust((latest) => ({ ...latest, ...times }));
  });

  useEffect(() => {
    if (!question) return;
    let isCurrent = true;
    loadSlots(question).then(
      (slots) => isCurrent && take(question, slots),
      (error: unknown) => {
        if (!isCurrent) return;
        setAnswer({ question });
        NotificationService.showGeneralFailure(error);
      },
    );
    return () => {
      isCurrent = false;
    };
  }, [question, tries]);

  if (!question) return undefined;
  const isAnswered = answer?.question === question;
  return {
    isLoading: !isAnswered,
    slots: isAnswered ? answer.slots : undefined,
    retry: () => {
      setAnswer(undefined);
      setTries((count) => count + 1);
    },
  };
}
