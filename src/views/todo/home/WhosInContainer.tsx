/*
 * Loads the contacts at risk page by page, keeps them up to date and hands them to WhosIn. A
 * PagedRows object holds the rows, and usePagedRows turns it into render state. The refreshTodo
 * event loads with the current filter, while events about activities and contacts read the rows
 * again.
 */
import { useEffect, useState } from 'react';

import { whenActivitiesAreSaved } from '@/services/agenda/activityActions';
import { type FacilityUserItem, searchContactsSortFields } from '@/services/domain/contacts';
import { sortOrder } from '@/services/domain/platform';
import { permissions } from '@/services/domain/staff';
import { PagedRows, type RowRange } from '@/services/lists/PagedRows';
import { usePagedRows } from '@/services/lists/usePagedRows';
import { NavigationService } from '@/services/navigation/NavigationService';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { useEvents } from '@/services/useEvents';

import type { ToDoViewState } from './toDoViewState';
import { WhosIn } from './WhosIn';

/**
 * Staff without the right to view all contacts get their own ones whatever the filter says. A
 * response without data gives no rows and a total of 0.
 */
async function findContactsAtRisk(onlyMine: boolean, { start, end }: RowRange) {
  const response = await RepositoryService.searchContacts(
    onlyMine || !RepositoryService.loggedStaffHasPermission(permissions.viewAllContacts),
    true,
    true,
    true,
    undefined,
    null,
    null,
    searchContactsSortFields.lastVisit,
    sortOrder.desc,
    start,
    end,
  );
  const { items = [], totalCount = 0 } = dataOf(response) ?? {};
  return { items, totalCount };
}

/** Whom to talk to now, before they leave for good: members at risk, the latest arrival first. */
export function WhosInContainer({ preference }: { preference: ToDoViewState }) {
  const { onlyMine } = preference.filters;
  const [contacts] = useState(
    () => new PagedRows<FacilityUserItem>({ idOf: ({ facilityUserId }) => facilityUserId }),
  );
  const load = () => void contacts.load((range) => findContactsAtRisk(onlyMine, range), onlyMine);
  const { rows, isEmpty, failed, loadingMore, fetchMore, retryMore } = usePagedRows(contacts, load);
  // Runs when failed changes and not on each render, so one failure leads to one further reading.
  useEffect(() => {
    if (failed) void contacts.readAgain();
  }, [failed, contacts]);

  const readAgain = () => void contacts.readAgain();
  useEvents({
    refreshTodo: load,
    // Whoever has just been spoken to says so
    taskAdded: readAgain,
    taskUpdated: readAgain,
    taskDoneChanged({ done, userIds }) {
      // An activity set back to open counts in any case, as its contact need not be among the
      // rows. A done one counts if it names a listed user: with rows for a and b, userIds of c
      // alone are ignored.
      const isConcerned = !done || rows.some(({ userId }) => userIds.includes(userId));
      // Reading before the change is saved could bring back the old rows.
      if (isConcerned) void whenActivitiesAreSaved().then(readAgain);
    },
    userTrainingProgramUpdated: readAgain,
    contactDataUpdated: readAgain,
  });

  return (
    <WhosIn
      data={rows}
      preference={preference}
      isEmpty={isEmpty}
      loadingMore={loadingMore}
      retryMore={retryMore}
      fetchMore={fetchMore}
      onUserSelected={({ facilityUserId }) => NavigationService.goToContactDetail(facilityUserId)}
    />
  );
}
