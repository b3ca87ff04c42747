import { loadClasses, loadPhoneEvents, loadServices, loadTasks } from '@/services/agenda/calendarItems';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import type { StaffAvailabilityItem } from '@/services/domain/calendar';
import type { CalendarItem } from '@/services/domain/tasks';
import { dateFormats, I18nService } from '@/services/I18nService';
import { useRecord } from '@/services/records/useRecord';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import type { ActivityForm } from '../form/ActivityForm';

/** What is known of a staff member's day. */
export interface DayTimeline {
  events: CalendarItem[];
  availability: StaffAvailabilityItem[];
  /** The staff member plans their time: what they have not planned counts as unavailable. */
  showAvailabilities: boolean;
}

const nobodysDay: DayTimeline = { events: [], availability: [], showAvailabilities: false };

async function loadDay(staffId: string, date: Date): Promise<DayTimeline> {
  const day = I18nService.getStartUnitDate(date, 'day');
  const me = RepositoryService.getLoggedStaff().staff?.staffId ?? '';
  const [phoneEvents, tasks, services, classes, periods, scheduling] = await Promise.all([
    loadPhoneEvents(day, I18nService.dateAdd(day, 'days', 1)),
    loadTasks(staffId, day, day),
    loadServices(staffId, day, day),
    loadClasses(staffId, day, day),
    RepositoryService.getStaffAvailabilities(staffId, day, day).then(dataOf),
    RepositoryService.getStaffAvailabilityScheduling(me, true).then(dataOf),
  ]);
  return {
    events: [...phoneEvents, ...tasks, ...services, ...classes].sort(TaskUtils.sortTasks).reverse(),
    availability: periods?.staffAvailabilityItems ?? [],
    showAvailabilities: !!scheduling?.availabilities?.length,
  };
}

/** The day of whoever the activity is assigned to, once it has a time frame. A role has no day. */
export function useDayTimeline({ date, operator, setTime }: ActivityForm) {
  const day = I18nService.formatDate(date, dateFormats.apiDate);
  const staffId = setTime && operator?.type === 'Staff' ? operator.id : undefined;
  return useRecord(`day ${day} of ${staffId}`, async () =>
    staffId ? loadDay(staffId, I18nService.parseDate(day, dateFormats.apiDate)) : nobodysDay,
  );
}
