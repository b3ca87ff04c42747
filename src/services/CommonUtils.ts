import { type PhoneCalendarEvent, phoneCalendar } from '@/device/calendar';
import { openSettings } from '@/device/links';
import { randomId } from '@/device/randomId';

import { DateUtils } from './DateUtils';
import { type DateInput, I18nService } from './I18nService';

/** A new random UUID. */
export const getId = randomId;

/** Copies records and lists all the way down; dates stay dates, anything else is shared. */
export function deepCopy<Value>(value: Value): Value {
  return copy(value) as Value;
}

function copy(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(copy);
  if (value instanceof Date) return new Date(value);
  if (typeof value !== 'object' || value === null || Object.getPrototypeOf(value) !== Object.prototype)
    return value;
  return Object.fromEntries(Object.entries(value).map(([key, member]) => [key, copy(member)]));
}

export function roundToNumberOfDecimals(value: number, decimals = 0): number {
  const factor = 10 ** decimals;
  return Math.round(value * factor) / factor;
}

/** Inputs of the two smallest sizes, and those without a size, have no room for a label. */
export function showInputLabel(size?: string): boolean {
  return !!size && size !== 'xs' && size !== '2xs';
}

/** The events of the phone's calendars, if its owner lets us read them. */
export async function fetchDeviceCalendarEvents(
  start: DateInput,
  end: DateInput,
): Promise<PhoneCalendarEvent[]> {
  let permission = await phoneCalendar.getPermission();
  if (permission === 'denied') permission = await phoneCalendar.requestPermission();
  if (permission !== 'granted') return [];
  return phoneCalendar.getEvents(I18nService.toISOString(start), I18nService.toISOString(end));
}

/** Opens the app's own page in the phone's settings. */
export const openAppSettings = openSettings;

/** A rule for form schemas: a valid date that is not in the future. An empty value passes unless it is required. */
export function birthdateIsValid(reference: string, message: string, required = false) {
  return {
    name: 'datevalid',
    exclusive: false,
    message,
    params: { reference },
    test: (value: DateInput | null | undefined): boolean => {
      if (value == null || value === '') return !required;
      if (!I18nService.isDateValid(value)) return false;
      return DateUtils.countDays(I18nService.parseDate(value), new Date()) >= 0;
    },
  };
}

/** Comments, scripts and styles go as a whole, of other tags only the tag itself. */
const markup = /<!--[\s\S]*?-->|<(script|style)\b[\s\S]*?<\/\1\s*>|<\/?[a-z](?:"[^"]*"|'[^']*'|[^'">])*>/gi;

/** The text of an HTML text. */
export function cleanHtml(html: string): string {
  const text = html.replace(markup, '');
  // What is left may form a new tag: "<<b>i>".
  return text === html ? text : cleanHtml(text);
}
