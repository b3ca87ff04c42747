/*
 * Books, moves and cancels appointments for services, working straight on world.appointments. The
 * older and the newer shop call differ in field names and in how the end is found, but both turn
 * their input into a service, a slot and a staffId and hand them to book, which looks for clashes.
 * The newer one first asks findRefusals, the same rules canBook reports. Cancelling goes through
 * unbook once the caller has looked for the appointment. In book, clashes and full appointments
 * come back as a result text, whereas updateAppointment throws on a clash.
 */
import { randomUUID } from 'node:crypto';

import { minutesADay, overlap, type Day, type Slot } from '../days';
import type { Call } from '../http/Call';
import type { Fields } from '../http/Fields';
import { refuse } from '../http/Refusal';
import type { Area } from '../http/Router';
import { findProductRefusals, type Member } from '../world/members';
import { permissions } from '../world/permissions';
import type { Appointment, Service } from '../world/services';
import { findMember } from './contacts';
import { findAppointment, findAppointmentOn, findService } from './services';
import { findStaffMember } from './staff';

/**
 * Minutes since midnight: 20:30 becomes 1230.
 */
const startMinute = (fields: Fields) => fields.number('startHour') * 60 + fields.number('startMinutes');

/**
 * Without endHour the end follows from the duration and wraps at midnight: 23:30 and 60 minutes
 * give 1470 % 1440 = 30. An end that is sent is taken as it is, with missing endMinutes read as 0.
 */
function endMinute(fields: Fields, start: number, duration: number): number {
  if (!fields.has('endHour')) return (start + duration) % minutesADay;
  return fields.number('endHour') * 60 + (fields.optionalNumber('endMinutes') ?? 0);
}

interface BookingRequest {
  service: Service;
  slot: Slot;
  staffId: string;
}

const hasUser = (userId: string) => (appointment: Appointment) =>
  appointment.participants.some((one) => one.userId === userId);

const bookingsADay = 3;

/** The rules that speak against a booking, in the platform's words. */
function findRefusals({ world }: Call, service: Service, member: Member, day: Day): string[] {
  const { requiredGroupId } = service;
  const isInNeededGroup = member.groups.some(({ id }) => id === requiredGroupId);
  // Counts the day's bookings with any staff member and for any service. With two the member may
  // take a third; with three NoUnitsDay is added.
  const bookedThatDay = world.appointments.filter((one) => one.day === day && hasUser(member.userId)(one));
  return [
    ...findProductRefusals(member, day),
    ...(requiredGroupId !== undefined && !isInNeededGroup ? ['WrongPermissions'] : []),
    ...(bookedThatDay.length >= bookingsADay ? ['NoUnitsDay'] : []),
  ];
}

