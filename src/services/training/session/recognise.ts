import { saysTheSame } from './isSamePrescription';

/**
 * What each row of `now` was `before`: the platform has no names for them. Where there are more or fewer by now, it is the same
 * one if it says the same.
 */
export function recognise<Row>(before: Row[], now: Row[], read: (row: Row) => unknown): (Row | undefined)[] {
  if (before.length === now.length) return before;
  let left = before;
  return now.map((row) => {
    const place = left.findIndex((one) => saysTheSame(read(one), read(row)));
    const found = left[place];
    left = left.slice(place + 1);
    return found;
  });
}
