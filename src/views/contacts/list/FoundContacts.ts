import { whenActivitiesAreSaved } from '@/services/agenda/activityActions';
import { getUserIds } from '@/services/agenda/activityKinds';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import type { FacilityUserItem } from '@/services/domain/contacts';
import { permissions } from '@/services/domain/staff';
import type { CalendarItem } from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { LoadSequence } from '@/services/lists/LoadSequence';
import type { RowRange } from '@/services/lists/PagedRows';
import { SearchedRows } from '@/services/lists/SearchedRows';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import type { ContactListViewState } from './contactListViewState';

/** What the platform is asked for. */
export interface ContactSearch {
  /** As typed. */
  textFilter: string;
  view: ContactListViewState;
}

async function findContacts({ textFilter, view: { filters, sort } }: ContactSearch, range: RowRange) {
  const response = await RepositoryService.searchContacts(
    filters.onlyMine || !RepositoryService.loggedStaffHasPermission(permissions.viewAllContacts),
    true,
    filters.onlyWhosIn,
    false,
    textFilter,
    filters.groups,
    filters.groupsLogic,
    sort.field,
    sort.order,
    range.start,
    range.end,
  );
  const { items = [], totalCount = 0 } = dataOf(response) ?? {};
  return { items, totalCount };
}

/** The contacts that the latest search finds, kept up to date with the other screens. */
export class FoundContacts {
  readonly rows = new SearchedRows(findContacts, { idOf: ({ facilityUserId }) => facilityUserId });
  private readonly reads = new LoadSequence();
  /** By their user ids: what the platform counts for them is not known yet. */
  private readonly unsure = new Set<string>();

  /** Keeps up with the other screens until the returned function is called. */
  readonly follow = (): (() => void) =>
    EventAggregatorService.follow({
      // An activity that is added as done was never one to do: it changes no count
      taskAdded: (task) => void this.note({ ...task, wasDone: task.done || undefined }),
      taskUpdated: (task) => void this.note(task),
      taskDeleted: (task) => void this.note({ ...task, wasDone: !!task.done, done: true }, false),
      taskDoneChanged: ({ done, userIds }) =>
        void this.note({
          done,
          isMultiUserTask: true,
          users: userIds.map((userId) => ({ userId })),
        }),
      // The search may find others by now
      contactDataUpdated: () => void this.rows.readAgain(),
    });

  /** Counts at once what an activity changes for its contacts. The platform may yet refuse it, and has the last word. */
  private async note(activity: Activity, isInteraction = true): Promise<void> {
    const userIds = [...getUserIds(activity.users), ...(activity.formerUserIds ?? [])];
    const concerned = this.rows
      .getCurrent()
      .rows.filter(({ userId }) => userIds.includes(userId))
      .map((row) => ({ ...row }));
    if (!concerned.length) return;
    if (isInteraction) TaskUtils.updateUsersLastInteractionDate(concerned, activity);
    this.show(TaskUtils.updateUsersTaskCounter(concerned, activity));

    concerned.forEach(({ userId }) => this.unsure.add(userId));
    const isLatest = this.reads.start();
    await whenActivitiesAreSaved();
    if (!isLatest()) return;
    const { data } = await RepositoryService.getContactsFromUsers([...this.unsure]);
    // The contacts stay in `unsure`, so the next read asks for them too
    if (!data || !isLatest()) return;
    this.unsure.clear();
    this.show(data);
  }

  private show(contacts: FacilityUserItem[]): void {
    this.rows.update((rows) =>
      rows.map((row) => contacts.find(({ userId }) => userId === row.userId) ?? row),
    );
  }
}

type Activity = Pick<CalendarItem, 'done' | 'isMultiUserTask'> & {
  users?: { userId?: string }[];
  wasDone?: boolean;
  formerUserIds?: string[];
};
