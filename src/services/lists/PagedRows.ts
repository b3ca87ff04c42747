import isEqual from 'fast-deep-equal';

import { Constants } from '@/services/Constants';
import { showGeneralFailure } from '@/services/notices';

import { type Change, OptimisticState } from './OptimisticState';
import type { SavesUnderWay } from './SavesUnderWay';

/** Positions as the platform counts them: from 1, both ends included. */
export interface RowRange {
  start: number;
  end: number;
}

export interface Page<Row> {
  items: readonly Row[];
  /** How many rows there are in all; none when the page holds them all. */
  totalCount?: number;
}

/** Asks the platform for one range; rejects when it could not be had. */
export type FetchPage<Row> = (range: RowRange) => Promise<Page<Row>>;

interface Options<Row> {
  /** Names a row; rows without an id are never taken for repeats. */
  idOf: (row: Row) => string | undefined;
  /** Whether a changed row still meets the filter by which the platform lists it; by default it does. */
  isAsked?: (row: Row) => boolean;
  /** A row that no longer meets the filter leaves at once, not only with the next load. */
  dropsUnasked?: boolean;
  /** How many rows are asked for at once. */
  pageSize?: number;
  /** Shared by all lists of such rows: what is changed in one of them changes in the others. */
  saves?: SavesUnderWay<Row[]>;
}

export interface PagedView<Row> {
  rows: Row[];
  /** The first load has ended, well or badly: the loader gives way to the list. */
  initialized: boolean;
  /** A first page has arrived at some time. */
  loaded: boolean;
  /** The first page could not be had when it was last asked for. */
  failed: boolean;
  /** The first page is being loaded again. */
  refreshing: boolean;
  loadingMore: boolean;
  /** There is nothing, as the last answer said. No failed load can know, nor the one of another filter. */
  isEmpty: boolean;
}

interface Loaded<Row> {
  rows: Row[];
  /** The last position that is listed. Rows that leave the platform's result pull the ones behind them up. */
  end: number;
  hasMore: boolean;
}

const nothing = { rows: [], end: 0, hasMore: false };

/** A list tells of its end again when its loader goes: right after a failure that would ask without end. */
const REST_AFTER_FAILURE_MS = 1000;

/**
 * The rows of a screen, which change while they load: by pages, by reloads, by the user and by other screens. None is
 * missed, listed twice or revived, whatever the order. A list that is not paged gets all its rows as the first page.
 * For React: `useSyncExternalStore(rows.subscribe, rows.getCurrent)`.
 */
export class PagedRows<Row> {
  private readonly list: OptimisticState<Loaded<Row>, Row[]>;
  /** Gave the rows that are there, and gives those behind them. */
  private fetchPage?: FetchPage<Row>;
  private filter?: unknown;
  /** Off from a change of the filter until its rows have arrived. */
  private answersFilter = true;
  private loading?: 'first' | 'more';
  private hasLoaded = false;
  private hasFailed = false;
  private failedAt = -Infinity;
  private view: PagedView<Row>;
  private readonly listeners = new Set<() => void>();
  private readonly pageSize: number;

  constructor(private readonly options: Options<Row>) {
    this.pageSize = options.pageSize ?? Constants.defaultPageSize;
    this.list = new OptimisticState<Loaded<Row>, Row[]>(nothing, {
      fit: (change) => this.withPositions(change),
      saves: options.saves,
      readAgain: () => this.loadListed(),
    });
    this.view = this.draw();
    this.list.subscribe(() => this.show());
  }

  readonly getCurrent = (): PagedView<Row> => this.view;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  /**
   * Loads the first page anew. If that fails, what is there stays, unless it was asked for with another filter: then it
   * would answer a question that nobody has asked.
   */
  load(fetchPage: FetchPage<Row>, filter?: unknown): Promise<void> {
    if (filter !== this.filter) this.answersFilter = false;
    this.filter = filter;
    return this.run('first', () =>
      this.list.load(
        () => fetchPage({ start: 1, end: this.pageSize }),
        (_, page) => {
          this.fetchPage = fetchPage;
          this.answersFilter = true;
          return this.append([], page, this.pageSize);
        },
      ),
    );
  }

  /** The end of the list is near. */
  async fetchMore(): Promise<void> {
    const { fetchPage } = this;
    if (!fetchPage || this.loading || !this.list.getCurrent().hasMore) return;
    if (Date.now() - this.failedAt < REST_AFTER_FAILURE_MS) return;
    await this.run('more', () => this.loadNextPage(fetchPage));
  }

  /** A change that nobody can refuse any more, such as the news of another screen. */
  update(change: Change<Row[]>): void {
    this.list.update(change);
  }

