/*
 * Builds the text that tells which bookings didn't turn out as the form says. Settled attendees
 * drop out first; for the rest a reason and a standing are joined, and either may be empty. An
 * activity for one contact gets a bare sentence, a shared one a heading and a line for each name.
 */
import { texts } from '@/i18n/texts';
import { type Attendee, isSettled, type Seat } from '@/services/agenda/seats';
import { BookingRefused } from '@/services/agenda/serviceShops';
import { countDays } from '@/services/calendarDays';
import { serviceBookingResults } from '@/services/domain/calendar';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';

import type { EditedActivity } from '../ActivityEditor';
import { isShared } from '../form/ActivityForm';

type Forms = Pick<EditedActivity, 'form' | 'initial'>;

/** Names all who don't have the booking that the form says, and where they stand. Nothing when everybody has it. */
export function explainBookings(attendees: Attendee[], forms: Forms): string | undefined {
  const { form, initial } = forms;
  const failed = attendees.filter((attendee) => !isSettled(attendee));
  if (!failed.length) return undefined;
  const explain = (attendee: Attendee, reason: string) =>
    [reason, getStanding(attendee, forms)].filter(Boolean).join(' ');
  if (!isShared(form.activityType)) return explain(failed[0], getReason(failed[0]));

  // Someone taken out of the form may have failed to leave and is then found only in initial.
  const contacts = [...form.members, ...initial.members];
  const lines = failed.map((attendee) => {
    const name = contacts.find(({ id }) => id === attendee.userId)?.name;
    return `- ${name}: ${explain(attendee, getReasonInGroup(attendee))}`;
  });
  // One failed attendee with a wanted seat is enough for the booking heading; if none of them has
  // one, the general error is used.
  const isAboutBookings = failed.some(({ wanted }) => wanted);
  return [t(isAboutBookings ? texts.contactsNotBooked : texts.errorOccurredTryAgain), ...lines].join('\n');
}

const resultOf = ({ reason }: Attendee) => (reason instanceof BookingRefused ? reason.result : undefined);

function getReason(attendee: Attendee): string {
  const { userAlreadyBooked, staffAlreadyBooked } = serviceBookingResults;
  // No reason is needed here, because getStanding says that they are no longer booked.
  if (attendee.isGone) return '';
  if (resultOf(attendee) === userAlreadyBooked) return t(texts.contactAlreadyBooked);
  if (resultOf(attendee) === staffAlreadyBooked) return t(texts.staffAlreadyBooked);
  return NotificationService.explainFailedSave(attendee.reason);
}

/**
 * Uncertainty is tested first, and getStanding stays silent for it, so the line claims nothing
 * about a seat. Whoever has no wanted seat gets no reason, just the standing.
 */
function getReasonInGroup(attendee: Attendee): string {
  if (attendee.isUncertain) return t(texts.outcomeUnknown);
  if (attendee.isGone || !attendee.wanted) return '';
  const isBooked = resultOf(attendee) === serviceBookingResults.userAlreadyBooked;
  return t(isBooked ? texts.contactAlreadyBooked : texts.errorOccurred);
}

function getStanding({ seat, former, isUncertain, isGone }: Attendee, forms: Forms): string {
  if (isUncertain) return '';
  if (seat) return t(texts.stillBooked, describeSeat(seat, forms));
  return former || isGone ? t(texts.noLongerBooked) : '';
}

/** The day and the staff member only where they are others than those in the form. */
function describeSeat({ startTime, staffId }: Seat, { form, initial }: Forms): string {
  const { date, time } = dateFormats;
  // With the form on 5 May, a seat at 10:00 that day with the same staff member gives just the
  // time, while one on 4 May gets its date in front. Another staff member's name is taken from
  // initial, not looked up by staffId.
  const isOtherDay = countDays(startTime, form.date) !== 0;
  const staff = staffId === form.operator?.id ? undefined : initial.operator?.text;
  return [
    isOtherDay && I18nService.formatDate(startTime, date),
    I18nService.formatDate(startTime, time),
    staff,
  ]
    .filter(Boolean)
    .join(', ');
}
