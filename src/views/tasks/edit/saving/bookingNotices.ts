import { texts } from '@/i18n/texts';
import { BookingRefused } from '@/services/agenda/serviceShops';
import { serviceBookingResults } from '@/services/domain/calendar';
import { t } from '@/services/I18nService';
import { explainFailedSave } from '@/services/notices';

import type { ActivityContact } from '../form/EditTaskFormState';

/** A contact who could not be booked or unbooked, and why. */
export interface Failure {
  contact: ActivityContact;
  reason: unknown;
}

/** Sends to all at once, and gives those for whom it failed. */
export async function forEach<Answer>(
  contacts: ActivityContact[],
  send: (contact: ActivityContact) => Promise<Answer>,
): Promise<{ answers: Answer[]; failures: Failure[] }> {
  const results = await Promise.allSettled(contacts.map(send));
  return {
    answers: results.flatMap((result) => (result.status === 'fulfilled' ? [result.value] : [])),
    failures: results.flatMap((result, index) =>
      result.status === 'rejected' ? [{ contact: contacts[index], reason: result.reason }] : [],
    ),
  };
}

const resultOf = (reason: unknown) => (reason instanceof BookingRefused ? reason.result : undefined);

export function explainBookings(failures: Failure[], isShared: boolean): string {
  const { userAlreadyBooked, staffAlreadyBooked } = serviceBookingResults;
  if (!isShared) {
    const [{ reason }] = failures;
    if (resultOf(reason) === userAlreadyBooked) return t(texts.contactAlreadyBooked);
    if (resultOf(reason) === staffAlreadyBooked) return t(texts.staffAlreadyBooked);
    return explainFailedSave(reason);
  }
  const lines = failures.map(({ contact, reason }) => {
    const text = t(resultOf(reason) === userAlreadyBooked ? texts.contactAlreadyBooked : texts.errorOccurred);
    return `- ${contact.text}: ${text}`;
  });
  return [t(texts.contactsNotBooked), ...lines].join('\n');
}

export const explainUnbookings = (failures: Failure[], isShared: boolean): string =>
  isShared
    ? t(texts.bookingFailedForContacts, failures.map(({ contact }) => contact.text).join(', '))
    : explainFailedSave(failures[0].reason);
