/*
 * Checks the organ drawings by geometry instead of by picture. When the module loads, path and
 * polygon strings become lists of corners in `organs`, which the tests share and don't change. The
 * touch cases ask which organ holds a point; the others compare bounds, holes and totals.
 */
import { knownRows } from '@/services/domain/testing/knownRows';
import { getBodyMapParts } from '../bodyParts';

type Point = readonly [x: number, y: number];

/**
 * Reads unsigned pairs with a bare comma between them and skips command letters: "M12.5,3" gives
 * [12.5, 3].
 */
const toPoints = (numbers: string): Point[] =>
  [...numbers.matchAll(/([\d.]+),([\d.]+)/g)].map(([, x, y]) => [Number(x), Number(y)]);

/** The outlines of a path, holes among them, as polygons with many corners. */
const flatten = (path: string): Point[][] =>
  path.split(/(?=M)/).map((outline) => {
    // The split looks ahead, so it cuts before each M. An outline must be one start point followed
    // by three absolute points for each cubic curve.
    const points = toPoints(outline);
    return points.flatMap((from, index) => {
      // Neighbouring curves share an end point, so a curve starts at every third index. Of 7
      // points, 0 and 3 start curves; 6 has no `to` and adds nothing.
      const [, second, third, to] = knownRows(points.slice(index));
      if (index % 3 || !to) return [];
      // Taking both 0 and 1 puts each joint in twice. That does no harm: an edge without length
      // never counts as crossed.
      return [0, 0.25, 0.5, 0.75, 1].map((t): Point => {
        // The cubic Bézier formula for one axis; at t = 0.5 the four points weigh 1/8, 3/8, 3/8
        // and 1/8.
        const at = (axis: 0 | 1) =>
          (1 - t) ** 3 * from[axis] +
          3 * (1 - t) ** 2 * t * second[axis] +
          3 * (1 - t) * t ** 2 * third[axis] +
          t ** 3 * to[axis];
        return [at(0), at(1)];
      });
    });
  });

/** Tells whether a point lies in an area, and not in a hole of it. */
function holds(outlines: Point[][], [x, y]: Point) {
  // Counts the edges to the right of the point, over all outlines together. Inside a simple hole
  // one edge of the hole and one of the outline are crossed, and the even sum means outside.
  const crossed = outlines.flatMap((corners) =>
    corners.filter(([x1, y1], index) => {
      // The corner before this one; index 0 wraps round to the last, which closes the polygon.
      const [x2, y2] = corners[(index || corners.length) - 1]!;
      // The first test passes only edges with ends on different sides of y, so the division is
      // never by zero.
      return y1 > y !== y2 > y && x < ((x2 - x1) * (y - y1)) / (y2 - y1) + x1;
    }),
  );
  return crossed.length % 2 === 1;
}

/**
 * A polygon is wrapped as an area with a single outline, so that `holds` takes it like a path.
 */
const organs = getBodyMapParts('CardioRespiratory').map(({ type, component }) => ({
  organ: type.replace('Apparatus_', ''),
  paths: component.paths.map(flatten),
  polygons: component.polygons.map((polygon) => [toPoints(polygon)]),
}));

test.each<[string, Point, string | undefined]>([
  ['beside the nerves of a thigh', [418, 334], 'NeurologicalDiseases'],
  ['the larynx, amid the thyroid', [415, 74], 'RespiratoryDiseases'],
  ['a ureter, over the bowel', [410.7, 271], 'UrogenitalDiseases'],
  ['a vessel close to the heart', [119, 168], 'CardiovascularDiseases'],
  ['beside the vessels of a leg', [120, 300], 'CirculatoryDiseases'],
  ['between the liver and the bowel', [385, 215], undefined],
  ['between the legs', [400, 500], undefined],
])('a touch: %s', (_place, point, organ) => {
  // Where organs overlap, the last in the list gets the touch.
  const touched = organs.findLast(({ paths, polygons }) =>
    [...paths, ...polygons].some((area) => holds(area, point)),
  );

  expect(touched?.organ).toBe(organ);
});

/** The first and the last of some paths, their holes, and their left, right, top and bottom in whole units. */
test.each([
  ['CirculatoryDiseases', 1, 1, 16, [30, 181, 159, 609]],
  ['CirculatoryDiseases', 2, 2, 24, [6, 228, 51, 353]],
  ['CardiovascularDiseases', 1, 1, 0, [117, 154, 134, 184]],
  ['BrainDisorders', 1, 12, 0, [382, 443, 5, 58]],
  ['EndocrineDisorders', 1, 1, 0, [404, 440, 211, 228]],
  ['EndocrineDisorders', 2, 2, 0, [401, 429, 70, 91]],
  ['LiverDiseases', 1, 1, 0, [363, 415, 182, 212]],
  ['GastrointestinalDiseases', 1, 1, 0, [398, 450, 165, 215]],
  ['GastrointestinalDiseases', 2, 22, 0, [373, 461, 212, 301]],
  ['NeurologicalDiseases', 1, 44, 0, [297, 515, 93, 609]],
  ['RespiratoryDiseases', 1, 1, 0, [372, 458, 88, 180]],
  ['RespiratoryDiseases', 2, 2, 0, [411, 419, 67, 79]],
  ['UrogenitalDiseases', 1, 1, 0, [393, 450, 241, 325]],
])('%s: paths %i to %i have %i holes, and their place', (organ, first, last, holes, box) => {
  // `first` and `last` count from 1 and are both included: 2 to 22 is slice(1, 22), 21 paths.
  const paths = organs.find((drawing) => drawing.organ === organ)?.paths.slice(first - 1, last) ?? [];
  const points = paths.flat(2);
  const xs = points.map(([x]) => x);
  const ys = points.map(([, y]) => y);

  expect(paths).toHaveLength(last - first + 1);
  // Each path brings one outline, and what is left over are holes: 1 path with 16 holes makes 17.
  expect(paths.flat()).toHaveLength(paths.length + holes);
  // Rounded outwards, from the sampled corners and not from the exact extremes of the curves.
  expect([Math.floor(Math.min(...xs)), Math.ceil(Math.max(...xs))]).toEqual(box.slice(0, 2));
  expect([Math.floor(Math.min(...ys)), Math.ceil(Math.max(...ys))]).toEqual(box.slice(2));
});

// The rows above already name 87 paths, so a path added to any organ shows up here.
test('there are 87 paths and 15 polygons', () => {
  expect(organs.flatMap(({ paths }) => paths)).toHaveLength(87);
  expect(organs.flatMap(({ polygons }) => polygons)).toHaveLength(15);
});
