/*
 * Draws portraits, activity pictures and logos from nothing but a name. The name seeds a Random,
 * whose choices are taken in a fixed order, so adding, dropping or moving one of them changes the
 * pictures of existing names. The colour parsers here also serve the figures, the gear and the
 * exercise pictures.
 */
import { knownRows } from '@/services/domain/testing/knownRows';

import { Random } from '../world/random';
import { both, Canvas, ellipse, mix, stroke, without, type Color } from './Canvas';

/**
 * Six hex digits without a leading sign: f2d6c4 becomes 242, 214, 196.
 */
export const color = (hex: string): Color =>
  [0, 2, 4].map((at) => parseInt(hex.slice(at, at + 2), 16)) as unknown as Color;
export const colors = (text: string) => text.split(' ').map(color);

const walls = colors('f2d6c4 cfe3dd d9dcef f5e3b3 dcd3e6 cfe0ee e7e3da f0cfd2');
const shirts = colors('2f4858 33658a 86bbd8 758e4f f26419 6d597a b56576 355070 3d5a6c 588157 222831');
const skins = colors('f3d0b5 e8b894 d29b72 b97a50 8d5a3a 5f3b26');
const hairs = colors('1f1a17 3b2a20 5b3a24 8a5a34 c79a5b d9c3a0 b4532a');
const greyHairs = colors('9a9a9a c4c4c4');
/**
 * A cut that stands twice takes two of the four places to pick from.
 */
const cuts: Record<string, string[]> = {
  F: ['long', 'long', 'bun', 'side'],
  M: ['short', 'short', 'side', 'bald'],
};
const evenings = colors('1d3557 2b2d42 22333b 3a2e39 14213d 1b4332 432534 283618');
const lights = colors('e76f51 f4a261 2a9d8f e9c46a 8ecae6 ef476f 90be6d b5838d');

/**
 * A face without features, as flat drawings have it; the same one for the same name. Behind the name may stand
 * whose it is: "…-F" or "…-M", and "-grey" for somebody of age.
 */
export function drawPortrait(name: string): Canvas {
  // The kind of picture is part of the seed, so a logo of the same name makes choices of its own.
  const random = new Random(`portrait ${name}`);
  // "x-F-grey" gives F and grey hair. Without such an ending gender is O, which has no entry in
  // cuts and gets the three listed below; "-grey" counts only after a letter.
  const [, gender = 'O', isGrey] = /-([FMO])(-grey)?$/.exec(name) ?? [];
  const wall = random.pick(walls);
  const shirt = random.pick(shirts);
  const skin = random.pick(skins);
  const hair = random.pick(isGrey ? greyHairs : hairs);
  const size = 160;
  const center = size / 2;
  // A third of the way to white at the top, the plain wall colour at the bottom.
  const canvas = new Canvas(size, size, (_, y) => mix(wall, [255, 255, 255], 0.35 * (1 - y)));
  const cut = random.pick(cuts[gender] ?? ['short', 'long', 'side']);
  const skull = ellipse(center, 66, 29, 35);

  // Long hair and the bun lie behind the head, so they must be painted before the skull.
  if (cut === 'long') canvas.fill(hair, ellipse(center, 78, 40, 50));
  if (cut === 'bun') canvas.fill(hair, ellipse(center, 25, 14));
  canvas
    .fill(shirt, ellipse(center, 172, 62, 58))
    .fill(mix(skin, [0, 0, 0], 0.12), stroke(center, 92, center, 112, 24))
    .fill(skin, skull);
  // The hair above the forehead: what a larger skull has more than the face.
  const forehead = cut === 'side' ? ellipse(center + 14, 82, 38, 38) : ellipse(center, 84, 33, 38);
  // The second ellipse ends at y = 82, which keeps the hair off the jaw. For the side cut the
  // forehead sits 14 further right, leaving more hair on the left.
  if (cut !== 'bald')
    canvas.fill(hair, without(both(ellipse(center, 62, 33, 37), ellipse(center, 40, 60, 42)), forehead));
  return canvas;
}

/** Light on an evening wall: dark enough for a title on top. */
export function drawActivity(name: string): Canvas {
  const random = new Random(`activity ${name}`);
  const [width, height] = [480, 270];
  const [from, to] = knownRows(random.sample(evenings, 2));
  // Runs from the upper left corner to the lower right one.
  const canvas = new Canvas(width, height, (x, y) => mix(from, to, (x + y) / 2));
  const [first, second] = knownRows(random.sample(lights, 2));
  const slope = random.between(45, 120);
  for (let line = 0; line < 5; line += 1) {
    const x = random.between(-40, width);
    const tone = line % 2 === 0 ? first : second;
    // Both ends lie 40 beyond the picture, more than half the greatest width, so the round ends
    // stay out of sight.
    canvas.fill(tone, stroke(x, height + 40, x + slope, -40, random.between(6, 34)), 0.35);
  }
  // Painted over the beams, the first disc on the right and the second on the left.
  return canvas
    .fill(first, ellipse(random.between(285, 420), random.between(70, 170), random.between(38, 70)), 0.75)
    .fill(second, ellipse(random.between(45, 225), random.between(45, 225), random.between(10, 33)), 0.6);
}

/** Three strokes that stand like somebody stretching. */
export function drawLogo(name: string): Canvas {
  const random = new Random(`logo ${name}`);
  const ground = random.pick(evenings);
  const size = 180;
  // The disc leaves 90 - 84 = 6 pixels of white at each side.
  return new Canvas(size, size, () => [255, 255, 255])
    .fill(ground, ellipse(90, 90, 84))
    .fill([255, 255, 255], stroke(66, 52, 66, 128, 15))
    .fill([255, 255, 255], stroke(74, 92, 118, 54, 15))
    .fill(random.pick(lights), stroke(84, 92, 118, 126, 15));
}
