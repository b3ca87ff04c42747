import { Constants } from '@/services/Constants';

/** Positions as the platform counts them: from 1, both ends included. */
export interface RowRange {
  start: number;
  end: number;
}

export interface Page<Row> {
  items: readonly Row[];
  totalCount: number;
}

export interface PagedList<Row> {
  rows: Row[];
  /** What the platform counted at the last page, less the rows that left since. */
  totalRows: number;
  /** The last position loaded; it moves back with every row that leaves the platform's result. */
  end: number;
}

/**
 * The one paging rule: how a list that grows page by page asks for positions and takes in the answers. Plain values:
 * every operation gives a new list. `idOf` names a row; rows without an id are never taken for repeats.
 */
export function pagedList<Row>(idOf: (row: Row) => string | undefined, pageSize = Constants.defaultPageSize) {
  const notListedIn = (listed: readonly Row[]) => {
    const ids = new Set(listed.map(idOf));
    return (row: Row) => {
      const id = idOf(row);
      if (!id) return true;
      const isNew = !ids.has(id);
      ids.add(id);
      return isNew;
    };
  };

  const leave = (list: PagedList<Row>, count = 1): PagedList<Row> => ({
    ...list,
    totalRows: Math.max(0, list.totalRows - count),
    end: Math.max(0, list.end - count),
  });

  return {
    empty: { rows: [], totalRows: 0, end: 0 } as PagedList<Row>,

    firstRange: { start: 1, end: pageSize } as RowRange,

    /** The range to ask for at the end of the list; none when everything is loaded. */
    nextRange(list: PagedList<Row>): RowRange | undefined {
      const start = list.end + 1;
      return start > list.totalRows ? undefined : { start, end: list.end + pageSize };
    },

    /** The first page, which replaces whatever was listed. */
    startWith(page: Page<Row>): PagedList<Row> {
      return { rows: page.items.filter(notListedIn([])), totalRows: page.totalCount, end: pageSize };
    },

    /** A further page; rows that are listed already are left out. */
    append(list: PagedList<Row>, range: RowRange, page: Page<Row>): PagedList<Row> {
      const added = page.items.filter(notListedIn(list.rows));
      return { rows: [...list.rows, ...added], totalRows: page.totalCount, end: range.end };
    },

    /** Takes the row off the list; the rows behind it move up by one. */
    remove(list: PagedList<Row>, id: string): PagedList<Row> {
      const rows = list.rows.filter((row) => idOf(row) !== id);
      return rows.length === list.rows.length ? list : { ...leave(list), rows };
    },

    /**
     * The row stays on the list but has left the platform's result (a task ticked done in a list of open ones), or,
     * with a count of -1, has come back into it.
     */
    leave,
  };
}
