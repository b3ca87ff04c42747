import type { PhoneCalendarEvent } from '@/device/calendar';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import { fetchDeviceCalendarEvents } from '@/services/CommonUtils';
import { ProfileSettings, settingKeys } from '@/services/domain/profileSettings';
import type { CalendarItem } from '@/services/domain/tasks';
import { I18nService } from '@/services/I18nService';
import { RepositoryService } from '@/services/repository/RepositoryService';

/** Only for those who have switched them on: no one else is asked for their calendar. */
export async function loadPhoneEvents(from: Date, to: Date): Promise<CalendarItem[]> {
  const { data } = await RepositoryService.getLoggedUserSettings();
  const setting = ProfileSettings.readSetting(data?.profile, settingKeys.displayNativeCalendarEventsKey);
  if (setting !== 'true') return [];
  return (await fetchDeviceCalendarEvents(from, to)).flatMap(mapPhoneEvent);
}

/** One that takes several whole days gives an item for each of them. */
export function mapPhoneEvent(event: PhoneCalendarEvent): CalendarItem[] {
  const item = TaskUtils.mapNativeCalendarEvent(event);
  if (!event.allDay) return [item];
  // Phones end the last day at its midnight or a second before it, and a day on which clocks change has 23 or 25 hours
  const dayCount = Math.round(I18nService.dateDiff(event.endDate, event.startDate, 'hours') / 24);
  return Array.from({ length: Math.max(dayCount, 1) }, (_, position) => ({
    ...item,
    date: I18nService.dateAdd(item.date, 'days', position),
  }));
}
