/*
 * Works out what one contact can do about one class occurrence at a given moment. The day and the
 * times of day are first joined into a real start and end; then the checks run from the strongest
 * to the weakest, and the first that applies decides. Penalty and missing rights come before the
 * time, and the time before the contact's own part in the class. What is left goes to one of three
 * functions, for participants, for people on the waiting list and for everybody else, which share
 * one prepared situation. Nothing is stored, so the result holds only for the moment that was
 * passed in.
 */
import { atTimeOf, getEndAfter } from '@/services/activityTimes';
import { sameAsNames } from '@/services/domain/tables';
import { I18nService } from '@/services/I18nService';

/** Where one contact stands with one occurrence of a class. */
export const EventStatus = sameAsNames(
  'Bookable',
  'BookingClosed',
  'UnBookingClosed',
  'Full',
  'FullWaiting',
  'Ongoing',
  'Finished',
  'MarkedAsDone',
  'Early',
  'Leave',
  'LeaveWaitingList',
  'Penalty',
  'Exclusive',
  'CheckIn',
  'LateCheckIn',
  'BookAndCheckIn',
  'WaitingForPass',
  'NoPass',
  'ShowPass',
  'BookingAvailable',
  'Error',
);
/**
 * Shares its name with the constant, so one import serves both as a value and as a type.
 */
export type EventStatus = keyof typeof EventStatus;

/** The platform's verdict on whether a contact may book a class. */
export const BookingUserStatus = sameAsNames(
  'WaitingBookingOpens',
  'WaitingBookingOpensPremium',
  'CanBook',
  'CannotBook',
  'InPenalty',
  'WrongPermissions',
  'BookingNotAvailable',
  'BookingAvailable',
);
export type BookingUserStatus = keyof typeof BookingUserStatus;

/** A class's booking rules as they apply to one contact. Minutes count back from the start; none or 0: no limit. */
export interface BookingInfo {
  /** A `BookingUserStatus`, or another code of the booking check, which refuses like the others. */
  bookingUserStatus?: string;
  /**
   * A missing value counts as false: whoever is neither booked nor waiting is then offered no
   * booking at all.
   */
  bookingAvailable?: boolean;
  bookingOpensOnMinutesInAdvance?: number;
  /**
   * Without a limit, bookings close at the start itself.
   */
  bookingCloseMinutesInAdvance?: number;
  cancellationMinutesInAdvance?: number;
  bookingHasWaitingList?: boolean;
  /** The check-in window counts only with both ends. */
  checkInStartsOn?: Date;
  /**
   * The first moment that is late, since the window ends just before it.
   */
  checkInClosesOn?: Date;
}

export interface BookingEvent {
  id?: string;
  facilityId?: string;
  maxParticipants?: number;
  liveEvent?: boolean;
  /** The day of the occurrence. */
  partitionDate: Date;
  /** Of these two only the time of day counts. */
  startDate: Date;
  /**
   * May be an earlier time of day than the start, for a class that runs past midnight.
   */
  endDate: Date;
  /**
   * Missing counts as 0, so such a class appears full.
   */
  availablePlaces?: number;
  waitingListCounter?: number;
  waitingListPosition?: number;
  isParticipant?: boolean;
  isInWaitingList?: boolean;
  /**
   * Has an effect only together with isParticipant.
   */
  hasDoneItem?: boolean;
  /**
   * Only its presence is looked at, not the time in it.
   */
  checkedInOn?: Date | string;
  bookingInfo: BookingInfo;
}

/** The statuses that come without further fields. */
export type BaseEventStatus =
  | 'UnBookingClosed'
  | 'Full'
  | 'Ongoing'
  | 'Penalty'
  | 'Exclusive'
  | 'CheckIn'
  | 'LateCheckIn'
  | 'WaitingForPass'
  | 'NoPass'
  | 'ShowPass'
  | 'BookingAvailable';

/**
 * The status tells the variants apart, so comparing it gives access to the fields of that variant.
 */
export type CalendarStatusResult =
  | { status: BaseEventStatus }
  | { status: 'Bookable'; spotsAvailable: number; bookingOpenDate: Date }
  | { status: 'BookingClosed'; checkInEnabled: boolean }
  | { status: 'FullWaiting'; waitingListSize: number }
  | { status: 'Finished'; canMarkAsDone: boolean }
  | { status: 'MarkedAsDone'; canUnMarkAsDone: boolean }
  | { status: 'Early'; bookingOpenDate: Date; bookingUserStatus?: string }
  | { status: 'Leave'; bookingAvailable?: boolean }
  | { status: 'LeaveWaitingList'; canBook: boolean; position: number; availablePlaces: number }
  | { status: 'BookAndCheckIn'; isLate: boolean }
  | { status: 'Error'; error: string };

type CheckInPhase = 'none' | 'early' | 'open' | 'late';

interface Situation {
  event: BookingEvent;
  userInFacility: boolean;
  now: Date;
  start: Date;
  checkIn: CheckInPhase;
}

/**
 * Without minutes it gives the date itself, which turns a missing limit into the start of the
 * class.
 */
const minutesBefore = (date: Date, minutes = 0) => I18nService.dateAdd(date, 'minutes', -minutes);

