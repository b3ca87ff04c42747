import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { PagedRows } from '@/services/lists/PagedRows';
import type {
  SearchListEntry,
  SearchListParams,
  SearchListSection,
} from '@/services/navigation/searchListParams';
import { useStore } from '@/services/Store';

const SEARCH_WAIT_MS = 500;

const idOf = ({ id }: SearchListEntry) => (id == null || id === '' ? undefined : String(id));

function filterByText(entries: SearchListEntry[], searchValue: string): SearchListEntry[] {
  const wanted = searchValue.toLowerCase();
  return wanted ? entries.filter(({ text }) => text.toLowerCase().includes(wanted)) : entries;
}

export interface SearchListRows {
  searchValue: string;
  search: (text: string) => void;
  refresh: () => void;
  fetchMore: () => void;
  refreshing: boolean;
  loadingMore: boolean;
  entries: SearchListEntry[];
  /** The search has found nothing: a failed or running one can't know. */
  isEmpty: boolean;
  /** In sectioned mode, in place of the entries. A section stays when the search finds none of its rows. */
  sections?: SearchListSection[];
}

/** What the search list shows: handed in or fetched, searched on the platform or on the phone. */
export function useSearchListRows(params: SearchListParams): SearchListRows {
  const remote = !params.sectionedMode && params.remoteFetchEnabled ? params : undefined;
  const [rows] = useState(() => new PagedRows<SearchListEntry>({ idOf }));
  const fetched = useStore(rows);
  const [searchValue, setSearchValue] = useState('');
  const [hasAsked, setHasAsked] = useState(!!remote?.remoteFetchDataImmediately);
  const pendingSearch = useRef<ReturnType<typeof setTimeout>>(undefined);

  const load = (text: string) =>
    rows.load(async ({ start, end }) => {
      const { items = [], totalCount = 0 } = (await remote?.fetchData?.(text, start, end, start === 1)) ?? {};
      return { items, totalCount };
    });

  const loadAtOnce = useEffectEvent(() => {
    if (remote?.remoteFetchDataImmediately) void load('');
  });
  useEffect(() => {
    loadAtOnce();
    return () => {
      clearTimeout(pendingSearch.current);
      rows.cancelLoads();
    };
  }, [rows]);

  const reload = (text: string) => {
    if (!remote) return;
    clearTimeout(pendingSearch.current);
    setHasAsked(true);
    void load(text);
  };

  const search = (text: string) => {
    setSearchValue(text);
    if (!remote?.remoteSearchEnabled) return;
    clearTimeout(pendingSearch.current);
    pendingSearch.current = setTimeout(() => reload(text), SEARCH_WAIT_MS);
  };

  const sections = params.sectionedMode ? (params.data ?? []) : undefined;
  const known = fetched.loaded ? fetched.rows : (!params.sectionedMode && params.data) || [];
  const entries = remote?.remoteSearchEnabled ? known : filterByText(known, searchValue);

  return {
    searchValue,
    search,
    refresh: () => reload(searchValue),
    fetchMore: () => {
      if (remote?.paginationEnabled) void rows.fetchMore();
    },
    refreshing: fetched.refreshing || (hasAsked && !fetched.initialized),
    loadingMore: fetched.loadingMore,
    entries,
    isEmpty: !entries.length && (!remote || (fetched.loaded && !fetched.failed && !fetched.refreshing)),
    sections: sections?.map((section) => ({ ...section, data: filterByText(section.data, searchValue) })),
  };
}
