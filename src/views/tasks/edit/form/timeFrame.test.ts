/*
 * Checks how start, end and length of an activity follow one another when one of them, the day or
 * the type changes. Changes are functions from form to form, so a case can chain several and look
 * at the clock times that come out. The length is kept apart from the visible end, which is why
 * hours cut off at 23:59 can return later.
 */
import { inTimeZone } from '@/services/agenda/testing/inTimeZone';

import type { FormChange } from './ActivityForm';
import { at, form, lists, service, task } from './testForms';
import { getDuration, withAllDay, withDate, withEnd, withStart } from './timeFrame';
import { withType } from './typeChange';

const clock = (time?: Date) => time?.toTimeString().slice(0, 5);
/**
 * The duration has to be set along with the hours: without it, a new start would fall back to the
 * usual 30 minutes.
 */
const frame = (from: [number, number?], to: [number, number?]) =>
  form({
    setTime: true,
    startTime: at(...from),
    endTime: at(...to),
    duration: getDuration(at(...from), at(...to)),
  });

/**
 * Applies the changes from left to right, each to the form that the one before returned.
 */
const inOrder =
  (...changes: FormChange[]): FormChange =>
  (before) =>
    changes.reduce((latest, change) => change(latest), before);
const nextDay = at(24 + 14);
const withService = withType(service('Massage'), { lists, opensDone: false });

// With 00:30 to 02:00 the length is 90 minutes; an end at 00:15 would put the start on the day
// before, so it stops at 00:00. With 22:00 to 23:00, an end at midnight shows as 23:59 but counts
// as 120 minutes, hence 10:00 to 12:00 afterwards.
test.each<[string, ReturnType<typeof form>, FormChange, string, string]>([
  ['a start takes the end along', frame([10], [11]), withStart(at(9, 15)), '09:15', '10:15'],
  ['which stays within the day', frame([10], [11]), withStart(at(23, 30)), '23:30', '23:59'],
  ['a later end leaves the start', frame([10], [11]), withEnd(at(12)), '10:00', '12:00'],
  ['an end before the start takes it along', frame([10], [11]), withEnd(at(9, 30)), '08:30', '09:30'],
  ['as far as the day reaches', frame([0, 30], [2]), withEnd(at(0, 15)), '00:00', '00:15'],
  [
    'and the date, once confirmed, changes nothing more',
    frame([0, 30], [2]),
    inOrder(withEnd(at(0, 15)), withDate(at(14))),
    '00:00',
    '00:15',
  ],
  ['midnight is the end of the day', frame([10], [11]), withEnd(at(0)), '10:00', '23:59'],
  ['a time frame begins at the next half hour', form(), withAllDay(false), '14:30', '15:00'],
  ['never at the present one', form({ date: at(14, 30) }), withAllDay(false), '15:00', '15:30'],
  ['nothing begins in the last half hour', form({ date: at(23, 40) }), withAllDay(false), '23:59', '23:59'],
  [
    'the type says for how long',
    form({ activityType: task('Test', { duration: 45 }) }),
    withAllDay(false),
    '14:30',
    '15:15',
  ],
  [
    'what the end of the day cuts off comes back',
    frame([10], [11]),
    inOrder(withStart(at(23, 30)), withStart(at(16))),
    '16:00',
    '17:00',
  ],
  [
    'so does what midnight cuts off',
    frame([22], [23]),
    inOrder(withEnd(at(0)), withStart(at(10))),
    '10:00',
    '12:00',
  ],
  [
    'a service that was chosen late in the evening has its length on another day',
    form({ date: at(23, 35) }),
    inOrder(withService, withDate(nextDay), withStart(at(10, 30))),
    '10:30',
    '11:30',
  ],
])('%s', (_, before, change, start, end) => {
  const { startTime, endTime, date } = change(before);
  expect([clock(startTime), clock(endTime)]).toEqual([start, end]);
  // Both times must lie on the form's own day, so an end that spills into the next one fails even
  // if its clock time is right.
  expect([startTime?.getDate(), endTime?.getDate()]).toEqual([date.getDate(), date.getDate()]);
});

test('another day takes the hours along, past midnight too', () => {
  const { startTime, endTime } = withDate(new Date(2027, 2, 20, 8))({
    ...form(),
    startTime: at(23, 30),
    endTime: new Date(2027, 2, 11, 0, 15),
    duration: 45,
  });
  // Start and end were on two days, so withDate adds the 45 minutes to 23:30 without stopping at
  // 23:59.
  expect([startTime, endTime]).toEqual([new Date(2027, 2, 20, 23, 30), new Date(2027, 2, 21, 0, 15)]);
});

test('the clock on the wall decides in the night in which it repeats an hour', () => {
  // Dates are built and read inside the callback, as both depend on the local zone. The hour from
  // 02:00 to 03:00 comes twice that night: 45 elapsed minutes after the first 02:30 the clock
  // would show 02:15, not 03:15.
  const times = inTimeZone('Europe/Rome', () => {
    const night = new Date(2027, 9, 31, 1, 40);
    const change = inOrder(withAllDay(false), withStart(new Date(2027, 9, 31, 2, 30)));
    const type = task('Test', { duration: 45 });
    const { startTime, endTime } = change(form({ date: night, activityType: type }));
    return [startTime, endTime].map(clock);
  });
  expect(times).toEqual(['02:30', '03:15']);
});
