/*
 * Checks the status that one contact gets for one class, by changing single fields of a common
 * class and moving the clock. The first table runs outside the facility and the second inside it,
 * where the check-in window counts, and a third takes a class past midnight. The remaining tests
 * cover neighbours of that code: the texts for refused bookings, the checks that tell the result
 * variants apart, and the recognition of frame messages. Expected objects name only the fields
 * that matter to a case, because they are compared with toMatchObject.
 */
import {
  type BookingEvent,
  type BookingInfo,
  type CalendarStatusResult,
  EventStatus,
  getCalendarEventStatus,
} from './classBookingStatus';
import { CalendarEventStatusInterfaceChecks } from './classBookingStatusChecks';
import { isFrameMessage } from './framedCalendar';
import { mapBookingStatus } from './mapBookingStatus';

// A class of 26 March 2026, 18:00 to 19:00, with three free places
const at = (time: string, day = 26) => new Date(`2026-03-${day}T${time}`);
const booking: BookingInfo = { bookingUserStatus: 'CanBook', bookingAvailable: true };
/**
 * The start and end carry the 10th while the occurrence is on the 26th, so a calculation that took
 * their date instead of their time of day would find the class long over.
 */
const event: BookingEvent = {
  partitionDate: at('00:00'),
  startDate: at('18:00', 10),
  endDate: at('19:00', 10),
  availablePlaces: 3,
  bookingInfo: booking,
};
/**
 * Both ends lie before the start at 18:00, so a case can fall before, within or after the window
 * while the class is still to come.
 */
const checkIn = { checkInStartsOn: at('17:30'), checkInClosesOn: at('17:55') };

/**
 * Event fields and booking rules stand side by side in one flat object, which keeps the cases
 * short; getStatus sorts them out.
 */
type Case = [
  situation: string,
  now: string,
  event: Partial<Omit<BookingEvent, 'bookingInfo'>> & BookingInfo,
  expected: object,
];

/**
 * The changes are spread into the event and into its booking rules alike. Each side then carries
 * some fields that belong to the other, which does no harm because the code reads every field from
 * its own place.
 */
function getStatus(now: Date, changes: Case[2], userInFacility = false) {
  return getCalendarEventStatus({
    event: { ...event, ...changes, bookingInfo: { ...booking, ...changes } },
    userInFacility,
    nowDate: now,
  });
}

// Several cases sit right at a limit. The class still runs at 19:00 and is over one millisecond
// later; with 60 minutes in advance the opening falls at 17:00, and with 30 minutes the closing
// falls at 17:30, so 17:31 is too late. The penalty and rights cases use 20:00, when the class is
// over, to show that these two outrank the time.
it.each<Case>([
  [
    'a penalty comes first',
    '20:00',
    { bookingUserStatus: 'InPenalty', isParticipant: true },
    { status: 'Penalty' },
  ],
  ['missing rights come next', '20:00', { bookingUserStatus: 'WrongPermissions' }, { status: 'Exclusive' }],
  [
    'completed',
    '17:00',
    { isParticipant: true, hasDoneItem: true },
    { status: 'Finished', canMarkAsDone: false },
  ],
  ['at the very end it still runs', '19:00', {}, { status: 'Ongoing' }],
  ['a moment later it is over', '19:00:00.001', {}, { status: 'Finished', canMarkAsDone: true }],
  ['without bookings', '17:59', { bookingAvailable: false }, { status: 'BookingAvailable' }],
  [
    'without bookings, at the start',
    '18:00',
    { bookingAvailable: false },
    { status: 'Finished', canMarkAsDone: false },
  ],
  ['open at once', '08:00', {}, { status: 'Bookable', spotsAvailable: 3 }],
  ['full', '08:00', { availablePlaces: 0 }, { status: 'Full' }],
  [
    'full with a waiting list',
    '08:00',
    { availablePlaces: 0, bookingHasWaitingList: true },
    { status: 'FullWaiting', waitingListSize: 0 },
  ],
  [
    'before the opening',
    '08:00',
    { bookingOpensOnMinutesInAdvance: 60 },
    { status: 'Bookable', bookingOpenDate: at('17:00') },
  ],
  [
    'before the opening, for another status',
    '08:00',
    { bookingOpensOnMinutesInAdvance: 60, bookingUserStatus: 'NoUnits' },
    { status: 'Early', bookingOpenDate: at('17:00'), bookingUserStatus: 'NoUnits' },
  ],
  [
    'after the closing',
    '17:31',
    { bookingCloseMinutesInAdvance: 30 },
    { status: 'BookingClosed', checkInEnabled: false },
  ],
  ['booked', '17:59', { isParticipant: true }, { status: 'Leave', bookingAvailable: true }],
  [
    'booked, too late to cancel',
    '17:01',
    { isParticipant: true, cancellationMinutesInAdvance: 60 },
    { status: 'UnBookingClosed' },
  ],
  [
    'booked and checked in',
    '17:40',
    { isParticipant: true, checkedInOn: at('17:39') },
    { status: 'ShowPass' },
  ],
  [
    'waiting',
    '17:40',
    { isInWaitingList: true, hasDoneItem: true, waitingListPosition: 2 },
    { status: 'LeaveWaitingList', canBook: true, position: 2, availablePlaces: 3 },
  ],
])('%s (%s)', (_, now, changes, expected) => {
  expect(getStatus(at(now), changes)).toMatchObject(expected);
});

