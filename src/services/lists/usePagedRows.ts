import { useEffect, useEffectEvent } from 'react';

import { useStore } from '@/services/Store';

import type { PagedRows, PagedView } from './PagedRows';

/** The rows as they are to be drawn. `load` runs when the screen opens; after it was left no answer counts. */
export function usePagedRows<Row>(rows: PagedRows<Row>, load: () => void): PagedView<Row> {
  const loadFirst = useEffectEvent(load);
  useEffect(() => {
    loadFirst();
    return () => rows.cancelLoads();
  }, [rows]);
  return useStore(rows);
}
