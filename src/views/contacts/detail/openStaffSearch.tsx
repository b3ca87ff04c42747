import { SearchListUserItem } from '@/components/searchlist/SearchListUserItem';
import { sortOrder } from '@/services/domain/platform';
import {
  accountStatus,
  searchStaffsSortFields,
  type StaffMember,
  type StaffRole,
} from '@/services/domain/staff';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { FetchDataResult, SearchListEntry } from '@/services/navigation/searchListParams';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { TextUtils } from '@/services/TextUtils';

type StaffEntry = StaffMember & SearchListEntry;

const toEntry = (staff: StaffMember): StaffEntry => ({
  ...staff,
  id: staff.userId,
  text: TextUtils.getUserDisplayName(staff.lastName, staff.firstName, staff.email),
});

/** Lets the staff member pick one of the colleagues who have a role. */
export function openStaffSearch(role: StaffRole, onStaffSelected: (staff: StaffMember) => void): void {
  if (NavigationService.isCurrentView('searchList')) return;

  async function fetchStaffs(text: string, start: number, end: number): Promise<FetchDataResult<StaffEntry>> {
    const response = await RepositoryService.searchStaffs(
      [role.id],
      accountStatus.active,
      text,
      searchStaffsSortFields.fullName,
      sortOrder.asc,
      start,
      end,
    );
    const { items = [], totalCount = 0 } = dataOf(response) ?? {};
    return { items: items.map(toEntry), totalCount };
  }

  NavigationService.goToSearchList<StaffEntry>({
    remoteFetchEnabled: true,
    remoteFetchDataImmediately: true,
    remoteSearchEnabled: true,
    paginationEnabled: true,
    fetchData: fetchStaffs,
    renderItem: ({ item: { lastName, firstName, email, pictureUrl } }) => (
      <SearchListUserItem lastName={lastName} firstName={firstName} email={email} pictureUrl={pictureUrl} />
    ),
    onItemSelected: onStaffSelected,
  });
}
