import { Constants } from '@/services/Constants';
import { showGeneralFailure } from '@/services/notices';
import { isConnectionLost } from '@/services/PlatformError';
import { Store } from '@/services/Store';

import { type ListedRows, noRows, type RowRules, withPage, withPositions } from './listedRows';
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

interface Options<Row> extends RowRules<Row> {
  /** How many rows are asked for at once. */
  pageSize?: number;
  /** Shared by all lists of such rows: what is changed in one of them changes in the others. */
  saves?: SavesUnderWay<Row[]>;
}

export interface PagedView<Row> {
  rows: Row[];
  /** The filter that they answer, to tell apart by; none before the first page. */
  answered?: unknown;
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

const nothingAsked: PagedView<never> = {
  rows: [],
  initialized: false,
  loaded: false,
  failed: false,
  refreshing: false,
  loadingMore: false,
  isEmpty: false,
};

/** A list tells of its end again when its loader goes: right after a failure that would ask without end. */
const REST_AFTER_FAILURE_MS = 1000;

/**
 * The rows of a screen, which change while they load: by pages, by reloads, by the user and by other screens. None is
 * missed, listed twice or revived, whatever the order. A list that is not paged gets all its rows as the first page.
 */
export class PagedRows<Row> extends Store<PagedView<Row>> {
  private readonly list: OptimisticState<ListedRows<Row>, Row[]>;
  /** Answers the filter that was last asked for. */
  private asked?: FetchPage<Row>;
  /** Gave the rows that are there, and gives those behind them. */
  private fetchPage?: FetchPage<Row>;
  private filter?: unknown;
  /** Off from a change of the filter until its rows have arrived. */
  private answersFilter = true;
  private answered?: unknown;
  private loading?: 'first' | 'more';
  private hasLoaded = false;
  private hasFailed = false;
  private failedAt = -Infinity;
  private readonly pageSize: number;

  constructor(private readonly options: Options<Row>) {
    super(nothingAsked);
    this.pageSize = options.pageSize ?? Constants.defaultPageSize;
    this.list = new OptimisticState<ListedRows<Row>, Row[]>(noRows, {
      fit: (change) => withPositions(options, change),
      saves: options.saves,
      readAgain: () => this.loadListed(),
    });
    this.list.subscribe(() => this.show());
  }

  /**
   * Loads the first page anew. If that fails, what is there stays, unless it was asked for with another filter: then it
   * would answer a question that nobody has asked. Without a connection the rows come with it.
   */
  load(fetchPage: FetchPage<Row>, filter?: unknown): Promise<void> {
    if (filter !== this.filter) this.answersFilter = false;
    this.filter = filter;
    this.asked = fetchPage;
    return this.run('first', () => this.loadUpTo(this.pageSize, fetchPage));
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
        return hasMoved ? base : this.withPage(base.rows, page, nextEnd);
      },
    );
    return counts && hasMoved ? this.loadNextPage(fetchPage) : counts;
  }

  /** Loads all that is listed once more, without a word and as often as it takes while the screen is open. */
  readAgain(): Promise<void> {
    return this.list.readAgain();
  }

  private async loadListed(): Promise<void> {
    if (this.loading) throw new Error('The rows are being loaded');
    if (!this.asked) return;
    const end = Math.max(this.list.getCurrent().end, this.pageSize);
    if (!(await this.loadUpTo(end, this.asked))) throw new Error('Another load came between');
    this.hasLoaded = true;
    this.hasFailed = false;
    this.show();
  }

  /** Gives whether the answer counts. */
  private loadUpTo(end: number, fetchPage: FetchPage<Row>): Promise<boolean> {
    return this.list.load(
      () => fetchPage({ start: 1, end }),
      (_, page) => {
        this.fetchPage = fetchPage;
        this.answersFilter = true;
        this.answered = this.filter;
        return this.withPage([], page, end);
      },
    );
  }

  private withPage(before: readonly Row[], page: Page<Row>, end: number): ListedRows<Row> {
    return withPage(this.options, this.list.getCurrent().rows, before, page, end);
  }

  private async run(loading: 'first' | 'more', load: () => Promise<boolean>): Promise<void> {
    this.loading = loading;
    this.show();
    let comesBack = false;
    try {
      // A superseded load leaves the marks to its successor
      if (!(await load())) return;
      this.hasLoaded = true;
      if (loading === 'first') this.hasFailed = false;
    } catch (error) {
      this.failedAt = Date.now();
      if (loading === 'first') this.hasFailed = true;
      if (!this.answersFilter) this.list.reset(noRows);
      comesBack = loading === 'first' && isConnectionLost(error);
      showGeneralFailure(error);
    }
    this.loading = undefined;
    this.show();
    if (comesBack) void this.readAgain();
  }

  private show(): void {
    const { rows, hasMore } = this.list.getCurrent();
    const { loading, hasLoaded, hasFailed, answered } = this;
    const initialized = hasLoaded || hasFailed;
    this.set({
      rows,
      answered,
      initialized,
      loaded: hasLoaded,
      failed: hasFailed,
      refreshing: initialized && loading === 'first',
      loadingMore: loading === 'more',
      isEmpty: hasLoaded && !hasFailed && this.answersFilter && !rows.length && !hasMore,
    });
  }
}
