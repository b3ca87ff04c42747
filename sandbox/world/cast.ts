import { knownRows } from '@/services/domain/testing/knownRows';

import { addDays, dayOf } from '../days';
import type { Facility } from './facilities';
import type { Group } from './groups';
import { createMember, type Member } from './members';
import { type Role, roles } from './roles';
import type { StaffMember } from './staff';

const minute = 60_000;
const dayLong = 24 * 60 * minute;

/**
 * The members that tests and demonstrations call by name. Chance never books them into anything, so what is
 * said here stays true.
 */
export function createCast(facility: Facility, staff: StaffMember[], groups: Group[], now: Date) {
  const today = dayOf(now);
  const ago = (milliseconds: number) => new Date(now.getTime() - milliseconds);
  const person = (name: string, description: Partial<Member> & { hasPicture?: boolean } = {}) => {
    const [firstName, ...lastNames] = knownRows(name.split(' '));
    return createMember(facility, now, { firstName, lastName: lastNames.join(' '), ...description });
  };
  const inRole = (firstName: string, { id: roleId }: Role) =>
    staff.filter((one) => one.firstName === firstName).map(({ staffId }) => ({ staffId, roleId }));
  const coachedBy = (firstName: string): Pick<Member, 'assignedStaffs'> => ({
    assignedStaffs: inRole(firstName, roles.coach),
  });
  const sofia = coachedBy('Sofia');
  const hereNow = { isInFacility: true, lastVisit: ago(12 * minute) };
  const cyclingClub = groups.filter((group) => group.name === 'Cycling club');
  const filledByHand = groups.filter(
    (group) => group.groupType === 'Manual' && group.isAvailable && !group.holds,
  );

  return {
    /** May book anything; has an account and Sofia as coach. */
    clara: person('Clara Jensen', { ...sofia, lastVisit: ago(3 * dayLong), lastInteraction: ago(dayLong) }),
    /** At risk, in the building, looked after by Sofia and two others; in every group that she can be put into. */
    anna: person('Anna Bergström', {
      assignedStaffs: [
        ...sofia.assignedStaffs,
        ...inRole('Élodie', roles.classInstructor),
        ...inRole('Bruno', roles.fitnessInstructor),
      ],
      groups: filledByHand.map(({ id }) => ({ id, assignedOn: today })),
      ...hereNow,
      dorLevel: 'High',
      lastInteraction: ago(16 * dayLong),
    }),
    marcus: person('Marcus O’Neill', {
      ...sofia,
      isInFacility: true,
      lastVisit: ago(40 * minute),
      gender: 'M',
      dorLevel: 'High',
      lastInteraction: ago(200 * dayLong),
    }),
    /** The same, but Owen's. */
    grace: person('Grace Okonkwo', {
      ...coachedBy('Owen'),
      isInFacility: true,
      lastVisit: ago(25 * minute),
      dorLevel: 'High',
    }),
    /** In penalty: may book no classes. */
    ethan: person('Ethan Walsh', { ...sofia, gender: 'M', isInPenalty: true }),
    /** Has used up this week's bookings. */
    hana: person('Hana Suzuki', { ...sofia, productRefusal: 'NoUnitsWeek' }),
    /** No product for classes and services: something could be sold. */
    victor: person('Victor Almeida', {
      ...sofia,
      gender: 'M',
      productRefusal: 'NoPermissionsForUserException',
    }),
    mia: person('Mia Torres', { ...sofia, status: 'Lead', levelOfInterest: 'Warm' }),
    leon: person('Leon Fischer', {
      gender: 'M',
      status: 'ExMember',
      dorLevel: 'High',
      lastVisit: ago(70 * dayLong),
    }),
    daniel: person('Daniel Cohen', { ...sofia, ...hereNow, gender: 'M', isNew: true }),
    /** Of the cycling club, which one of the classes is for. */
    noor: person('Noor Haddad', {
      ...sofia,
      groups: cyclingClub.map(({ id }) => ({ id, assignedOn: today })),
    }),
    /** Here on trial. */
    peter: person('Peter Lund', {
      gender: 'M',
      status: 'Prospect',
      levelOfInterest: 'Hot',
      guestPass: {
        assignedBy: 'Sofia Lindgren',
        assignedOn: today,
        startDay: today,
        endDay: addDays(today, 6),
      },
    }),
    longName: person('Maximilian-Alexander von Hohenstein-Wittgenstein-Sayn', {
      ...sofia,
      ...hereNow,
      gender: 'M',
    }),
    /** Neither e-mail nor account nor picture nor coach nor date of birth. */
    ruth: person('Ruth Abbott', {
      email: '',
      username: '',
      birthDay: undefined,
      hasPicture: false,
      phoneNumber: '+441174960123',
    }),
    /** Known by e-mail only. */
    nameless: person(' ', { ...sofia, email: 'j.w.1987@mail.example', hasPicture: false, status: 'Lead' }),
  };
}

export type Cast = ReturnType<typeof createCast>;

/** Of the facility with the newer shop, the two whom tests call by name. */
export const createOldTownCast = (facility: Facility, now: Date): Member[] => [
  // May book anything.
  createMember(facility, now, { firstName: 'Eva', lastName: 'Novotná' }),
  createMember(facility, now, {
    firstName: 'Paul',
    lastName: 'Whitfield',
    gender: 'M',
    productRefusal: 'NoPermissionsForUserException',
  }),
];
