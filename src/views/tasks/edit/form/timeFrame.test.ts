import type { FormChange } from './ActivityForm';
import { at, form, task } from './testForms';
import { withAllDay, withDate, withEnd, withStart } from './timeFrame';

const clock = (time?: Date) => time?.toTimeString().slice(0, 5);
const frame = (from: [number, number?], to: [number, number?]) =>
  form({ setTime: true, startTime: at(...from), endTime: at(...to) });

test.each<[string, ReturnType<typeof form>, FormChange, string, string]>([
  ['a start takes the end along', frame([10], [11]), withStart(at(9, 15)), '09:15', '10:15'],
  ['which stays within the day', frame([10], [11]), withStart(at(23, 30)), '23:30', '23:59'],
  ['a later end leaves the start', frame([10], [11]), withEnd(at(12)), '10:00', '12:00'],
  ['an end before the start takes it along', frame([10], [11]), withEnd(at(9, 30)), '08:30', '09:30'],
  ['as far as the day reaches', frame([0, 30], [2]), withEnd(at(0, 15)), '00:00', '00:15'],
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
])('%s', (_, before, change, start, end) => {
  const { startTime, endTime, date } = change(before);
  expect([clock(startTime), clock(endTime)]).toEqual([start, end]);
  expect([startTime?.getDate(), endTime?.getDate()]).toEqual([date.getDate(), date.getDate()]);
});

test('another day takes the hours along, past midnight too', () => {
  const { startTime, endTime } = withDate(new Date(2027, 2, 20, 8))({
    ...form(),
    startTime: at(23, 30),
    endTime: new Date(2027, 2, 11, 0, 15),
  });
  expect([startTime, endTime]).toEqual([new Date(2027, 2, 20, 23, 30), new Date(2027, 2, 21, 0, 15)]);
});
