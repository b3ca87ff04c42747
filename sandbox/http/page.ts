import type { Fields } from './Fields';

/** The part of a list that `from` and `to` ask for, both counted from 1 and included; all of it without them. */
export function page<T>(items: T[], request: Fields): { items: T[]; totalCount: number } {
  const from = request.optionalNumber('from') ?? 1;
  const to = request.optionalNumber('to') ?? items.length;
  return { items: items.slice(from - 1, to), totalCount: items.length };
}
