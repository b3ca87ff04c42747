import { Constants } from '@/services/Constants';
import { showGeneralFailure } from '@/services/notices';
import { isConnectionLost } from '@/services/PlatformError';
import { Store } from '@/services/Store';

import { isListed, type ListedRows, noRows, type RowRules, withPage, withPositions } from './listedRows';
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

export interface PagedRowsOptions<Row> extends RowRules<Row> {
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
  /** The first page is on its way, for the first time or again. */
  refreshing: boolean;
  loadingMore: boolean;
  /** The platform has said that there are no rows. Off after a failed load, which can not know. */
  isEmpty: boolean;
  /** Loads the first page anew: the list was pulled down, or "Try again" pressed in its place. */
  reload: () => void;
  /** The end of the list is near. */
  fetchMore: () => void;
  /** Asks once more for the next page; there only while it could not be had. */
  retryMore?: () => Promise<void>;
}

/**
 * A list tells of its end again when what stands there changes: the loader goes, and the failure comes. Right after a
 * failure that would ask without end.
 */
export const REST_AFTER_FAILURE_MS = 1000;

type WhichPage = 'first' | 'next';

/**
 * The rows of a screen, which change while they load: by pages, by reloads, by the user and by other screens. None is
 * missed, listed twice or revived, whatever the order. A list that is not paged gets all its rows as the first page.
 */
export class PagedRows<Row> extends Store<PagedView<Row>> {
  private readonly list: OptimisticState<ListedRows<Row>, Row[]>;
  /** Fetches pages for the filter that was last asked for. */
  private asked?: FetchPage<Row>;
  /** Fetches the pages behind the rows that are shown, which may still answer the filter before. */
  private fetchPage?: FetchPage<Row>;
  private filter?: unknown;
  /** Whether the rows answer the current filter: off from its change until the first page arrives. */
  private answersFilter = true;
  private answered?: unknown;
  private loading?: WhichPage;
  private hasLoaded = false;
  /** The page that failed when it was last asked for. */
  private failed?: WhichPage;
  private failedAt = -Infinity;
  private takeBackNotice = () => {};
  private readonly pageSize: number;

  constructor(private readonly options: PagedRowsOptions<Row>) {
    super({
      rows: [],
      initialized: false,
      loaded: false,
      failed: false,
      refreshing: false,
      loadingMore: false,
      isEmpty: false,
      reload: () => void this.reload(),
      fetchMore: () => void this.fetchMore(),
    });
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

  /** The same once more. */
  async reload(): Promise<void> {
    if (this.asked) await this.load(this.asked, this.filter);
  }

  /** The end of the list is near. */
  async fetchMore(): Promise<void> {
    if (Date.now() - this.failedAt >= REST_AFTER_FAILURE_MS) await this.loadNext();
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
    this.takeBackNotice();
  }

  private readonly loadNext = async (): Promise<void> => {
    const { fetchPage } = this;
    if (!fetchPage || this.loading || !this.list.getCurrent().countBehind) return;
    await this.run('next', () => this.loadNextPage(fetchPage));
  };

  /**
   * Rows that leave the platform's result pull those behind them up, out of the range that is asked for next. Where there
   * are more or less than was known, the page is asked for from further up, until it begins with a row that is listed.
   */
  private async loadNextPage(fetchPage: FetchPage<Row>, overlap = 0): Promise<boolean> {
    const { end, countBehind } = this.list.getCurrent();
    const range = { start: Math.max(end + 1 - overlap, 1), end: end + this.pageSize };
    let isJoined = false;
    const counts = await this.list.load(
      () => fetchPage(range),
      (base, page) => {
        const isSeamless =
          range.start === 1 ||
          page.totalCount === end + countBehind ||
          isListed(this.options, base.rows, page.items[0]);
        isJoined = isSeamless && this.list.getCurrent().end === end;
        return isJoined ? this.withPage(base.rows, page, range.end) : base;
      },
    );
    return counts && !isJoined ? this.loadNextPage(fetchPage, overlap + this.pageSize) : counts;
  }

  /** Loads all that is listed once more, without a word and as often as it takes while the screen is open. */
  readAgain(): Promise<void> {
    return this.list.readAgain();
  }

  private async loadListed(): Promise<void> {
    if (this.loading) throw new Error('The rows are being loaded');
    if (!this.asked) return;
    const { end } = this.list.getCurrent();
    const wanted = this.failed === 'next' ? end + this.pageSize : end;
    if (!(await this.loadUpTo(Math.max(wanted, this.pageSize), this.asked)))
      throw new Error('Another load came between');
    this.takeBackNotice();
    this.hasLoaded = true;
    this.failed = undefined;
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

  private async run(loading: WhichPage, load: () => Promise<boolean>): Promise<void> {
    this.loading = loading;
    this.takeBackNotice();
    this.show();
    let comesBack = false;
    try {
      // A newer load is running, and sets the marks itself
      if (!(await load())) return;
      this.hasLoaded = true;
      if (loading === 'first' || this.failed === 'next') this.failed = undefined;
    } catch (error) {
      this.failed = loading;
      this.failedAt = Date.now();
      if (!this.answersFilter) this.list.reset(noRows);
      comesBack = isConnectionLost(error);
      this.takeBackNotice = showGeneralFailure(error);
    }
    this.loading = undefined;
    this.show();
    if (comesBack) void this.readAgain();
  }

  private show(): void {
    const { rows, countBehind } = this.list.getCurrent();
    const { loading, failed, hasLoaded, answered } = this;
    const hasFailed = failed === 'first';
    this.patch({
      rows,
      answered,
      initialized: hasLoaded || hasFailed,
      loaded: hasLoaded,
      failed: hasFailed,
      refreshing: loading === 'first',
      loadingMore: loading === 'next',
      isEmpty: hasLoaded && !hasFailed && this.answersFilter && !rows.length && !countBehind,
      retryMore: failed === 'next' && countBehind && !loading ? this.loadNext : undefined,
    });
  }
}
