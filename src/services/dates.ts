import dayjs from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import relativeTime from 'dayjs/plugin/relativeTime';

dayjs.extend(customParseFormat);
dayjs.extend(localizedFormat);
dayjs.extend(relativeTime);

/** Patterns for reading and writing dates. Those made of L, l, and names of days and months follow the culture. */
export const dateFormats = {
  time: 'LT',
  timeWithSeconds: 'LTS',
  date: 'L',
  dateWithMonthName: 'LL',
  dateWithMonthNameShort: 'll',
  dateTime: 'L LT',
  dateTimeWithMonthName: 'LLL',
  dateTimeWithMonthNameShort: 'lll',
  dateTimeWithDayNameAndMonthName: 'LLLL',
  dateTimeWithDayNameAndMonthNameShort: 'llll',
  apiDate: 'YYYY-MM-DD',
  apiDateTime: 'YYYY-MM-DD HH:mm:ss',
  apiDateTimeOffset: 'YYYY-MM-DD HH:mm:ssZ',
  apiPartitionDate: 'YYYYMMDD',
  /** For reading only. */
  iso8601: 'iso8601',
  dayOfWeekName: 'dddd',
  dayOfWeekNameShort: 'ddd',
  dayOfMonth: 'D',
  dayName: 'dddd',
  dayNameShort: 'ddd',
  dayNameMin: 'dd',
  monthName: 'MMMM',
  year: 'YYYY',
  /** For writing only: the bare hour, or the hour with its am/pm marker where clocks have twelve hours. */
  hoursShort: 'hoursShort',
} as const;

export const timeIntervals = {
  years: 'years',
  months: 'months',
  weeks: 'weeks',
  days: 'days',
  hours: 'hours',
  minutes: 'minutes',
  seconds: 'seconds',
} as const;

export const timeUnits = {
  year: 'year',
  month: 'month',
  /** The calendar day. */
  date: 'date',
  week: 'week',
  hour: 'hour',
  minute: 'minute',
  second: 'second',
  millisecond: 'millisecond',
} as const;

const isoWeekDays = {
  monday: 1,
  tuesday: 2,
  wednesday: 3,
  thursday: 4,
  friday: 5,
  saturday: 6,
  sunday: 7,
} as const;

/** A date, or a text or time stamp that reads as one. */
export type DateInput = Date | string | number;

export type TimeUnit =
  (typeof timeIntervals)[keyof typeof timeIntervals] | (typeof timeUnits)[keyof typeof timeUnits] | 'day';

export interface WeekDay {
  /** 1 (Monday) to 7 (Sunday). */
  isoWeekday: number;
  name: string;
  nameShort: string;
  nameMin: string;
}

/** A missing date is an invalid one, never now. */
const read = (date: DateInput | null | undefined) => dayjs(date ?? null);

/** To the date library "date" is the day of the month; to our callers it is the day. */
const unitOf = (unit: TimeUnit) => (unit === 'date' ? 'day' : unit);

const time = (date: DateInput) => read(date).valueOf();

/** Names a locale of the date library for every date written from now on. */
export function setDateLocale(locale: string): void {
  dayjs.locale(locale);
}

