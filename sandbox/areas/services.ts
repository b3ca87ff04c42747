import { clockOf, endOf, minutesADay, overlap, startOf, timeText, type Day, type Slot } from '../days';
import type { Call } from '../http/Call';
import type { Fields } from '../http/Fields';
import { refuse } from '../http/Refusal';
import type { Area } from '../http/Router';
import { permissions } from '../world/permissions';
import { stableId } from '../world/random';
import type { Appointment, Service } from '../world/services';
import { freeSlots } from './availabilities';
import { findMember } from './contacts';

/** The app tells a deleted appointment from other failures by this field. */
const deletedAppointment = () =>
  refuse.invalid('The appointment does not exist any more.', 'CalendarEventId');

function findAppointment(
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

function findService({ world, facility }: Call, serviceId: string): Service {
  const service = world.services.find((one) => one.id === serviceId && one.facilityId === facility.id);
  if (!service) throw refuse.notFound('Service');
  return service;
}

function staffName({ world }: Call, staffId: string): string {
  const staff = world.staff.find((one) => one.staffId === staffId);
  return staff ? `${staff.firstName} ${staff.lastName}` : '';
}

function participantsOf(call: Call, { participants, facilityId }: Appointment) {
  return participants.map(({ userId, participated, notes, bookedBy }) => {
    const member = call.world.members.find((one) => one.userId === userId && one.facilityId === facilityId);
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

export const findAppointmentOn = (call: Call, calendarEventId: string, day: Day): Appointment => {
  const appointment = findAppointment(call, { calendarEventId });
  if (appointment.day !== day) throw deletedAppointment();
  return appointment;
};

export const appointmentParticipants = (call: Call, appointment: Appointment) => ({
  participants: participantsOf(call, appointment),
  waitingList: [],
});

const startMinute = (fields: Fields) => fields.number('startHour') * 60 + fields.number('startMinutes');

function endMinute(fields: Fields, start: number, duration: number): number {
  if (!fields.has('endHour')) return (start + duration) % minutesADay;
  return fields.number('endHour') * 60 + (fields.optionalNumber('endMinutes') ?? 0);
}

interface BookingRequest {
  service: Service;
  slot: Slot;
  staffId: string;
}

/** Books one member. Whoever has the same service at the same time with the same person shares it. */
function book(call: Call, { service, slot, staffId }: BookingRequest) {
  call.requirePermission(permissions.manageStaffPlanner);
  const { world, body, facility, staff } = call;
  const { userId } = findMember(call, { userId: body.text('userId') });
  const atTheSameTime = world.appointments.filter(
    (one) => one.facilityId === facility.id && overlap(one, slot),
  );
  if (atTheSameTime.some((one) => one.participants.some((participant) => participant.userId === userId))) {
    return { result: 'UserAlreadyBooked' };
  }
  const ofStaff = atTheSameTime.filter((one) => one.staffId === staffId);
  const shared = ofStaff.find(
    (one) => one.serviceId === service.id && one.start === slot.start && one.day === slot.day,
  );
  if (ofStaff.length > 0 && (!shared || service.maxNumberOfParticipants === 1))
    return { result: 'StaffAlreadyBooked' };
  if (shared && shared.participants.length >= service.maxNumberOfParticipants)
    return { result: 'ToMuchParticipants' };

  const key = `${world.appointments.length} ${world.now().getTime()} ${userId}`;
  const appointment = shared ?? {
    ...slot,
    calendarEventId: stableId(`saved appointment ${key}`),
    bookingId: stableId(`saved booking ${key}`),
    facilityId: facility.id,
    serviceId: service.id,
    staffId,
    liveEvent: body.flag('liveEvent'),
    notes: body.optionalText('notes') ?? '',
    instructions: body.optionalText('instructions') ?? '',
    isSingleOccurrence: true,
    participants: [],
  };
  if (!shared) world.appointments.push(appointment);
  appointment.participants.push({
    userId,
    participated: body.flag('participated'),
    notes: body.optionalText('participantNotes') ?? '',
    bookedBy: staff,
  });
  return { result: 'Booked', appointment };
}

function bookInOlderShop(call: Call) {
  const { body, params } = call;
  const service = findService(call, params.serviceId);
  const start = startMinute(body);
  const slot = { day: body.day('partitionDate'), start, end: (start + service.duration) % minutesADay };
  const { result, appointment } = book(call, { service, slot, staffId: body.text('staffId') });
  return {
    result,
    calendarEventId: appointment?.calendarEventId,
    calendarEventBookingId: appointment?.bookingId,
  };
}

function bookInNewerShop(call: Call) {
  const { body } = call;
  const service = findService(call, body.text('serviceCatalogId'));
  const start = startMinute(body);
  const slot = { day: body.day('date'), start, end: endMinute(body, start, service.duration) };
  const { result, appointment } = book(call, { service, slot, staffId: body.text('staffId') });
  return { result, serviceId: appointment?.calendarEventId, calendarEventBookingId: appointment?.bookingId };
}

/** An appointment without anybody is none. */
function unbook({ world, body }: Call, appointment: Appointment | undefined): 'UnBooked' | 'Failed' {
  const userId = body.text('userId');
  if (!appointment?.participants.some((one) => one.userId === userId)) return 'Failed';
  appointment.participants = appointment.participants.filter((one) => one.userId !== userId);
  if (appointment.participants.length === 0)
    world.appointments.splice(world.appointments.indexOf(appointment), 1);
  return 'UnBooked';
}

function unbookInOlderShop(call: Call) {
  call.requirePermission(permissions.manageStaffPlanner);
  const { world, body, params } = call;
  const day = body.day('partitionDate');
  const start = startMinute(body);
  const userId = body.text('userId');
  const appointment = world.appointments.find(
    (one) =>
      one.serviceId === params.serviceId &&
      one.day === day &&
      one.start === start &&
      one.participants.some((participant) => participant.userId === userId),
  );
  return { result: unbook(call, appointment) };
}

function canBook(call: Call) {
  const { query } = call;
  findService(call, query.text('serviceCatalogId'));
  const { productRefusal, membership } = findMember(call, { userId: query.text('userId') });
  const isTooLate = membership?.expiresOn !== undefined && membership.expiresOn < query.day('date');
  return {
    status: [...(productRefusal ? [productRefusal] : []), ...(isTooLate ? ['NoProductsCompatibleDate'] : [])],
  };
}

function updateAppointment(call: Call) {
  call.requirePermission(permissions.manageStaffPlanner);
  const { world, body } = call;
  const appointment = findAppointment(call, { bookingId: call.params.bookingId });
  if (body.has('partitionDate')) {
    const start = startMinute(body);
    const slot = {
      day: body.day('partitionDate'),
      start,
      end: endMinute(body, start, appointment.end - appointment.start),
    };
    const isTaken = world.appointments.some(
      (one) => one !== appointment && one.staffId === appointment.staffId && overlap(one, slot),
    );
    if (isTaken) throw refuse.invalid('There is another appointment at this time.');
    Object.assign(appointment, slot);
  }
  appointment.notes = body.optionalText('notes') ?? appointment.notes;
  appointment.instructions = body.optionalText('instructions') ?? appointment.instructions;
  return { calendarEventId: appointment.calendarEventId, calendarEventBookingId: appointment.bookingId };
}

function saveParticipations(call: Call) {
  const { body } = call;
  const appointment = findAppointmentOn(call, body.text('serviceId'), body.day('partitionDate'));
  const marks = body.record('participationsStatus');
  for (const participant of appointment.participants) {
    if (!marks.has(participant.userId)) continue;
    participant.participated = marks.flag(participant.userId);
    if (participant.participated) findMember(call, participant).lastInteraction = call.world.now();
  }
}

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
  'PUT booking/pro/services/{bookingId}': updateAppointment,
  'DELETE booking/pro/services/{bookingId}': (call) => {
    call.requirePermission(permissions.manageStaffPlanner);
    return { result: unbook(call, findAppointment(call, { bookingId: call.params.bookingId })) };
  },
  'GET calendar/v2/pro/service/CanBook': canBook,
  'POST calendar/v2/pro/service/book': bookInNewerShop,
  'POST general/{fu}/core/service/{serviceId}/Book': bookInOlderShop,
  'POST general/{fu}/core/service/{serviceId}/UnBook': unbookInOlderShop,
  'POST calendar/v2/pro/Service/Unbook': (call) => {
    call.requirePermission(permissions.manageStaffPlanner);
    const { body } = call;
    return {
      result: unbook(call, findAppointmentOn(call, body.text('serviceId'), body.day('partitionDate'))),
    };
  },
  'POST calendar/v2/pro/service/UpdateNotesAndInstructions': (call) => {
    const appointment = findAppointment(call, { calendarEventId: call.body.text('serviceId') });
    appointment.notes = call.body.optionalText('notes') ?? '';
    appointment.instructions = call.body.optionalText('instructions') ?? '';
  },
  'POST calendar/v2/pro/service/UpdateContactsParticipations': saveParticipations,
  'POST calendar/v1/core/service/{serviceId}/Availability': (call) => {
    const { duration } = findService(call, call.params.serviceId);
    return { availabilities: freeSlots(call, call.body.day('day'), duration) };
  },
};
