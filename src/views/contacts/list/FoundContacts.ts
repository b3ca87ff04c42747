import { whenActivitiesAreSaved } from '@/services/agenda/activityActions';
import { getUserIds } from '@/services/agenda/activityKinds';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import { permissions } from '@/services/domain/staff';
import type { CalendarItem } from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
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

  /** Keeps up with the other screens until the returned function is called. */
  readonly follow = (): (() => void) =>
    EventAggregatorService.follow({
      // An activity that is added as done was never one to do: it changes no count
      taskAdded: (task) => this.note({ ...task, wasDone: task.done || undefined }),
      taskUpdated: (task) => this.note(task),
      taskDeleted: (task) => this.note({ ...task, wasDone: !!task.done, done: true }, false),
      taskDoneChanged: ({ done, userIds }) =>
        this.note({
          done,
          isMultiUserTask: true,
          users: userIds.map((userId) => ({ userId })),
        }),
      // The search may find others by now
      contactDataUpdated: () => void this.rows.readAgain(),
      // To prescribe may count as an interaction
      userTrainingProgramUpdated: () => void this.rows.readAgain(),
    });

  /** Counts at once what an activity changes for its contacts. The platform may yet refuse it, and has the last word. */
  private note(activity: Activity, isInteraction = true): void {
    const userIds = [...getUserIds(activity.users), ...(activity.formerUserIds ?? [])];
    const concerned = this.rows
      .getCurrent()
      .rows.filter(({ userId }) => userIds.includes(userId))
      .map((row) => ({ ...row }));
    if (!concerned.length) return;
    if (isInteraction) TaskUtils.updateUsersLastInteractionDate(concerned, activity);
    TaskUtils.updateUsersTaskCounter(concerned, activity);
    this.rows.update((rows) =>
      rows.map((row) => concerned.find(({ userId }) => userId === row.userId) ?? row),
    );
    void whenActivitiesAreSaved().then(() => this.rows.readAgain());
  }
}

type Activity = Pick<CalendarItem, 'done' | 'isMultiUserTask'> & {
  users?: { userId?: string }[];
  wasDone?: boolean;
  formerUserIds?: string[];
};
