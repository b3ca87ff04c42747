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

export const phoneCalendar = {
  getPermission: async (): Promise<PermissionState> => 'denied',
  requestPermission: async (): Promise<PermissionState> => 'denied',
  /** The events of all the phone's calendars that touch the range, given in ISO 8601. */
  getEvents: async (_start: string, _end: string): Promise<PhoneCalendarEvent[]> => [],
  /** Shows one event in the phone's own dialog; true when the dialog closed with a result. */
  openEvent: async (_id: string): Promise<boolean> => false,
};
