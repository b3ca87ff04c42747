/*
 * Checks how contacts, groups and public profiles are mapped, with one ordinary group and one
 * quick filter as samples. The summary test fixes how dates are read and which picture wins.
 */
import type { FacilityUserDetail } from '@/services/domain/contacts';

import {
  mapGetContactDetailResponse,
  mapGetContactSummaryResponse,
  mapGetGroups,
  mapGetUserPublicProfileResponse,
} from './contactMappers';

const manual = { id: 1, name: 'Runners', groupType: 'Other' };
const quickFilter = { id: 2, name: 'New ones', groupType: 'QuickFilter' };

test('quick filters are no groups', () => {
  const contact: FacilityUserDetail = { id: 'ann', user: { id: 'user-ann' } };
  const facilityData = { notes: 'Knee', groups: [quickFilter, manual] };
  expect(mapGetContactDetailResponse({ ...contact, facilityData }).facilityData).toEqual({
    notes: 'Knee',
    groups: [manual],
  });
  // Without facilityData there is nothing to filter, and the contact comes back as it was.
  expect(mapGetContactDetailResponse(contact)).toEqual(contact);
  // The mapped group keeps its groupType 'Other' and gets the type 'Manual' besides.
  expect(mapGetGroups([quickFilter, manual])).toEqual([{ ...manual, type: 'Manual' }]);
});

test('a summary has local dates, and the facility’s picture first', () => {
  const summary = mapGetContactSummaryResponse({
    facilityUserId: 'ann',
    userId: 'user-ann',
    username: 'ann',
    birthDate: '1990-05-06',
    lastVisitDate: '2030-01-02 23:30:15+09:00',
    pictureUrl: 'account.jpg',
    facilityUserPictureUrl: 'facility.jpg',
  });
  // The offset +09:00 is not applied: 23:30:15 stays 23:30:15 on the local clock, whatever the
  // time zone of the machine. A date that was not sent is undefined.
  expect(summary).toMatchObject({
    id: 'ann',
    accountUsername: 'ann',
    birthDate: new Date(1990, 4, 6),
    lastVisitDate: new Date(2030, 0, 2, 23, 30, 15),
    lastInteractionDate: undefined,
    pictureUrl: 'facility.jpg',
  });
});

test('a maximum heart rate of 0 is none', () => {
  expect(mapGetUserPublicProfileResponse({ userId: 'ann', fcMax: 0 }).maxHr).toBeUndefined();
  expect(mapGetUserPublicProfileResponse({ userId: 'ann', fcMax: 188 }).maxHr).toBe(188);
});
