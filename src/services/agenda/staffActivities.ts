/*
 * Loads a staff member's calendar for a span of time, with one function for each kind of entry.
 * Each fetches its own rows and maps them to `CalendarItem`, so that the kinds can stand in one
 * list. They share no state and may run in any order or side by side.
 */
import { fetchDeviceCalendarEvents } from '@/services/CommonUtils';
import { calendarEventsTypes } from '@/services/domain/calendar';
import { ProfileSettings, settingKeys } from '@/services/domain/profileSettings';
import { type CalendarItem, taskStatus } from '@/services/domain/tasks';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { mapClass, mapNativeCalendarEvent, mapServices, mapTask } from './activityMapping';

/** What stands in a staff member's calendar, by its kinds. */

/** Only for those who have switched them on: no one else is asked for their calendar. */
export async function loadPhoneEvents(from: Date, to: Date): Promise<CalendarItem[]> {
  // No staff id is passed in: the settings are those of the logged-in user, and the events come
  // from the device in use.
  const { data } = await RepositoryService.getLoggedUserSettings();
  const setting = ProfileSettings.readSetting(data?.profile, settingKeys.displayNativeCalendarEventsKey);
  // The setting is a text, so a missing value counts as switched off, like anything else but
  // 'true'.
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
  // Neither request needs the other, so they run together; if one rejects, no services are
  // returned at all.
  const [services, facilityServices] = await Promise.all([
    RepositoryService.getStaffEvents(staffId, from, to, calendarEventsTypes.service).then(dataOf),
    RepositoryService.getFacilityServices().then(dataOf),
  ]);
  return mapServices(services?.eventItems ?? [], facilityServices?.services);
}

export async function loadClasses(staffId: string, from: Date, to: Date): Promise<CalendarItem[]> {
  // The same call as for services, told apart by the event type alone.
  const classes = dataOf(
    await RepositoryService.getStaffEvents(staffId, from, to, calendarEventsTypes.class),
  );
  return (classes?.eventItems ?? []).map(mapClass);
}
