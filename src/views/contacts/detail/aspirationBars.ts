const COLUMN_HEIGHT = 420;
const LEAST_HEIGHT = 25;

/** Of a column of bars: each has room for its text, and its share in per cent of what is left. */
export function getBarHeight(value: number, bars: number): number {
  return Math.round(LEAST_HEIGHT + ((COLUMN_HEIGHT - LEAST_HEIGHT * bars) * value) / 100);
}
