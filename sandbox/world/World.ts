/*
 * Makes up the whole state of the platform in memory. `createWorld` creates facilities and staff
 * first, has `createClub` fill each of the two facilities, and joins their lists into one object
 * that the areas read and change. The larger club has the cast that tests call by name, the
 * smaller one has few members and another cast. Most is made at once; the training waits until it
 * is first read.
 */
import { knownRows } from '@/services/domain/testing/knownRows';

import { dayOf } from '../days';
import { createAvailabilities } from './availabilities';
import { createCast, createOldTownCast } from './cast';
import { createClasses, createCrowdedDay, Timetable } from './classes';
import { createFacilities, type Facility } from './facilities';
import { createConversations } from './conversations';
import { createGroups } from './groups';
import { createMeasurements } from './measurements';
import { createMembers } from './members';
import { roles } from './roles';
import {
  createEverydayAppointments,
  createOldTownAppointments,
  createServices,
  createSofiasAppointments,
} from './services';
import { createStaff, type StaffMember } from './staff';
import { createEverydayTasks, createSofiasTasks } from './tasks';
import { createTaskTypes } from './taskTypes';
import { createTraining } from './training/seeds';
import { createTrainees } from './training/trainees';
import type { Training } from './training/Training';

/**
 * A function and not a date, so that time can go on while the world stays the same.
 */
export type Clock = () => Date;

/** Everything that the platform keeps: made up at the start, changed by what the app saves. */
export function createWorld(now: Clock) {
  const facilities = createFacilities();
  const { accounts, staff } = createStaff(facilities);
  // The name alone isn't enough, as `staff` holds the people of both facilities. If nobody fits,
  // `JSON.stringify` leaves `StaffId` out of the setting.
  const aylin = staff.find((one) => one.firstName === 'Aylin' && one.facilityId === facilities.riverside.id);
  facilities.riverside.oldExtendedSettings.kvc_assign_staff = JSON.stringify({
    StaffId: aylin?.staffId,
    RoleId: roles.coach.id,
  });
  // The two clubs get different first group ids because their groups end up in one list.
  const riverside = createClub(facilities.riverside, {
    now,
    staff,
    memberCount: 5000,
    firstGroupId: 100,
    hasCast: true,
  });
  const oldTown = createClub(facilities.oldTown, {
    now,
    staff,
    memberCount: 80,
    firstGroupId: 200,
    hasCast: false,
  });
  const both = [riverside, oldTown];
  // The list and the map `memberByUserId` hold the same objects, so a change to a member shows in
  // both. A member added later has to be put into both.
  const members = both.flatMap((club) => club.members);
  const trainees = both.flatMap((club) => club.trainees);
  // One fixed moment for conversations, measurements and training. The timetable gets the clock
  // itself, as its classes open and end while the platform runs.
  const startedOn = now();
  const conversations = riverside.cast
    ? createConversations({
        members: riverside.regulars,
        staff: staff.filter((one) => one.facilityId === facilities.riverside.id),
        cast: riverside.cast,
        formerMember: knownRows(oldTown.regulars)[0],
        now: startedOn,
      })
    : [];
  // Kept outside the returned object, so that the getter can remember what it made.
  let training: Training | undefined;

  return {
    now,
    facilities: Object.values(facilities),
    accounts,
    staff,
    groups: both.flatMap((club) => club.groups),
    members,
    memberByUserId: new Map(members.map((one) => [one.userId, one])),
    taskTypes: both.flatMap((club) => club.taskTypes),
    tasks: both.flatMap((club) => club.tasks),
    services: both.flatMap((club) => club.services),
    appointments: both.flatMap((club) => club.appointments),
    availabilities: both.flatMap((club) => club.availabilities),
    conversations,
    /** Oldest first. */
    measurements: createMeasurements(trainees, startedOn),
    /** Made up when somebody first asks for it: most phones that are tested here never do. */
    get training(): Training {
      // Runs once, at the first read, and still counts from the start of the world, however late
      // that is. Copying the world with a spread would read it, too.
      training ??= createTraining(trainees, staff, startedOn);
      return training;
    },
    timetable: new Timetable(
      both.flatMap((club) => club.classes),
      both.flatMap((club) => club.regulars),
      now,
    ),
  };
}

/**
 * Derived from what `createWorld` returns, so a new list there is known to every user of the type
 * at once.
 */
export type World = ReturnType<typeof createWorld>;

interface ClubInput {
  now: Clock;
  staff: StaffMember[];
  memberCount: number;
  firstGroupId: number;
  /** The people and appointments that tests call by name live in one facility. */
  hasCast: boolean;
}

/**
 * Fills one facility. The order follows what each step needs: members need groups and staff,
 * appointments need services and members, and classes need the id of the cycling club.
 */
function createClub(facility: Facility, { now, memberCount, firstGroupId, hasCast, ...input }: ClubInput) {
  // Read once, so that everything in the club agrees on what today is, even when midnight passes
  // meanwhile.
  const date = now();
  const today = dayOf(date);
  const staff = input.staff.filter((one) => one.facilityId === facility.id);
  const groups = createGroups(facility, firstGroupId);
  const regulars = createMembers({ facility, groups, staff, count: memberCount, now: date });
  // Undefined for a club without a cast; the choices below between the two casts and their
  // appointments hang on it.
  const cast = hasCast ? createCast(facility, staff, groups, date) : undefined;
  const taskTypes = createTaskTypes(facility);
  const services = createServices(facility, groups);
  // `members` are the regulars alone. The cast is left out, so that what is made by chance from
  // this list doesn't touch them.
  const known = { facility, staff, services, members: regulars, today, types: taskTypes };
  const everyday = { ...known, demoStaff: cast && staff.find((one) => one.firstName === 'Sofia') };
  // Undefined where no group has this name; the class for that club then asks for no group.
  const cyclingClubId = groups.find((group) => group.name === 'Cycling club')?.id;
  const timetable = { facility, staff, cyclingClubId, now: date };
  // `regulars` is narrowed to those with the status Member, since classes are filled from it: a
  // lead or former member isn't booked by chance. `trainees` and `members` start from the full
  // list, and `members` puts the cast first.
  return {
    groups,
    cast,
    trainees: createTrainees(cast, regulars),
    regulars: regulars.filter((member) => member.status === 'Member'),
    members: [...(cast ? Object.values(cast) : createOldTownCast(facility, date)), ...regulars],
    taskTypes,
    tasks: [...(cast ? createSofiasTasks(known, cast) : []), ...createEverydayTasks(everyday)],
    services,
    appointments: [
      ...(cast ? createSofiasAppointments(known, cast) : createOldTownAppointments(known)),
      ...createEverydayAppointments(everyday),
    ],
    availabilities: createAvailabilities(staff, today),
    classes: [...createClasses(timetable), ...(hasCast ? createCrowdedDay(timetable) : [])],
  };
}
