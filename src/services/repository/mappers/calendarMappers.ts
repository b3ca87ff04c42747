/*
 * Translates the platform's calendar answers, such as staff events, participants, the detail of a
 * service and the check whether a class can be booked, into the app's types. Participants pass
 * through mapParticipant wherever they occur, so their flag and date have one spelling afterwards.
 * Staff events take two steps: mapGetStaffEventsResponse gives them their ids and lists, then
 * completeStaffEvents adds what the facility's services and contacts know.
 */
import type {
  CalendarEventParticipants,
  CanBookClassResult,
  EventParticipant,
  FacilityService,
  PlatformServiceDetail,
  ServiceDetail,
  ServiceEvent,
  StaffEventItem,
} from '@/services/domain/calendar';
import type { FacilityUserItem } from '@/services/domain/contacts';

/** As the platform writes it: it also misspells a flag, and has its own capitals. */
export type PlatformParticipant = Omit<EventParticipant, 'joinedOn'> & {
  partecipated?: boolean;
  joinedon?: string;
};

/**
 * Takes the two odd spellings out of the rest, so they don't appear in the result. Either flag
 * being true is enough, and with neither the result is false: { partecipated: true } gives
 * participated true.
 */
const mapParticipant = ({
  partecipated,
  joinedon,
  ...participant
}: PlatformParticipant): EventParticipant => ({
  ...participant,
  participated: !!(participant.participated || partecipated),
  joinedOn: joinedon,
});

export const mapGetParticipantsResponse = ({
  participants = [],
  waitingList = [],
}: {
  participants?: PlatformParticipant[];
  waitingList?: PlatformParticipant[];
}): CalendarEventParticipants => ({
  participants: participants.map(mapParticipant),
  waitingList: waitingList.map(mapParticipant),
});

/**
 * Keeps the event's own fields and adds the names the app goes by. actualParticipants is counted
 * from the list, so two participants give 2 and a missing list gives 0.
 */
export const mapGetStaffEventsResponse = (answer: {
  eventItems?: ServiceEvent[];
}): { eventItems: StaffEventItem[] } => ({
  eventItems: (answer.eventItems ?? []).map((event) => {
    const participants = (event.participants ?? []).map(mapParticipant);
    return {
      ...event,
      id: event.calendarEventId,
      bookingId: event.calendarEventBookingId,
      typeId: event.serviceCatalogId,
      eventTypeId: event.serviceCatalogId,
      actualParticipants: participants.length,
      participants,
    };
  }),
});

/** The booking search knows neither colours nor risks nor, for sure, names: the facility's own records do. */
export function completeStaffEvents(
  events: StaffEventItem[],
  services: FacilityService[] = [],
  contacts: FacilityUserItem[] = [],
): StaffEventItem[] {
  // Maps by id save a search through both lists for each event and participant. Should an id occur
  // twice, the last entry wins.
  const colors = new Map(services.map((service) => [service.id, service.color]));
  const contactsById = new Map(contacts.map((contact) => [contact.userId, contact]));
  const complete = (participant: EventParticipant): EventParticipant => {
    const contact = contactsById.get(participant.userId);
    if (!contact) return participant;
    // These six fields come from the contact; the others, such as participated, stay as the event
    // had them. Somebody without a contact is returned unchanged above.
    const { email, firstName, lastName, pictureUrl, facilityUserPictureUrl, dorLevel } = contact;
    return { ...participant, email, firstName, lastName, pictureUrl, facilityUserPictureUrl, dorLevel };
  };
  // Matches on typeId, which mapGetStaffEventsResponse has to set first. A service that isn't
  // listed leaves the colour undefined.
  return events.map((event) => ({
    ...event,
    color: colors.get(event.typeId),
    participants: event.participants.map(complete),
  }));
}

/**
 * A single event is written as a recurrence of one day: partitionDate 20300102 from 9:00 to 10:00
 * starts and ends on 20300102. Missing participants stay undefined here, unlike in staff events,
 * where they become an empty list.
 */
export function mapGetServiceDetailResponse(service: PlatformServiceDetail): ServiceDetail {
  const { startHour, startMinutes, endHour, endMinutes, partitionDate } = service;
  return {
    ...service,
    participants: service.participants?.map(mapParticipant),
    bookingId: service.calendarEventBookingId,
    assignedTo: service.staffId,
    eventTypeId: service.serviceCatalogId,
    recurrence: {
      startHour,
      startMinutes,
      endHour,
      endMinutes,
      startDate: partitionDate,
      endDate: partitionDate,
    },
  };
}

/**
 * Renames status to statuses and makes it a list in any case, so callers can go through it without
 * a check; the other rules pass unchanged.
 */
export const mapUserCanBookClassResponse = ({
  status,
  ...rules
}: Omit<CanBookClassResult, 'statuses'> & { status?: string[] }): CanBookClassResult => ({
  ...rules,
  statuses: status ?? [],
});
