/**
 * Turns corner lists into points and measures their bounding box.
 */
export type Point = readonly [x: number, y: number];

/**
 * Coordinates must be unsigned decimals: "1,2 3.5,4" gives [1, 2] and [3.5, 4].
 */
export const toPoints = (numbers: string): Point[] =>
  [...numbers.matchAll(/([\d.]+),([\d.]+)/g)].map(([, x, y]) => [Number(x), Number(y)]);

/** Left, right, top and bottom. */
export function getBox(points: readonly Point[]) {
  // Without points the edges come out infinite.
  const xs = points.map(([x]) => x);
  const ys = points.map(([, y]) => y);
  return [Math.min(...xs), Math.max(...xs), Math.min(...ys), Math.max(...ys)] as const;
}
