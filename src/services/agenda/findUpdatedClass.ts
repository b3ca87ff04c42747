import type { CalendarItem } from '@/services/domain/tasks';

/** An occurrence's id starts with the id of its class. */
export const getClassId = (eventId: string): string => eventId.replace(/_.*/, '');

/**
 * The listed class whose bookings have changed: on that day, and with that id, which some screens know in whole and
 * others only as the id of the class.
 */
export function findUpdatedClass<Item extends Pick<CalendarItem, 'id' | 'partitionDate' | 'participants'>>(
  items: readonly Item[],
  update: { id: string; partitionDate: number | string; enrolled: number },
): Item | undefined {
  const sameDay = items.filter(({ partitionDate }) => Number(partitionDate) === Number(update.partitionDate));
  const found =
    sameDay.find(({ id }) => id === update.id) ?? sameDay.find(({ id }) => getClassId(id) === update.id);
  return found?.participants === update.enrolled ? undefined : found;
}
