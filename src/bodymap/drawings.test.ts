/*
 * Checks the muscle drawings as geometry: where they lie, which group a touch reaches, and how
 * many shapes there are. Outlines and touch areas of the groups are worked out once and shared by
 * the tests. The central rule is that touch areas, which reach beyond the paint, must not take a
 * touch away from a muscle that is visible at that point.
 */
import type { BodyMapPartKey } from '@/services/domain/bodyMap';

import { getBodyMapParts } from './bodyParts';
import { getBox, type Point, toPoints } from './corners';
import { createArea, flatten } from './testing/outlines';

/**
 * Unlike in the bone tests, every outline is an area of its own, so a hole would count as painted
 * here.
 */
const shapes = getBodyMapParts('MuscleGroup').map(({ type, component }) => {
  const outlines = component.paths.flatMap(flatten);
  const seen = outlines.map((outline) => createArea([outline]));
  return {
    type,
    outlines,
    seen,
    touched: [...seen, ...component.polygons.map((corners) => createArea([toPoints(corners)]))],
  };
});

/** The group on top at a point: of what is painted, or of all that takes a touch. */
const groupAt = (point: Point, areas: 'seen' | 'touched') =>
  shapes.findLast((shape) => shape[areas].some((holds) => holds(point)))?.type;

test.each<[string, Point, string | undefined]>([
  ['a muscle', [370, 140], 'Pectorals'],
  ['its other view', [15, 290], 'Forearms'],
  ['beside a thin muscle', [440, 100], 'Trapezius'],
  ['where the areas of two muscles overlap: the later one', [441, 215], 'Oblique'],
  ['a hand', [15, 360], undefined],
  ['between the figures', [260, 300], undefined],
])('a touch: %s', (_place, point, group) => expect(groupAt(point, 'touched')).toBe(group));

test('the muscle that is seen is the one that is touched', () => {
  // A grid of 65 by 78 points, 8 units apart and starting at 4,4, covers x up to 516 and y up to
  // 620. Index 66, for example, is column 1 of row 1, the point 12,12.
  const points = Array.from({ length: 65 * 78 }, (_, index): Point => [
    4 + 8 * (index % 65),
    4 + 8 * Math.floor(index / 65),
  ]);
  const painted = points.filter((point) => groupAt(point, 'seen'));

  // Guards against an empty check: with no painted points the next line would pass whatever the
  // drawings were.
  expect(painted.length).toBeGreaterThan(500);
  expect(painted.filter((point) => groupAt(point, 'touched') !== groupAt(point, 'seen'))).toEqual([]);
});

/** Left, right, top and bottom of the outlines in each view, in whole units. */
const places = {
  Abdominals: [[394, 442, 188, 302]],
  Adductors: [[396, 435, 314, 397]],
  Biceps: [[326, 496, 147, 226]],
  Calves: [
    [68, 200, 415, 509],
    [337, 451, 454, 527],
  ],
  Deltoids: [[22, 194, 114, 161]],
  Forearms: [
    [9, 218, 242, 330],
    [310, 504, 241, 323],
  ],
  Gluteus: [[47, 161, 257, 350]],
  Hamstrings: [[61, 163, 330, 421]],
  IleoPsoas: [[386, 446, 296, 336]],
  LateralsBack: [[52, 159, 156, 253]],
  LowerBack: [[87, 122, 203, 283]],
  Oblique: [[360, 463, 188, 284]],
  Paravertebrals: [[79, 148, 133, 202]],
  Pectorals: [[346, 480, 113, 175]],
  Quadriceps: [[357, 474, 279, 430]],
  RotatorCuff: [[327, 497, 112, 165]],
  Trapezius: [
    [55, 166, 48, 135],
    [363, 463, 96, 112],
  ],
  Triceps: [[21, 198, 158, 235]],
} satisfies Partial<Record<BodyMapPartKey, number[][]>>;

test('muscles keep their place in both views', () => {
  // All outlines of a group are pooled before the split at x = 260, so one box spans both sides of
  // the body: Biceps runs from 326 to 496. Groups without any points are dropped, hence no
  // AbdomenTransverse or Diaphragm in the table.
  const found = shapes.flatMap(({ type, outlines }) => {
    const points = outlines.flat();
    const views = [points.filter(([x]) => x < 260), points.filter(([x]) => x > 260)]
      .filter((view) => view.length)
      .map((view) => getBox(view).map((edge, index) => (index % 2 ? Math.ceil(edge) : Math.floor(edge))));
    return views.length ? [[type, views]] : [];
  });

  expect(Object.fromEntries(found)).toEqual(places);
});

// The 51 paths include one each for the two groups that share SvgEmptyPart.
test.each([
  ['MuscleGroup', 51, 40],
  ['Muscle', 53, 44],
] as const)('the kind %s has %i paths and %i polygons', (type, paths, polygons) => {
  const drawings = getBodyMapParts(type).map(({ component }) => component);

  expect(drawings.flatMap((drawing) => drawing.paths)).toHaveLength(paths);
  expect(drawings.flatMap((drawing) => drawing.polygons)).toHaveLength(polygons);
});