// The start of the window belongs to it and the end does not: 17:30 is in time, 17:55 is late.
// With bookings closed 60 minutes ahead, 17:29 is past the closing at 17:00 but before the
// check-in, hence the enabled check-in.
it.each<Case>([
  ['before the check-in', '17:00', checkIn, { status: 'Bookable' }],
  [
    'before the check-in, bookings closed',
    '17:29',
    { ...checkIn, bookingCloseMinutesInAdvance: 60 },
    { status: 'BookingClosed', checkInEnabled: true },
  ],
  ['during it', '17:30', checkIn, { status: 'BookAndCheckIn', isLate: false }],
  ['after it', '17:55', checkIn, { status: 'BookAndCheckIn', isLate: true }],
  ['half a window is none', '17:40', { checkInStartsOn: at('17:30') }, { status: 'Bookable' }],
  ['booked, during it', '17:40', { ...checkIn, isParticipant: true }, { status: 'CheckIn' }],
  ['waiting, after it', '17:56', { ...checkIn, isInWaitingList: true }, { status: 'LateCheckIn' }],
])('in the facility: %s (%s)', (_, now, changes, expected) => {
  expect(getStatus(at(now), changes, true)).toMatchObject(expected);
});

it.each([
  ['22:00', 26, 'Bookable'],
  ['23:30', 26, 'Ongoing'],
  ['00:30', 27, 'Ongoing'],
  ['00:31', 27, 'Finished'],
])('past midnight: at %s on the %ith', (time, day, status) => {
  // The end has an earlier time of day than the start, so it has to be taken as 00:30 on the 27th.
  // Otherwise 23:30 would already count as finished.
  const late = { startDate: at('23:00'), endDate: at('00:30') };
  expect(getStatus(at(time, day), late).status).toBe(status);
});

it('names the reasons against a booking, and no other', () => {
  // The opening date is compared with the real clock here, so it is set an hour to either side of
  // it and a slow run cannot tip the result.
  const opening = (bookingOpenDate: Date) =>
    mapBookingStatus({ status: 'Bookable', spotsAvailable: 1, bookingOpenDate });
  const hour = 3_600_000;
  expect([
    mapBookingStatus({ status: 'Penalty' }),
    mapBookingStatus({ status: 'Exclusive' }),
    mapBookingStatus({ status: 'Early', bookingOpenDate: new Date() }),
    opening(new Date(Date.now() + hour)),
    opening(new Date(Date.now() - hour)),
    mapBookingStatus({ status: 'Full' }),
  ]).toEqual([
    'The contact is in penalty',
    'The contact does not belong to a required group',
    'Bookings are not yet open',
    'Bookings are not yet open',
    '',
    '',
  ]);
});

it('has one check for each kind of status', () => {
  // The cast lets a bare status pass for a whole result, which is enough because the checks read
  // nothing else.
  const kindsOf = (status: string) =>
    Object.entries(CalendarEventStatusInterfaceChecks)
      .filter(([, isOfKind]) => isOfKind({ status } as CalendarStatusResult))
      .map(([name]) => name);
  // Lists the statuses that match no check or several, so a failure names the culprits. A new
  // status without a check shows up here.
  expect(Object.keys(EventStatus).filter((status) => kindsOf(status).length !== 1)).toEqual([]);
  expect(['Full', 'Bookable', 'BookAndCheckIn'].flatMap(kindsOf)).toEqual([
    'isBaseCalendarStatusResult',
    'isBookableCalendarStatusResult',
    'isBookAndCheckInCalendarStatusResult',
  ]);
});

// The name "toString" exists on every object by inheritance, so it would get through a lookup with
// "in"; only the listed names may count.
it.each<[unknown, boolean]>([
  [{ type: 'UserLogout', data: {} }, true],
  [{ type: 'toString' }, false],
  [{ type: 1 }, false],
  [{}, false],
  ['UserLogout', false],
  [null, false],
])('whether %j is a message of a framed calendar', (value, expected) =>
  expect(isFrameMessage(value)).toBe(expected),
);
