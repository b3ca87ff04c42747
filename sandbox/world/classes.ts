import { knownRows } from '@/services/domain/testing/knownRows';

import { addDays, dayOf, daysBetween, endOf, minutesADay, startOf, type Day, type Slot } from '../days';
import type { Facility } from './facilities';
import type { Member } from './members';
import { Random, stableId } from './random';
import type { StaffMember } from './staff';

/** A class of the timetable, which comes back every week on the same days. */
export interface GymClass {
  id: string;
  facilityId: string;
  name: string;
  room: string;
  pictureUrl: string;
  eventTypeId: string;
  staffId: string;
  /** Days from the first one, of every week. */
  onDays: number[];
  firstDay: Day;
  lastDay: Day;
  /** Minutes since midnight; an end not after the start is on the next day. */
  start: number;
  end: number;
  maxParticipants: number;
  liveEvent: boolean;
  bookingAvailable: boolean;
  hasWaitingList: boolean;
  /** Everybody has a numbered place, such as a bike. */
  hasStations: boolean;
  opensMinutesAhead: number;
  cancellationMinutesAhead: number;
  requiredGroupId?: number;
  /** How full it usually is, from 0 to 1, and how many wait then. */
  popularity: number;
  usuallyWaiting: number;
}

export interface ClassBooking {
  userId: string;
  bookedOn: Date;
  checkedInOn?: Date;
  participated: boolean;
  notes: string;
  station?: string;
  bookedBy?: { firstName: string; lastName: string };
}

export interface ClassOccurrence extends Slot {
  gymClass: GymClass;
  participants: ClassBooking[];
  waitingList: ClassBooking[];
}

/** The occurrences of all classes. Who has booked one is made up when it is first looked at, then kept. */
export class Timetable {
  private readonly known = new Map<string, ClassOccurrence>();

  constructor(
    readonly classes: GymClass[],
    private readonly regulars: Member[],
    private readonly now: () => Date,
  ) {}

  on(day: Day, facilityId: string): ClassOccurrence[] {
    if (day === dayOf(this.now())) this.addExpressClass(facilityId);
    return this.classes
      .filter((one) => one.facilityId === facilityId)
      .map((one) => this.find(one.id, day))
      .filter((one) => one !== undefined);
  }

  find(classId: string, day: Day): ClassOccurrence | undefined {
    const gymClass = this.classes.find(({ id }) => id === classId);
    if (!gymClass || !takesPlaceOn(gymClass, day)) return undefined;
    const key = `${classId} ${day}`;
    const occurrence = this.known.get(key) ?? this.create(gymClass, day);
    this.known.set(key, occurrence);
    return occurrence;
  }

  /** The platform may run for days: once today's express class is over, another one is about to start. */
  private addExpressClass(facilityId: string): void {
    const now = this.now();
    const today = dayOf(now);
    const all = this.classes.filter((one) => one.name === expressClass && one.facilityId === facilityId);
    const isOn = (occurrence?: ClassOccurrence) => occurrence && endOf(occurrence) > now;
    const [first] = all;
    if (!first || all.some(({ id }) => isOn(this.find(id, today)))) return;
    const start = soonAfter(now);
    this.classes.push({
      ...first,
      id: stableId(`${first.id} ${today} ${start}`),
      firstDay: today,
      lastDay: today,
      start,
      end: (start + expressMinutes) % minutesADay,
    });
  }

  private create(gymClass: GymClass, day: Day): ClassOccurrence {
    const occurrence: ClassOccurrence = {
      gymClass,
      day,
      start: gymClass.start,
      end: gymClass.end,
      participants: [],
      waitingList: [],
    };
    const now = this.now();
    if (
      !gymClass.bookingAvailable ||
      startOf(occurrence).getTime() - now.getTime() > gymClass.opensMinutesAhead * 6e4
    ) {
      return occurrence;
    }
    const random = new Random(`${gymClass.id} ${daysBetween(gymClass.firstDay, day)}`);
    const isOver = endOf(occurrence) < now;
    const places = Math.round(gymClass.maxParticipants * gymClass.popularity);
    const regulars = this.regulars.filter((one) => one.facilityId === gymClass.facilityId);
    const people = random.sample(regulars, places + gymClass.usuallyWaiting);
    const bookings = people.map(({ userId }): ClassBooking => {
      const wasThere = isOver && random.chance(0.9);
      return {
        userId,
        bookedOn: new Date(startOf(occurrence).getTime() - random.between(1, 6) * minutesADay * 6e4),
        checkedInOn: wasThere
          ? new Date(startOf(occurrence).getTime() - random.between(1, 20) * 6e4)
          : undefined,
        participated: wasThere,
        notes: '',
      };
    });
    for (const booking of bookings.slice(0, places)) {
      occurrence.participants.push({ ...booking, station: findStation(occurrence) });
    }
    occurrence.waitingList.push(...bookings.slice(places));
    return occurrence;
  }
}

/** The first numbered place that nobody has; none where there are no such places. */
export function findStation({ gymClass, participants }: ClassOccurrence): string | undefined {
  if (!gymClass.hasStations) return undefined;
  const taken = new Set(participants.map((booking) => booking.station));
  let station = 1;
  while (taken.has(String(station))) station += 1;
  return String(station);
}

