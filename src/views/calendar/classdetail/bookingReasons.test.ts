/*
 * Checks which sentences and which upselling flag come out of the platform's booking codes at a
 * given moment. All cases share one class, on 10 March from 18:00 to 19:00, and the table varies
 * the clock and the codes.
 */
import { getBookingReasons } from './bookingReasons';

const date = new Date(2027, 2, 10);
const startTime = new Date(2027, 2, 10, 18);
const endTime = new Date(2027, 2, 10, 19);
/**
 * With an opening 1440 minutes ahead, bookings open on 9 March at 18:00: the first moment lies
 * before that, the second after it.
 */
const [weekBefore, hourBefore, during] = [new Date(2027, 2, 3, 17), new Date(2027, 2, 10, 17), startTime];

const notOpen = 'Bookings are not yet open';
const daily = 'The contact has already reached the maximum number of allowed bookings per day';

// The reasons depend on Date.now(), and setSystemTime needs fake timers to move it.
beforeEach(() => jest.useFakeTimers());

it.each([
  ['nothing', hourBefore, ['CanBook'], []],
  ['no codes', weekBefore, [], []],
  ['the opening', weekBefore, ['CanBook'], [notOpen]],
  ['a penalty', hourBefore, ['InPenalty'], ['The contact is in penalty']],
  ['a group', hourBefore, ['WrongPermissions'], ['The contact does not belong to a required group']],
  ['the closing', hourBefore, ['BookingClosed'], ['Bookings are closed']],
  ['no closing once it has begun', during, ['BookingClosed'], []],
  ['the day twice', hourBefore, ['NoUnitsDay', 'DailyBookingLimit'], [daily]],
  [
    'the opening and the rule',
    weekBefore,
    ['NoProductActive'],
    [notOpen, "The contact's packages or subscriptions can not be used"],
  ],
])('names %s', (_case, now, statuses, expected) => {
  jest.setSystemTime(now);
  // The opening is judged once per code, so an empty list gives no reason even a week before.
  const rules = { bookingAvailable: true, bookingOpensOnMinutesInAdvance: 1440 };
  const { reasons } = getBookingReasons({ statuses, ...rules }, { date, startTime, endTime });
  expect(reasons).toEqual(expected);
});

it('offers to sell a product only to whom one is missing', () => {
  const sells = (status: string) =>
    getBookingReasons({ statuses: [status] }, { date, startTime, endTime }).upselling;
  expect(['NoPermissionsForUserException', 'NoUnits'].map(sells)).toEqual([true, false]);
});
