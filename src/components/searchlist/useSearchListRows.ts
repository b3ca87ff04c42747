/*
 * Holds the search text and works out the rows to show, either from params.data or from pages that
 * SearchedRows gets through params.fetchData. A typed text is stored at once. With
 * remoteSearchEnabled it also goes to rows.searchSoon, and otherwise filterByText narrows the
 * known rows on the phone. Sections are filtered here and never fetched.
 */
import { useState } from 'react';

import type { PagedView } from '@/services/lists/PagedRows';
import { SearchedRows } from '@/services/lists/SearchedRows';
import { usePagedRows } from '@/services/lists/usePagedRows';
import type {
  SearchListEntry,
  SearchListParams,
  SearchListSection,
} from '@/services/navigation/searchListParams';

/**
 * An id of 0 counts and becomes "0"; only null, undefined and the empty string mean that there is
 * none.
 */
const idOf = ({ id }: SearchListEntry) => (id == null || id === '' ? undefined : String(id));

function filterByText(entries: SearchListEntry[], searchValue: string): SearchListEntry[] {
  const wanted = searchValue.toLowerCase();
  return wanted ? entries.filter(({ text }) => text.toLowerCase().includes(wanted)) : entries;
}

export interface SearchListRows {
  searchValue: string;
  search: (text: string) => void;
  /** The entries to choose from. */
  view: PagedView<SearchListEntry>;
  /** In sectioned mode, in place of the entries. A section stays when the search finds none of its rows. */
  sections?: SearchListSection[];
}

/** What the search list shows: handed in or fetched, searched on the platform or on the phone. */
export function useSearchListRows(params: SearchListParams): SearchListRows {
  const remote = !params.sectionedMode && params.remoteFetchEnabled ? params : undefined;
  const [searchValue, setSearchValue] = useState('');
  // The initialiser runs for the first render only, so the fetch keeps using the params of that
  // render, even if the screen later gets others.
  const [rows] = useState(
    () =>
      new SearchedRows<SearchListEntry, string>(
        async (text, { start, end }) => {
          // Rows count from 1, so the last argument is true for the first page alone.
          const { items = [], totalCount = 0 } =
            (await remote?.fetchData?.(text, start, end, start === 1)) ?? {};
          // Without paginationEnabled the total goes on as 0, whatever fetchData reports.
          return { items, totalCount: remote?.paginationEnabled ? totalCount : 0 };
        },
        { idOf },
      ),
  );
  const fetched = usePagedRows(rows, () => {
    if (remote?.remoteFetchDataImmediately) void rows.search('');
  });

  const search = (text: string) => {
    setSearchValue(text);
    if (remote?.remoteSearchEnabled) rows.searchSoon(text);
  };

  // Rows handed in show until a fetch has loaded. In sectioned mode this stays empty, as the rows
  // are in the sections.
  const known = fetched.loaded ? fetched.rows : (!params.sectionedMode && params.data) || [];
  const shown = remote?.remoteSearchEnabled ? known : filterByText(known, searchValue);
  // No rows means that nothing was found only after a load that neither failed nor is being
  // repeated. A list without fetching knows at once.
  const isKnown = !remote || (fetched.loaded && !fetched.failed && !fetched.refreshing);
  const sections = params.sectionedMode ? (params.data ?? []) : undefined;
  return {
    searchValue,
    search,
    view: {
      ...fetched,
      rows: shown,
      isEmpty: !shown.length && isKnown,
      // If the phone does the searching, the platform is asked with an empty text and filterByText
      // narrows the answer again.
      reload: () => remote && void rows.search(remote.remoteSearchEnabled ? searchValue : ''),
    },
    sections: sections?.map((section) => ({ ...section, data: filterByText(section.data, searchValue) })),
  };
}