const takesPlaceOn = ({ firstDay, lastDay, onDays }: GymClass, day: Day): boolean =>
  day >= firstDay && day <= lastDay && onDays.includes(daysBetween(firstDay, day) % 7);

type Description = Partial<GymClass> & {
  name: string;
  by: string;
  onDays: number[];
  from: number;
  minutes: number;
};

const oClock = (hours: number) => hours * 60;

/** Its check-in is open whatever the time is, and it has places left. */
const expressClass = 'Core Express';
const expressMinutes = 45;

/** In minutes since midnight; late in the evening less soon, to be today still. */
const soonAfter = (now: Date): number =>
  Math.min(Math.ceil((now.getHours() * 60 + now.getMinutes() + 20) / 5) * 5, oClock(23.75));

/** Days count from today, so that today always has the same classes. Sofia's come first. */
const descriptions = (now: Date): Description[] => [
  {
    name: 'Morning Mobility',
    by: 'Sofia',
    onDays: [0, 2, 4],
    from: oClock(7.5),
    minutes: 45,
    popularity: 0.6,
  },
  {
    name: expressClass,
    by: 'Sofia',
    onDays: [0],
    from: soonAfter(now),
    minutes: expressMinutes,
    popularity: 0.5,
  },
  {
    name: 'Indoor Cycling',
    by: 'Sofia',
    onDays: [0, 1, 3],
    from: oClock(18),
    minutes: 45,
    maxParticipants: 12,
    popularity: 1,
    usuallyWaiting: 3,
    hasStations: true,
    room: 'Cycling studio',
  },
  { name: 'Live Yoga Flow', by: 'Sofia', onDays: [0, 5], from: oClock(19.25), minutes: 60, liveEvent: true },
  { name: 'Midnight Stretch', by: 'Sofia', onDays: [0, 6], from: oClock(23.5), minutes: 45, popularity: 0.3 },
  {
    name: 'Cycling Club Ride',
    by: 'Sofia',
    onDays: [1],
    from: oClock(9),
    minutes: 60,
    room: 'Cycling studio',
  },
  {
    name: 'Small Group Boxing',
    by: 'Sofia',
    onDays: [1, 4],
    from: oClock(12),
    minutes: 45,
    maxParticipants: 6,
    popularity: 1,
    hasWaitingList: false,
  },
  {
    name: 'Open Floor Hour',
    by: 'Sofia',
    onDays: [2],
    from: oClock(16),
    minutes: 60,
    bookingAvailable: false,
  },
  { name: 'Strength Basics', by: 'Owen', onDays: [0, 1, 2, 3, 4], from: oClock(10), minutes: 60 },
  { name: 'Aqua Fit', by: 'Owen', onDays: [1, 3, 5], from: oClock(11.5), minutes: 45, room: 'Pool' },
  { name: 'Evening Pilates', by: 'Priya', onDays: [0, 2, 4, 6], from: oClock(20), minutes: 55 },
];

interface ClassesInput {
  facility: Facility;
  staff: StaffMember[];
  cyclingClubId?: number;
  now: Date;
}

export function createClasses({ facility, staff, cyclingClubId, now }: ClassesInput): GymClass[] {
  const today = dayOf(now);
  // Weeks are counted from a day that lies a whole number of them behind today.
  const firstDay = addDays(today, -7 * 60);
  return descriptions(now).map(({ by, from, minutes, ...rest }) => ({
    id: stableId(`class ${facility.url} ${rest.name}`),
    facilityId: facility.id,
    room: 'Studio 1',
    pictureUrl: `/platform/pictures/activity/${rest.name.toLowerCase().replaceAll(' ', '-')}.png`,
    eventTypeId: stableId(`activity ${rest.name}`),
    staffId: (staff.find((one) => one.firstName === by) ?? knownRows(staff)[0]).staffId,
    firstDay,
    lastDay: addDays(today, 7 * 60),
    start: from,
    end: (from + minutes) % minutesADay,
    maxParticipants: 16,
    liveEvent: false,
    bookingAvailable: true,
    hasWaitingList: true,
    hasStations: false,
    opensMinutesAhead: 7 * minutesADay,
    cancellationMinutesAhead: 60,
    requiredGroupId: rest.name === 'Cycling Club Ride' ? cyclingClubId : undefined,
    popularity: 0.7,
    usuallyWaiting: 0,
    ...rest,
  }));
}

/** On the day that has more than anybody can do: one class every quarter of an hour. */
export function createCrowdedDay(input: ClassesInput): GymClass[] {
  const day = addDays(dayOf(input.now), 17);
  const [template] = knownRows(createClasses(input));
  return Array.from({ length: 18 }, (_, index) => {
    const start = oClock(9) + index * 15;
    return {
      ...template,
      id: stableId(`class ${input.facility.url} crowded ${index}`),
      name: `Taster Class ${index + 1}`,
      onDays: [0],
      firstDay: day,
      lastDay: day,
      start,
      end: start + 50,
    };
  });
}
