import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';

import { TaskUtils } from '@/services/agenda/TaskUtils';
import { type FacilityUserItem, searchContactsSortFields } from '@/services/domain/contacts';
import { sortOrder } from '@/services/domain/platform';
import { permissions } from '@/services/domain/staff';
import type { CalendarItem } from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { PagedRows, type RowRange } from '@/services/lists/PagedRows';
import { NavigationService } from '@/services/navigation/NavigationService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { dataOf } from '@/services/repository/dataOf';
import type { ToDoViewState } from './toDoViewState';
import { WhosIn } from './WhosIn';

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

/** The members at risk who are in the facility now, the last to arrive first. */
export function WhosInContainer({ preference }: { preference: ToDoViewState }) {
  const { onlyMine } = preference.filters;
  const [contacts] = useState(
    () => new PagedRows<FacilityUserItem>({ idOf: ({ facilityUserId }) => facilityUserId }),
  );
  const { rows, initialized, loadingMore } = useSyncExternalStore(contacts.subscribe, contacts.getCurrent);

  const load = useEffectEvent(() => void contacts.load((range) => findContactsAtRisk(onlyMine, range)));

  useEffect(() => {
    const noteInteraction = (_: string, item: CalendarItem) => {
      if (!item.done) return;
      contacts.update((rows) =>
        TaskUtils.updateUsersLastInteractionDate(
          rows.map((row) => ({ ...row })),
          item,
        ),
      );
    };
    const subscriptions = [
      EventAggregatorService.subscribeRefreshTodo(load),
      EventAggregatorService.subscribeTaskAdded(noteInteraction),
      EventAggregatorService.subscribeTaskUpdated(noteInteraction),
    ];
    load();
    return () => {
      subscriptions.forEach(EventAggregatorService.unsubscribe);
      contacts.cancelLoads();
    };
  }, [contacts]);

  return (
    <WhosIn
      data={rows}
      preference={preference}
      loading={!initialized}
      loadingMore={loadingMore}
      fetchMore={() => void contacts.fetchMore()}
      onUserSelected={({ facilityUserId }) => NavigationService.goToContactDetail(facilityUserId)}
    />
  );
}
