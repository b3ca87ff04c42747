import type { Facilities, Facility } from './facilities';
import { allPermissions, permissions, type Permission } from './permissions';
import { stableId } from './random';
import { roles, type Role } from './roles';

/** A person who can sign in. Their work in a facility is a `StaffMember`. */
export interface Account {
  id: string;
  firstName: string;
  lastName: string;
  email: string;
  pictureUrl: string;
  password: string;
  passwordExpired: boolean;
  facilities: Facility[];
  /** The person's own app settings. */
  profile: Record<string, string>;
}

export interface StaffMember {
  staffId: string;
  userId: string;
  facilityId: string;
  firstName: string;
  lastName: string;
  email: string;
  pictureUrl: string;
  roles: Role[];
  permissions: Permission[];
  preferences: { key: string; value: string }[];
  isAssignable: boolean;
  isServiceAccount: boolean;
  enable: boolean;
}

export const sharedPassword = 'Training24!';

interface Job {
  facility: keyof Facilities;
  roles: Role[];
  permissions: Permission[];
}

interface Person {
  name: [first: string, last: string];
  passwordExpired?: boolean;
  profile?: Account['profile'];
  jobs: Job[];
}

const everything = { permissions: allPermissions };

/**
 * Who works here and can sign in, all with `sharedPassword`. The e-mail is first.last@kelvora.example.
 *
 * | person          | worth having for                                                     |
 * |-----------------|----------------------------------------------------------------------|
 * | Sofia Lindgren  | all rights in two facilities: the demo account                       |
 * | Owen Price      | all rights in Sofia's first facility; sees the phone's calendar      |
 * | Tom Becker      | may only manage members: no planner, no coaching, own members only   |
 * | Priya Nair      | the password has expired                                             |
 * | Henrik Dahl     | has only chain facilities                                            |
 * | Lucia Romano    | may not manage members, so no facility lets her in                   |
 * | Nils Holm       | the same in the second facility only: his switch there is refused    |
 * | Ingrid Vogel    | sees how members train, and may not change it                        |
 */
const people: Person[] = [
  {
    name: ['Sofia', 'Lindgren'],
    jobs: [
      { facility: 'riverside', roles: [roles.fitnessDirector, roles.coach], ...everything },
      { facility: 'oldTown', roles: [roles.coach], ...everything },
      { facility: 'clubs', roles: [roles.fitnessDirector], ...everything },
    ],
  },
  {
    name: ['Owen', 'Price'],
    profile: { kvc_display_native_calendar_events: 'true' },
    jobs: [{ facility: 'riverside', roles: [roles.coach], ...everything }],
  },
  {
    name: ['Tom', 'Becker'],
    jobs: [
      { facility: 'riverside', roles: [roles.fitnessInstructor], permissions: [permissions.manageMembers] },
      { facility: 'oldTown', roles: [roles.fitnessInstructor], permissions: [permissions.manageMembers] },
    ],
  },
  {
    name: ['Priya', 'Nair'],
    passwordExpired: true,
    jobs: [{ facility: 'riverside', roles: [roles.classInstructor], ...everything }],
  },
  {
    name: ['Henrik', 'Dahl'],
    jobs: [
      { facility: 'clubs', roles: [roles.director], ...everything },
      { facility: 'hotels', roles: [roles.director], ...everything },
    ],
  },
  {
    name: ['Lucia', 'Romano'],
    jobs: [
      {
        facility: 'riverside',
        roles: [roles.classInstructor],
        permissions: [permissions.manageStaffPlanner],
      },
      { facility: 'oldTown', roles: [roles.classInstructor], permissions: [permissions.manageStaffPlanner] },
    ],
  },
  {
    name: ['Nils', 'Holm'],
    jobs: [
      { facility: 'riverside', roles: [roles.coach], ...everything },
      { facility: 'oldTown', roles: [roles.coach], permissions: [permissions.manageStaffPlanner] },
    ],
  },
  {
    name: ['Ingrid', 'Vogel'],
    jobs: [
      {
        facility: 'riverside',
        roles: [roles.director],
        permissions: allPermissions.filter((one) => one !== permissions.manageTrainingProgramme),
      },
    ],
  },
];

/** Who works everywhere and never signs in. The last two are kept out of the app's lists. */
const colleagues: { name: [first: string, last: string]; roles: Role[]; rest?: Partial<StaffMember> }[] = [
  { name: ['Aylin', 'Demir'], roles: [roles.coach, roles.fitnessInstructor] },
  { name: ['Bruno', 'Costa'], roles: [roles.fitnessInstructor] },
  { name: ['Chidi', 'Eze'], roles: [roles.coach] },
  { name: ['Élodie', 'Marchand-Beaufort'], roles: [roles.classInstructor] },
  { name: ['George', 'Hamilton'], roles: [roles.director] },
  { name: ['Jonas', 'Weber'], roles: [roles.coach], rest: { enable: false } },
  { name: ['Maya', 'Sharma'], roles: [roles.classInstructor, roles.coach] },
  { name: ['Front', 'Desk'], roles: [roles.fitnessInstructor], rest: { isServiceAccount: true } },
  { name: ['Field', 'Engineer'], roles: [roles.makersStaff] },
];

const women = ['Sofia', 'Priya', 'Lucia', 'Ingrid', 'Aylin', 'Élodie', 'Maya'];

const portraitOf = (userId: string, firstName: string) =>
  `/platform/pictures/person/${userId}-${women.includes(firstName) ? 'F' : 'M'}.png`;

function createColleagues(facility: Facility): StaffMember[] {
  return colleagues.map(({ name: [firstName, lastName], roles: held, rest }) => {
    const userId = stableId(`colleague ${facility.url} ${lastName}`);
    return {
      staffId: stableId(`staff ${userId}`),
      userId,
      facilityId: facility.id,
      firstName,
      lastName,
      email: `${firstName}.${lastName}@${facility.url}.example`
        .normalize('NFD')
        .replace(/[^\w.@-]/g, '')
        .toLowerCase(),
      pictureUrl: portraitOf(userId, firstName),
      roles: held,
      permissions: [],
      preferences: [],
      isAssignable: held.some((role) => role.isAssignable),
      isServiceAccount: false,
      enable: true,
      ...rest,
    };
  });
}

export function createStaff(facilities: Facilities): { accounts: Account[]; staff: StaffMember[] } {
  const accounts: Account[] = [];
  const staff: StaffMember[] = [];
  for (const { name, jobs, passwordExpired = false, profile = {} } of people) {
    const [firstName, lastName] = name;
    const email = `${firstName}.${lastName}@kelvora.example`.toLowerCase();
    const id = stableId(`user ${email}`);
    const person = { firstName, lastName, email, pictureUrl: portraitOf(id, firstName) };
    accounts.push({
      id,
      ...person,
      password: sharedPassword,
      passwordExpired,
      facilities: jobs.map((job) => facilities[job.facility]),
      profile: { ...profile },
    });
    for (const job of jobs) {
      staff.push({
        staffId: stableId(`staff ${job.facility} ${email}`),
        userId: id,
        facilityId: facilities[job.facility].id,
        ...person,
        roles: job.roles,
        permissions: job.permissions,
        preferences: [],
        isAssignable: job.roles.some((role) => role.isAssignable),
        isServiceAccount: false,
        enable: true,
      });
    }
  }
  for (const facility of Object.values(facilities)) {
    if (!facility.isChain) staff.push(...createColleagues(facility));
  }
  return { accounts, staff };
}