/** What a contact can do about one occurrence of a class right now. */
export function getCalendarEventStatus({
  event,
  userInFacility = false,
  nowDate: now = new Date(),
}: {
  event: BookingEvent;
  userInFacility?: boolean;
  nowDate?: Date;
}): CalendarStatusResult {
  const { bookingInfo, isParticipant, isInWaitingList } = event;
  const start = atTimeOf(event.partitionDate, event.startDate);
  // With 23:00 to 00:30 on the 26th, the end becomes 00:30 on the 27th.
  const end = getEndAfter(start, atTimeOf(event.partitionDate, event.endDate));

  // These two stand before any look at the clock, so they also show for a class that is over.
  if (bookingInfo.bookingUserStatus === BookingUserStatus.InPenalty) return { status: 'Penalty' };
  if (bookingInfo.bookingUserStatus === BookingUserStatus.WrongPermissions) return { status: 'Exclusive' };
  if (isParticipant && event.hasDoneItem) return { status: 'Finished', canMarkAsDone: false };
  // The exact start does not count as running yet, while the exact end still does. At 18:00 sharp
  // a class from 18:00 to 19:00 can therefore still be booked or left, if its limits allow that.
  if (start < now && now <= end) return { status: 'Ongoing' };
  if (now > end) return { status: 'Finished', canMarkAsDone: true };

  // From here on, now is at most the start: any later moment has been answered by one of the two
  // lines above. The functions below rely on this.
  const situation = { event, userInFacility, now, start, checkIn: getCheckInPhase(bookingInfo, now) };
  // Being booked outranks the waiting list if both marks are set.
  if (isParticipant) return getStatusOfParticipant(situation);
  return isInWaitingList ? getStatusOfWaiting(situation) : getStatusOfOthers(situation);
}

function getCheckInPhase({ checkInStartsOn, checkInClosesOn }: BookingInfo, now: Date): CheckInPhase {
  // With one end alone the window is treated as absent, not as open-ended.
  if (!checkInStartsOn || !checkInClosesOn) return 'none';
  if (now < checkInStartsOn) return 'early';
  return now < checkInClosesOn ? 'open' : 'late';
}

function getStatusOfParticipant({
  event,
  userInFacility,
  now,
  start,
  checkIn,
}: Situation): CalendarStatusResult {
  const { cancellationMinutesInAdvance, bookingAvailable } = event.bookingInfo;
  // Must precede the check-in phases, or somebody who has checked in would be asked to do so again
  // while the window is open.
  if (event.checkedInOn) return { status: 'ShowPass' };
  if (userInFacility && checkIn === 'open') return { status: 'CheckIn' };
  if (userInFacility && checkIn === 'late') return { status: 'LateCheckIn' };
  // With 60 minutes and a start at 18:00, 17:00 is the last moment to cancel and 17:01 is too
  // late. Without a limit, leaving stays possible up to the start.
  const isTooLateToCancel =
    !!cancellationMinutesInAdvance && now > minutesBefore(start, cancellationMinutesInAdvance);
  return isTooLateToCancel ? { status: 'UnBookingClosed' } : { status: 'Leave', bookingAvailable };
}

function getStatusOfWaiting({ event, userInFacility, checkIn }: Situation): CalendarStatusResult {
  if (event.checkedInOn) return { status: 'WaitingForPass' };
  if (userInFacility && checkIn === 'open') return { status: 'CheckIn' };
  if (userInFacility && checkIn === 'late') return { status: 'LateCheckIn' };
  // Whether the contact could book follows from the platform's verdict alone; the free places are
  // passed along without changing it.
  return {
    status: 'LeaveWaitingList',
    canBook: event.bookingInfo.bookingUserStatus === BookingUserStatus.CanBook,
    position: event.waitingListPosition ?? 0,
    availablePlaces: event.availablePlaces ?? 0,
  };
}

function getStatusOfOthers({ event, userInFacility, now, start, checkIn }: Situation): CalendarStatusResult {
  const { bookingInfo, availablePlaces: spotsAvailable = 0 } = event;
  const { bookingUserStatus, bookingOpensOnMinutesInAdvance } = bookingInfo;
  if (!bookingInfo.bookingAvailable) {
    // As now cannot be after the start here, only the exact start gives the second result.
    return now < start ? { status: 'BookingAvailable' } : { status: 'Finished', canMarkAsDone: false };
  }

  // Without an opening rule the date is set to a minute ago. The comparison below then finds
  // bookings open, and a caller who compares the returned date with the clock soon afterwards
  // comes to the same answer.
  const bookingOpenDate = bookingOpensOnMinutesInAdvance
    ? minutesBefore(start, bookingOpensOnMinutesInAdvance)
    : minutesBefore(now, 1);
  if (now < bookingOpenDate) {
    // Bookable may thus be returned before the opening, so a caller has to look at bookingOpenDate
    // as well. A check-in window, a lack of places or another verdict leads to Early instead.
    const canBookThen =
      bookingUserStatus === BookingUserStatus.CanBook && spotsAvailable > 0 && checkIn === 'none';
    return canBookThen
      ? { status: 'Bookable', spotsAvailable, bookingOpenDate }
      : { status: 'Early', bookingOpenDate, bookingUserStatus };
  }

  // Strictly after the limit, so the closing minute itself is still in time. Without a limit this
  // is never true here.
  const isClosed = now > minutesBefore(start, bookingInfo.bookingCloseMinutesInAdvance);
  if (userInFacility && checkIn !== 'none') {
    // Comes before the closing check on purpose: once the window has begun, somebody in the
    // facility can still book and check in although ordinary bookings have closed.
    if (checkIn !== 'early') return { status: 'BookAndCheckIn', isLate: checkIn === 'late' };
    // Tells that the check-in is still to come, unlike the same status below.
    if (isClosed) return { status: 'BookingClosed', checkInEnabled: true };
  } else if (isClosed) return { status: 'BookingClosed', checkInEnabled: false };

  if (spotsAvailable > 0) return { status: 'Bookable', spotsAvailable, bookingOpenDate };
  return bookingInfo.bookingHasWaitingList
    ? { status: 'FullWaiting', waitingListSize: event.waitingListCounter ?? 0 }
    : { status: 'Full' };
}
