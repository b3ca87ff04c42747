/*
 * Fills a facility with members and tells what bars one from booking. `createMembers` draws a
 * crowd from a Random and passes each description to `createMember`, which completes it and can
 * also be called alone for a single named person. `createMember` draws nothing: its varied
 * defaults come from the digits of the user id, so they stay the same for the same facility, name
 * and key. `findProductRefusals` reads the finished member.
 */
import { addDays, atMinute, dayOf, type Day } from '../days';
import type { Facility } from './facilities';
import type { Group } from './groups';
import { firstNames, lastNames, memberNotes, streets, type Gender } from './names';
import { Random, stableId } from './random';
import { roles, type Role } from './roles';
import type { StaffMember } from './staff';

export interface Membership {
  description: string;
  memberSince: Day;
  startOn: Day;
  expiresOn?: Day;
}

/** A contact of one facility, with the person's own data. */
export interface Member {
  facilityUserId: string;
  userId: string;
  facilityId: string;
  firstName: string;
  lastName: string;
  nickName: string;
  email: string;
  isEmailValid: boolean;
  /** Empty for somebody without an account. */
  username: string;
  pictureUrl: string;
  facilityUserPictureUrl: string;
  birthDay?: Day;
  gender: Gender;
  mobilePhoneNumber: string;
  phoneNumber: string;
  address1: string;
  address2: string;
  city: string;
  stateProvince: string;
  zipCode: string;
  countryId: string;
  languageId: string;
  timeZoneId: string;
  measurementSystem: string;
  status: 'Lead' | 'Prospect' | 'ExMember' | 'Member';
  levelOfInterest: string;
  dorLevel: 'Low' | 'Medium' | 'High';
  isNew: boolean;
  isInFacility: boolean;
  lastVisit?: Date;
  lastInteraction?: Date;
  lastUpdate: Date;
  notes: string;
  assignedStaffs: { staffId: string; roleId: string }[];
  groups: { id: number; assignedOn: Day }[];
  membership?: Membership;
  guestPass?: { assignedBy: string; assignedOn: Day; startDay: Day; endDay: Day };
  /** May book no classes for a while, after having stayed away from one. */
  isInPenalty: boolean;
  /** What the member has bought speaks against any booking, in the platform's word. */
  productRefusal?: string;
  privacyChecks: Record<string, { accepted: boolean; doneOn: Day; doneBy: string }>;
  profile: Record<string, string>;
}

export interface MembersInput {
  facility: Facility;
  groups: Group[];
  staff: StaffMember[];
  count: number;
  now: Date;
}

const minute = 60_000;
const dayLong = 24 * 60 * minute;

/**
 * The first entry stands twice, which doubles its chance in the draw.
 */
const memberships = [
  'Twelve months, all areas',
  'Twelve months, all areas',
  'Monthly, all areas',
  'Off-peak',
  'Student',
  'Family',
  'All areas with pool and spa',
];

