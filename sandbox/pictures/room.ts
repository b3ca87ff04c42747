/*
 * Paints the room that a movement is shown in: wall, floor, two pieces of furniture and a bright
 * disc in the middle. Each piece is a function that draws itself around a center in a given tone,
 * so `createRoom` can put any of them on either side. The choices come from the Random passed in,
 * and the canvas is returned for more to be drawn on it.
 */
import { knownRows } from '@/services/domain/testing/knownRows';

import type { Random } from '../world/random';
import { Canvas, ellipse, mix, plate, type Color } from './Canvas';
import { colors } from './drawings';
import { line } from './figures';

const walls = colors('d5e3ee e9dcc9 cfe4da ecd9df d9d6ee f2e2bd');
const white: Color = [255, 255, 255];
const shade: Color = [52, 56, 84];

/** Where the floor begins. */
export const floor = 208;

/**
 * Measures are in the layout units of a picture 240 high. With the centers used below, a piece can
 * reach 48 to each side before it enters the middle square.
 */
type Furniture = (canvas: Canvas, center: number, tone: Color) => void;

const window: Furniture = (canvas, center, tone) => {
  canvas.fill(mix(tone, white, 0.6), plate(center - 34, 34, center + 34, 134, 6));
  line(canvas, tone, [center, 34], [center, 134], 4);
  line(canvas, tone, [center - 34, 84], [center + 34, 84], 4);
};

const plant: Furniture = (canvas, center, tone) => {
  for (const [x, y] of [
    [-20, 132],
    [-8, 112],
    [7, 118],
    [20, 138],
  ] as const) {
    line(canvas, mix(tone, [60, 140, 110], 0.45), [center, 184], [center + x, y], 5, 15);
  }
  // Painted after the stems, which start at 184, to hide their lower ends behind the pot's edge at
  // 178.
  canvas.fill(mix(tone, shade, 0.25), plate(center - 13, 178, center + 13, floor, 5));
};

const rack: Furniture = (canvas, center, tone) => {
  const steel = mix(tone, shade, 0.3);
  for (const y of [128, 164]) {
    for (const x of [-24, 0, 24]) {
      line(canvas, mix(tone, shade, 0.45), [center + x - 6, y - 8], [center + x + 6, y - 8], 12);
    }
    line(canvas, steel, [center - 36, y], [center + 36, y], 5);
  }
  for (const x of [-36, 36]) line(canvas, steel, [center + x, 118], [center + x, floor - 3], 5);
};

const wallBars: Furniture = (canvas, center, tone) => {
  const wood = mix(tone, shade, 0.16);
  // Nine rungs, at 46, 66 and so on to 206; the posts painted next cover their ends.
  for (let y = 46; y < floor; y += 20) line(canvas, wood, [center - 28, y], [center + 28, y], 5);
  for (const x of [-30, 30])
    line(canvas, mix(wood, shade, 0.1), [center + x, 34], [center + x, floor - 3], 7);
};

const punchingBag: Furniture = (canvas, center, tone) => {
  line(canvas, mix(tone, shade, 0.3), [center, 0], [center, 70], 3);
  canvas.fill(mix(tone, shade, 0.35), plate(center - 15, 66, center + 15, 158, 13));
  line(canvas, mix(tone, white, 0.3), [center - 11, 92], [center + 11, 92], 5);
};

const furniture = [window, plant, rack, wallBars, punchingBag];

/**
 * A corner of the gym as wide as a film, and three quarters of it beside the middle square: what happens there is
 * whole in a small square picture, too. Shapes are laid out for a height of 240.
 */
export function createRoom(random: Random): Canvas {
  const [width, height] = [640, 360];
  // Picked before the furniture from the same Random: another order would change the room that a
  // seed gives.
  const wall = random.pick(walls);
  const ground = mix(wall, shade, 0.2);
  // Here y is a share of the height: the floor starts at 208 / 240, which is row 312 of 360. The
  // scale is 360 / 240 = 1.5 and the left margin (640 - 360) / 2 = 140, which puts 0 to 240 of the
  // layout on the middle square.
  const canvas = new Canvas(width, height, (_, y) => (y * 240 > floor ? ground : wall), {
    scale: height / 240,
    left: (width - height) / 2,
  });
  const [left, right] = knownRows(random.sample(furniture, 2));
  // Both centers lie 48 outside the middle square, which ends at 0 and 240.
  left(canvas, -48, mix(wall, shade, 0.1));
  right(canvas, 288, mix(wall, shade, 0.1));
  // The disc reaches down to 112 + 92 = 204, just above the floor; the shadow's upper edge touches
  // the floor line at 208.
  return canvas
    .fill(mix(wall, white, 0.55), ellipse(120, 112, 92))
    .fill(mix(ground, shade, 0.18), ellipse(120, floor + 5, 84, 5));
}
