/*
 * Checks which staff the list and search mappers let through. Three people cover the cases: one
 * who stays, one dropped by the service account flag and one dropped by role id.
 */
import { roles, type StaffMember } from '@/services/domain/staff';

import { mapGetStaffsResponse, mapSearchStaffsResponse } from './staffMappers';

const trainer: StaffMember = { staffId: 'trainer', roles: [{ id: roles.coach, name: 'Coach' }] };
/**
 * Has no roles at all, so the role check must cope with a missing list.
 */
const service: StaffMember = { staffId: 'service', isServiceAccount: true };
const maker: StaffMember = { staffId: 'maker', roles: [{ id: roles.orvantaStaff, name: 'Maker' }] };
const everyone = [trainer, service, maker];

test('staff lists come bare or wrapped, without service accounts and the maker’s own staff', () => {
  expect(mapGetStaffsResponse(everyone)).toEqual([trainer]);
  expect(mapGetStaffsResponse({ items: everyone })).toEqual([trainer]);
  expect(mapGetStaffsResponse({})).toEqual([]);
});

test('only a search for the maker’s own staff finds them', () => {
  const answer = { items: everyone, totalCount: 3 };
  expect(mapSearchStaffsResponse(answer, [roles.coach]).items).toEqual([trainer]);
  expect(mapSearchStaffsResponse(answer, [roles.orvantaStaff])).toEqual(answer);
});