/** Books one member. Whoever has the same service at the same time with the same person shares it. */
function book(call: Call, { service, slot, staffId }: BookingRequest) {
  call.requirePermission(permissions.manageStaffPlanner);
  const { world, body, facility, staff } = call;
  const { userId } = findMember(call, { userId: body.text('userId') });
  findStaffMember(call, staffId);
  const atTheSameTime = world.appointments.filter(
    (one) => one.facilityId === facility.id && overlap(one, slot),
  );
  // Asked before anything about the staff member's time, so someone already in the shared
  // appointment is turned away here and cannot join it twice.
  if (atTheSameTime.some(hasUser(userId))) {
    return { result: 'UserAlreadyBooked' };
  }
  const ofStaff = atTheSameTime.filter((one) => one.staffId === staffId);
  // The end is not compared: whoever joins takes over the end of the appointment that exists.
  const shared = ofStaff.find(
    (one) => one.serviceId === service.id && one.start === slot.start && one.day === slot.day,
  );
  // A busy staff member is no obstacle if the member can join the shared appointment. A service
  // for one person has nothing to share, so even the same slot is refused here and not as full
  // below.
  if (ofStaff.length > 0 && (!shared || service.maxNumberOfParticipants === 1)) {
    return { result: 'StaffAlreadyBooked' };
  }
  if (shared && shared.participants.length >= service.maxNumberOfParticipants) {
    return { result: 'ToMuchParticipants' };
  }

  // Joining leaves the existing notes, instructions and liveEvent as they are; those in the
  // request count for a new appointment.
  const appointment = shared ?? {
    ...slot,
    calendarEventId: randomUUID(),
    bookingId: randomUUID(),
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
  const member = findMember(call, { userId: body.text('userId') });
  // Staff may book against the rules when they say why.
  if (!body.optionalText('participantNotes') && findRefusals(call, service, member, slot.day).length > 0) {
    // Clashes are not part of this test: book checks them with or without a note.
    return { result: 'Failed' };
  }
  const { result, appointment } = book(call, { service, slot, staffId: body.text('staffId') });
  // serviceId holds the calendarEventId of the appointment, which is what the Unbook route reads
  // under that name.
  return { result, serviceId: appointment?.calendarEventId, calendarEventBookingId: appointment?.bookingId };
}

/** An appointment without anybody is none. */
function unbook({ world, body }: Call, appointment: Appointment | undefined): 'UnBooked' | 'Failed' {
  const userId = body.text('userId');
  // An appointment that was not found and one without this member give the same answer; nothing is
  // thrown.
  if (!appointment || !hasUser(userId)(appointment)) return 'Failed';
  appointment.participants = appointment.participants.filter((one) => one.userId !== userId);
  if (appointment.participants.length === 0) {
    // indexOf compares by identity, so the appointment must be the very object in the world's
    // list. For a copy it gives -1, and splice would then take out the last entry.
    world.appointments.splice(world.appointments.indexOf(appointment), 1);
  }
  return 'UnBooked';
}

function unbookInOlderShop(call: Call) {
  call.requirePermission(permissions.manageStaffPlanner);
  const { world, body } = call;
  const { id: serviceId } = findService(call, call.params.serviceId);
  const day = body.day('partitionDate');
  const start = startMinute(body);
  const staffId = body.text('staffId');
  const isBooked = hasUser(body.text('userId'));
  const appointment = world.appointments.find(
    (one) =>
      one.serviceId === serviceId &&
      one.staffId === staffId &&
      one.day === day &&
      one.start === start &&
      isBooked(one),
  );
  return { result: unbook(call, appointment) };
}

function canBook(call: Call) {
  const { query } = call;
  const service = findService(call, query.text('serviceCatalogId'));
  const member = findMember(call, { userId: query.text('userId') });
  // An empty list means no rule speaks against the booking. Whether the time is free is not looked
  // at here.
  return { status: findRefusals(call, service, member, query.day('date')) };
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
    // The appointment itself is left out, or moving it by half an hour would clash with its own
    // old time. Another one counts if it shares the staff member or any participant.
    const isTaken = world.appointments.some(
      (one) =>
        one !== appointment &&
        overlap(one, slot) &&
        (one.staffId === appointment.staffId ||
          appointment.participants.some(({ userId }) => hasUser(userId)(one))),
    );
    if (isTaken) throw refuse.invalid('There is another appointment at this time.');
    // Written after the check, so a refused move leaves the old time in place.
    Object.assign(appointment, slot);
  }
  const participant = appointment.participants.find((one) => one.userId === body.text('userId'));
  // A missing text keeps what is there. conflictNotes belongs to the one participant named, notes
  // to the whole appointment.
  if (participant) participant.notes = body.optionalText('conflictNotes') ?? participant.notes;
  appointment.notes = body.optionalText('notes') ?? appointment.notes;
  appointment.instructions = body.optionalText('instructions') ?? appointment.instructions;
  return { calendarEventId: appointment.calendarEventId, calendarEventBookingId: appointment.bookingId };
}

export const serviceBookingArea: Area = {
  'GET calendar/v2/pro/service/CanBook': canBook,
  'POST calendar/v2/pro/service/book': bookInNewerShop,
  'POST general/{fu}/core/service/{serviceId}/Book': bookInOlderShop,
  'POST general/{fu}/core/service/{serviceId}/UnBook': unbookInOlderShop,
  'POST calendar/v2/pro/Service/Unbook': (call) => {
    call.requirePermission(permissions.manageStaffPlanner);
    const { body } = call;
    const appointment = findAppointmentOn(call, body.text('serviceId'), body.day('partitionDate'));
    return { result: unbook(call, appointment) };
  },
  'PUT booking/pro/services/{bookingId}': updateAppointment,
  'DELETE booking/pro/services/{bookingId}': (call) => {
    call.requirePermission(permissions.manageStaffPlanner);
    const result = unbook(call, findAppointment(call, { bookingId: call.params.bookingId }));
    // The app reads no result here: any answer counts as done.
    if (result === 'Failed') throw refuse.notFound('Booking');
    return { result };
  },
};
