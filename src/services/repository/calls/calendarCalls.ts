/*
 * Reads calendars from two sources: services come from the booking search, classes from the
 * facility's own calendar. `getStaffEvents` picks the source by event type. Services then pass
 * through a second step that completes them with the facility's services and the participants'
 * contacts, while classes are returned as they came.
 */
import { DateUtils } from '@/services/DateUtils';
import {
  calendarEventsTypes,
  type CalendarEventDetail,
  type CalendarEventsType,
  type ClassEvent,
  type StaffEventItem,
} from '@/services/domain/calendar';
import type { ApiResponse } from '@/services/repository/ApiResponse';
import { getApiPartitionDate } from '@/services/repository/apiDates';
import { findContacts } from '@/services/repository/findContacts';
import { serviceCalls } from '@/services/repository/calls/serviceCalls';
import {
  completeStaffEvents,
  mapGetParticipantsResponse,
  mapGetStaffEventsResponse,
} from '@/services/repository/mappers/calendarMappers';
import { platform, signedIn, url } from '@/services/repository/platform';

/** The services that these staff members give, from the first to the last day. */
async function getServiceEvents(staffIds: string[], from: Date, to: Date) {
  // On the way with the events: a list of them waits for one answer less
  const services = serviceCalls.getFacilityServices();
  const response = await platform.request({
    url: url.booking`/pro/events/search`,
    body: {
      eventTypes: [calendarEventsTypes.service],
      fromPartitionDate: getApiPartitionDate(from),
      toPartitionDate: getApiPartitionDate(to),
      staffIds,
    },
    mapper: mapGetStaffEventsResponse,
  });
  // A failed search goes back as it is, errors included; there are no events to complete.
  if (response.hasErrors() || !response.data) return response;

  const { eventItems } = response.data;
  // Somebody who takes part in two of the events is in this list twice.
  const userIds = eventItems.flatMap((event) => event.participants.map(({ userId }) => userId));
  const contacts = await findContacts(userIds);
  // If the list of services failed, undefined is passed in its place and the events are still
  // returned. They are replaced inside the same response, which keeps whatever else it carries.
  response.data.eventItems = completeStaffEvents(eventItems, (await services).data?.services, contacts);
  return response;
}

function getClassEvents(
  staffId: string,
  from: Date,
  to: Date,
  eventType: CalendarEventsType,
  showParticipantsDetails?: boolean,
) {
  const firstDay = getApiPartitionDate(from);
  // Zero when both dates are the same day, which is then asked for as a single `Day`. From 6 to 13
  // September it is 7, sent as `dateLimit` beside the first day 20260906.
  const days = DateUtils.countDays(from, to);
  return platform.request<{ eventItems?: ClassEvent[] }>({
    url: url.facility`/core/facility/${signedIn.facilityId}/SearchCalendarEvents`,
    body: {
      eventType,
      staffMember: staffId,
      evaluateParticipants: true,
      showParticipantsDetails: showParticipantsDetails || undefined,
      ...(days === 0
        ? { timeScope: 'Day', date: firstDay }
        : { timeScope: 'Custom', dateStart: firstDay, dateLimit: days }),
    },
  });
}

/** A staff member's classes or services, from the first to the last day. */
function getStaffEvents(
  staffId: string,
  from: Date,
  to: Date,
  eventType: typeof calendarEventsTypes.service,
): Promise<ApiResponse<{ eventItems: StaffEventItem[] }>>;
/**
 * Only classes take the flag for participants' details; the overloads also tie the type of the
 * items to the event type.
 */
function getStaffEvents(
  staffId: string,
  from: Date,
  to: Date,
  eventType: typeof calendarEventsTypes.class,
  showParticipantsDetails?: boolean,
): Promise<ApiResponse<{ eventItems?: ClassEvent[] }>>;
function getStaffEvents(
  staffId: string,
  from: Date,
  to: Date,
  eventType: CalendarEventsType,
  showParticipantsDetails?: boolean,
) {
  return eventType === calendarEventsTypes.service
    ? getServiceEvents([staffId], from, to)
    : getClassEvents(staffId, from, to, eventType, showParticipantsDetails);
}

export const calendarCalls = {
  getStaffEvents,
  getServiceEvents,

  // The day goes along with the id, as a number or a text, just as the caller has it.
  getCalendarEventDetails: (eventId: string, partitionDate: number | string) =>
    platform.request<CalendarEventDetail>({
      url: url.facility`/core/calendarevent/${eventId}/Details`,
      body: { partitionDate },
    }),

  getCalendarEventParticipants: (eventId: string, partitionDate: number | string) =>
    platform.request({
      url: url.facility`/core/calendarevent/${eventId}/Participants`,
      body: { partitionDate },
      mapper: mapGetParticipantsResponse,
    }),
};
