/*
 * Checks the bone drawings as geometry, without rendering them. Every path is flattened into
 * outlines of points, and from these come tests for whether a point is inside what is seen or what
 * can be touched. The cases then compare places with a fixed table, probe holes and single
 * touches, and make sure that the joints lie on the bones they belong to. They all read the one
 * list of bones built at the start, whose order matters for touches.
 */
import type { BodyMapBone } from '@/services/domain/bodyMap';

import { getBodyMapParts } from '../bodyParts';
import { getBox, type Point, toPoints } from '../corners';
import { createArea, flatten } from '../testing/outlines';

/**
 * Each path stays one area made of all its outlines, so that holes can count as outside. What can
 * be touched is the painted areas plus the polygons, which are single outlines.
 */
const bones = getBodyMapParts('Bone').map(({ type, component }) => {
  const paths = component.paths.map(flatten);
  const seen = paths.map(createArea);
  const touched = [...seen, ...component.polygons.map((corners) => createArea([toPoints(corners)]))];
  return { name: type.replace('Bone_', ''), paths, seen, touched };
});

/** The paths of each view: their number, then left, right, top and bottom of them all, in whole units. */
const places: Record<BodyMapBone, number[][]> = {
  ArmLeft: [
    [1, 19, 58, 118, 241],
    [1, 472, 502, 118, 237],
  ],
  ArmRight: [
    [1, 163, 202, 120, 241],
    [1, 323, 356, 118, 238],
  ],
  Pelvis: [
    [1, 54, 154, 256, 331],
    [1, 368, 468, 257, 330],
  ],
  ForearmLeft: [
    [2, 7, 38, 240, 324],
    [2, 485, 514, 233, 315],
  ],
  ForearmRight: [
    [2, 183, 222, 240, 321],
    [2, 302, 339, 233, 314],
  ],
  AnkleLeft: [
    [1, 91, 111, 574, 586],
    [1, 414, 434, 573, 584],
  ],
  AnkleRight: [
    [1, 184, 204, 570, 584],
    [1, 327, 347, 568, 581],
  ],
  FemurLeft: [
    [1, 50, 101, 298, 443],
    [1, 426, 474, 297, 439],
  ],
  FemurRight: [
    [1, 133, 175, 296, 440],
    [1, 360, 390, 298, 439],
  ],
  RibCage: [
    [30, 53, 166, 89, 231],
    [3, 367, 460, 103, 225],
  ],
  HandLeft: [
    [12, 3, 27, 333, 382],
    [11, 494, 518, 322, 371],
  ],
  HandRight: [
    [12, 202, 231, 331, 372],
    [11, 292, 316, 321, 370],
  ],
  HeelLeft: [[1, 78, 112, 585, 609]],
  HeelRight: [[1, 184, 220, 583, 609]],
  WristLeft: [
    [1, 6, 22, 322, 334],
    [1, 499, 514, 312, 323],
  ],
  WristRight: [
    [1, 207, 224, 320, 332],
    [1, 299, 315, 314, 326],
  ],
  TibiaFibulaLeft: [
    [2, 72, 110, 438, 575],
    [2, 415, 453, 438, 573],
  ],
  TibiaFibulaRight: [
    [2, 150, 200, 436, 571],
    [2, 333, 385, 439, 570],
  ],
  Mandible: [[1, 397, 435, 52, 80]],
  FootLeft: [[15, 413, 448, 584, 616]],
  FootRight: [[15, 311, 345, 579, 607]],
  ThoracicVertebra: [[23, 98, 124, 90, 207]],
  LumbarVertebra: [[10, 91, 120, 206, 266]],
  SacralVertebra: [[2, 90, 120, 266, 325]],
  ScapulaLeft: [
    [1, 43, 96, 105, 169],
    [1, 439, 475, 113, 161],
  ],
  ScapulaRight: [
    [1, 125, 178, 105, 170],
    [1, 354, 389, 113, 162],
  ],
  ClavicleLeft: [[1, 420, 486, 107, 118]],
  ClavicleRight: [[1, 342, 409, 107, 118]],
  Skull: [
    [1, 88, 148, 4, 75],
    [1, 382, 443, 4, 71],
  ],
  CervicalVertebra: [[7, 109, 125, 51, 89]],
  ShoulderLeft: [
    [2, 34, 78, 106, 152],
    [3, 453, 492, 107, 146],
  ],
  ShoulderRight: [
    [2, 143, 186, 107, 154],
    [3, 336, 372, 107, 150],
  ],
  ElbowLeft: [
    [3, 19, 40, 222, 254],
    [3, 480, 503, 215, 250],
  ],
  ElbowRight: [
    [3, 181, 202, 222, 254],
    [3, 321, 345, 214, 248],
  ],
  KneeLeft: [
    [2, 73, 103, 415, 465],
    [3, 425, 452, 414, 461],
  ],
  KneeRight: [
    [2, 149, 179, 409, 457],
    [3, 356, 387, 417, 459],
  ],
  HipLeft: [
    [2, 50, 91, 261, 339],
    [2, 431, 474, 257, 335],
  ],
  HipRight: [
    [2, 123, 161, 257, 336],
    [2, 363, 407, 260, 335],
  ],
  UnselectableAreas: [[19, 364, 448, 72, 444]],
};

