import { texts } from '@/i18n/texts';
import { getActivityTimes } from '@/services/activityTimes';
import type { CalendarEventDetail, EventParticipant, ServiceUpdate } from '@/services/domain/calendar';
import type { FacilityUserItem } from '@/services/domain/contacts';
import { toPerson } from '@/services/domain/person';
import {
  type ActivityMember,
  type CalendarItem,
  defaultActivityColor,
  eventTypes,
} from '@/services/domain/tasks';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { PlatformError, RecordGone } from '@/services/PlatformError';
import { dataOf, requireData } from '@/services/repository/dataOf';
import { findContacts } from '@/services/repository/findContacts';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { sendSurely } from '@/services/repository/sendSurely';

import { dropActivity } from './activityChanges';
import { activityColors } from './activityColors';
import { type AppointmentAddress, type BookingIds, findPlaces, listNewPlaces, type Place } from './places';

/** A booked service with everybody who takes part. */
export interface Appointment extends CalendarEventDetail {
  /** Where it stands now. */
  address: AppointmentAddress;
  date: Date;
  startTime: Date;
  endTime: Date;
  /** False for one of a series. */
  isSingleOccurrence: boolean;
  participants: ActivityMember[];
  color: string;
  /** The staff member's own timetable says how long it takes. */
  bookingIntervalIsForStaff?: boolean;
}

/** How far ahead an appointment is looked for that isn't there any more. */
const DAYS_AHEAD = 30;

/**
 * As it stands now: somebody may have moved it to another hour of that day. Where there is none any more it leaves every
 * list, and this fails with `RecordGone`.
 */
export async function loadAppointment(address: AppointmentAddress): Promise<Appointment> {
  const found = await loadAt(address).catch((error: unknown) => {
    if (isNotThere(error)) return undefined;
    throw error;
  });
  if (found?.participants.length) return found;
  const moved = await findMoved(address);
  if (moved) return loadAt(moved);
  if (found) return found;
  void dropActivity(address.id, address.partitionDate);
  const nextHour = await findNextHour(address).catch(() => undefined);
  const isStillBooked =
    nextHour &&
    t(texts.stillBooked, I18nService.formatDate(nextHour, dateFormats.dateTimeWithMonthNameShort));
  throw new RecordGone([t(texts.activityDeleted), isStillBooked].filter(Boolean).join('\n'));
}

/** There is no appointment at that address. */
export const isNotThere = (error: unknown): boolean =>
  error instanceof PlatformError && error.field === 'CalendarEventId';

async function loadAt(address: AppointmentAddress): Promise<Appointment> {
  const [{ participants = [], ...event }, offer] = await Promise.all([
    address.bookingId ? loadBooking(address.bookingId) : loadOccurrence(address),
    RepositoryService.getFacilityServices(),
  ]);
  const service = dataOf(offer)?.services?.find(({ id }) => id === event.eventTypeId);
  const date = I18nService.parseDate(event.partitionDate, dateFormats.apiPartitionDate);
  return {
    ...event,
    address: {
      id: address.id,
      bookingId: address.bookingId,
      partitionDate: event.partitionDate,
      serviceId: event.eventTypeId,
      staffId: event.assignedTo,
      userIds: participants.map(({ userId }) => userId),
    },
    date,
    ...getActivityTimes(date, event.recurrence),
    participants: await addContacts(participants),
    color: service ? service.color || defaultActivityColor : activityColors.defaultServiceColor,
    pictureUrl: service?.pictureUrl,
    bookingIntervalIsForStaff: service?.bookingIntervalIsForStaff,
  };
}

async function loadBooking(bookingId: string) {
  const booking = requireData(await RepositoryService.getServiceDetail(bookingId));
  return { ...booking, isSingleOccurrence: booking.isSingleOccurrence ?? true };
}

async function loadOccurrence({ id, partitionDate }: AppointmentAddress) {
  const [detail, people] = await Promise.all([
    RepositoryService.getCalendarEventDetails(id, partitionDate),
    RepositoryService.getCalendarEventParticipants(id, partitionDate),
  ]);
  const event = requireData(detail);
  const participants = dataOf(people)?.participants;
  return { ...event, partitionDate, isSingleOccurrence: true, participants };
}

/** Whoever moves an appointment books its people anew: then at least half of them stand together elsewhere. */
async function findMoved(address: AppointmentAddress): Promise<AppointmentAddress | undefined> {
  const { userIds = [], partitionDate } = address;
  const places = await listNewPlaces(address);
  const countAt = ({ id }: Place) => places.filter((place) => place.id === id).length;
  const most = Math.max(userIds.length / 2, ...places.map(countAt));
  const place = places.find((one) => countAt(one) >= most);
  return place && { id: place.id, bookingId: place.bookingId, partitionDate };
}

/**
 * When its people are booked for the same on one of the days that follow. Nothing tells an appointment that was moved there
 * from another one, but whoever misses it wants to know.
 */
