import type { PhoneCalendar, PhoneCalendarEvent } from './calendar';
import { playedPermission } from './playedPermission';

/**
 * The calendar of the phone that the browser plays: the item "phone:calendar" of the page's local storage is a list of
 * `PhoneCalendarEvent`. Its permission is called "calendar".
 */
const readEvents = (): PhoneCalendarEvent[] => JSON.parse(localStorage.getItem('phone:calendar') ?? '[]');
const permission = playedPermission('calendar');

export const phoneCalendar: PhoneCalendar = {
  getPermission: async () => permission.read() ?? 'denied',
  requestPermission: async () => permission.ask(),
  async getEvents(start, end) {
    return readEvents().filter(
      ({ startDate, endDate }) =>
        Date.parse(startDate) < Date.parse(end) && Date.parse(endDate) > Date.parse(start),
    );
  },
  /** There is no dialog to show. */
  openEvent: async () => false,
};
