import type { CalendarItem } from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { I18nService } from '@/services/I18nService';
import { PagedRows } from '@/services/lists/PagedRows';
import type { PagedList } from '@/services/lists/pagedList';
import { showError } from '@/services/notices';

import { activityActions, type ActivityList } from './activityActions';
import { sortTasks } from './sortTasks';

type List = PagedList<CalendarItem>;

interface Options {
  /** Whether the done activities are listed at the moment, or those to do. */
  showsDone: () => boolean;
  /** Lists the activities of this contact only. */
  userId?: string;
}

/** The activities of a staff member or of a contact, page by page, kept up to date with the other screens. */
export class PagedActivities implements ActivityList {
  readonly rows = new PagedRows<CalendarItem>({
    idOf: ({ id }) => id,
    onFailure: () => showError(I18nService.t('S30')),
  });
  readonly actions = activityActions(this, { isHome: false });

  constructor(private readonly options: Options) {}

  find(id: string): CalendarItem | undefined {
    return this.rows.getCurrent().rows.find((row) => row.id === id);
  }

  async attemptDone(id: string, done: boolean, send: () => Promise<void>): Promise<void> {
    if (!this.find(id)) throw new Error(`Activity ${id} has left the list`);
    const showsDone = this.options.showsDone();
    const isTicked = (row: CalendarItem) => row.id === id && row.done !== done;
    await this.rows.list.attempt(
      (list) => this.replace(list, isTicked, (row) => ({ ...row, done }), showsDone),
      send,
    );
  }

  attemptRemoval(id: string, send: () => Promise<void>): Promise<void> {
    return this.rows.list.attempt((list) => this.rows.paging.remove(list, id), send);
  }

  /** Follows the other screens until the returned function is called. */
  readonly listen = (): (() => void) => {
    const subscriptions = [
      EventAggregatorService.subscribeTaskAdded((_, item) => this.add(item)),
      EventAggregatorService.subscribeTaskUpdated((_, item) => this.update(item)),
      EventAggregatorService.subscribeTaskDeleted((_, { id }) => {
        if (!this.actions.isBeingDeleted(id))
          this.rows.list.update((list) => this.rows.paging.remove(list, id));
      }),
    ];
    return () => subscriptions.forEach(EventAggregatorService.unsubscribe);
  };

  private concernsList({ users }: CalendarItem): boolean {
    const { userId } = this.options;
    return !userId || !!users?.some((user) => user.userId === userId);
  }

  private add(item: CalendarItem): void {
    if (!!item.done !== this.options.showsDone() || !this.concernsList(item)) return;
    this.rows.list.update((list) =>
      list.rows.some(({ id }) => id === item.id) ? list : { ...list, rows: [item, ...list.rows] },
    );
  }

  private update(item: CalendarItem): void {
    if (!this.concernsList(item)) return;
    const showsDone = this.options.showsDone();
    const isUpdated = (row: CalendarItem) =>
      item.bookingId ? row.bookingId === item.bookingId : row.id === item.id;
    this.rows.list.update((list) => {
      const updated = this.replace(list, isUpdated, () => item, showsDone);
      return this.options.userId && updated !== list
        ? { ...updated, rows: [...updated.rows].sort(sortTasks) }
        : updated;
    });
  }

  /**
   * A row that is ticked stays where it is until the next reload. But the platform counts done activities and those
   * to do apart, so the positions of the pages to come move.
   */
  private replace(
    list: List,
    isMeant: (row: CalendarItem) => boolean,
    change: (row: CalendarItem) => CalendarItem,
    showsDone: boolean,
  ): List {
    const before = list.rows.find(isMeant);
    if (!before) return list;
    const after = change(before);
    const hasLeft = Number(!!before.done === showsDone) - Number(!!after.done === showsDone);
    const rows = list.rows.map((row) => (row === before ? after : row));
    return { ...this.rows.paging.leave(list, hasLeft), rows };
  }
}
