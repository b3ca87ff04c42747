import {
  type CalendarDayEvents,
  type CalendarDays,
  type CalendarWeekPosition,
  getDisplayEvents,
  getStaffAvailability,
} from '@/services/agenda/calendarDayEvents';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import { fetchDeviceCalendarEvents } from '@/services/CommonUtils';
import { calendarEventsTypes, type StaffAvailabilityItem } from '@/services/domain/calendar';
import { ProfileSettings, settingKeys } from '@/services/domain/profileSettings';
import { type CalendarItem, taskStatus } from '@/services/domain/tasks';
import { I18nService } from '@/services/I18nService';
import { dataOf } from '@/services/repository/dataOf';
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
  /** When it was loaded. */
  currentDateTime: Date;
}

/** One week of the date grid, of which the last is shorter. */
export interface Week extends CalendarWeekPosition {
  days: readonly Date[];
}

const getStaffId = () => RepositoryService.getLoggedStaff().staff?.staffId ?? '';

/** Fails when any part of the week can't be had. Who may not plan has classes only. */
export async function loadWeek(week: Week): Promise<WeekContent> {
  const from = week.start;
  const to = I18nService.dateAdd(from, 'days', week.days.length);
  const mayPlan = PermissionsUtils.userCanManageAppointments();
  const [phoneEvents, tasks, services, classes, availability] = await Promise.all([
    loadPhoneEvents(from, to),
    mayPlan ? loadTasks(from, to) : [],
    mayPlan ? loadServices(from, to) : [],
    loadClasses(from, to),
    mayPlan ? loadAvailability(week, to) : { availability: {}, showAvailabilities: false },
  ]);
  // What lasts all day stands in the order that this leaves
  const events = [...phoneEvents, ...tasks, ...services, ...classes].sort(TaskUtils.sortTasks).reverse();
  return {
    ...availability,
    week,
    displayEvents: getDisplayEvents(events, week),
    currentDateTime: new Date(),
  };
}

/** Only for those who have switched them on: no one else is asked for their calendar. */
async function loadPhoneEvents(from: Date, to: Date): Promise<CalendarItem[]> {
  const { data } = await RepositoryService.getLoggedUserSettings();
  const setting = ProfileSettings.readSetting(data?.profile, settingKeys.displayNativeCalendarEventsKey);
  if (setting !== 'true') return [];
  return (await fetchDeviceCalendarEvents(from, to)).map(TaskUtils.mapNativeCalendarEvent);
}

async function loadTasks(from: Date, to: Date): Promise<CalendarItem[]> {
  const tasks = dataOf(
    await RepositoryService.getStaffTasks(getStaffId(), from, to, true, false, true, taskStatus.all),
  );
  return (tasks?.items ?? []).map(TaskUtils.mapTask);
}

async function loadServices(from: Date, to: Date): Promise<CalendarItem[]> {
  const [services, facilityServices] = await Promise.all([
    RepositoryService.getStaffEvents(getStaffId(), from, to, calendarEventsTypes.service).then(dataOf),
    RepositoryService.getFacilityServices().then(dataOf),
  ]);
  return TaskUtils.mapServices(services?.eventItems ?? [], facilityServices?.services);
}

async function loadClasses(from: Date, to: Date): Promise<CalendarItem[]> {
  const classes = dataOf(
    await RepositoryService.getStaffEvents(getStaffId(), from, to, calendarEventsTypes.class),
  );
  return (classes?.eventItems ?? []).map(TaskUtils.mapClass);
}

export async function loadAvailability(
  { start, startIndex, days }: Week,
  to = days[days.length - 1],
): Promise<WeekAvailability> {
  const [periods, scheduling] = await Promise.all([
    RepositoryService.getStaffAvailabilities(getStaffId(), start, to).then(dataOf),
    RepositoryService.getStaffAvailabilityScheduling(getStaffId(), true).then(dataOf),
  ]);
  return {
    availability: getStaffAvailability(periods?.staffAvailabilityItems ?? [], days, startIndex),
    showAvailabilities: !!scheduling?.availabilities?.length,
  };
}
