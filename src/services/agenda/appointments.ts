import type {
  CalendarEventDetail,
  EventParticipant,
  ServiceUpdate,
  StaffEventItem,
} from '@/services/domain/calendar';
import type { FacilityUserItem } from '@/services/domain/contacts';
import { toPerson } from '@/services/domain/person';
import type { ActivityMember } from '@/services/domain/tasks';
import { I18nService } from '@/services/I18nService';
import { PlatformError } from '@/services/PlatformError';
import { dataOf, requireData } from '@/services/repository/dataOf';
import { findContacts } from '@/services/repository/findContacts';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { sendSurely } from '@/services/repository/sendSurely';

import { getActivityTimes } from '@/services/activityTimes';

/** Which occurrence of a booked service is meant. */
export interface AppointmentAddress {
  /** Of the calendar event. */
  id: string;
  /** YYYYMMDD, as the platform gave it. */
  partitionDate: string | number;
  /** Only what was booked through the booking service has one. */
  bookingId?: string;
}

/** A booked service with everybody who takes part. */
export interface Appointment extends CalendarEventDetail {
  /** False for one of a series. */
  isSingleOccurrence: boolean;
  participants: ActivityMember[];
}

/** Rejects with the field "CalendarEventId" when the appointment is gone. */
export async function loadAppointment(address: AppointmentAddress): Promise<Appointment> {
  const { participants, ...event } = await (address.bookingId
    ? loadBooking(address.bookingId)
    : loadOccurrence(address));
  return { ...event, participants: await addContacts(participants ?? []) };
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
  return { ...event, isSingleOccurrence: true, participants: dataOf(people)?.participants };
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

const hasTexts = (appointment: Texts, { notes = '', instructions = '' }: Texts) =>
  (appointment.notes ?? '') === notes && (appointment.instructions ?? '') === instructions;

export const saveTexts = (address: AppointmentAddress, texts: Texts): Promise<void> =>
  sendSurely(
    async () =>
      dataOf(
        await RepositoryService.updateServiceNotesAndInstructions(
          address.id,
          texts.notes,
          texts.instructions,
        ),
      ),
    async () => hasTexts(await loadAppointment(address), texts),
  );

/** One appointment of a series moves as it is, with everybody in it. Gives the ids that it has from then on. */
export async function updateOfSeries(
  address: AppointmentAddress,
  update: ServiceUpdate,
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
      const { startTime } = getActivityTimes(update.date, appointment.recurrence);
      return (
        hasTexts(appointment, update) && I18nService.isSameTimeInterval(startTime, update.startTime, 'minute')
      );
    },
  );
  return ids;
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

export type FindBookings = (slot: BookedSlot) => Promise<Map<string, BookingIds>>;

/** Who is booked for a service at that time, by user id: for whoever does not know what became of a booking. */
export const findBookings: FindBookings = async ({ serviceId, staffId, startTime }) => {
  const answer = await RepositoryService.getStaffEvents(staffId, startTime, startTime, 'Service');
  const events = dataOf(answer)?.eventItems;
  if (!events) throw new PlatformError();
  const isMeant = (event: StaffEventItem) =>
    event.eventTypeId === serviceId &&
    I18nService.isSameTimeInterval(getActivityTimes(startTime, event).startTime, startTime, 'minute');
  return new Map(
    events
      .filter(isMeant)
      .flatMap(({ id, bookingId, participants }) =>
        participants.map(({ userId }) => [userId, { id, bookingId }]),
      ),
  );
};
