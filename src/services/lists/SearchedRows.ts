import { type Page, PagedRows, type PagedRowsOptions, type RowRange } from './PagedRows';

const TYPING_WAIT_MS = 500;

/**
 * The rows that a search finds, for every list under a search field. What answers an older search gives way to the
 * newest, also when that one fails: nobody taps a row that they have not looked for.
 */
export class SearchedRows<Row, Search> extends PagedRows<Row> {
  /** What is searched for, also while it is still being typed. */
  latest?: Search;
  private waiting?: ReturnType<typeof setTimeout>;

  /** `find` asks the platform for a part of what the search finds. */
  constructor(
    private readonly find: (search: Search, range: RowRange) => Promise<Page<Row>>,
    options: PagedRowsOptions<Row>,
  ) {
    super(options);
  }

  readonly search = (search: Search): Promise<void> => {
    clearTimeout(this.waiting);
    this.latest = search;
    return this.load((range) => this.find(search, range), JSON.stringify(search));
  };

  /** Searches half a second after the last letter was typed. */
  readonly searchSoon = (search: Search): void => {
    clearTimeout(this.waiting);
    this.latest = search;
    this.waiting = setTimeout(() => void this.search(search), TYPING_WAIT_MS);
  };

  /** Searches again at once, also while a typed letter still waits. */
  override async reload(): Promise<void> {
    if (this.latest !== undefined) await this.search(this.latest);
  }

  override cancelLoads(): void {
    clearTimeout(this.waiting);
    super.cancelLoads();
  }
}
