import {
  type CalendarDayEvents,
  type CalendarDays,
  type CalendarWeekPosition,
  getDisplayEvents,
  getStaffAvailability,
} from '@/services/agenda/calendarDayEvents';
import { activityKinds, loadPhoneEvents } from '@/services/agenda/activityKinds';
import { loadStaffAvailability } from '@/services/agenda/staffAvailability';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import type { StaffAvailabilityItem } from '@/services/domain/calendar';
import { I18nService } from '@/services/I18nService';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';

export interface WeekAvailability {
  availability: CalendarDays<StaffAvailabilityItem[]>;
  /** The staff member plans their time: what they have not planned counts as unavailable. */
  showAvailabilities: boolean;
}

/** What the calendar shows of one week, by the days' indices. */
export interface WeekContent extends WeekAvailability {
  /** None before the first one has arrived. */
  week?: Week;
  displayEvents: CalendarDays<CalendarDayEvents>;
}

/** One week of the date grid, of which the last is shorter. */
export interface Week extends CalendarWeekPosition {
  days: readonly Date[];
}

/** Fails when any part of the week can't be had. Who may not plan has classes only. */
export async function loadWeek(week: Week, showsPhoneEvents: boolean): Promise<WeekContent> {
  const from = week.start;
  const to = I18nService.dateAdd(from, 'days', week.days.length);
  const mayPlan = PermissionsUtils.userCanManageAppointments();
  const { calendarEvent: _, ...others } = activityKinds;
  const kinds = Object.values(others).filter(({ isPlanned }) => mayPlan || !isPlanned);
  const [items, availability] = await Promise.all([
    Promise.all([
      showsPhoneEvents ? loadPhoneEvents(from, to) : [],
      ...kinds.map(({ load }) => load(RepositoryService.getLoggedStaffId(), from, to)),
    ]),
    mayPlan ? loadAvailability(week, to) : { availability: {}, showAvailabilities: false },
  ]);
  // All-day events are shown in the order that the reversal gives them
  const events = items.flat().sort(TaskUtils.sortTasks).reverse();
  return { ...availability, week, displayEvents: getDisplayEvents(events, week) };
}

export async function loadAvailability(
  { start, startIndex, days }: Week,
  to = I18nService.dateAdd(start, 'days', days.length - 1),
): Promise<WeekAvailability> {
  const { periods, isPlanned } = await loadStaffAvailability(RepositoryService.getLoggedStaffId(), start, to);
  return { availability: getStaffAvailability(periods, days, startIndex), showAvailabilities: isPlanned };
}
