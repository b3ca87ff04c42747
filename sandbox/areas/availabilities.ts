/*
 * Keeps the times at which staff can be booked, and works out from them which starts are still
 * free. An availability is a rule: a span of days, certain weekdays and a span of minutes within
 * the day. The handlers read and change the list in the world directly, so a saved rule counts at
 * the next call of freeSlots. Changes go through findStaffMember and requireRightToChange before
 * the list is touched.
 */
import { randomUUID } from 'node:crypto';

import { addDays, clockOf, dayOf, midnight, overlap, type Day } from '../days';
import type { Call } from '../http/Call';
import { refuse } from '../http/Refusal';
import type { Area } from '../http/Router';
import { weekDays, type Availability } from '../world/availabilities';
import { permissions } from '../world/permissions';
import { roleAssignee } from '../world/tasks';
import { findStaffMember } from './staff';

/**
 * Both the first and the last day count. getDay gives 0 for Sunday, so weekDays has to begin with
 * Sunday.
 */
const isOn = (availability: Availability, day: Day): boolean =>
  day >= availability.firstDay &&
  day <= availability.lastDay &&
  availability.onDays.includes(weekDays[midnight(day).getDay()]!);

/**
 * Spreads onDays into one true or false for each weekday, the form from which saveAvailability
 * reads it back.
 */
const availabilityRecord = (availability: Availability) => ({
  id: availability.id,
  staffId: availability.staffId,
  roleId: availability.roleId,
  whoCanBook: availability.whoCanBook,
  live: availability.live,
  inFacility: availability.inFacility,
  recurrence: {
    startDate: availability.firstDay,
    endDate: availability.lastDay,
    ...clockOf(availability),
    ...Object.fromEntries(weekDays.map((weekDay) => [weekDay, availability.onDays.includes(weekDay)])),
  },
});

/** The half hours at which one of the staff asked for could start a service of that length. */
export function freeSlots({ world, facility, body }: Call, day: Day, duration: number) {
  // The list may mix ids of staff with those of roles; a role stands for everyone in this facility
  // who has it.
  const asked = body.texts('onlyTheseStaffs');
  const staff = world.staff.filter(
    (one) =>
      one.facilityId === facility.id &&
      (asked.includes(one.staffId) || one.roles.some((role) => asked.includes(roleAssignee(role)))),
  );
  const isLive = body.flag('liveEvent');
  // Two people free at nine give one start at nine, not two.
  const starts = new Set<number>();
  for (const { staffId } of staff) {
    // A task without a time of day blocks nothing.
    const taken = [
      ...world.appointments.filter((one) => one.staffId === staffId && one.day === day),
      ...world.tasks.flatMap((task) =>
        task.assignedTo === staffId && task.day === day && task.time ? { day, ...task.time } : [],
      ),
    ];
    for (const { start, end } of world.availabilities.filter(
      (one) => one.staffId === staffId && isOn(one, day) && (isLive ? one.live : one.inFacility),
    )) {
      // The whole service must fit in. From 9:00 to 11:00 (540 to 660), 45 minutes can start at
      // 540, 570 and 600, but not at 630, which would end at 675. Steps count from the start of
      // the availability: one from 9:15 offers 9:15 and 9:45.
      for (let minute = start; minute + duration <= end; minute += 30) {
        const slot = { day, start: minute, end: minute + duration };
        if (!taken.some((one) => overlap(one, slot))) starts.add(minute);
      }
    }
  }
  // Without the comparison, sort would go by text and put 1020 before 540. Minute 570 leaves as
  // hour 9, minutes 30.
  return [...starts]
    .sort((a, b) => a - b)
    .map((start) => ({ startHour: Math.floor(start / 60), startMinutes: start % 60 }));
}

