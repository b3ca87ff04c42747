/*
 * Puts into words why some attendees lack the booking that they should have. explainBookings picks
 * those who aren't settled and joins a reason with where each now stands; a booking that isn't
 * shared gets just that text, a shared one a heading and a line per person. describeSeat supplies
 * the time of a seat, and can be used on its own.
 */
import { texts } from '@/i18n/texts';
import { DateUtils } from '@/services/DateUtils';
import { serviceBookingResults } from '@/services/domain/calendar';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PlatformError } from '@/services/PlatformError';

import { type Attendee, isSettled, type Seat } from './seats';
import { BookingRefused } from './serviceShops';

/** What the user has before their eyes. */
interface Context {
  /** Otherwise it is clear who is meant. */
  isShared: boolean;
  date: Date;
  staffId?: string;
}

/** Names all who don't have the booking that they should have, and where they stand. Nothing when everybody has it. */
export function explainBookings(attendees: Attendee[], context: Context): string | undefined {
  const failed = attendees.filter((attendee) => !isSettled(attendee));
  const [first] = failed;
  if (!first) return undefined;
  // Either part can be empty and is then dropped, so no stray space remains.
  const explain = (attendee: Attendee, reason: string) =>
    [reason, getStanding(attendee, context)].filter(Boolean).join(' ');
  if (!context.isShared) return explain(first, getReason(first));

  const lines = failed.map(
    (attendee) => `- ${t(texts.labelled, attendee.name, explain(attendee, getReasonInGroup(attendee)))}`,
  );
  // When nobody among the failed was meant to be booked, a heading about missing bookings would
  // mislead, so the general one is taken.
  const isAboutBookings = failed.some(({ wanted }) => wanted);
  return [t(isAboutBookings ? texts.contactsNotBooked : texts.errorOccurredTryAgain), ...lines].join('\n');
}

/**
 * Undefined for any other error, which then matches neither booking result and gets a more general
 * text.
 */
const resultOf = ({ reason }: Attendee) => (reason instanceof BookingRefused ? reason.result : undefined);

function getReason(attendee: Attendee): string {
  const { userAlreadyBooked, staffAlreadyBooked } = serviceBookingResults;
  if (!attendee.reason) return '';
  if (resultOf(attendee) === userAlreadyBooked) return t(texts.contactAlreadyBooked);
  if (resultOf(attendee) === staffAlreadyBooked) return t(texts.staffAlreadyBooked);
  return NotificationService.explainFailedSave(attendee.reason);
}

/**
 * An unknown outcome comes first, whatever the reason. For somebody who isn't wanted in the
 * booking, only a message from a PlatformError is shown.
 */
function getReasonInGroup(attendee: Attendee): string {
  if (attendee.isUncertain) return t(texts.outcomeUnknown);
  if (!attendee.wanted) return attendee.reason instanceof PlatformError ? attendee.reason.message : '';
  if (!attendee.reason) return '';
  const isBooked = resultOf(attendee) === serviceBookingResults.userAlreadyBooked;
  return t(isBooked ? texts.contactAlreadyBooked : texts.errorOccurred);
}

/**
 * A seat always means still booked. Without one, only former or isLeftAlone leads to "no longer
 * booked"; anybody else gets the reason alone.
 */
function getStanding({ seat, former, isUncertain, isLeftAlone }: Attendee, context: Context): string {
  if (isUncertain) return '';
  if (seat) return t(texts.stillBooked, describeSeat(seat, context));
  return former || isLeftAlone ? t(texts.noLongerBooked) : '';
}

/** The day and the staff member only where the user has others before their eyes. */
export function describeSeat(
  { startTime, staffId, staffName }: Pick<Seat, 'startTime' | 'staffId' | 'staffName'>,
  context: Omit<Context, 'isShared'>,
): string {
  const { date, time } = dateFormats;
  const isOtherDay = DateUtils.countDays(startTime, context.date) !== 0;
  // On the same day with the same staff member only the time is left; otherwise the day goes
  // before it and the name after it.
  return [
    isOtherDay && I18nService.formatDate(startTime, date),
    I18nService.formatDate(startTime, time),
    staffId !== context.staffId && staffName,
  ]
    .filter(Boolean)
    .join(', ');
}
