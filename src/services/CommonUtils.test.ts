/*
 * Checks the helpers of CommonUtils one by one. The calendar test goes through localStorage, where
 * it lays down the phone's events and later the permission.
 */
import { texts } from '@/i18n/texts';

import {
  birthdateIsValid,
  cleanHtml,
  deepCopy,
  fetchDeviceCalendarEvents,
  getId,
  roundToNumberOfDecimals,
} from './CommonUtils';
import { I18nService } from './I18nService';

test('every id is a new UUID', () => {
  // The fixed 4 and the [89ab] are the version and variant digits of a random UUID.
  expect(getId()).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
  expect(getId()).not.toBe(getId());
});

test('a deep copy shares nothing with its source', () => {
  const source = { days: [{ date: new Date(0) }], note: null };
  const copy = deepCopy(source);
  expect(copy).toEqual(source);
  // setFullYear changes a date in place, so a shared Date would change the source too.
  copy.days[0]?.date.setFullYear(2000);
  expect(source.days[0]?.date).toEqual(new Date(0));
});

test('numbers are rounded with halves going up', () => {
  // Math.round takes halves towards positive infinity: 12.5 becomes 13 and so 1.3, but -2.5
  // becomes -2.
  expect([
    roundToNumberOfDecimals(1.25, 1),
    roundToNumberOfDecimals(7.5),
    roundToNumberOfDecimals(-2.5),
  ]).toEqual([1.3, 8, -2]);
});

test('a birth date is valid up to today', () => {
  const { test: isValid } = birthdateIsValid('birthDate', texts.invalidDate);
  // Counted from the start of today, so it is one calendar day ahead at whatever hour the test
  // runs.
  const tomorrow = I18nService.dateAdd(I18nService.getStartUnitDate(new Date(), 'day'), 'day', 1);
  expect([new Date(), '', undefined, tomorrow, 'yesterday'].map(isValid)).toEqual([
    true,
    true,
    true,
    false,
    false,
  ]);
  expect(birthdateIsValid('birthDate', texts.invalidDate, true).test('')).toBe(false);
});

test.each([
  ['<p>One</p>\n<p>two <strong title="a > b">three</strong></p>', 'One\ntwo three'],
  ['3 < 4 and 5 > 4', '3 < 4 and 5 > 4'],
  ['<<b>img src=x>left<script>alert(1)</script>', 'left'],
])('of %s stays the text', (html, text) => {
  // The last case needs two passes: the first removes "<b>" and the script, which leaves "<img
  // src=x>left".
  expect(cleanHtml(html)).toBe(text);
});

test("the phone's events are read once its owner allows it", async () => {
  const event = {
    id: '1',
    title: 'Dentist',
    startDate: '2026-07-15T08:00:00Z',
    endDate: '2026-07-15T09:00:00Z',
  };
  localStorage.setItem('phone:calendar', JSON.stringify([event]));
  const fetchDay = (day: string) => fetchDeviceCalendarEvents(`${day}T00:00:00Z`, `${day}T23:59:00Z`);
  expect(await fetchDay('2026-07-15')).toEqual([event]);
  expect(await fetchDay('2026-07-16')).toEqual([]);
  // Anything but a granted permission gives an empty list, not an error.
  localStorage.setItem('phone:calendarPermission', 'blocked');
  expect(await fetchDay('2026-07-15')).toEqual([]);
});
