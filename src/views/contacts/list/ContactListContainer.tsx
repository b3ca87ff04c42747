/*
 * Holds the state of the contacts tab: the typed text, the chosen view and the search behind the
 * list. The header reports to changeText or changeFilters, which update the state and pass text
 * and view together to the rows of one FoundContacts; what it finds returns through usePagedRows
 * to the list. Typing asks for a search soon, a change of filters searches at once and is saved.
 */
import { useEffect, useRef, useState } from 'react';
import { type FlatList, Keyboard, View } from 'react-native';

import { LayoutStyles } from '@/components/theme/LayoutStyles';
import type { FacilityUserItem } from '@/services/domain/contacts';
import { permissions } from '@/services/domain/staff';
import { usePagedRows } from '@/services/lists/usePagedRows';
import { NavigationService } from '@/services/navigation/NavigationService';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { useReturnToApp } from '@/services/useReturnToApp';

import { ContactHeaderComponent } from './ContactHeaderComponent';
import { ContactList } from './ContactList';
import {
  type ContactListViewState,
  getDefaultViewState,
  readViewState,
  saveViewState,
} from './contactListViewState';
import { FoundContacts } from './FoundContacts';

/** After so long away the list is read again: sooner, its rows would move under the finger. */
const MAX_AGE_MS = 600_000;

function readRights() {
  const { staff } = RepositoryService.getLoggedStaff();
  const showWhosinFilter = RepositoryService.loggedStaffHasPermission(permissions.ViewFacilityUserVisits);
  return {
    showWhosinFilter,
    showOnlyMineFilter:
      RepositoryService.loggedStaffHasPermission(permissions.viewAllContacts) && !!staff?.isAssignable,
    ofContacts: {
      showLastVisit: showWhosinFilter,
      showActivities: PermissionsUtils.userCanManageAppointments(),
    },
  };
}

/**
 * Lives outside the component, so the memoised list gets the same function on every render.
 */
const openContact = (id: string) => {
  Keyboard.dismiss();
  NavigationService.goToContactDetail(id);
};

/** The contacts tab: finds any of the facility's members. */
export function ContactListContainer() {
  const list = useRef<FlatList<FacilityUserItem>>(null);
  // Read once per mount. This also keeps ofContacts the same object, without which typing would
  // redraw the list.
  const [rights] = useState(readRights);
  const [defaultFilters] = useState(getDefaultViewState);
  const [preference, setPreference] = useState(() => readViewState(defaultFilters));
  const [textFilter, setTextFilter] = useState('');

  const [found] = useState(() => new FoundContacts());
  const contacts = usePagedRows(found.rows, () => void found.rows.search({ textFilter, view: preference }));
  // follow returns the function that ends it, and the effect hands that on as its cleanup, so
  // events stop reaching the rows after unmounting.
  useEffect(() => found.follow(), [found]);
  useReturnToApp(MAX_AGE_MS, () => void found.rows.readAgain());

  const changeText = (text: string) => {
    setTextFilter(text);
    // Takes the text from the argument, as textFilter still holds the former one here: when "je"
    // becomes "jen", it reads "je" until the next render.
    found.rows.searchSoon({ textFilter: text, view: preference });
  };
  const changeFilters = ({ filters, sort }: ContactListViewState) => {
    // Lays the new filters over the present ones and replaces the sort. State, search and storage
    // all get this object, because preference keeps its old value until the next render.
    const view = { ...preference, filters: { ...preference.filters, ...filters }, sort };
    setPreference(view);
    list.current?.scrollToOffset({ offset: 0, animated: true });
    void found.rows.search({ textFilter, view });
    saveViewState(view);
  };

  return (
    <View style={LayoutStyles.fullflex}>
      <ContactHeaderComponent
        textFilter={textFilter}
        defaultFilters={defaultFilters}
        selectedFilters={preference}
        showWhosinFilter={rights.showWhosinFilter}
        showOnlyMineFilter={rights.showOnlyMineFilter}
        onTextFilterChange={changeText}
        onFiltersChanged={changeFilters}
      />
      <ContactList
        ref={list}
        contacts={contacts}
        rights={rights.ofContacts}
        onContactSelected={openContact}
      />
    </View>
  );
}
