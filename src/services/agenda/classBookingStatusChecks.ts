/*
 * Narrows a status result to one variant, so that callers can read its further fields without
 * casts. Statuses without further fields share one check based on a list; the others each get a
 * check built from their name.
 */
import type { BaseEventStatus, CalendarStatusResult } from './classBookingStatus';

/**
 * Typed as plain strings so that includes accepts any status. The satisfies clause rejects a wrong
 * name but does not notice a missing one.
 */
const baseStatuses: readonly string[] = [
  'UnBookingClosed',
  'Full',
  'Ongoing',
  'Penalty',
  'Exclusive',
  'CheckIn',
  'LateCheckIn',
  'WaitingForPass',
  'NoPass',
  'ShowPass',
  'BookingAvailable',
] satisfies BaseEventStatus[];

type Status = CalendarStatusResult['status'];
type ResultOf<Name extends Status> = Extract<CalendarStatusResult, { status: Name }>;

/**
 * Takes the status first and returns the guard, so the narrowed type follows from the name passed
 * in.
 */
const is =
  <Name extends Status>(status: Name) =>
  (result: CalendarStatusResult): result is ResultOf<Name> =>
    result.status === status;

/** Which variant a result is, and so which further fields it has. */
export const CalendarEventStatusInterfaceChecks = {
  isBaseCalendarStatusResult: (result: CalendarStatusResult): result is { status: BaseEventStatus } =>
    baseStatuses.includes(result.status),
  isBookAndCheckInCalendarStatusResult: is('BookAndCheckIn'),
  isBookableCalendarStatusResult: is('Bookable'),
  isBookingClosedCalendarStatusResult: is('BookingClosed'),
  isEarlyCalendarStatusResult: is('Early'),
  isErrorCalendarStatusResult: is('Error'),
  isFinishedCalendarStatusResult: is('Finished'),
  isFullWaitingCalendarStatusResult: is('FullWaiting'),
  isLeaveCalendarStatusResult: is('Leave'),
  isLeaveWaitingListCalendarStatusResult: is('LeaveWaitingList'),
  isMarkedAsDoneCalendarStatusResult: is('MarkedAsDone'),
};