async function findNextHour({
  serviceId,
  staffId,
  userIds = [],
  partitionDate,
}: AppointmentAddress): Promise<Date | undefined> {
  if (!serviceId || !staffId) return undefined;
  const day = I18nService.parseDate(partitionDate, dateFormats.apiPartitionDate);
  const [from, to] = [1, DAYS_AHEAD].map((days) => I18nService.dateAdd(day, 'days', days)) as [Date, Date];
  const places = await findPlaces(serviceId, [staffId], from, to);
  const hours = places.filter(({ userId }) => userIds.includes(userId)).map(({ startTime }) => startTime);
  return hours.sort((a, b) => a.getTime() - b.getTime())[0];
}

/** Several contacts can share it. */
export const isShared = ({ maxParticipants = 0 }: Appointment): boolean => maxParticipants > 1;

/** Done with one of its participants, done at all. */
export const isDone = ({ participants }: Appointment): boolean => participants.some(({ done }) => done);

/** The appointment as lists and calendars show it. */
export function toCalendarItem(appointment: Appointment): CalendarItem {
  const { address, participants, assignedTo: staffId } = appointment;
  return {
    id: address.id,
    bookingId: address.bookingId,
    partitionDate: Number(address.partitionDate),
    type: eventTypes.service,
    serviceId: appointment.eventTypeId,
    staffId,
    assignedToStaff: staffId,
    name: appointment.name,
    color: appointment.color,
    pictureUrl: appointment.pictureUrl,
    date: appointment.date,
    startTime: appointment.startTime,
    endTime: appointment.endTime,
    liveEvent: appointment.liveEvent,
    isSingleOccurrence: appointment.isSingleOccurrence,
    isMultiUserTask: isShared(appointment),
    maxParticipants: appointment.maxParticipants,
    participants: participants.length,
    users: participants,
    done: isDone(appointment),
  };
}

/** Without the contacts the participants keep the names and pictures that they came with. */
async function addContacts(participants: EventParticipant[]): Promise<ActivityMember[]> {
  const contacts = await findContacts(participants.map(({ userId }) => userId));
  return participants.map((participant) =>
    mapParticipant(
      participant,
      contacts.find(({ userId }) => userId === participant.userId),
    ),
  );
}

export function mapParticipant(
  participant: EventParticipant,
  contact?: Partial<FacilityUserItem>,
): ActivityMember {
  return {
    ...toPerson({
      firstName: participant.firstName || contact?.firstName,
      lastName: participant.lastName || contact?.lastName,
      email: participant.email || contact?.email,
      pictureUrl: participant.pictureUrl || contact?.pictureUrl,
      facilityUserPictureUrl: contact?.facilityUserPictureUrl,
      dorLevel: contact?.dorLevel,
      isNew: contact?.isNew,
    }),
    userId: participant.userId,
    facilityUserId: contact?.facilityUserId,
    done: !!participant.participated,
    notes: participant.notes,
    bookedByStaffFirstName: participant.bookedByStaffFirstName,
    bookedByStaffLastName: participant.bookedByStaffLastName,
  };
}

/** From user id to whether they took part. */
export type Marks = Record<string, boolean>;

/**
 * Like the others that change an appointment, it looks at what the platform holds when the answer gets lost. The day may
 * also be written "YYYY-MM-DD".
 */
export const saveMarks = (
  address: AppointmentAddress,
  marks: Marks,
  day = address.partitionDate,
): Promise<void> =>
  sendSurely(
    async () => dataOf(await RepositoryService.updateServiceContactsParticipations(address.id, day, marks)),
    async () => {
      const { participants } = await loadAppointment(address);
      return participants.every(({ userId, done }) => done === (marks[userId] ?? done));
    },
  );

type Texts = Pick<CalendarEventDetail, 'notes' | 'instructions'>;

/** Of the texts as they were `before`, a colleague may have changed the other one. */
const hasTexts = (appointment: Texts, wanted: Texts, before: Texts) =>
  (['notes', 'instructions'] as const).every(
    (name) => wanted[name] === before[name] || (wanted[name] ?? '') === (appointment[name] ?? ''),
  );

export const saveTexts = (address: AppointmentAddress, texts: Texts, before: Texts): Promise<void> =>
  sendSurely(
    async () =>
      dataOf(
        await RepositoryService.updateServiceNotesAndInstructions(
          address.id,
          texts.notes,
          texts.instructions,
        ),
      ),
    async () => hasTexts(await loadAppointment(address), texts, before),
  );

/** One appointment of a series moves as it is, with everybody in it. Gives the ids that it has from then on. */
export async function updateOfSeries(
  address: AppointmentAddress,
  update: ServiceUpdate,
  before: Texts,
): Promise<BookingIds> {
  let ids: BookingIds = address;
  await sendSurely(
    async () => {
      const answer = dataOf(await RepositoryService.updateService(update));
      if (!answer?.id) throw new PlatformError('', { isOutcomeUnknown: true });
      ids = answer;
    },
    async () => {
      const appointment = await loadAppointment(address);
      const isSame = (time: 'startTime' | 'endTime') =>
        I18nService.isSameTimeInterval(appointment[time], update[time], 'minute');
      const isThen = update.onlyNotesChanged || (isSame('startTime') && isSame('endTime'));
      return isThen && hasTexts(appointment, update, before);
    },
  );
  return ids;
}
