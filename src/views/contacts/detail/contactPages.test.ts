/*
 * Checks the pure helpers of the contact pages: heights of bars, texts and expiry of memberships,
 * and the roles that can be assigned. The date is fixed, as the membership texts count from today.
 */
import { inTimeZone } from '@/services/agenda/testing/inTimeZone';
import { fakeDate } from '@/services/repository/testing/fakeDate';

import { getBarHeight } from './aspirationBars';
import { getAssignableRoles } from './contactChanges';
import { getMembershipDayWithAge, hasMembershipExpired } from './membershipTexts';

// Noon on 10 March 2027, since months count from 0.
beforeEach(() => fakeDate(new Date(2027, 2, 10, 12)));
afterEach(() => jest.useRealTimers());

// With four bars 420 - 4 * 25 = 320 points are left to share, so 40 per cent gives 25 + 128 = 153.
// A single bar of 100 per cent fills all 420.
test.each([
  [[100], [420]],
  [
    [40, 30, 20, 10],
    [153, 121, 89, 57],
  ],
  [
    [30, 25, 20, 10, 10, 5],
    [106, 93, 79, 52, 52, 39],
  ],
  [
    [33.5, 0],
    [149, 25],
  ],
])('aspirations of %j per cent have bars of %j points', (values, heights) => {
  expect(values.map((value) => getBarHeight(value, values.length))).toEqual(heights);
});

test.each([
  ['2027-03-11', false],
  ['2027-03-10', false],
  ['2027-03-09', true],
  [undefined, false],
])('a membership until %s has expired: %s', (expiresOn, expected) => {
  expect(hasMembershipExpired(expiresOn)).toBe(expected);
});

// In Beirut the clocks skip the midnight that begins 28 March, so that day starts at 1:00. At 0:30
// on the 29th only 23.5 hours have passed, and counting full spans of 24 hours would give no day
// at all.
test('a membership ends with its last day, also where that has no midnight', () => {
  const hasExpired = inTimeZone('Asia/Beirut', () => {
    jest.setSystemTime(new Date(2027, 2, 29, 0, 30));
    return hasMembershipExpired('2027-03-28');
  });
  expect(hasExpired).toBe(true);
});

test.each([
  ['2027-03-10', '10 Mar 2027 (Today)'],
  ['2027-03-05', '5 Mar 2027 (5 dd)'],
  ['2025-09-10', '10 Sep 2025 (1 yr)'],
  [undefined, 'None'],
])('who joined on %s reads "%s"', (day, text) => {
  expect(getMembershipDayWithAge(day)).toBe(text);
});

// Of the four roles, coach is taken, director is not assignable and nobody belongs to no staff
// member, which leaves instructor.
test('a role can be assigned while nobody has it for the contact and some staff member does', () => {
  const role = (id: string, isAssignable = true) => ({ id, name: id, isAssignable });
  const roles = [role('coach'), role('director', false), role('instructor'), role('nobody')];
  const staffs = [{ staffId: 'ada', roles }].map((staff) => ({ ...staff, roles: roles.slice(0, 3) }));
  const assigned = [{ staffId: 'bo', roleId: 'coach' }];
  expect(getAssignableRoles(roles, staffs, assigned)).toEqual([roles[2]]);
});
