/*
 * Opens a search list of the active staff members who have the given role, and hands the chosen
 * one to the caller. The platform does the searching, sorting and paging: each text or page that
 * the list asks for becomes one request, whose results are turned into rows.
 */
import { SearchListUserItem } from '@/components/searchlist/SearchListUserItem';
import { type Person, toPerson } from '@/services/domain/person';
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

/**
 * An entry is itself a staff member, so the list can pass it straight to onStaffSelected without
 * unwrapping it.
 */
type StaffEntry = StaffMember & SearchListEntry & { person: Person };

function toEntry(staff: StaffMember): StaffEntry {
  const person = toPerson(staff);
  // The id comes after the spread and so is the user's id in any case. The staffId stays beside
  // it, and that is what an assignment needs.
  return { ...staff, id: staff.userId, text: person.name, person };
}

/** Lets the staff member pick one of the colleagues who have a role. */
export function openStaffSearch(role: StaffRole, onStaffSelected: (staff: StaffMember) => void): void {
  // Keeps a second press from opening another list over the first.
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
    // A response without data gives an empty page with a total of 0.
    const { items = [], totalCount = 0 } = dataOf(response) ?? {};
    return { items: items.map(toEntry), totalCount };
  }

  NavigationService.goToSearchList<StaffEntry>({
    remoteFetchEnabled: true,
    remoteFetchDataImmediately: true,
    remoteSearchEnabled: true,
    paginationEnabled: true,
    fetchData: fetchStaffs,
    renderItem: ({ item }) => <SearchListUserItem person={item.person} />,
    onItemSelected: onStaffSelected,
  });
}
