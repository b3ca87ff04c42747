import {
  type SearchContactsGroupsLogicType,
  searchContactsGroupsLogicTypes,
  type SearchContactsSortField,
} from '@/services/domain/contacts';
import type { SortOrder } from '@/services/domain/platform';
import { permissions } from '@/services/domain/staff';
import { keepPreference, readPreference } from '@/services/repository/preferences';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { FiltersUtils } from './FiltersUtils';

/** How the contact list is filtered and sorted; it follows the staff member from one phone to another. */
export interface ContactListViewState {
  filters: {
    onlyWhosIn: boolean;
    onlyMine: boolean;
    /** Whether a contact belongs to all of the groups, or to any. */
    groupsLogic: SearchContactsGroupsLogicType;
    groups: number[];
  };
  sort: { field: SearchContactsSortField; order: SortOrder };
}

const preferenceKey = 'ProQuill_ContactListViewState';

export function getDefaultViewState(): ContactListViewState {
  // Whatever the staff member may see, there is more than the name.
  const { field, order } = FiltersUtils.getContactListSortOptions()[1]!;
  const canViewAllContacts = RepositoryService.loggedStaffHasPermission(permissions.viewAllContacts);
  return {
    filters: {
      onlyWhosIn: false,
      onlyMine: !canViewAllContacts,
      groupsLogic: searchContactsGroupsLogicTypes.and,
      groups: [],
    },
    sort: { field, order },
  };
}

/** The view as it was kept. Defaults stand in for what is missing or unreadable; fields of other app versions stay. */
export function readViewState(defaults: ContactListViewState): ContactListViewState {
  const stored = readPreference<Partial<ContactListViewState>>(preferenceKey);
  return {
    ...Object(stored),
    filters: overDefaults(defaults.filters, stored?.filters),
    sort: overDefaults(defaults.sort, stored?.sort),
  };
}

function overDefaults<Members extends object>(defaults: Members, stored: unknown): Members {
  const readable = Object.entries(Object(stored)).filter(([name, value]) =>
    name in defaults ? isOfOneKind(value, Reflect.get(defaults, name)) : true,
  );
  return { ...defaults, ...Object.fromEntries(readable) };
}

const isOfOneKind = (a: unknown, b: unknown) =>
  typeof a === typeof b && Array.isArray(a) === Array.isArray(b);

export const saveViewState = (state: ContactListViewState): void => void keepPreference(preferenceKey, state);

/** Marks the button of the filters. The order of the list and the logic of its groups are no filters. */
export const areFiltersApplied = (
  { filters }: ContactListViewState,
  defaults: ContactListViewState,
): boolean =>
  filters.onlyWhosIn !== defaults.filters.onlyWhosIn ||
  filters.onlyMine !== defaults.filters.onlyMine ||
  filters.groups.length > 0;
