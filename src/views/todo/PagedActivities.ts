import {
  activityActions,
  areActivitiesSaved,
  whenActivitiesAreSaved,
} from '@/services/agenda/activityActions';
import { activitySaves, without } from '@/services/agenda/activityChanges';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import type { CalendarItem, TaskSearchResult } from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { type FetchPage, PagedRows, type RowRange } from '@/services/lists/PagedRows';
import type { ApiResponse } from '@/services/repository/ApiResponse';
import { dataOf } from '@/services/repository/dataOf';

export type SearchTasks = (range: RowRange) => Promise<ApiResponse<TaskSearchResult>>;

interface Options {
  /** Whether the done activities are listed at the moment, or those to do. */
  showsDone: () => boolean;
  /** Lists the activities of this contact only. */
  userId?: string;
}

/** The activities of a staff member or of a contact, page by page, kept up to date with the other screens. */
export class PagedActivities {
  // A ticked row stays where it is until the next reload, though the platform no longer lists it here
  readonly rows = new PagedRows<CalendarItem>({
    idOf: ({ id }) => id,
    isAsked: (row) => this.isAsked(row),
    saves: activitySaves,
  });
  readonly actions = activityActions(this.rows, { isHome: false });

  constructor(private readonly options: Options) {}

  load(search: SearchTasks, filters: object): void {
    void this.rows.load(this.pagesOf(search), filters);
  }

  /** Follows the other screens until the returned function is called. */
  readonly listen = (): (() => void) => {
    return EventAggregatorService.follow({
      taskAdded: (item) => this.add(item),
      taskUpdated: (item) => this.update(item),
      contactDataUpdated: () => void this.rows.readAgain(),
      taskDeleted: (item) => {
        if (!this.actions.isOwnDeletion(item)) this.rows.update(without(item.id));
      },
    });
  };

  private pagesOf(search: SearchTasks): FetchPage<CalendarItem> {
    return async (range) => {
      // What was ticked a moment ago is looked for among the done ones
      if (!(await areActivitiesSaved())) void whenActivitiesAreSaved().then(() => this.rows.readAgain());
      const { items = [], totalCount, numberOfItems = totalCount } = dataOf(await search(range)) ?? {};
      return { items: items.map(TaskUtils.mapTask), totalCount: numberOfItems };
    };
  }

  private isAsked({ done }: CalendarItem): boolean {
    return !!done === this.options.showsDone();
  }

  private concernsList({ users }: CalendarItem): boolean {
    const { userId } = this.options;
    return !userId || !!users?.some((user) => user.userId === userId);
  }

  private add(item: CalendarItem): void {
    if (!this.isAsked(item) || !this.concernsList(item)) return;
    this.rows.update((rows) => (rows.some(({ id }) => id === item.id) ? rows : [item, ...rows]));
  }

  private update(item: CalendarItem): void {
    this.rows.update((rows) => {
      const old = rows.find((row) =>
        item.bookingId ? row.bookingId === item.bookingId : row.id === item.id,
      );
      if (!old) return rows;
      if (!this.concernsList(item)) return rows.filter((row) => row !== old);
      const updated = rows.map((row) => (row === old ? item : row));
      return this.options.userId ? updated.sort(TaskUtils.sortTasks) : updated;
    });
  }
}
