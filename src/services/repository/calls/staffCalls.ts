/*
 * Looks up the staff and the roles of the facility that is signed in to, whose id is part of each
 * address. The search is paged and asks the platform without a cache option; the plain staff list
 * and the roles are cached, as they are requested without a text or a page.
 */
import type { SearchResult, SortOrder } from '@/services/domain/platform';
import type { AccountStatus, SearchStaffsSortField, StaffMember, StaffRole } from '@/services/domain/staff';
import { mapGetStaffsResponse, mapSearchStaffsResponse } from '@/services/repository/mappers/staffMappers';
import { cachedFor24Hours, cachedFor2Hours, platform, signedIn, url } from '@/services/repository/platform';

export const staffCalls = {
  // No roles, whether null, undefined or an empty list, go as null, and so does an empty
  // `accountStatus`.
  searchStaffs: (
    onlyTheseRoles: string[] | null | undefined,
    accountStatus: AccountStatus | null | undefined,
    textFilter: string | undefined,
    sortField: SearchStaffsSortField,
    sortOrder: SortOrder,
    from: number,
    to: number,
  ) =>
    platform.request({
      url: url.facility`/core/facility/${signedIn.facilityId}/SearchStaffs`,
      body: {
        onlyTheseRoles: onlyTheseRoles?.length ? onlyTheseRoles : null,
        accountStatus: accountStatus || null,
        textFilter,
        sortField,
        sortOrder,
        from,
        to,
      },
      // The mapper gets the roles that were searched for too, with an empty list where the body
      // has null.
      mapper: (answer: SearchResult<StaffMember>) => mapSearchStaffsResponse(answer, onlyTheseRoles ?? []),
    }),

  getStaffs: (accountStatus?: AccountStatus, role?: string) =>
    platform.request({
      url: url.facility`/core/facility/${signedIn.facilityId}/Staffs`,
      body: { accountStatus: accountStatus || null, role: role || null },
      options: cachedFor2Hours,
      mapper: mapGetStaffsResponse,
    }),

  // Kept for 24 hours, against 2 for the staff list: a changed role can take that long to show.
  getRoles: () =>
    platform.request<StaffRole[]>({
      url: url.facility`/core/facility/${signedIn.facilityId}/Roles`,
      options: cachedFor24Hours,
    }),
};
