import dayjs from 'dayjs';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import relativeTime from 'dayjs/plugin/relativeTime';

import { cultures } from '@/i18n/cultures';
import type { TextKey } from '@/i18n/TextKey';

import { LoggingService } from './LoggingService';

dayjs.extend(customParseFormat);
dayjs.extend(localizedFormat);
dayjs.extend(relativeTime);

/** Patterns for reading and writing dates; the lower ones follow the culture. */
export const dateFormats = {
  apiDate: 'YYYY-MM-DD',
  apiDateTime: 'YYYY-MM-DD HH:mm:ss',
  apiDateTimeOffset: 'YYYY-MM-DD HH:mm:ssZ',
  apiPartitionDate: 'YYYYMMDD',
  iso8601: 'iso8601',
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
  dayOfWeekName: 'dddd',
  dayOfWeekNameShort: 'ddd',
  dayOfMonth: 'D',
  dayName: 'dddd',
  dayNameShort: 'ddd',
  dayNameMin: 'dd',
  monthName: 'MMMM',
  year: 'YYYY',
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
  date: 'date',
  week: 'week',
  hour: 'hour',
  minute: 'minute',
  second: 'second',
  millisecond: 'millisecond',
} as const;

export const durationFormats = {
  minutesSeconds: 'MinutesSeconds',
  hoursMinutesSeconds: 'HoursMinutesSeconds',
  minutesSecondsHundredths: 'MinutesSecondsHundredths',
} as const;

/** A date, or a text or time stamp that reads as one. */
export type DateInput = Date | string | number;

export type TimeUnit =
  (typeof timeIntervals)[keyof typeof timeIntervals] | (typeof timeUnits)[keyof typeof timeUnits] | 'day';

export interface DurationParts {
  /** Whole minutes, those of the hours included. */
  totalMinutes: number;
  hours: number;
  minutes: number;
  seconds: number;
  hundredths: number;
}

export interface WeekDay {
  /** 1 (Monday) to 7 (Sunday). */
  isoWeekday: number;
  name: string;
  nameShort: string;
  nameMin: string;
}

export interface I18nOptions {
  supportedCultures?: string[];
  fallbackCulture?: string;
  /** The device's culture, or its language alone. */
  currentCulture?: string;
}

const isoWeekDays = {
  monday: 1,
  tuesday: 2,
  wednesday: 3,
  thursday: 4,
  friday: 5,
  saturday: 6,
  sunday: 7,
} as const;

const todo = (): never => {
  throw new Error('not there yet');
};
void cultures;
void LoggingService;

class I18n {
  fallbackCulture = 'en-GB';
  supportedCultures = ['en-GB'];
  /** The culture in use, for example "it-IT". */
  currentCulture = 'en-GB';

  init(_options: I18nOptions = {}): boolean {
    return todo();
  }
  getValidCulture(_culture?: string): string {
    return todo();
  }
  changeCulture(_culture: string, _onChanged?: () => void): void {
    todo();
  }
  /** The text of a key in the current culture, its "{0}", "{1}" … filled with the values. */
  t(_key: TextKey, ..._values: (string | number | null | undefined)[]): string {
    return todo();
  }
  exists(_key: string): boolean {
    return todo();
  }

  /** Without a pattern reads ISO 8601; an unreadable text gives an invalid date. */
  parseDate(_text: DateInput, _pattern?: string): Date {
    return todo();
  }
  formatDate(_date: DateInput | null | undefined, _pattern: string): string {
    return todo();
  }
  formatDateFromNow(_date: DateInput | null | undefined): string {
    return todo();
  }
  /** a − b, truncated towards zero unless precise; milliseconds without a unit. */
  dateDiff(_a: DateInput, _b: DateInput, _unit?: TimeUnit, _precise = false): number {
    return todo();
  }
  isSameTimeInterval(_a: DateInput, _b: DateInput, _unit: TimeUnit): boolean {
    return todo();
  }
  getNearestHalfAnHour(_date?: DateInput): Date {
    return todo();
  }
  dateAdd(_date: DateInput, _unit: TimeUnit, _amount: number): Date {
    return todo();
  }
  getHour(_date: DateInput): number {
    return todo();
  }
  getMinutes(_date: DateInput): number {
    return todo();
  }
  rangesOverlap(_aStart: DateInput, _aEnd: DateInput, _bStart: DateInput, _bEnd: DateInput): boolean {
    return todo();
  }
  dateIsBetween(_date: DateInput, _a: DateInput, _b: DateInput): boolean {
    return todo();
  }
  getStartUnitDate(_date: DateInput, _unit: TimeUnit): Date {
    return todo();
  }
  getWeekDays(): WeekDay[] {
    return todo();
  }
  getIsoWeekDay(_date: DateInput): number {
    return todo();
  }
  getIsoWeekDays() {
    return isoWeekDays;
  }
  has24HoursTimeFormat(): boolean {
    return todo();
  }
  getDateTime(_date: DateInput, _hours: number, _minutes = 0, _seconds = 0): Date {
    return todo();
  }
  adjustUtcOffset(_date: DateInput): Date {
    return todo();
  }
  adjustDST(_date: DateInput): Date {
    return todo();
  }
  toISOString(_date: DateInput): string {
    return todo();
  }
  isDateValid(_date: unknown): boolean {
    return todo();
  }

  formatNumber(
    _value: number | null | undefined,
    _maximumFractionDigits?: number,
    _minimumIntegerDigits?: number,
  ): string {
    return todo();
  }
  parseNumber(_text: string | null | undefined): number {
    return todo();
  }
  getDurationParts(_seconds: number): DurationParts {
    return todo();
  }
  formatDuration(_seconds: number, _format?: string): string {
    return todo();
  }
}

export const I18nService = new I18n();
