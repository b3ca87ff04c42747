/*
 * Answers requests about booked appointments and the services they are booked for, at the facility
 * of the call. Handlers look a record up through the find functions, which throw a refusal when
 * nothing fits, and shape the reply through serviceEvent, which joins the appointment with its
 * service and participants. Changes are made straight on the records held in call.world, so a
 * later request sees them. The two handlers that change an appointment ask for the permission
 * before they look it up.
 */
import { clockOf, endOf, startOf, timeText, type Day } from '../days';
import type { Call } from '../http/Call';
import { refuse } from '../http/Refusal';
import type { Area } from '../http/Router';
import { permissions } from '../world/permissions';
import type { Appointment, Service } from '../world/services';
import { freeSlots } from './availabilities';
import { findMember } from './contacts';

/** The app tells a deleted appointment from other failures by this field. */
const deletedAppointment = () =>
  refuse.invalid('The appointment does not exist any more.', 'CalendarEventId');

/**
 * Either id is enough, since callers know an appointment by one or the other. The facility is
 * compared too, so an id from another facility ends in the same refusal as an unknown one. What
 * comes back is the stored record itself, and callers write to it.
 */
export function findAppointment(
  call: Call,
  ids: Partial<Pick<Appointment, 'calendarEventId' | 'bookingId'>>,
): Appointment {
  const appointment = call.world.appointments.find(
    (one) =>
      one.facilityId === call.facility.id &&
      (one.calendarEventId === ids.calendarEventId || one.bookingId === ids.bookingId),
  );
  if (!appointment) throw deletedAppointment();
  return appointment;
}

/**
 * A service has to stay in world.services while appointments point to it: serviceEvent looks it up
 * here, so one appointment without its service refuses a whole search.
 */
export function findService({ world, facility }: Call, serviceId: string): Service {
  const service = world.services.find((one) => one.id === serviceId && one.facilityId === facility.id);
  if (!service) throw refuse.notFound('Service');
  return service;
}

function staffName({ world }: Call, staffId: string): string {
  const staff = world.staff.find((one) => one.staffId === staffId);
  // An unknown id gives an empty name and not a refusal, so the appointment can still be shown.
  return staff ? `${staff.firstName} ${staff.lastName}` : '';
}

function participantsOf(call: Call, { participants }: Appointment) {
  return participants.map(({ userId, participated, notes, bookedBy }) => {
    // The appointment holds the user id and not the name, so the reply follows later changes to
    // the member. For an unknown user these fields are undefined, but the participation is still
    // listed.
    const member = call.world.memberByUserId.get(userId);
    return {
      userId,
      firstName: member?.firstName,
      lastName: member?.lastName,
      email: member?.email,
      pictureUrl: member?.pictureUrl,
      participated,
      notes,
      bookedByStaffFirstName: bookedBy.firstName,
      bookedByStaffLastName: bookedBy.lastName,
    };
  });
}

/**
 * Some values go out under two names: the service id as serviceCatalogId and eventTypeId, the
 * staff id as assignedTo and staffId. Keep such pairs equal when changing one.
 */
function serviceEvent(call: Call, appointment: Appointment) {
  const service = findService(call, appointment.serviceId);
  return {
    serviceCatalogId: service.id,
    eventTypeId: service.id,
    calendarEventId: appointment.calendarEventId,
    calendarEventBookingId: appointment.bookingId,
    name: service.name,
    partitionDate: appointment.day,
    ...clockOf(appointment),
    startDateTime: timeText(startOf(appointment)),
    endDateTime: timeText(endOf(appointment)),
    liveEvent: appointment.liveEvent,
    maxParticipants: service.maxNumberOfParticipants,
    numberOfParticipants: appointment.participants.length,
    assignedTo: appointment.staffId,
    staffId: appointment.staffId,
    pictureUrl: service.pictureUrl,
    isSingleOccurrence: appointment.isSingleOccurrence,
    participants: participantsOf(call, appointment),
  };
}

