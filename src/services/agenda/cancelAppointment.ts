import { texts } from '@/i18n/texts';
import type { CalendarItem } from '@/services/domain/tasks';
import { t } from '@/services/I18nService';
import { isOutcomeUnknown, PlatformError } from '@/services/PlatformError';
import { beforeSaving } from '@/services/repository/beforeSaving';

import { loadUnmoved } from './movedAppointments';
import { type BookedService, getServiceShop } from './serviceShops';

/**
 * Unbooks whoever takes part by now, who may be others than the user has seen; with a user id, that one alone. Fails when it
 * was moved since.
 */
export async function cancelAppointment(seen: CalendarItem, onlyUserId?: string): Promise<void> {
  const { address, participants } = await beforeSaving(loadUnmoved(seen));
  const seat = { ...seen, ...address };
  const leaving = participants.filter(({ userId }) => !onlyUserId || userId === onlyUserId);
  await unbookAll(leaving.map(({ userId, name }) => ({ userId, name, seat })));
}

/** Fails when the platform keeps anybody booked, or when nobody knows. */
export async function unbookAll(
  booked: { userId: string; name: string; seat: BookedService }[],
): Promise<void> {
  const shop = await beforeSaving(getServiceShop());
  const answers = await Promise.allSettled(booked.map(({ seat, userId }) => shop.unbook(seat, userId)));
  const errors = answers.flatMap((answer) => (answer.status === 'rejected' ? answer.reason : []));
  if (!errors.length) return;
  const refusal = errors.find((error) => !isOutcomeUnknown(error));
  if (!refusal) {
    const isDone = Promise.all(errors.map(({ isSavedAfterAll }) => isSavedAfterAll));
    const isSavedAfterAll = isDone.then((all) => !all.includes(false) && (all.every(Boolean) || undefined));
    throw new PlatformError('', { isOutcomeUnknown: true, isSavedAfterAll });
  }
  const names = booked
    .filter((_, position) => answers[position]?.status === 'rejected')
    .map(({ name }) => name);
  throw new PlatformError(
    booked.length > 1 ? t(texts.bookingFailedForContacts, names.join(', ')) : refusal.message,
    refusal,
  );
}