/** All in the phone's own time zone. */
export const dates = {
  /** Reads leniently; an unreadable text gives an invalid date. Without a pattern the text is ISO 8601. */
  parseDate(text: DateInput, pattern?: string): Date {
    if (text instanceof Date || !pattern || pattern === dateFormats.iso8601) return read(text).toDate();
    // Where the platform leaves the offset out, it means local time
    const { apiDateTime, apiDateTimeOffset } = dateFormats;
    const patterns = pattern === apiDateTimeOffset ? [apiDateTimeOffset, apiDateTime] : pattern;
    return dayjs(String(text), patterns).toDate();
  },

  /** The empty text when there is no date. */
  formatDate(date: DateInput | null | undefined, pattern: string): string {
    const value = read(date);
    if (!value.isValid()) return '';
    if (pattern !== dateFormats.hoursShort) return value.format(pattern);
    return value.format(dayjs.locale() === 'en' ? 'h a' : 'H');
  },

  /** "Friday 1 Jan 2027". Where the year comes first, the day of the week comes last. */
  formatDateWithDayName(date: DateInput): string {
    const { dayOfWeekName, dateWithMonthNameShort } = dateFormats;
    const longFormat = dayjs.Ls[dayjs.locale()]?.formats.LLLL;
    const parts = [dayOfWeekName, dateWithMonthNameShort];
    if (longFormat?.startsWith('YYYY')) parts.reverse();
    return parts.map((part) => dates.formatDate(date, part)).join(' ');
  },

  /** "January 2027" */
  formatMonth: (date: DateInput): string =>
    read(date).toDate().toLocaleDateString(dayjs.locale(), { month: 'long', year: 'numeric' }),

  /** "5 minutes ago", "in 2 hours"; the empty text when there is no date. */
  formatDateFromNow(date: DateInput | null | undefined): string {
    const value = read(date);
    return value.isValid() ? value.fromNow() : '';
  },

  /** a − b in whole units, or with a fraction when `precise`; in milliseconds without a unit. */
  dateDiff(a: DateInput, b: DateInput, unit: TimeUnit = 'millisecond', precise = false): number {
    return read(a).diff(read(b), unitOf(unit), precise);
  },

  isSameTimeInterval: (a: DateInput, b: DateInput, unit: TimeUnit): boolean =>
    read(a).isSame(read(b), unitOf(unit)),

  /** The next half hour after the date, or after now; a date on the half hour moves on a whole one. */
  getNearestHalfAnHour(date: DateInput = new Date()): Date {
    const value = read(date);
    return value.minute(value.minute() + 30 - (value.minute() % 30)).toDate();
  },

  dateAdd: (date: DateInput, unit: TimeUnit, amount: number): Date =>
    read(date).add(amount, unitOf(unit)).toDate(),
  getHour: (date: DateInput): number => read(date).hour(),
  getMinutes: (date: DateInput): number => read(date).minute(),

  /** Ranges that only touch do not overlap. */
  rangesOverlap: (aStart: DateInput, aEnd: DateInput, bStart: DateInput, bEnd: DateInput): boolean =>
    time(aStart) < time(bEnd) && time(aEnd) > time(bStart),

  /** Both ends excluded. */
  dateIsBetween: (date: DateInput, a: DateInput, b: DateInput): boolean =>
    time(a) < time(date) && time(date) < time(b),

  /** The first moment of the day, week, month … that the date lies in. */
  getStartUnitDate: (date: DateInput, unit: TimeUnit): Date => read(date).startOf(unitOf(unit)).toDate(),

  /** The days of the current week, from the culture's first day on. */
  getWeekDays(): WeekDay[] {
    const first = dayjs().startOf('week');
    return [0, 1, 2, 3, 4, 5, 6].map((offset) => {
      const day = first.add(offset, 'day');
      return {
        isoWeekday: dates.getIsoWeekDay(day.toDate()),
        name: day.format(dateFormats.dayName),
        nameShort: day.format(dateFormats.dayNameShort),
        nameMin: day.format(dateFormats.dayNameMin),
      };
    });
  },

  /** 1 (Monday) to 7 (Sunday). */
  getIsoWeekDay: (date: DateInput): number => read(date).day() || 7,
  getIsoWeekDays: () => isoWeekDays,

  /** That day at that time of day; midnight where none is known. */
  getDateTime: (date: DateInput, hours = 0, minutes = 0, seconds = 0): Date =>
    read(date).hour(hours).minute(minutes).second(seconds).millisecond(0).toDate(),

  /** Later by what the phone's clock is ahead of UTC. */
  adjustUtcOffset: (date: DateInput): Date => read(date).add(read(date).utcOffset(), 'minutes').toDate(),

  /** An hour later in summer time. */
  adjustDST(date: DateInput): Date {
    const value = read(date);
    const winterOffset = Math.min(value.month(0).utcOffset(), value.month(6).utcOffset());
    return value.add(value.utcOffset() > winterOffset ? 1 : 0, 'hour').toDate();
  },

  toISOString: (date: DateInput): string => read(date).toISOString(),
  isDateValid: (date: unknown): boolean =>
    (typeof date === 'string' || typeof date === 'number' || date instanceof Date) && read(date).isValid(),
};
