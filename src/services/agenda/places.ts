import { getActivityTimes } from '@/services/activityTimes';
import { toPerson } from '@/services/domain/person';
import { dateFormats, I18nService } from '@/services/I18nService';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

/** Which occurrence of a booked service is meant. */
export interface AppointmentAddress {
  /** Of the calendar event. */
  id: string;
  /** YYYYMMDD, as the platform gave it. */
  partitionDate: string | number;
  /** Only what was booked through the booking service has one. */
  bookingId?: string;
  /** What was booked, and for whom: by that it is found again where somebody has moved it, and it got other ids. */
  serviceId?: string;
  staffId?: string;
  userIds?: string[];
}

interface BookedSlot {
  serviceId: string;
  staffId: string;
  startTime: Date;
}

export interface BookingIds {
  id: string;
  bookingId?: string;
}

/** Where somebody is booked. */
export interface Place extends BookedSlot, BookingIds {
  userId: string;
  endTime: Date;
  staffName?: string;
}

/**
 * Every place in the appointments of one service on that day, whoever gives it. Who has left, or joined a moment ago, isn't in
 * the list of staff: those who are known to give one are named.
 */
export async function listPlaces(serviceId: string, day: Date, staffIds: string[]): Promise<Place[]> {
  const staffs = requireData(await RepositoryService.getStaffs());
  const names = new Map(staffs.map((staff) => [staff.staffId, toPerson(staff).name]));
  const places = await findPlaces(serviceId, [...new Set([...names.keys(), ...staffIds])], day);
  return places.map((place) => ({ ...place, staffName: names.get(place.staffId) }));
}

/** Where the people of an appointment have been booked for the same since, on that day. */
export async function listNewPlaces(address: AppointmentAddress): Promise<Place[]> {
  const { serviceId, staffId, userIds, partitionDate } = address;
  if (!serviceId || !userIds?.length) return [];
  const day = I18nService.parseDate(partitionDate, dateFormats.apiPartitionDate);
  const places = await listPlaces(serviceId, day, staffId ? [staffId] : []);
  return places.filter((place) => userIds.includes(place.userId));
}

export async function findPlaces(
  serviceId: string,
  staffIds: string[],
  from: Date,
  to = from,
): Promise<Place[]> {
  const { eventItems } = requireData(await RepositoryService.getServiceEvents(staffIds, from, to));
  return eventItems
    .filter(({ eventTypeId }) => eventTypeId === serviceId)
    .flatMap(({ id, bookingId, staffId = '', participants, partitionDate, ...times }) => {
      const day = I18nService.parseDate(partitionDate, dateFormats.apiPartitionDate);
      const place = { id, bookingId, serviceId, staffId, ...getActivityTimes(day, times) };
      return participants.map(({ userId }) => ({ ...place, userId }));
    });
}

/** Who is booked for a service at that time, by user id: for whoever does not know what became of a booking. */
export async function findBookings(slot: BookedSlot): Promise<Map<string, BookingIds>> {
  const { serviceId, staffId, startTime } = slot;
  const places = await findPlaces(serviceId, [staffId], startTime);
  const isMeant = (place: Place) => I18nService.isSameTimeInterval(place.startTime, startTime, 'minute');
  return new Map(places.filter(isMeant).map(({ userId, id, bookingId }) => [userId, { id, bookingId }]));
}
