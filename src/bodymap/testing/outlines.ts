import { knownRows } from '@/services/domain/testing/knownRows';

import { getBox, type Point, toPoints } from '../corners';

/** The closed curves of a path as polygons with many corners: the outline, then its holes. */
export const flatten = (path: string): Point[][] =>
  path
    .split('M')
    .slice(1)
    .map((outline) => {
      const [start, ...controls] = knownRows(toPoints(outline));
      let from = start;
      return controls.flatMap((to, index) => {
        if (index % 3 !== 2) return [];
        const curve = [from, controls[index - 2]!, controls[index - 1]!, to];
        from = to;
        return [0, 0.2, 0.4, 0.6, 0.8].map((t): Point => {
          const weights = [(1 - t) ** 3, 3 * t * (1 - t) ** 2, 3 * t * t * (1 - t), t ** 3];
          const at = (axis: 0 | 1) => curve.reduce((sum, point, i) => sum + weights[i]! * point[axis], 0);
          return [at(0), at(1)];
        });
      });
    });

/** Tells whether a point is filled. A hole runs the other way round than the outline about it. */
export function createArea(outlines: Point[][]) {
  const [left, right, top, bottom] = getBox(outlines.flat());
  return ([x, y]: Point) => {
    if (x < left || x > right || y < top || y > bottom) return false;
    let turns = 0;
    for (const corners of outlines) {
      corners.forEach(([x1, y1], index) => {
        const [x2, y2] = corners[(index || corners.length) - 1]!;
        if (y1 > y !== y2 > y && x < ((x2 - x1) * (y - y1)) / (y2 - y1) + x1) turns += y1 > y ? 1 : -1;
      });
    }
    return turns !== 0;
  };
}
