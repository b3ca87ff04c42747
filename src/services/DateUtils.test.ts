/*
 * Checks the wording of past dates and durations, and the dates for pickers, with the clock held
 * at 15 July 2026, 10:30:20. The Santiago case moves that clock and has to put it back for the
 * tests after it.
 */
import { inTimeZone } from './agenda/testing/inTimeZone';
import { DateUtils } from './DateUtils';

const now = new Date(2026, 6, 15, 10, 30, 20);
beforeAll(() => void jest.useFakeTimers({ now }));
afterAll(() => void jest.useRealTimers());

/**
 * A minute before midnight is later than the clock's 10:30, so yesterday's date is under eleven
 * hours old. It still counts as a day because both sides are compared at noon.
 */
const daysAgo = (days: number) => new Date(2026, 6, 15 - days, 23, 59);

test.each([
  [daysAgo(0), 'Today', 'Today'],
  [daysAgo(-1), 'Today', 'Today'],
  [daysAgo(1), 'Yesterday', 'Yesterday'],
  [daysAgo(6), '6 dd', '6 days ago'],
  [daysAgo(13), '1 wk', '1 week ago'],
  [daysAgo(179), '25 wks', '25 weeks ago'],
  [daysAgo(200), '6 mos', '6 months ago'],
  [new Date(2025, 6, 15), '1 yr', '1 year ago'],
  [new Date(2024, 6, 15), '2 yrs', '2 years ago'],
  ['never', '', ''],
])('the last interaction of %s was %s', (date, short, long) => {
  expect(DateUtils.getLastInteractionDateFromNow(date)).toBe(short);
  expect(DateUtils.getLastInteractionDateFromNow(date, false)).toBe(long);
});

test('a day without a midnight is over at the next one', () => {
  const seen = inTimeZone('America/Santiago', () => {
    // 6 September starts at one o'clock there, only 23 and a half hours before this moment.
    jest.setSystemTime(new Date(2026, 8, 7, 0, 30));
    return [0, -1, -7].map((days) =>
      DateUtils.getLastInteractionDateFromNow(DateUtils.addDays(new Date(2026, 8, 6), days)),
    );
  });
  jest.setSystemTime(now);
  expect(seen).toEqual(['Yesterday', '2 dd', '1 wk']);
});

test.each([
  [59, '59 min'],
  [120, '2 h'],
  [135, '2 h 15 min'],
])('a visit of %d minutes lasts %s', (minutes, text) => {
  expect(DateUtils.getLastVisitDateFromNow(new Date(now.getTime() - minutes * 60_000))).toBe(text);
});

test('a time of today is past once its minute is over', () => {
  // At 10:30:20 no whole minute has gone by since 10:30.
  expect(DateUtils.isTimeInThePast(10, 30)).toBe(false);
  expect(DateUtils.isTimeInThePast(10, 29)).toBe(true);
});

test('a picker gets summer dates an hour later, but never the next day', () => {
  const opened = (...date: [number, number, number, number]) =>
    DateUtils.getDateForDatePicker(new Date(2026, ...date));
  expect(opened(6, 1, 9, 0)).toEqual(new Date(2026, 6, 1, 10));
  // An hour later would be 00:30 on 2 July, so the date stays as it was.
  expect(opened(6, 1, 23, 30)).toEqual(new Date(2026, 6, 1, 23, 30));
  expect(opened(0, 1, 9, 0)).toEqual(new Date(2026, 0, 1, 9));
});
