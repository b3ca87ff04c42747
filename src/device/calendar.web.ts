import type { PhoneCalendar, PhoneCalendarEvent } from './calendar';
import type { PermissionState } from './permission';

/**
 * The calendar of the phone that the browser plays, in two items of the page's local storage:
 * "phone:calendar" is a list of `PhoneCalendarEvent`, and "phone:calendarPermission" a `PermissionState`
 * ("denied", that is not asked yet, at first; asking grants it unless it is "blocked").
 */
const readEvents = (): PhoneCalendarEvent[] => JSON.parse(localStorage.getItem('phone:calendar') ?? '[]');
const readPermission = () =>
  (localStorage.getItem('phone:calendarPermission') ?? 'denied') as PermissionState;

export const phoneCalendar: PhoneCalendar = {
  getPermission: async () => readPermission(),
  async requestPermission() {
    if (readPermission() === 'denied') localStorage.setItem('phone:calendarPermission', 'granted');
    return readPermission();
  },
  async getEvents(start, end) {
    return readEvents().filter(
      ({ startDate, endDate }) =>
        Date.parse(startDate) < Date.parse(end) && Date.parse(endDate) > Date.parse(start),
    );
  },
  /** There is no dialog to show. */
  openEvent: async () => false,
};