  /** Shows a change at once and takes it back, it alone, when `send` fails; the failure is the caller's to report. */
  attempt(change: Change<Row[]>, send: () => Promise<void>): Promise<void> {
    return this.list.attempt(change, send);
  }

  /** On leaving the screen: no answer counts any more. Changes under way still reach the platform. */
  cancelLoads(): void {
    this.list.cancelLoads();
    this.loading = undefined;
  }

  private async loadNextPage(fetchPage: FetchPage<Row>): Promise<boolean> {
    const { end } = this.list.getCurrent();
    const nextEnd = end + this.pageSize;
    let hasMoved = false;
    const counts = await this.list.load(
      () => fetchPage({ start: end + 1, end: nextEnd }),
      (base, page) => {
        // A row that left while the page was on its way may have pulled another one out of the range
        hasMoved = this.list.getCurrent().end !== end;
        return hasMoved ? base : this.append(base.rows, page, nextEnd);
      },
    );
    return counts && hasMoved ? this.loadNextPage(fetchPage) : counts;
  }

  /** Loads all that is listed once more, without a word and as often as it takes while the screen is open. */
  readAgain(): Promise<void> {
    return this.list.readAgain();
  }

  private async loadListed(): Promise<void> {
    const { fetchPage } = this;
    if (this.loading) throw new Error('The rows are being loaded');
    if (!fetchPage || !this.answersFilter) return;
    const end = Math.max(this.list.getCurrent().end, this.pageSize);
    const counts = await this.list.load(
      () => fetchPage({ start: 1, end }),
      (_, page) => this.append([], page, end),
    );
    if (!counts) throw new Error('Another load came between');
    this.hasFailed = false;
    this.show();
  }

  /** A row that came back as it was stays the same record: only changed ones are drawn again. */
  private append(listed: Row[], { items, totalCount = 0 }: Page<Row>, end: number): Loaded<Row> {
    const shown = new Map(this.list.getCurrent().rows.map((row) => [this.options.idOf(row), row]));
    const keep = (row: Row) => {
      const before = shown.get(this.options.idOf(row));
      return before && isEqual(before, row) ? before : row;
    };
    const ids = new Set(listed.map(this.options.idOf));
    const isNew = (row: Row) => {
      const id = this.options.idOf(row);
      const isListed = !!id && ids.has(id);
      ids.add(id);
      return !isListed;
    };
    return { rows: [...listed, ...items.filter(isNew).map(keep)], end, hasMore: totalCount > end };
  }

  private withPositions(change: Change<Row[]>): Change<Loaded<Row>> {
    return (list) => {
      const changed = change(list.rows);
      if (changed === list.rows) return list;
      const rows = this.options.dropsUnasked ? this.withoutUnasked(changed, list.rows) : changed;
      return { ...list, rows, end: Math.max(0, list.end - this.countLeft(list.rows, rows)) };
    };
  }

  private withoutUnasked(rows: Row[], before: Row[]): Row[] {
    const { isAsked = () => true } = this.options;
    const known = new Set(before);
    return rows.filter((row) => known.has(row) || isAsked(row));
  }

  /** How many rows the platform lists no longer. One too many does no harm: the next page then repeats a row. */
  private countLeft(before: Row[], after: Row[]): number {
    const { idOf, isAsked = () => true } = this.options;
    const kept = new Map(after.map((row) => [idOf(row), row]));
    return before.filter((row) => {
      const now = kept.get(idOf(row));
      return !now || (isAsked(row) && !isAsked(now));
    }).length;
  }

  private async run(loading: 'first' | 'more', load: () => Promise<boolean>): Promise<void> {
    this.loading = loading;
    this.show();
    try {
      // A superseded load leaves the marks to its successor
      if (!(await load())) return;
      this.hasLoaded = true;
      if (loading === 'first') this.hasFailed = false;
    } catch (error) {
      this.failedAt = Date.now();
      if (loading === 'first') this.hasFailed = true;
      if (!this.answersFilter) this.list.reset(nothing);
      showGeneralFailure(error);
    }
    this.loading = undefined;
    this.show();
  }

  private show(): void {
    this.view = this.draw();
    this.listeners.forEach((listener) => listener());
  }

  private draw(): PagedView<Row> {
    const { rows, hasMore } = this.list.getCurrent();
    const { loading, hasLoaded, hasFailed } = this;
    const initialized = hasLoaded || hasFailed;
    return {
      rows,
      initialized,
      loaded: hasLoaded,
      failed: hasFailed,
      refreshing: initialized && loading === 'first',
      loadingMore: loading === 'more',
      isEmpty: hasLoaded && !hasFailed && this.answersFilter && !rows.length && !hasMore,
    };
  }
}
