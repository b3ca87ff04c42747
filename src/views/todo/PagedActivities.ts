import {
  activityActions,
  areActivitiesSaved,
  whenActivitiesAreSaved,
} from '@/services/agenda/activityActions';
import { activitySaves, without } from '@/services/agenda/activityChanges';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import { type CalendarItem, eventTypes, type TaskSearchResult } from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { type FetchPage, PagedRows, type RowRange } from '@/services/lists/PagedRows';
import type { ApiResponse } from '@/services/repository/ApiResponse';
import { dataOf } from '@/services/repository/dataOf';

export type SearchTasks = (range: RowRange) => Promise<ApiResponse<TaskSearchResult>>;

/** What is listed at the moment. */
export interface ListedActivities {
  /** Whether the filters ask for done activities, or for those to do. */
  showsDone: boolean;
  /** Whether the platform lists such an activity here, be it done or not; none where it alone knows. */
  lists: (item: CalendarItem) => boolean | undefined;
  /** The activities of this contact only. */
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
  readonly actions;

  constructor(private readonly getListed: () => ListedActivities) {
    this.actions = activityActions(this.rows, { isHome: false, userId: getListed().userId });
  }

  load(search: SearchTasks, filters: object): void {
    void this.rows.load(this.pagesOf(search), filters);
  }

  /** Follows the other screens until the returned function is called. */
  readonly listen = (): (() => void) => {
    const readAgain = () => void this.rows.readAgain();
    return EventAggregatorService.follow({
      taskAdded: (item) => this.add(this.asListed(item)),
      taskUpdated: (item) => this.update(this.asListed(item)),
      taskDoneChanged: ({ taskId, done }) => {
        const isListed = this.rows.getCurrent().rows.some(({ id }) => id === taskId);
        if (!isListed && this.isAsked({ done })) readAgain();
      },
      contactDataUpdated: readAgain,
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

  private isAsked({ done }: Pick<CalendarItem, 'done'>): boolean {
    return !!done === this.getListed().showsDone;
  }

  /** A contact has done an appointment once they have been there themselves, whoever else has. */
  private asListed(item: CalendarItem): CalendarItem {
    const { userId } = this.getListed();
    const contact = item.type === eventTypes.service && item.users?.find((user) => user.userId === userId);
    return contact ? { ...item, done: contact.done } : item;
  }

  private add(item: CalendarItem): void {
    if (!this.isAsked(item)) return;
    const isListed = this.getListed().lists(item);
    // Whoever joins an appointment that is listed changes it
    if (isListed) this.rows.update((rows) => [item, ...without(item.id)(rows)]);
    else if (isListed === undefined) void this.rows.readAgain();
  }

  private update(item: CalendarItem): void {
    const isMeant = (row: CalendarItem) =>
      row.id === item.oldId || (item.bookingId ? row.bookingId === item.bookingId : row.id === item.id);
    this.rows.update((all) => {
      const old = all.find(isMeant);
      if (!old) return all;
      // An appointment that joins another one at its hour is that one
      const rows = all.filter((row) => row === old || !isMeant(row));
      if (this.getListed().lists(item) === false) return rows.filter((row) => row !== old);
      const updated = rows.map((row) => (row === old ? item : row));
      return this.getListed().userId ? updated.sort(TaskUtils.sortTasks) : updated;
    });
  }
}
