/*
 * Checks the calendar mappers with one made-up massage event and small answers around it. The rows
 * for staff events go through mapGetStaffEventsResponse first and then, where colours and names
 * matter, through completeStaffEvents, in the order in which the two functions build on each
 * other.
 */
import type { ServiceEvent } from '@/services/domain/calendar';
import { knownRows } from '@/services/domain/testing/knownRows';

import {
  completeStaffEvents,
  mapGetParticipantsResponse,
  mapGetStaffEventsResponse,
  mapUserCanBookClassResponse,
} from './calendarMappers';

/**
 * Gives a fresh event on every call, with the changes laid over it. Ann has an outdated last name
 * and no flag; Bob took part and is in no contact list below.
 */
const event = (changes: Partial<ServiceEvent> = {}): ServiceEvent => ({
  serviceCatalogId: 'massage',
  calendarEventId: 'event-1',
  calendarEventBookingId: 'booking-1',
  name: 'Massage',
  partitionDate: 20300102,
  startHour: 9,
  startMinutes: 0,
  endHour: 10,
  endMinutes: 0,
  participants: [
    { userId: 'ann', firstName: 'Ann', lastName: 'Old', email: 'ann@example.com' },
    { userId: 'bob', firstName: 'Bob', lastName: 'Booked', participated: true },
  ],
  ...changes,
});

// One service id has to show up as both typeId and eventTypeId, and the count of 2 comes from the
// two participants.
test('an appointment goes by its event, its booking and its service', () => {
  const { eventItems } = mapGetStaffEventsResponse({ eventItems: [event()] });
  expect(eventItems[0]).toMatchObject({
    id: 'event-1',
    bookingId: 'booking-1',
    typeId: 'massage',
    eventTypeId: 'massage',
    actualParticipants: 2,
  });
  expect(mapGetStaffEventsResponse({})).toEqual({ eventItems: [] });
});

test('colours and names come from the facility, and nobody unknown there loses the name', () => {
  const { eventItems } = mapGetStaffEventsResponse({
    eventItems: [event(), event({ serviceCatalogId: 'gone' })],
  });
  // Only 'massage' is among the services, so the event with 'gone' gets no colour. Only Ann is
  // among the contacts: her last name turns from Old to New, while Bob keeps Booked.
  const [known, unknown] = knownRows(
    completeStaffEvents(
      eventItems,
      [{ id: 'massage', name: 'Massage', color: '#123456' }],
      [{ facilityUserId: 'f-ann', userId: 'ann', firstName: 'Ann', lastName: 'New' }],
    ),
  );
  expect(known.color).toBe('#123456');
  expect(unknown.color).toBeUndefined();
  expect(known.participants.map(({ lastName }) => lastName)).toEqual(['New', 'Booked']);
  // Bob has no contact, so he comes through as he was, with his flag.
  expect(known.participants[1]!.participated).toBe(true);
  // Neither look-up answered.
  expect(completeStaffEvents(eventItems)[0]!.participants).toMatchObject(event().participants!);
});

test('whoever took part has, under either spelling', () => {
  const { participants = [] } = mapGetParticipantsResponse({
    participants: [
      { userId: 'ann', partecipated: true },
      { userId: 'bob', participated: true },
      { userId: 'cleo' },
    ],
  });
  // Cleo has neither spelling, and gets false rather than undefined.
  expect(participants.map(({ participated }) => participated)).toEqual([true, true, false]);
});

test('a class without a word against the booking has no statuses', () => {
  expect(mapUserCanBookClassResponse({ bookingAvailable: true })).toEqual({
    statuses: [],
    bookingAvailable: true,
  });
});