/** People without an order of their own: the same at every start, around today. */
export function createMembers({ facility, groups, staff, count, now }: MembersInput): Member[] {
  // Each facility has its own sequence. Values are drawn in the order written, so an added or
  // moved draw changes the members from there on.
  const random = new Random(`members ${facility.url}`);
  const today = dayOf(now);
  // Leaves out disabled staff and service accounts, and returns the pairs that `assignedStaffs`
  // holds.
  const withRole = ({ id: roleId }: Role) =>
    staff
      .filter((one) => one.enable && !one.isServiceAccount && one.roles.some((role) => role.id === roleId))
      .map(({ staffId }) => ({ staffId, roleId }));
  const coaches = withRole(roles.coach);
  const instructors = withRole(roles.fitnessInstructor);
  // Groups with a `holds` rule are worked out by `isInGroup`, so their ids are not stored with
  // members.
  const openGroups = groups.filter((group) => group.isAvailable && !group.holds);
  // Some thirty are at risk and here right now: enough for more than one page of the strip on the home tab.
  const careInterval = Math.max(11, Math.floor(count / 32));

  return Array.from({ length: count }, (_, index) => {
    // The second draw splits what the first leaves: 2% 'O', and 49% each for 'F' and 'M'.
    const gender = random.chance(0.02) ? 'O' : random.chance(0.5) ? 'F' : 'M';
    const status = random.chance(0.82) ? 'Member' : random.pick(['ExMember', 'Lead', 'Prospect'] as const);
    const isMember = status === 'Member';
    // With a count of 1000 the interval is 31, so 33 places qualify, less those whose status is
    // not 'Member'.
    const needsCare = isMember && index % careInterval === 0;
    const isInFacility = needsCare || (isMember && random.chance(0.03));
    // Squaring favours recent joiners: the middle draw of 30 gives 900 days, the highest 3600.
    const daysSinceJoining = random.between(0, 60) ** 2;
    // The cube keeps most absences short: 0.4 gives 7 days, 0.5 gives 15 and 0.8 gives 61, which
    // for a member means 'Low', 'Medium' and 'High' below. Nobody is away for longer than since
    // joining.
    const daysAway = Math.min(daysSinceJoining, Math.floor(120 * random.next() ** 3));
    // The extra day back puts the visit on yesterday at the latest, so no hour drawn for it can
    // lie in the future.
    const hourOfVisit = addDays(today, -1 - daysAway);
    // The index as key keeps namesakes apart. Memberships renew every 365 days: someone who joined
    // 800 days ago started the current term 70 days ago and has 295 left. A former member's term
    // ended 1 to 400 days ago.
    return createMember(facility, now, {
      firstName: random.pick(firstNames[gender]),
      lastName: random.pick(lastNames),
      key: String(index),
      gender,
      status,
      dorLevel:
        needsCare || (isMember && daysAway > 40) ? 'High' : isMember && daysAway > 14 ? 'Medium' : 'Low',
      isInFacility,
      isNew: isMember && daysSinceJoining < 30,
      hasPicture: random.chance(0.7),
      lastVisit: isInFacility
        ? new Date(now.getTime() - random.between(2, 110) * minute)
        : isMember
          ? atMinute(hourOfVisit, random.between(6 * 60, 21 * 60))
          : undefined,
      lastInteraction: random.chance(0.85)
        ? new Date(now.getTime() - Math.min(daysSinceJoining, random.between(0, 20) ** 2) * dayLong)
        : undefined,
      lastUpdate: new Date(now.getTime() - random.between(1, 300) * dayLong),
      notes: random.chance(0.15) ? random.pick(memberNotes) : '',
      assignedStaffs: [
        ...(random.chance(0.35) ? [random.pick(coaches)] : []),
        ...(random.chance(0.04) ? [random.pick(instructors)] : []),
      ],
      groups: random
        .sample(openGroups, random.pick([0, 0, 1, 1, 2, 3]))
        .map(({ id }) => ({ id, assignedOn: addDays(today, -random.between(0, daysSinceJoining)) })),
      birthDay: dayOf(
        new Date(now.getFullYear() - random.between(16, 82), random.between(0, 11), random.between(1, 28)),
      ),
      address1: `${random.between(1, 140)} ${random.pick(streets)}`,
      levelOfInterest: isMember ? '' : random.pick(['Cold', 'Warm', 'Hot']),
      membership:
        isMember || status === 'ExMember'
          ? {
              description: random.pick(memberships),
              memberSince: addDays(today, -daysSinceJoining),
              startOn: addDays(today, -(daysSinceJoining % 365)),
              expiresOn: addDays(today, isMember ? 365 - (daysSinceJoining % 365) : -random.between(1, 400)),
            }
          : undefined,
    });
  });
}

/**
 * `key` and `hasPicture` only steer the making and are not part of the finished member.
 */
type MemberDescription = Partial<Member> &
  Pick<Member, 'firstName' | 'lastName'> & { key?: string; hasPicture?: boolean };

