/*
 * Builds what a facility offers to book with its staff, and the appointments made for it. The
 * services have to exist first, because the appointment builders look them up by name in their
 * input. Each builder fills an AppointmentMaker of its own and returns its list. The appointments
 * of Sofia and of the old town are written out, while the everyday ones come from a generator
 * seeded with the facility's url, so equal input gives an equal calendar.
 */
import { addDays, type Day, type Slot } from '../days';
import type { Cast } from './cast';
import type { Facility } from './facilities';
import type { Group } from './groups';
import type { Member } from './members';
import { Random, stableId } from './random';
import { roles, type Role } from './roles';
import type { StaffMember } from './staff';

/** What a facility offers to book with one of its staff. */
export interface Service {
  id: string;
  facilityId: string;
  name: string;
  color: string;
  pictureUrl: string;
  /**
   * In minutes, like the start of an appointment, since `add` sums the two to get the end.
   */
  duration: number;
  maxNumberOfParticipants: number;
  roles: Role[];
  canBeBookedByMembers: boolean;
  /** The staff member's own timetable says when it may start. */
  bookingIntervalIsForStaff: boolean;
  /** Only for the members of this group. */
  requiredGroupId?: number;
}

export interface AppointmentBooking {
  userId: string;
  participated: boolean;
  notes: string;
  bookedBy: { firstName: string; lastName: string };
}

/** A service booked with a staff member, for one member or several. */
export interface Appointment extends Slot {
  calendarEventId: string;
  bookingId: string;
  facilityId: string;
  serviceId: string;
  staffId: string;
  liveEvent: boolean;
  notes: string;
  instructions: string;
  /** False for one of a series. */
  isSingleOccurrence: boolean;
  participants: AppointmentBooking[];
}

export function createServices(facility: Facility, groups: Group[]): Service[] {
  // Fills in the defaults, which `rest` overrides because it is spread last. Id and picture both
  // derive from the name, so renaming a service changes them: "Body composition check" asks for
  // body-composition-check.png.
  const service = (name: string, color: string, rest: Partial<Service> = {}): Service => ({
    id: stableId(`service ${facility.url} ${name}`),
    facilityId: facility.id,
    name,
    color,
    pictureUrl: `/platform/pictures/activity/${name.toLowerCase().replaceAll(' ', '-')}.png`,
    duration: 60,
    maxNumberOfParticipants: 1,
    roles: [roles.coach],
    canBeBookedByMembers: true,
    bookingIntervalIsForStaff: false,
    ...rest,
  });
  return [
    service('Personal training', '#7cc6a4'),
    service('Body composition check', '#f6bd60', { duration: 30 }),
    service('Physiotherapy', '#84a5d0', { duration: 45, bookingIntervalIsForStaff: true }),
    service('Small group strength', '#e07a5f', { maxNumberOfParticipants: 6 }),
    service('Nutrition consultation', '#b5838d', { duration: 30, canBeBookedByMembers: false }),
    service('Rehab training', '#6d9dc5', {
      duration: 45,
      maxNumberOfParticipants: 4,
      requiredGroupId: groups.find((group) => group.name === 'Back in shape after an injury')?.id,
    }),
  ];
}

interface AppointmentsInput {
  facility: Facility;
  services: Service[];
  staff: StaffMember[];
  members: Member[];
  today: Day;
}

class AppointmentMaker {
  readonly appointments: Appointment[] = [];

  constructor(private readonly input: AppointmentsInput) {}

  /**
   * Start is in minutes since midnight and the end follows from the service: personal training at
   * 6:15 runs from 375 to 435. Fields in `rest` win over everything computed here, and an unknown
   * service name throws instead of leaving a gap.
   */
  add(
    serviceName: string,
    day: Day,
    start: number,
    staff: StaffMember,
    who: Member[],
    rest: Partial<Appointment> = {},
  ) {
    const service = this.input.services.find((one) => one.name === serviceName);
    if (!service) throw new Error(`No service ${serviceName}`);
    // Staff member, day and start identify an appointment, so one person must not get two with the
    // same start on a day. The service is not part of the key.
    const key = `${this.input.facility.url} ${staff.staffId} ${day} ${start}`;
    this.appointments.push({
      calendarEventId: stableId(`appointment ${key}`),
      bookingId: stableId(`booking ${key}`),
      facilityId: this.input.facility.id,
      serviceId: service.id,
      staffId: staff.staffId,
      day,
      start,
      end: start + service.duration,
      liveEvent: false,
      notes: '',
      instructions: '',
      isSingleOccurrence: true,
      participants: who.map(({ userId }) => ({ userId, participated: false, notes: '', bookedBy: staff })),
      ...rest,
    });
  }
}

