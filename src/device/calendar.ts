import * as Calendar from 'expo-calendar';

import { type PermissionState, toPermissionState } from './permission';

/** An event of the phone's own calendars. */
export interface PhoneCalendarEvent {
  id: string;
  title: string;
  /** ISO 8601. */
  startDate: string;
  endDate: string;
  allDay: boolean;
  calendar?: { color?: string };
  attendees?: { name: string }[];
}

export interface PhoneCalendar {
  getPermission: () => Promise<PermissionState>;
  requestPermission: () => Promise<PermissionState>;
  /** The events of all the phone's calendars that touch the range, given in ISO 8601. */
  getEvents: (start: string, end: string) => Promise<PhoneCalendarEvent[]>;
  /**
   * Shows one event in the phone's own dialog, where it can be changed; false when the dialog was only cancelled. All
   * events of a series share one id: the one that `time` lies in is shown, or the next.
   */
  openEvent: (id: string, time: Date) => Promise<boolean>;
}

const DAY_MSEC = 86_400_000;
const listCalendars = () => Calendar.getCalendars(Calendar.EntityTypes.EVENT);

export const phoneCalendar: PhoneCalendar = {
  getPermission: async () => toPermissionState(await Calendar.getCalendarPermissions()),
  requestPermission: async () => toPermissionState(await Calendar.requestCalendarPermissions()),

  async getEvents(start, end) {
    const calendars = await listCalendars();
    const events = await Calendar.listEvents(calendars, new Date(start), new Date(end));
    return Promise.all(
      events.map(async (event) => ({
        id: event.id,
        title: event.title,
        startDate: new Date(event.startDate).toISOString(),
        endDate: new Date(event.endDate).toISOString(),
        allDay: event.allDay,
        calendar: { color: calendars.find(({ id }) => id === event.calendarId)?.color },
        attendees: (await event.getAttendees()).map(({ name, email }) => ({ name: name ?? email ?? '' })),
      })),
    );
  },

  async openEvent(id, time) {
    // By its id alone a repeating event would open as the first of its series
    const events = await Calendar.listEvents(
      await listCalendars(),
      time,
      new Date(time.getTime() + DAY_MSEC),
    );
    const event = events.find((one) => one.id === id);
    // Deleted since it was listed
    if (!event) return true;
    const { action } = await event.openInCalendar({
      allowsEditing: true,
      allowsCalendarPreview: true,
      // As a task of its own the dialog would count as closed the moment it opens.
      startNewActivityTask: false,
    });
    return action !== Calendar.CalendarDialogResultActions.canceled;
  },
};
