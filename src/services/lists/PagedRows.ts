import { OptimisticState } from './OptimisticState';
import { pagedList, type Page, type PagedList, type RowRange } from './pagedList';

/** Asks the platform for one range; rejects when it could not be had. */
export type FetchPage<Row> = (range: RowRange) => Promise<Page<Row>>;

export interface PagedView<Row> {
  rows: Row[];
  totalRows: number;
  /** The first load has ended, well or badly: the loader gives way to the list. */
  initialized: boolean;
  /** A first page has arrived: only then does an empty list mean that there is nothing. */
  loaded: boolean;
  /** The first page is being loaded again. */
  refreshing: boolean;
  loadingMore: boolean;
}

/**
 * A paged list at work: it loads, pages, drops superseded answers and keeps what is there when a load fails.
 * Change its rows through `list`, so that loads and refusals leave the changes alone.
 * For React: `useSyncExternalStore(rows.subscribe, rows.getCurrent)`.
 */
export class PagedRows<Row> {
  readonly paging: ReturnType<typeof pagedList<Row>>;
  readonly list: OptimisticState<PagedList<Row>>;
  private readonly onFailure: (error: unknown) => void;
  private fetchPage?: FetchPage<Row>;
  private loading?: 'first' | 'more';
  private lastFirstLoad?: 'arrived' | 'failed';
  private hasLoaded = false;
  private view: PagedView<Row>;
  private readonly listeners = new Set<() => void>();

  constructor(options: { idOf: (row: Row) => string | undefined; onFailure: (error: unknown) => void }) {
    this.paging = pagedList(options.idOf);
    this.list = new OptimisticState(this.paging.empty);
    this.onFailure = options.onFailure;
    this.view = this.draw();
    this.list.subscribe(() => this.show());
  }

  readonly getCurrent = (): PagedView<Row> => this.view;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  /** Loads the first page anew. Further pages are asked for in the same way, so they never mix two filters. */
  async load(fetchPage: FetchPage<Row>): Promise<void> {
    this.fetchPage = fetchPage;
    await this.run('first', async () => {
      const arrived = await this.list.load(
        () => fetchPage(this.paging.firstRange),
        (_, page) => this.paging.startWith(page),
      );
      if (arrived) this.hasLoaded = true;
      return arrived;
    });
  }

  /** The end of the list is near. */
  async fetchMore(): Promise<void> {
    const { fetchPage } = this;
    if (!fetchPage || this.loading || !this.view.rows.length) return;
    if (this.lastFirstLoad === 'failed') return this.load(fetchPage);
    if (this.paging.nextRange(this.list.getCurrent()))
      await this.run('more', () => this.loadNextPage(fetchPage));
  }

  /** On leaving the screen: no answer counts any more. */
  cancelLoads(): void {
    this.list.cancelLoads();
    this.loading = undefined;
  }

  private async loadNextPage(fetchPage: FetchPage<Row>): Promise<boolean> {
    const range = this.paging.nextRange(this.list.getCurrent());
    if (!range) return true;
    let hasMoved = false;
    const arrived = await this.list.load(
      () => fetchPage(range),
      (base, page) => {
        // A row that left while the page was on its way may have pulled another one out of the range
        hasMoved = this.list.getCurrent().end + 1 !== range.start;
        return hasMoved ? base : this.paging.append(base, range, page);
      },
    );
    return arrived && hasMoved ? this.loadNextPage(fetchPage) : arrived;
  }

  /** `load` tells whether it still counted; a superseded one leaves the marks to its successor. */
  private async run(loading: 'first' | 'more', load: () => Promise<boolean>): Promise<void> {
    this.loading = loading;
    this.show();
    try {
      if (!(await load())) return;
      if (loading === 'first') this.lastFirstLoad = 'arrived';
    } catch (error) {
      if (loading === 'first') this.lastFirstLoad = 'failed';
      this.onFailure(error);
    }
    this.loading = undefined;
    this.show();
  }

  private show(): void {
    this.view = this.draw();
    this.listeners.forEach((listener) => listener());
  }

  private draw(): PagedView<Row> {
    const { rows, totalRows } = this.list.getCurrent();
    const initialized = this.lastFirstLoad !== undefined;
    return {
      rows,
      totalRows,
      initialized,
      loaded: this.hasLoaded,
      refreshing: initialized && this.loading === 'first',
      loadingMore: this.loading === 'more',
    };
  }
}