// A bone's paths are split between the two figures at x = 260, by the first point of each path's
// first outline. Further outlines of a path are holes, so they add nothing to the number: Pelvis
// counts one path in each view although it has holes.
test('bones keep their number and place in both views', () => {
  const found = bones.map(({ name, paths }) => {
    const outlines = paths.map(([outline]) => outline!);
    // A view without paths is dropped, so a bone seen in one figure has a single row, as Mandible
    // does. Boxes are rounded outwards: left and top, at even indexes, go down, while right and
    // bottom go up. A box from 19.4 to 57.2 would give 19 and 58.
    const views = [
      outlines.filter(([start]) => start![0] < 260),
      outlines.filter(([start]) => start![0] > 260),
    ]
      .filter((view) => view.length)
      .map((view) => [
        view.length,
        ...getBox(view.flat()).map((edge, index) => (index % 2 ? Math.ceil(edge) : Math.floor(edge))),
      ]);
    return [name, views];
  });

  expect(Object.fromEntries(found)).toEqual(places);
});

// The centre of a hole's box stands for the whole hole, which holds only while that centre lies
// within the hole and not in a bend outside it.
test('holes stay empty', () => {
  const holes = bones.flatMap(({ name, paths, seen }) =>
    paths.flatMap(([, ...inner], index) =>
      inner.map((hole) => {
        const [left, right, top, bottom] = getBox(hole);
        return `${name} ${seen[index]!([(left + right) / 2, (top + bottom) / 2]) ? 'filled' : 'empty'}`;
      }),
    ),
  );

  expect(holes).toEqual([
    ...Array(4).fill('Pelvis empty'),
    ...Array(6).fill('SacralVertebra empty'),
    ...Array(3).fill('Skull empty'),
    ...Array(6).fill('UnselectableAreas empty'),
  ]);
});

// Where bones overlap, the last in the list gets the touch, as it is drawn on top. The point
// 75,303 is within the box of FemurLeft (50 to 101, 298 to 443), yet HipLeft comes later and wins.
test.each<[string, Point, string | undefined]>([
  ['a shaft', [80, 380], 'FemurLeft'],
  ['the upper end of the same bone', [75, 303], 'HipLeft'],
  ['its lower end', [80, 430], 'KneeLeft'],
  ['a kneecap', [439, 437], 'UnselectableAreas'],
  ['between two ribs', [70, 205], 'RibCage'],
  ['the tailbone, over the pelvis', [106.5, 321], 'SacralVertebra'],
  ['between the figures', [260, 300], undefined],
])('a touch: %s', (_place, point, bone) =>
  expect(bones.findLast(({ touched }) => touched.some((holds) => holds(point)))?.name).toBe(bone),
);

// Every outline point of a hip or knee must fall within some other bone. Points on a shared edge
// may land just outside, so each is tried at nine places, moved by 0 or 0.15 either way on both
// axes, and is stray only if all nine miss.
test('hips and knees lie exactly over the ends of their bones', () => {
  const isJoint = ({ name }: (typeof bones)[number]) => /^(Hip|Knee)/.test(name);
  const ends = bones.filter((bone) => !isJoint(bone)).flatMap(({ seen }) => seen);
  const edge = bones.filter(isJoint).flatMap(({ paths }) => paths.flat(2));
  const nearby = [0, -0.15, 0.15];
  const stray = edge.filter(
    ([x, y]) => !nearby.some((dx) => nearby.some((dy) => ends.some((holds) => holds([x + dx, y + dy])))),
  );

  expect(stray).toEqual([]);
});
