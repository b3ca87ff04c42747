import { useMemo } from 'react';

import { loadClasses, loadPhoneEvents, loadServices, loadTasks } from '@/services/agenda/calendarItems';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import type { StaffAvailabilityItem } from '@/services/domain/calendar';
import { dateFormats, I18nService } from '@/services/I18nService';
import { usePart } from '@/services/records/useRecord';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import type { ActivityForm } from '../form/ActivityForm';

interface Availability {
  periods: StaffAvailabilityItem[];
  /** The signed-in staff member plans their time: what is not planned counts as unavailable. */
  isPlanned: boolean;
}

async function loadAvailability(staffId: string, day: Date): Promise<Availability> {
  const me = RepositoryService.getLoggedStaff().staff?.staffId ?? '';
  const [periods, scheduling] = await Promise.all([
    RepositoryService.getStaffAvailabilities(staffId, day, day).then(dataOf),
    RepositoryService.getStaffAvailabilityScheduling(me, true).then(dataOf),
  ]);
  return {
    periods: periods?.staffAvailabilityItems ?? [],
    isPlanned: !!scheduling?.availabilities?.length,
  };
}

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

/**
 * The day of whoever the activity is assigned to, once it has a time frame; a role has none. Each part of it is a record of
 * its own: one that is refused takes no other with it.
 */
export function useDayTimeline({ date, operator, setTime }: ActivityForm) {
  const day = I18nService.formatDate(date, dateFormats.apiDate);
  const staffId = setTime && operator?.type === 'Staff' ? operator.id : undefined;
  const phone = usePartOfDay('phone events', staffId, day, (_, from) =>
    loadPhoneEvents(from, I18nService.dateAdd(from, 'days', 1)),
  );
  const tasks = usePartOfDay('tasks', staffId, day, (id, from) => loadTasks(id, from, from));
  const services = usePartOfDay('services', staffId, day, (id, from) => loadServices(id, from, from));
  const classes = usePartOfDay('classes', staffId, day, (id, from) => loadClasses(id, from, from));
  const availability = usePartOfDay('availability', staffId, day, loadAvailability);

  const events = useMemo(
    () =>
      [phone.data, tasks.data, services.data, classes.data]
        .flatMap((items) => items ?? [])
        .sort(TaskUtils.sortTasks)
        .reverse(),
    [phone.data, tasks.data, services.data, classes.data],
  );
  const parts = [phone, tasks, services, classes, availability];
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