function staffAvailabilities(call: Call) {
  const { world, body } = call;
  const { staffId } = findStaffMember(call, body.text('staffId'));
  const own = world.availabilities.filter((one) => one.staffId === staffId);
  const staffAvailabilityItems = [];
  // Turns the rules into single days, the end date included. An end before the start gives an
  // empty list.
  for (let day = body.day('startDate'); day <= body.day('endDate'); day = addDays(day, 1)) {
    for (const availability of own.filter((one) => isOn(one, day))) {
      const { roleId, inFacility, live } = availability;
      staffAvailabilityItems.push({ partitionDate: day, ...clockOf(availability), roleId, inFacility, live });
    }
  }
  return { staffAvailabilityItems };
}

/**
 * For one's own times the permission to manage them is named beside that for managing staff; for
 * anybody else only the latter is.
 */
function requireRightToChange(call: Call, staffId: string) {
  if (staffId === call.staff.staffId) {
    call.requirePermission(permissions.manageOwnAvailabilities, permissions.manageStaffMembers);
  } else {
    call.requirePermission(permissions.manageStaffMembers);
  }
}

function findAvailability(call: Call, id: string): Availability {
  const availability = call.world.availabilities.find((one) => one.id === id);
  if (!availability) throw refuse.notFound('Availability');
  // The result is dropped: the call is made for its check of the staff member to whom the entry
  // belongs.
  findStaffMember(call, availability.staffId);
  return availability;
}

function saveAvailability(call: Call) {
  const { body, world } = call;
  const { staffId } = findStaffMember(call, body.text('staffId'));
  requireRightToChange(call, staffId);
  const id = body.optionalText('id');
  const recurrence = body.record('recurrence');
  // Hour 9 and minutes 30 become 570, the minutes since midnight that freeSlots reckons with.
  const minuteOf = (part: 'start' | 'end') =>
    recurrence.number(`${part}Hour`) * 60 + recurrence.number(`${part}Minutes`);
  const availability: Availability = {
    id: id ?? randomUUID(),
    staffId,
    roleId: body.optionalText('roleId') ?? null,
    whoCanBook: body.text('whoCanBook'),
    live: body.flag('live'),
    inFacility: body.flag('inFacility'),
    firstDay: recurrence.day('startDate'),
    lastDay: recurrence.day('endDate'),
    start: minuteOf('start'),
    end: minuteOf('end'),
    onDays: weekDays.filter((weekDay) => recurrence.flag(weekDay)),
  };
  // An id means a change: the entry is overwritten in place and keeps its position, and an unknown
  // id is refused before anything is written. Without an id a new entry is added under a random
  // one.
  if (id) Object.assign(findAvailability(call, id), availability);
  else world.availabilities.push(availability);
  return availabilityRecord(availability);
}

export const availabilitiesArea: Area = {
  'POST general/{fu}/core/facility/{fid}/GetStaffAvailabilities': staffAvailabilities,
  'POST general/{fu}/core/staff/{staffId}/GetAvailabilityScheduling': (call) => {
    const { staffId } = findStaffMember(call, call.params.staffId);
    // Zero stands for no limit. Otherwise an availability still counts on its last day.
    const firstDay = call.body.flag('onlyNotExpired') ? dayOf(call.world.now()) : 0;
    const availabilities = call.world.availabilities.filter(
      (one) => one.staffId === staffId && one.lastDay >= firstDay,
    );
    return { availabilities: availabilities.map(availabilityRecord) };
  },
  'POST general/{fu}/core/staffavailability/{availabilityId}/Details': (call) =>
    availabilityRecord(findAvailability(call, call.params.availabilityId)),
  'POST general/{fu}/core/facility/{fid}/SaveStaffAvailability': saveAvailability,
  'POST general/{fu}/core/staffavailability/{availabilityId}/Delete': (call) => {
    const availability = findAvailability(call, call.params.availabilityId);
    requireRightToChange(call, availability.staffId);
    // indexOf finds the entry because findAvailability returns the very object from this list, not
    // a copy.
    call.world.availabilities.splice(call.world.availabilities.indexOf(availability), 1);
  },
};