function searchServices(call: Call) {
  call.requirePermission(permissions.manageStaffPlanner);
  const { world, facility, body } = call;
  const from = body.day('fromPartitionDate');
  const to = body.day('toPartitionDate');
  const staffIds = body.texts('staffIds');
  // Both ends of the range count: from 10 to 12 takes days 10, 11 and 12. An empty staffIds
  // matches nobody and gives an empty list. The filter makes a new array, so sorting leaves
  // world.appointments in its own order.
  const found = world.appointments
    .filter(
      (one) =>
        one.facilityId === facility.id && one.day >= from && one.day <= to && staffIds.includes(one.staffId),
    )
    .sort((a, b) => a.day - b.day || a.start - b.start);
  return { eventItems: found.map((one) => serviceEvent(call, one)) };
}

/** What the older calls tell of an appointment, in the same form as of a class. */
export function appointmentDetail(call: Call, appointment: Appointment) {
  const { serviceCatalogId, name, pictureUrl, maxParticipants } = serviceEvent(call, appointment);
  return {
    eventTypeId: serviceCatalogId,
    name,
    room: '',
    pictureUrl,
    assignedTo: appointment.staffId,
    assignedToDescription: staffName(call, appointment.staffId),
    maxParticipants,
    recurrence: clockOf(appointment),
    notes: appointment.notes,
    instructions: appointment.instructions,
    liveEvent: appointment.liveEvent,
    participated: appointment.participants.some((one) => one.participated),
  };
}

/**
 * The day is checked on top of the id: if the appointment lies on another day than the caller
 * names, the refusal is the same as for a deleted one.
 */
export const findAppointmentOn = (call: Call, calendarEventId: string, day: Day): Appointment => {
  const appointment = findAppointment(call, { calendarEventId });
  if (appointment.day !== day) throw deletedAppointment();
  return appointment;
};

export const appointmentParticipants = (call: Call, appointment: Appointment) => ({
  participants: participantsOf(call, appointment),
  waitingList: [],
});

function saveParticipations(call: Call) {
  call.requirePermission(permissions.manageStaffPlanner);
  const { body } = call;
  // What the body calls serviceId is compared with the calendar event id of an appointment, not
  // with the id of a service.
  const appointment = findAppointmentOn(call, body.text('serviceId'), body.day('partitionDate'));
  const marks = body.record('participationsStatus');
  for (const participant of appointment.participants) {
    // Participants the request does not mention keep their mark. A mark of false takes the
    // participation back but leaves lastInteraction as it was.
    if (!marks.has(participant.userId)) continue;
    participant.participated = marks.flag(participant.userId);
    if (participant.participated) findMember(call, participant).lastInteraction = call.world.now();
  }
}

/**
 * In the list of services, facilityId is taken off and roles are cut down to their ids. Fields
 * written after the spread replace those of the same name on the stored service.
 */
export const servicesArea: Area = {
  'POST booking/pro/events/search': searchServices,
  'POST general/{fu}/core/facility/{fid}/services': ({ world, facility }) => ({
    services: world.services
      .filter((service) => service.facilityId === facility.id)
      .map(({ facilityId, roles, ...service }) => ({
        ...service,
        owner: 'Facility',
        isAvailable: true,
        isEditable: true,
        allRoles: false,
        roles: roles.map(({ id }) => ({ id })),
        staffIds: [],
      })),
  }),
  'GET booking/pro/services/{bookingId}': (call) => {
    const appointment = findAppointment(call, { bookingId: call.params.bookingId });
    return {
      ...serviceEvent(call, appointment),
      assignedToDescription: staffName(call, appointment.staffId),
      notes: appointment.notes,
      instructions: appointment.instructions,
      participated: appointment.participants.some((one) => one.participated),
    };
  },
  'POST calendar/v2/pro/service/UpdateNotesAndInstructions': (call) => {
    call.requirePermission(permissions.manageStaffPlanner);
    const appointment = findAppointment(call, { calendarEventId: call.body.text('serviceId') });
    // Both texts are written on each call, so one that is left out empties what was stored. A
    // caller who changes one has to send the other along.
    appointment.notes = call.body.optionalText('notes') ?? '';
    appointment.instructions = call.body.optionalText('instructions') ?? '';
  },
  'POST calendar/v2/pro/service/UpdateContactsParticipations': saveParticipations,
  'POST calendar/v1/core/service/{serviceId}/Availability': (call) => {
    const { duration } = findService(call, call.params.serviceId);
    return { availabilities: freeSlots(call, call.body.day('day'), duration) };
  },
};
