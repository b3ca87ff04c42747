import { phoneCalendar } from '@/device/calendar';
import { fetchDeviceCalendarEvents } from '@/services/CommonUtils';
import { calendarEventsTypes } from '@/services/domain/calendar';
import { ProfileSettings, settingKeys } from '@/services/domain/profileSettings';
import {
  type CalendarItem,
  type CalendarItemUser,
  type EventType,
  type OnDeleteGoBackToView,
  taskStatus,
  type TaskStatus,
} from '@/services/domain/tasks';
import { I18nService } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { getApiDate, getApiPartitionDate } from '@/services/repository/apiDates';
import { dataOf } from '@/services/repository/dataOf';
import { mapTask } from '@/services/repository/mappers/taskMappers';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { mapClass, mapNativeCalendarEvent, mapServices } from './activityMapping';
import { cancelAppointment } from './cancelAppointment';
import { getClassId } from './findUpdatedClass';
import { addressOf, markParticipants } from './movedAppointments';
import { deleteTask, markTask } from './tasks';

/** What can be done with one kind of activity, wherever it is shown. */
interface ActivityKind {
  /** What a staff member has of it in their calendar, both days included. */
  load: (staffId: string, from: Date, to: Date) => Promise<CalendarItem[]>;
  /** It concerns only who may plan appointments. */
  isPlanned: boolean;
  open: (item: CalendarItem, goBackTo: OnDeleteGoBackToView, onChanged?: () => void) => void;
  /** Where nobody can tick it there is none. Fails when the platform does not take the mark. */
  mark: ((item: ItemToMark, done: boolean) => Promise<void>) | null;
  /** The same of deleting. From an appointment one contact can leave alone. */
  delete: ((item: CalendarItem, onlyUserId?: string) => Promise<void>) | null;
}

/** Another kind of activity is another entry; those that show on the same moment of a day are drawn in this order. */
export const activityKinds: Record<EventType, ActivityKind> = {
  calendarEvent: {
    load: async (_, from, to) => ((await wantsPhoneEvents()) ? loadPhoneEvents(from, to) : []),
    isPlanned: false,
    open: (event, _, onChanged) => void openPhoneEvent(event, onChanged),
    mark: null,
    delete: null,
  },
  task: {
    load: loadTasks,
    isPlanned: true,
    open: ({ id }, goBackTo) => NavigationService.goToTaskDetail(id, goBackTo),
    mark: markTask,
    delete: deleteTask,
  },
  service: {
    load: loadServices,
    isPlanned: true,
    open(service, goBackTo) {
      const { id, partitionDate, bookingId, ...booked } = addressOf(service);
      NavigationService.goToServiceDetail(id, partitionDate, goBackTo, bookingId, booked);
    },
    mark: markService,
    delete: cancelAppointment,
  },
  class: {
    load: loadClasses,
    isPlanned: false,
    open: ({ id, date, partitionDate = getApiPartitionDate(date) }) =>
      NavigationService.goToClassDetail(getClassId(id), partitionDate),
    mark: null,
    delete: null,
  },
};

/** Only those who have switched them on are asked for their calendar. */
export async function wantsPhoneEvents(): Promise<boolean> {
  const settings = dataOf(await RepositoryService.getLoggedUserSettings());
  return (
    ProfileSettings.readSetting(settings?.profile, settingKeys.displayNativeCalendarEventsKey) === 'true'
  );
}

export async function loadPhoneEvents(from: Date, to: Date): Promise<CalendarItem[]> {
  const events = await fetchDeviceCalendarEvents(from, I18nService.dateAdd(to, 'days', 1));
  return events.map(mapNativeCalendarEvent);
}

/** It opens in the phone's own dialog; `onChanged` tells that it was not only looked at. */
async function openPhoneEvent(
  { id, date, startTime = date }: CalendarItem,
  onChanged?: () => void,
): Promise<void> {
  try {
    if (await phoneCalendar.openEvent(id, startTime)) onChanged?.();
  } catch (error) {
    // The phone's event may have been deleted since it was listed
    NotificationService.showFailure(error);
  }
}

interface TaskChoice {
  status?: TaskStatus;
  /** Only those of contacts who are in the facility now. */
  onlyWhoIsIn?: boolean;
  includeRoleTasks?: boolean;
}

/** Without days: of any day. */
export async function loadTasks(
  staffId: string,
  from: Date | null,
  to: Date | null,
  { status = taskStatus.all, onlyWhoIsIn = false, includeRoleTasks = true }: TaskChoice = {},
): Promise<CalendarItem[]> {
  const tasks = dataOf(
    await RepositoryService.getStaffTasks(staffId, from, to, true, onlyWhoIsIn, includeRoleTasks, status),
  );
  return (tasks?.items ?? []).map(mapTask);
}

/** Whether the platform lists it there. */
export function isOwnActivity(
  { staffId, assignedToStaff = staffId }: CalendarItem,
  includeRoleTasks = true,
): boolean {
  const { staff } = RepositoryService.getLoggedStaff();
  const ownRoles = includeRoleTasks ? staff?.roles.map((role) => `role_${role}`) : [];
  return !!assignedToStaff && [staff?.staffId, ...(ownRoles ?? [])].includes(assignedToStaff);
}

export async function loadServices(
  staffId: string,
  from: Date,
  to: Date,
  onlyNotEnded = false,
): Promise<CalendarItem[]> {
  const [services, facilityServices] = await Promise.all([
    RepositoryService.getStaffEvents(staffId, from, to, calendarEventsTypes.service).then(dataOf),
    RepositoryService.getFacilityServices().then(dataOf),
  ]);
  return mapServices(services?.eventItems ?? [], facilityServices?.services, onlyNotEnded);
}

export async function loadClasses(staffId: string, from: Date, to: Date): Promise<CalendarItem[]> {
  const classes = dataOf(
    await RepositoryService.getStaffEvents(staffId, from, to, calendarEventsTypes.class),
  );
  return (classes?.eventItems ?? []).map(mapClass);
}

export const getUserIds = (users: Pick<CalendarItemUser, 'userId'>[] = []): string[] =>
  users.flatMap(({ userId }) => userId ?? []);

type ItemToMark = Pick<CalendarItem, 'id' | 'date' | 'isMultiUserTask' | 'users'> & Partial<CalendarItem>;

/** Every participant of a service gets the same mark. */
async function markService(service: ItemToMark, done: boolean): Promise<void> {
  const marks = Object.fromEntries(getUserIds(service.users).map((userId) => [userId, done]));
  await markParticipants(service, marks, getApiDate(service.date));
}
