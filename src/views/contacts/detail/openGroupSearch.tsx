/*
 * Opens the search list with the manual groups that the contact is not in yet, and hands the
 * chosen one to the caller. Nothing is saved here. The groups already assigned are those known
 * when the list was opened.
 */
import { type AssignedGroup, ContactGroupType, type FacilityGroup } from '@/services/domain/contacts';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { FetchDataResult, SearchListEntry } from '@/services/navigation/searchListParams';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { SearchListGroupItem } from './SearchListGroupItem';

/**
 * Carries the whole group, so that the caller gets it back and not just the id and text of the
 * row.
 */
interface GroupEntry extends SearchListEntry {
  group: FacilityGroup;
}

/** Lets the staff member pick one of the groups that are filled by hand. */
export function openGroupSearch(assigned: AssignedGroup[], onGroupSelected: (group: FacilityGroup) => void) {
  // A second press while the list is already open does nothing.
  if (NavigationService.isCurrentView('searchList')) return;

  async function fetchGroups(): Promise<FetchDataResult<GroupEntry>> {
    const groups = dataOf(await RepositoryService.getGroups(true)) ?? [];
    // Automatic and other kinds are left out. The id becomes a string for the list, while the
    // group inside keeps its own.
    const items = groups
      .filter(({ id, type }) => type === ContactGroupType.Manual && !assigned.some((one) => one.id === id))
      .map((group) => ({ id: String(group.id), text: group.name, group }));
    return { items, totalCount: groups.length };
  }

  NavigationService.goToSearchList<GroupEntry>({
    remoteFetchEnabled: true,
    remoteFetchDataImmediately: true,
    fetchData: fetchGroups,
    renderItem: ({ item: { group } }) => <SearchListGroupItem name={group.name} type={group.type} />,
    onItemSelected: ({ group }) => onGroupSelected(group),
  });
}
