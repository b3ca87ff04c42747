/*
 * Opens the search list on contacts that the platform searches, sorts by name and hands out in
 * pages. The list calls fetchContacts with a text and a range of rows, toEntry turns each contact
 * found into a list entry, and ContactRow draws it. The entry that the user taps goes to
 * onContactSelected as it is, so the caller gets the contact's own fields together with id, text
 * and person.
 */
import { type FacilityUserItem, searchContactsSortFields } from '@/services/domain/contacts';
import { type Person, toPerson } from '@/services/domain/person';
import { sortOrder } from '@/services/domain/platform';
import { dateFormats, I18nService } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type {
  FetchDataResult,
  SearchListEntry,
  SearchListParams,
} from '@/services/navigation/searchListParams';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { SearchListUserItem } from './SearchListUserItem';

/** A contact of the search. */
export type ContactEntry = FacilityUserItem & SearchListEntry & { person: Person };

interface ContactSearchOptions {
  /** Only the contacts that are assigned to the staff member. */
  onlyMine: boolean;
  checkPermission?: boolean;
  onContactSelected: (contact: ContactEntry) => void;
  /** Opens the list somewhere else than on the main stack. */
  openList?: (params: SearchListParams<ContactEntry>) => void;
}

/** Lets the staff member pick one of the facility's contacts. A second tap on the way there opens nothing more. */
export function openContactSearch({
  onlyMine,
  checkPermission = true,
  onContactSelected,
  openList = (params) => NavigationService.goToSearchList(params),
}: ContactSearchOptions): void {
  // Holds for a caller's own openList too: it is not called while the search list is the current
  // view.
  if (NavigationService.isCurrentView('searchList')) return;

  async function fetchContacts(
    text: string,
    start: number,
    end: number,
  ): Promise<FetchDataResult<ContactEntry>> {
    const response = await RepositoryService.searchContacts(
      onlyMine,
      checkPermission,
      false,
      false,
      text,
      null,
      null,
      searchContactsSortFields.name,
      sortOrder.asc,
      start,
      end,
    );
    // When dataOf yields nothing, the list gets an empty page with a total of 0.
    const { items = [], totalCount = 0 } = dataOf(response) ?? {};
    return { items: items.map(toEntry), totalCount };
  }

  openList({
    remoteFetchEnabled: true,
    remoteFetchDataImmediately: true,
    remoteSearchEnabled: true,
    paginationEnabled: true,
    fetchData: fetchContacts,
    renderItem: ({ item }) => <ContactRow contact={item} />,
    onItemSelected: onContactSelected,
  });
}

function toEntry(contact: FacilityUserItem): ContactEntry {
  const person = toPerson(contact);
  // id and text come after the spread, so they win over fields of the same name. person is worked
  // out once per entry: the memoized row compares it by identity, and a new object at each drawing
  // would defeat that.
  return { ...contact, id: contact.userId, text: person.name, person };
}

/**
 * Parses the date of birth from the format of the API; a missing or empty one becomes undefined,
 * and the row then has no second line.
 */
function ContactRow({ contact }: { contact: ContactEntry }) {
  return (
    <SearchListUserItem
      person={contact.person}
      gender={contact.gender}
      birthDate={
        contact.birthDate ? I18nService.parseDate(contact.birthDate, dateFormats.apiDate) : undefined
      }
    />
  );
}
