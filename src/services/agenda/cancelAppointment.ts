import { texts } from '@/i18n/texts';
import type { CalendarItem } from '@/services/domain/tasks';
import { t } from '@/services/I18nService';
import { PlatformError } from '@/services/PlatformError';
import { beforeSaving } from '@/services/repository/beforeSaving';

import { explainBookings } from './bookingNotices';
import { loadUnmoved } from './movedAppointments';
import { type Attendee, isSettled, reseat } from './seats';
import { getServiceShop } from './serviceShops';

/**
 * Unbooks whoever takes part by now, who may be others than the user has seen; with a user id, that one alone. Fails when it
 * was moved since.
 */
export async function cancelAppointment(seen: CalendarItem, onlyUserId?: string): Promise<void> {
  const appointment = await beforeSaving(loadUnmoved(seen));
  const { address, participants, eventTypeId: serviceId = '', assignedTo: staffId = '' } = appointment;
  const seat = { ...appointment, ...address, serviceId, staffId };
  const leaving = participants.filter(({ userId }) => !onlyUserId || userId === onlyUserId);
  await unbookAll(
    leaving.map(({ userId, name }) => ({ userId, name, seat: { ...seat, participant: { userId } } })),
    seen,
  );
}

/** Fails when the platform keeps anybody booked, when somebody else has just moved them, or when nobody knows. */
export async function unbookAll(
  attendees: Attendee[],
  seen: Pick<CalendarItem, 'date' | 'staffId'>,
): Promise<void> {
  const shop = await beforeSaving(getServiceShop());
  const leaving = attendees.map((one) => ({ ...one, wanted: undefined }));
  const latest = await reseat(leaving, shop);
  const booked = latest.filter((one) => !isSettled(one));
  if (!booked.length) return;
  const errors = booked.flatMap(({ reason }) => (reason instanceof PlatformError ? reason : []));
  const refusal = errors.find((error) => !error.isOutcomeUnknown);
  if (errors.length && !refusal) {
    const isDone = Promise.all(errors.map(({ isSavedAfterAll }) => isSavedAfterAll));
    const isSavedAfterAll = isDone.then((all) => !all.includes(false) && (all.every(Boolean) || undefined));
    throw new PlatformError('', { isOutcomeUnknown: true, isSavedAfterAll });
  }
  const names = booked.map(({ name }) => name).join(', ');
  const isShared = attendees.length > 1;
  throw new PlatformError(
    refusal
      ? refusal.message || (isShared ? t(texts.bookingFailedForContacts, names) : '')
      : explainBookings(booked, { ...seen, isShared: booked.length < attendees.length }),
    refusal,
  );
}