function findSofia({ staff }: AppointmentsInput): StaffMember {
  const sofia = staff.find((one) => one.firstName === 'Sofia');
  if (!sofia) throw new Error('Sofia does not work here');
  return sofia;
}

/** Sofia's services of today and of the next weeks that tests and demonstrations count on. */
export function createSofiasAppointments(input: AppointmentsInput, cast: Cast): Appointment[] {
  const sofia = findSofia(input);
  const { today } = input;
  const maker = new AppointmentMaker(input);
  maker.add('Personal training', today, 6 * 60 + 15, sofia, [cast.clara], {
    instructions: 'Start with the left knee.',
  });
  maker.add('Body composition check', today, 11 * 60 + 30, sofia, [cast.daniel]);
  maker.add('Small group strength', today, 14 * 60, sofia, [cast.noor, cast.clara, cast.anna]);
  maker.add('Nutrition consultation', today, 17 * 60, sofia, [cast.hana], { liveEvent: true });
  // Falls on days 2, 9 and so on up to 51. The everyday appointments leave these days free for the
  // demo account.
  for (let week = 0; week < 8; week += 1) {
    maker.add('Personal training', addDays(today, 2 + week * 7), 9 * 60, sofia, [cast.marcus], {
      isSingleOccurrence: false,
    });
  }
  return maker.appointments;
}

/** Of the facility with the newer shop, the one that tests count on: a group with three of six. */
export function createOldTownAppointments(input: AppointmentsInput): Appointment[] {
  const maker = new AppointmentMaker(input);
  // Three members in a service for six leave places to book.
  const who = input.members.filter((member) => member.status === 'Member').slice(0, 3);
  maker.add('Small group strength', input.today, 19 * 60 + 30, findSofia(input), who);
  return maker.appointments;
}

/** Three a day for everybody who gives services, one after the other, and a member who comes every week. */
export function createEverydayAppointments(
  input: AppointmentsInput & { demoStaff?: StaffMember },
): Appointment[] {
  const { facility, staff, members, services, today, demoStaff } = input;
  const random = new Random(`appointments ${facility.url}`);
  const maker = new AppointmentMaker(input);
  const active = members.filter((member) => member.status === 'Member');
  const coaches = staff.filter((one) => one.enable && one.roles.some((role) => role.id === roles.coach.id));
  // Drawn once before the loop, so that a coach sees the same member every week. The members
  // differ from coach to coach; with fewer active members than coaches, the last coaches get an
  // empty list.
  const weekly = random.sample(active, coaches.length);
  // Who needs a group for it is booked by hand.
  const forEverybody = services.filter((service) => service.requiredGroupId === undefined);
  for (let offset = -45; offset <= 60; offset += 1) {
    for (const [index, coach] of coaches.entries()) {
      // Days 4, 11 and so on up to 60. Eight o'clock is not among the hours drawn below, so the
      // ids stay distinct.
      if (offset >= 0 && offset % 7 === 4) {
        maker.add(
          'Personal training',
          addDays(today, offset),
          8 * 60,
          coach,
          weekly.slice(index, index + 1),
          {
            isSingleOccurrence: false,
          },
        );
      }
      // Today and the series of the demo account are told one by one.
      if (coach === demoStaff && (offset === 0 || offset % 7 === 2)) continue;
      // The hours are distinct and at least two apart, so services of up to an hour never overlap.
      for (const start of random.sample([7, 10, 12, 14, 16, 18], 3)) {
        const service = random.pick(forEverybody);
        // Personal training gets min(1, 1 to 4), so one member; a group for six gets one to four.
        // Adding, dropping or moving a draw changes everything drawn after it.
        const who = random.sample(active, Math.min(service.maxNumberOfParticipants, random.between(1, 4)));
        maker.add(service.name, addDays(today, offset), start * 60, coach, who);
        // The last appointment is the one just added, and past ones count as attended.
        if (offset < 0) maker.appointments.at(-1)?.participants.forEach((one) => (one.participated = true));
      }
    }
  }
  return maker.appointments;
}
