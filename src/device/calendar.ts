import * as Calendar from 'expo-calendar';

import type { PermissionState } from './permission';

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
  /** Shows one event in the phone's own dialog, where it can be changed; false when the dialog was only cancelled. */
  openEvent: (id: string) => Promise<boolean>;
}

function toState({ granted, canAskAgain }: Calendar.PermissionResponse): PermissionState {
  if (granted) return 'granted';
  return canAskAgain ? 'denied' : 'blocked';
}

export const phoneCalendar: PhoneCalendar = {
  getPermission: async () => toState(await Calendar.getCalendarPermissions()),
  requestPermission: async () => toState(await Calendar.requestCalendarPermissions()),

  async getEvents(start, end) {
    const calendars = await Calendar.getCalendars(Calendar.EntityTypes.EVENT);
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

  async openEvent(id) {
    const event = await Calendar.ExpoCalendarEvent.get(id);
    const { action } = await event.openInCalendar({
      allowsEditing: true,
      allowsCalendarPreview: true,
      // As a task of its own the dialog would count as closed the moment it opens.
      startNewActivityTask: false,
    });
    return action !== Calendar.CalendarDialogResultActions.canceled;
  },
};
