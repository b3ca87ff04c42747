import dayjs from 'dayjs';

import { knownRows } from '@/services/domain/testing/knownRows';

/** A calendar day as the platform counts it: the number YYYYMMDD. */
export type Day = number;

/** A part of a day in minutes since midnight. One whose end is not after its start runs past midnight. */
export interface Slot {
  day: Day;
  start: number;
  end: number;
}

export const minutesADay = 24 * 60;

export const dayOf = (date: Date): Day =>
  date.getFullYear() * 1e4 + (date.getMonth() + 1) * 100 + date.getDate();

/** Reads "2027-01-31", "20270131" and either with a time behind it; nothing for anything else. */
export function readDay(text: string): Day | undefined {
  const parts = /^(\d{4})-?(\d{2})-?(\d{2})(?!\d)/.exec(text)?.slice(1).map(Number);
  if (!parts) return undefined;
  const [year, month, day] = knownRows(parts);
  const date = new Date(year, month - 1, day);
  return date.getMonth() === month - 1 ? dayOf(date) : undefined;
}

/** By the clock on the wall: also right on the days when clocks change. */
export const atMinute = (day: Day, minute: number, daysLater = 0): Date =>
  new Date(Math.floor(day / 1e4), (Math.floor(day / 100) % 100) - 1, (day % 100) + daysLater, 0, minute);

export const midnight = (day: Day) => atMinute(day, 0);

export const addDays = (day: Day, count: number): Day => dayOf(atMinute(day, 0, count));

export const daysBetween = (from: Day, to: Day) =>
  Math.round((midnight(to).getTime() - midnight(from).getTime()) / 864e5);

export const startOf = ({ day, start }: Slot): Date => atMinute(day, start);

export const endOf = ({ day, start, end }: Slot): Date => atMinute(end > start ? day : addDays(day, 1), end);

export const overlap = (one: Slot, other: Slot): boolean =>
  startOf(one) < endOf(other) && startOf(other) < endOf(one);

export const dayText = (day: Day): string => dayjs(midnight(day)).format('YYYY-MM-DD');

export const timeText = (date: Date): string => dayjs(date).format('YYYY-MM-DD HH:mm:ss');

export const timeTextWithOffset = (date: Date): string => dayjs(date).format('YYYY-MM-DD HH:mm:ssZ');

/** As services and classes spell it; tasks have `startMinute` instead. */
export const clockOf = ({ start, end }: Pick<Slot, 'start' | 'end'>) => ({
  startHour: Math.floor(start / 60),
  startMinutes: start % 60,
  endHour: Math.floor(end / 60) % 24,
  endMinutes: end % 60,
});
