import { BookingRefused } from '@/services/agenda/serviceShops';
import { serviceBookingResults } from '@/services/domain/calendar';
import { I18nService } from '@/services/I18nService';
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
    if (resultOf(reason) === userAlreadyBooked) return I18nService.t('S456');
    if (resultOf(reason) === staffAlreadyBooked) return I18nService.t('S566');
    return explainFailedSave(reason);
  }
  const lines = failures.map(({ contact, reason }) => {
    const text = I18nService.t(resultOf(reason) === userAlreadyBooked ? 'S456' : 'S357');
    return `- ${contact.text}: ${text}`;
  });
  return [I18nService.t('S455'), ...lines].join('\n');
}

export const explainUnbookings = (failures: Failure[], isShared: boolean): string =>
  isShared
    ? I18nService.t('S328', failures.map(({ contact }) => contact.text).join(', '))
    : explainFailedSave(failures[0].reason);
