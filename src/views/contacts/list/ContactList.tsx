/*
 * Shows the found contacts as a paged list with one ContactListItem per row. The ref travels with
 * the remaining props to PagedList, which lets the owner scroll the list.
 */
import { memo, type Ref } from 'react';
import type { FlatList } from 'react-native';

import { PagedList } from '@/components/lists/PagedList';
import { texts } from '@/i18n/texts';
import type { FacilityUserItem } from '@/services/domain/contacts';
import { t } from '@/services/I18nService';
import type { PagedView } from '@/services/lists/PagedRows';

import { ContactListItem, type ContactRights } from './ContactListItem';

export interface ContactListProps {
  ref: Ref<FlatList<FacilityUserItem>>;
  contacts: PagedView<FacilityUserItem>;
  /**
   * Compared by identity: an object built anew on each render would redraw the list with every
   * letter typed.
   */
  rights: ContactRights;
  onContactSelected: (id: string) => void;
}

/**
 * Defined once outside the component, so the list gets the same function on every render.
 */
const keyOf = ({ facilityUserId }: FacilityUserItem) => facilityUserId;

/** The contacts found. Typing a search draws the header anew, but not the list: its callbacks stay the same. */
export const ContactList = memo(function ContactList({
  contacts,
  rights,
  onContactSelected,
  ...list
}: ContactListProps) {
  return (
    <PagedList
      {...list}
      view={contacts}
      emptyText={t(texts.noSearchResults)}
      keyExtractor={keyOf}
      renderItem={({ item }) => (
        <ContactListItem contact={item} rights={rights} onPress={onContactSelected} />
      )}
    />
  );
});
