/*
 * Finds a facility's contacts and reads or saves what is known about one of them. Calls go out
 * under two different ids: a `facilityUserId` for addresses below `facilityuser`, and a `userId`
 * for those below `user`; one cannot stand in for the other. Calls with a mapper return its
 * result, the others the platform's answer as typed. The facility comes from `signedIn` when a
 * method runs, so callers never pass it.
 */
import type {
  AspirationMap,
  ContactUpdate,
  FacilityUserItem,
  SearchContactsGroupsLogicType,
  SearchContactsSortField,
  UserCoach,
} from '@/services/domain/contacts';
import type { AppFilter, SearchResult, SortOrder } from '@/services/domain/platform';
import {
  mapGetContactDetailResponse,
  mapGetContactSummaryResponse,
  mapGetUserPublicProfileResponse,
} from '@/services/repository/mappers/contactMappers';
import { platform, signedIn, url } from '@/services/repository/platform';

/**
 * Stands outside the object because two of its members, `getContactDetail` and
 * `getContactDetailMapped`, are this same function; a change here reaches the callers of both.
 */
const getContactDetail = (facilityUserId: string) =>
  platform.request({
    url: url.facility`/core/facilityuser/${facilityUserId}/Details`,
    mapper: mapGetContactDetailResponse,
  });

export const contactCalls = {
  // Translates the flags into the platform's terms: `checkPermission` is sent inverted, and an
  // empty `groups` list becomes null, the same as no list. Being at risk has no field of its own
  // but travels as a tag in the search text: "ann" with `onlyAtRisk` becomes "ann #atrisk", and
  // without a text the tag is sent alone.
  searchContacts: (
    onlyMine: boolean,
    checkPermission: boolean,
    onlyWhosIn: boolean,
    onlyAtRisk: boolean,
    textFilter: string | undefined,
    groups: number[] | null | undefined,
    groupsLogic: SearchContactsGroupsLogicType | null | undefined,
    sortField: SearchContactsSortField,
    sortOrder: SortOrder,
    from: number,
    to: number,
  ) =>
    platform.request<SearchResult<FacilityUserItem>>({
      url: url.facility`/core/facility/${signedIn.facilityId}/SearchFacilityUsers`,
      body: {
        membersKind: onlyMine ? 'My' : 'All',
        doNotCheckPermission: !checkPermission,
        onlyWhosIn,
        textFilter: onlyAtRisk ? `${textFilter ?? ''} #atrisk` : textFilter,
        groups: groups?.length ? groups : null,
        groupsLogic: groupsLogic || null,
        sortField,
        sortOrder,
        from,
        to,
      },
    }),

  // Takes user ids, not facility user ids, and answers with a plain list instead of a
  // `SearchResult`, as there is no range to page through.
  getContactsFromUsers: (userIds: string[]) =>
    platform.request<FacilityUserItem[]>({
      url: url.facility`/core/facility/${signedIn.facilityId}/SearchFacilityUsersByUserIds`,
      body: { userIds },
    }),

  // Uses the same address as `getContactSummaryMapped` but hands out the raw answer, so a change
  // of address has to be made in both.
  getContactSummary: (facilityUserId: string) =>
    platform.request<FacilityUserItem>({
      url: url.facility`/core/facilityuser/${facilityUserId}/StatusDetails`,
    }),

  getContactSummaryMapped: (facilityUserId: string) =>
    platform.request({
      url: url.facility`/core/facilityuser/${facilityUserId}/StatusDetails`,
      mapper: mapGetContactSummaryResponse,
    }),

  getContactDetail,

  // `fields` is the whole body, not wrapped under a name as `data` is in `saveUserExtendedData`.
  updateContact: (facilityUserId: string, fields: ContactUpdate) =>
    platform.request({
      url: url.facility`/core/facilityuser/${facilityUserId}/Update`,
      body: fields,
    }),

  getUserAspirations: (userId: string) =>
    platform.request<{ aspirationMap?: AspirationMap }>({
      url: url.facility`/aspirations/user/${userId}/GetAspirationMap`,
    }),

  getUserPublicProfile: (userId: string) =>
    platform.request({
      url: url.facility`/Core/User/${userId}/PublicProfile`,
      mapper: mapGetUserPublicProfileResponse,
    }),

  // The address names the user alone, so the body adds the facility for which the coach is wanted.
  getUserCoach: (userId: string) =>
    platform.request<UserCoach>({
      url: url.facility`/core/user/${userId}/MyCoach`,
      body: { userId, facilityId: signedIn.facilityId },
    }),

  getUserExtendedProfile: (userId: string, appFilter: AppFilter) =>
    platform.request<{ profile?: Record<string, string> }>({
      url: url.facility`/core/user/${userId}/GetExtendedProfile`,
      body: { appFilter },
    }),

  // The values stay strings here. `saveContactPrivacySettings` below turns its own into booleans,
  // where anything but exactly "true", even "True", becomes false.
  saveUserExtendedData: (userId: string, data: Record<string, string>) =>
    platform.request({
      url: url.facility`/core/user/${userId}/SaveExtendedData`,
      body: { data },
    }),

  /** `settings`: from the key of a privacy check to "true" or "false". */
  saveContactPrivacySettings: (userId: string, settings: Record<string, string>) =>
    platform.request({
      url: url.core`/${signedIn.facilityUrl}/core/user/${userId}/SaveFacilityUserPrivacySettings`,
      body: {
        facilityId: signedIn.facilityId,
        settings: Object.fromEntries(Object.entries(settings).map(([key, text]) => [key, text === 'true'])),
      },
    }),

  getUserSummary: (userId: string) =>
    platform.request({ url: url.facility`/core/user/${userId}/StatusDetails` }),

  getContactDetailMapped: getContactDetail,
};
