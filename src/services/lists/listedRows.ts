import { isEqual } from '@/services/isEqual';

import type { Change } from './OptimisticState';
import type { Page } from './PagedRows';

export interface RowRules<Row> {
  /** Names a row; rows without an id are never taken for repeats. */
  idOf: (row: Row) => string | undefined;
  /** Whether a changed row still meets the filter by which the platform lists it; by default it does. */
  isAsked?: (row: Row) => boolean;
  /** A row that no longer meets the filter leaves at once, not only with the next load. */
  dropsUnasked?: boolean;
}

/** The rows that are there, and how far they go in what the platform lists. */
export interface ListedRows<Row> {
  rows: Row[];
  /** The last position that is listed. Rows that leave the platform's result pull the ones behind them up. */
  end: number;
  /** How many the platform has behind it, as far as is known. */
  countBehind: number;
}

export const noRows = { rows: [], end: 0, countBehind: 0 };

/** A row without an id can't be told from others: it is taken for listed. */
export const isListed = <Row>({ idOf }: RowRules<Row>, rows: readonly Row[], row?: Row): boolean =>
  !!row && (!idOf(row) || rows.some((one) => idOf(one) === idOf(row)));

/**
 * The rows of `before` with a page behind them that goes up to `end`. A row that came back as it is `shown` stays the
 * same record: only changed ones are drawn again.
 */
export function withPage<Row>(
  { idOf }: RowRules<Row>,
  shown: readonly Row[],
  before: readonly Row[],
  { items, totalCount = 0 }: Page<Row>,
  end: number,
): ListedRows<Row> {
  const known = new Map(shown.map((row) => [idOf(row), row]));
  const keep = (row: Row) => {
    const old = known.get(idOf(row));
    return old && isEqual(old, row) ? old : row;
  };
  const ids = new Set(before.map(idOf));
  const isNew = (row: Row) => {
    const id = idOf(row);
    const isListed = !!id && ids.has(id);
    ids.add(id);
    return !isListed;
  };
  const rows = [...before, ...items.filter(isNew).map(keep)];
  return { rows, end, countBehind: Math.max(0, totalCount - end) };
}

/** A change of the rows, which also counts how many of them the platform lists no longer. */
export function withPositions<Row>(rules: RowRules<Row>, change: Change<Row[]>): Change<ListedRows<Row>> {
  return (list) => {
    const changed = change(list.rows);
    if (changed === list.rows) return list;
    const rows = rules.dropsUnasked ? withoutUnasked(rules, changed, list.rows) : changed;
    return { ...list, rows, end: Math.max(0, list.end - countLeft(rules, list.rows, rows)) };
  };
}

function withoutUnasked<Row>({ isAsked = () => true }: RowRules<Row>, rows: Row[], before: Row[]): Row[] {
  const known = new Set(before);
  return rows.filter((row) => known.has(row) || isAsked(row));
}

/** How many rows the platform lists no longer. One too many does no harm: the next page then repeats a row. */
function countLeft<Row>({ idOf, isAsked = () => true }: RowRules<Row>, before: Row[], after: Row[]): number {
  const kept = new Map(after.map((row) => [idOf(row), row]));
  return before.filter((row) => {
    const now = kept.get(idOf(row));
    return !now || (isAsked(row) && !isAsked(now));
  }).length;
}
