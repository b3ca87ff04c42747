import { fetchDeviceCalendarEvents } from '@/services/CommonUtils';
import { calendarEventsTypes } from '@/services/domain/calendar';
import { ProfileSettings, settingKeys } from '@/services/domain/profileSettings';
import { type CalendarItem, type CalendarItemUser, eventTypes, taskStatus } from '@/services/domain/tasks';
import { PlatformError } from '@/services/PlatformError';
import { getApiDate, getApiPartitionDate } from '@/services/repository/apiDates';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { mapClass, mapNativeCalendarEvent, mapServices, mapTask } from './activityMapping';
import { saveMarks } from './appointments';
import { getServiceShop } from './serviceShops';
import { deleteTask, markTask } from './tasks';

/** What stands in a staff member's calendar: how each kind of it is loaded, marked and deleted. */

/** Only for those who have switched them on: no one else is asked for their calendar. */
export async function loadPhoneEvents(from: Date, to: Date): Promise<CalendarItem[]> {
  const { data } = await RepositoryService.getLoggedUserSettings();
  const setting = ProfileSettings.readSetting(data?.profile, settingKeys.displayNativeCalendarEventsKey);
  if (setting !== 'true') return [];
  return (await fetchDeviceCalendarEvents(from, to)).map(mapNativeCalendarEvent);
}

export async function loadTasks(staffId: string, from: Date, to: Date): Promise<CalendarItem[]> {
  const tasks = dataOf(
    await RepositoryService.getStaffTasks(staffId, from, to, true, false, true, taskStatus.all),
  );
  return (tasks?.items ?? []).map(mapTask);
}

export async function loadServices(staffId: string, from: Date, to: Date): Promise<CalendarItem[]> {
  const [services, facilityServices] = await Promise.all([
    RepositoryService.getStaffEvents(staffId, from, to, calendarEventsTypes.service).then(dataOf),
    RepositoryService.getFacilityServices().then(dataOf),
  ]);
  return mapServices(services?.eventItems ?? [], facilityServices?.services);
}

export async function loadClasses(staffId: string, from: Date, to: Date): Promise<CalendarItem[]> {
  const classes = dataOf(
    await RepositoryService.getStaffEvents(staffId, from, to, calendarEventsTypes.class),
  );
  return (classes?.eventItems ?? []).map(mapClass);
}

export const getUserIds = (users: Pick<CalendarItemUser, 'userId'>[] = []): string[] =>
  users.flatMap(({ userId }) => userId ?? []);

type ItemToMark = Pick<CalendarItem, 'id' | 'type' | 'date' | 'isMultiUserTask' | 'users'>;

/** Fails when the platform does not take the mark. Every participant of a service gets the same one. */
export async function markCalendarItem(item: ItemToMark, done: boolean): Promise<void> {
  const { id, type, date, isMultiUserTask, users } = item;
  if (type === eventTypes.task) await markTask({ taskId: id, isMultiUserTask }, done);
  else if (type === eventTypes.service) {
    const marks = Object.fromEntries(getUserIds(users).map((userId) => [userId, done]));
    await saveMarks({ id, partitionDate: getApiPartitionDate(date) }, marks, getApiDate(date));
  }
}

/** Of the participants of a service, some are unbooked and another one is not. */
export class PartlyUnbooked extends PlatformError {
  constructor(
    refusal: PlatformError,
    readonly unbookedUserIds: string[],
  ) {
    super(refusal.message, refusal);
  }
}

/** Fails when the platform does not delete the task, or keeps a participant of the service booked. */
export async function deleteCalendarItem(item: CalendarItem): Promise<void> {
  const { id: taskId, type, isMultiUserTask, users } = item;
  if (type === eventTypes.task) await deleteTask({ taskId, isMultiUserTask });
  else if (type === eventTypes.service) {
    const shop = await getServiceShop();
    const userIds = getUserIds(users);
    const answers = await Promise.allSettled(userIds.map((userId) => shop.unbook(item, userId)));
    const refused = answers.find(({ status }) => status === 'rejected') as PromiseRejectedResult | undefined;
    if (refused)
      throw new PartlyUnbooked(
        refused.reason,
        userIds.filter((_, position) => answers[position].status === 'fulfilled'),
      );
  }
}
