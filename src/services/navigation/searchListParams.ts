import type { ReactElement } from 'react';

/** One thing to choose. Callers add fields of their own and get the record back as they gave it. */
export interface SearchListEntry {
  /** Keys the row; without it the row's position does. */
  id?: string | number;
  /** What the search on the phone matches and what a row without its own drawing shows. */
  text: string;
}

export interface SearchListRow<Entry> {
  item: Entry;
  index: number;
}

export interface SearchListSection<Entry extends SearchListEntry = SearchListEntry> {
  title: string;
  data: Entry[];
  /** Rows drawn here answer their own taps and go back themselves. */
  renderItem?(row: SearchListRow<Entry>): ReactElement | null;
}

export interface FetchDataResult<Entry extends SearchListEntry = SearchListEntry> {
  items?: Entry[];
  /** How many the whole search has on the platform. */
  totalCount?: number;
}

// The callbacks are written as methods so that the parameters of a typed caller fit the route's general type.
interface SearchListOptions<Entry extends SearchListEntry> {
  renderItem?(row: SearchListRow<Entry>): ReactElement | null;
  /** Called once, with the first entry tapped. */
  onItemSelected?(item: Entry, index: number): void;
  /** Called whenever the screen closes, also after a choice. */
  onCancel?(): void;
  emptyListText?: string;
  /** The screen is shown as a modal card. */
  modal?: boolean;
}

export interface FlatSearchListParams<Entry extends SearchListEntry> extends SearchListOptions<Entry> {
  sectionedMode?: false;
  /** What to choose from when nothing is fetched. */
  data?: Entry[];
  /**
   * Gives the entries at the 1-based, inclusive positions `start` to `end`; rejects when they could not be had.
   * `reset` is true for a first page that starts the list afresh.
   */
  fetchData?(
    searchValue: string,
    start: number,
    end: number,
    reset: boolean,
  ): Promise<FetchDataResult<Entry>>;
  remoteFetchEnabled?: boolean;
  remoteFetchDataImmediately?: boolean;
  /** Without it the search looks through the loaded entries on the phone. */
  remoteSearchEnabled?: boolean;
  paginationEnabled?: boolean;
}

export interface SectionedSearchListParams<Entry extends SearchListEntry> extends SearchListOptions<Entry> {
  sectionedMode: true;
  data?: SearchListSection<Entry>[];
}

export type SearchListParams<Entry extends SearchListEntry = SearchListEntry> =
  FlatSearchListParams<Entry> | SectionedSearchListParams<Entry>;
