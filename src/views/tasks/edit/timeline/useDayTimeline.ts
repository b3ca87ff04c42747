import { useMemo } from 'react';

import { activityKinds } from '@/services/agenda/activityKinds';
import { loadStaffAvailability } from '@/services/agenda/staffAvailability';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import type { CalendarItem, EventType } from '@/services/domain/tasks';
import { dateFormats, I18nService } from '@/services/I18nService';
import type { RecordView } from '@/services/records/OpenRecord';
import { usePart } from '@/services/records/useRecord';
import { useEvents } from '@/services/useEvents';

import type { ActivityForm } from '../form/ActivityForm';

function usePartOfDay<Data>(
  name: string,
  staffId: string | undefined,
  day: string,
  load: (staffId: string, day: Date) => Promise<Data>,
) {
  return usePart(`${name} of ${staffId} on ${day}`, async () =>
    staffId ? load(staffId, I18nService.parseDate(day, dateFormats.apiDate)) : undefined,
  );
}

export type DayTimeline = ReturnType<typeof useDayTimeline>;

/**
 * The day of whoever the activity is assigned to, once it has a time frame; a role has none. Each part of it is a record of
 * its own: one that is refused takes no other with it.
 */
export function useDayTimeline({ date, operator, setTime }: ActivityForm) {
  const day = I18nService.formatDate(date, dateFormats.apiDate);
  const staffId = setTime && operator?.type === 'Staff' ? operator.id : undefined;
  const useKind = (type: EventType) =>
    usePartOfDay(type, staffId, day, (id, from) => activityKinds[type].load(id, from, from));
  const kinds: Record<EventType, RecordView<CalendarItem[] | undefined>> = {
    calendarEvent: useKind('calendarEvent'),
    task: useKind('task'),
    service: useKind('service'),
    class: useKind('class'),
  };
  const availability = usePartOfDay('availability', staffId, day, (id, from) =>
    loadStaffAvailability(id, from, from),
  );

  const { calendarEvent, task, service, class: gymClass, ...others } = kinds;
  // Another kind doesn't compile before it joins the events below
  void (others satisfies Record<string, never>);
  const events = useMemo(
    () =>
      [calendarEvent, task, service, gymClass]
        .flatMap(({ data }) => data ?? [])
        .sort(TaskUtils.sortTasks)
        .reverse(),
    [calendarEvent, task, service, gymClass],
  );
  const parts = [...Object.values(kinds), availability];
  const readAgain = () => parts.forEach((part) => void part.readAgain());
  useEvents({ taskUpdated: readAgain, serviceErrored: readAgain });
  const failed = parts.filter(({ failure }) => failure !== undefined);
  return {
    events,
    availability: availability.data,
    isLoading: parts.some(({ data, failure, isLoading }) => isLoading && !data && failure === undefined),
    /** Why something of the day is missing. */
    failure: failed[0]?.failure,
    isRetrying: failed.some(({ isLoading }) => isLoading),
    retry: () => failed.forEach(({ reload }) => void reload()),
  };
}
