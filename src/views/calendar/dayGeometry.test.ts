/*
 * Pins down the geometry of a day in the calendar, where a minute is one point high. It covers
 * where overlapping events stand beside each other, which half hour a touch means, how high an
 * availability is and when the current time covers an hour's label. The expected numbers are for a
 * row 330 points wide.
 */
import type { CalendarDisplayEvent } from '@/services/agenda/calendarDayEvents';
import { dateFormats, I18nService } from '@/services/I18nService';

import { getBand, getHourAt, getTouchedTime, placeRow } from './dayGeometry';

/**
 * Without an offset the text is read as local time, so the cases hold for the clock on the wall.
 */
const at = (time: string, day = 25) => new Date(`2026-03-${day}T${time}`);
const event = (start: string, end: string, endDay = 25): CalendarDisplayEvent => ({
  id: start,
  type: 'task',
  name: '',
  date: at('00:00'),
  startTime: at(start),
  endTime: at(end, endDay),
});

// 09:00 is minute 540 and lies at 549, so the day starts 9 points down. An hour is 57 high, 3 less
// than its minutes, while ten minutes still get 16. The event from 23:00 ends at midnight for its
// height: 57, not 102.
it.each([
  ['ten minutes', event('09:00', '09:10'), 549, 16, 'compact'],
  ['59 minutes', event('09:00', '09:59'), 549, 56, 'compact'],
  ['an hour', event('09:00', '10:00'), 549, 57, 'normal'],
  ['past midnight', event('23:00', '00:45', 26), 1389, 57, 'normal'],
])('an event of %s is as high as it is long', (_, only, top, height, form) => {
  expect(placeRow([only], 330)).toMatchObject([{ top, height, left: 0, width: 325, form }]);
});

// 330 over three columns gives 110 each, of which 5 stay free. The first event ends before the
// last begins, yet they don't share a column, as the second meets both.
it('gives each event of a row its column, also when the first and the last do not meet', () => {
  const row = [event('09:00', '10:00'), event('09:30', '11:00'), event('10:30', '11:30')];
  expect(placeRow(row, 330).map(({ left, width, form }) => [left, width, form])).toEqual([
    [0, 105, 'small'],
    [110, 105, 'small'],
    [220, 105, 'small'],
  ]);
});

it('lets events share columns when they are too many to stand side by side', () => {
  // Each half hour one of an hour and a quarter: three at a time
  const row = Array.from({ length: 20 }, (_, index) => {
    const startTime = I18nService.dateAdd(at('08:00'), 'minutes', index * 30);
    return { ...event('08:00', '09:00'), startTime, endTime: I18nService.dateAdd(startTime, 'minutes', 75) };
  });
  // The fourth event starts at 09:30, after the first has ended at 09:15, and so takes over its
  // column.
  expect(placeRow(row, 330).map(({ left }) => left)).toEqual(row.map((_, index) => (index % 3) * 110));
});

it('keeps events in sight that nothing but their number fits', () => {
  const row = Array.from({ length: 60 }, () => event('09:00', '10:00'));
  const places = placeRow(row, 330);
  expect(new Set(places.map(({ left }) => Math.round(left))).size).toBe(60);
  // The last of the sixty ends at 309 + 16 = 325, the same right edge as an event that stands
  // alone.
  expect(places[59]).toMatchObject({ left: 309, width: 16, form: 'turned' });
});

// Touches are rounded down to the half hour: 95 becomes 90, thus 01:30. 1445 lies beyond the day's
// 1440 minutes and gives no time.
it.each([
  [95, '01:30'],
  [30, '00:30'],
  [1439, '23:30'],
  [1445, ''],
])('a touch at %i is meant for %s', (y, time) => {
  expect(I18nService.formatDate(getTouchedTime(at('00:00'), y), dateFormats.time)).toBe(time);
});

// An end at 0:00 means the midnight after the start: six hours, 360 points.
it.each([
  [20, 120],
  [0, 360],
])('an availability from 18:00 to %i:00 is %i points high', (endHour, height) =>
  expect(getBand({ startHour: 18, startMinutes: 0, endHour, endMinutes: 0 }).height).toBe(height),
);

// The line covers the hour's label for less than a minute on either side; a full minute away it no
// longer does.
it.each([
  ['09:59:00', undefined],
  ['09:59:01', 10],
  ['10:00:30', 10],
  ['10:01:00', undefined],
])('at %s the line of the current time lies on that of hour %s', (time, hour) => {
  expect(getHourAt(at(time))).toBe(hour);
  // In much of Europe the clocks go forward on this day, so hours counted from midnight would be
  // one short of the clock.
  const dayOfShortNight = 29;
  expect(getHourAt(at(time, dayOfShortNight))).toBe(hour);
});