/** A member with everything that the description leaves open filled in plausibly. */
export function createMember(
  facility: Facility,
  now: Date,
  { key = '', hasPicture = true, ...description }: MemberDescription,
): Member {
  const { firstName, lastName, status = 'Member' } = description;
  // Two people of the same name in one facility need different keys, or they share an id and
  // everything derived from it.
  const userId = stableId(`member ${facility.url} ${firstName} ${lastName} ${key}`);
  // NFD splits an accent from its letter so that only the accent is dropped: Renée Novák with key
  // 12 becomes 'renee.novak12'. Letters that do not split are lost, so Søren becomes 'sren'.
  const plainName = `${firstName}.${lastName}${key}`
    .normalize('NFD')
    .replace(/[^a-z0-9.]/gi, '')
    .toLowerCase();
  // An email given as empty is kept, which also makes it invalid and leaves the username empty
  // unless the description sets one.
  const email = description.email ?? `${plainName}@mail.example`;
  const today = dayOf(now);
  // The first four hex digits give 30 to 1529 days: '0400' is 1024, so 1054 days ago.
  const memberSince = addDays(today, -30 - (parseInt(userId.slice(0, 4), 16) % 1500));
  const isMember = status === 'Member';
  // The next four digits give an age of about 22 to 60 years, independent of the joining date.
  const { gender = 'F', birthDay = addDays(today, -8000 - (parseInt(userId.slice(4, 8), 16) % 14000)) } =
    description;
  // Days are numbers like 20250601, so 58e4 is 58 years: born on 19670601 gives exactly 580000 and
  // is not grey yet, born a day earlier is.
  const isGrey = today - birthDay > 58e4;
  // The description comes after the defaults and wins over them. `status` follows once more, so
  // that one passed as undefined still ends up as 'Member'.
  return {
    facilityUserId: stableId(`facility user ${userId}`),
    userId,
    facilityId: facility.id,
    nickName: firstName.trim(),
    email,
    isEmailValid: email !== '',
    username: email,
    pictureUrl: hasPicture ? `/platform/pictures/person/${userId}-${gender}${isGrey ? '-grey' : ''}.png` : '',
    facilityUserPictureUrl: '',
    gender,
    birthDay,
    mobilePhoneNumber: `+447700900${String(parseInt(userId.slice(0, 4), 16) % 1000).padStart(3, '0')}`,
    phoneNumber: '',
    address1: `${(parseInt(userId.slice(0, 2), 16) % 90) + 1} Station Road`,
    address2: '',
    city: facility.city,
    stateProvince: '',
    zipCode: facility.zipCode,
    countryId: 'GB',
    languageId: 'en-GB',
    timeZoneId: 'Europe/London',
    measurementSystem: 'Metric',
    levelOfInterest: isMember ? '' : 'Cold',
    dorLevel: 'Low',
    isNew: false,
    isInFacility: false,
    lastUpdate: new Date(now.getTime() - 20 * dayLong),
    notes: '',
    assignedStaffs: [],
    groups: [],
    membership:
      isMember || status === 'ExMember'
        ? {
            description: 'Twelve months, all areas',
            memberSince,
            startOn: memberSince,
            expiresOn: addDays(today, isMember ? 200 : -40),
          }
        : undefined,
    isInPenalty: false,
    privacyChecks: isMember ? { terms: { accepted: true, doneOn: memberSince, doneBy: 'Front Desk' } } : {},
    profile: {},
    ...description,
    status,
  };
}

/** What keeps somebody from booking anything on that day, in the platform's words. */
export function findProductRefusals(
  { status, levelOfInterest, membership, productRefusal }: Member,
  day: Day,
) {
  const expiresOn = membership?.expiresOn;
  // Several rules can apply at once, and their codes come back in this order; an empty list means
  // that nothing speaks against booking. The last day of a membership still counts: one that
  // expires on 20250610 is refused from 20250611. Without an expiry date it does not run out. The
  // fallback to '' is never returned, since its rule applies only when there is a refusal.
  const rules: [code: string, speaksAgainst: boolean][] = [
    ['NoProductActive', status === 'ExMember'],
    ['UserNotHotOrMember', (status === 'Lead' || status === 'Prospect') && levelOfInterest !== 'Hot'],
    ['NoProductsCompatibleDate', status === 'Member' && expiresOn !== undefined && expiresOn < day],
    [productRefusal ?? '', productRefusal !== undefined],
  ];
  return rules.filter(([, speaksAgainst]) => speaksAgainst).map(([code]) => code);
}
