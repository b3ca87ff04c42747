import type { Random } from '../world/random';
import { ellipse, mix, stroke, type Canvas, type Color } from './Canvas';
import { colors } from './drawings';

export type Point = readonly [x: number, y: number];

/** Elbow and hand, or knee and foot. */
type Limb = readonly [jointX: number, jointY: number, endX: number, endY: number];

/** Somebody in the middle of a movement, in a square of 240. */
export interface Pose {
  head: Point;
  shoulders: Point;
  hips: Point;
  arms: Limb[];
  legs: Limb[];
}

/** By the way somebody moves. */
export const poses: Record<string, Pose> = {
  Push: {
    head: [120, 66],
    shoulders: [120, 92],
    hips: [120, 142],
    arms: [
      [88, 76, 92, 42],
      [152, 76, 148, 42],
    ],
    legs: [
      [108, 172, 104, 206],
      [132, 172, 136, 206],
    ],
  },
  Pull: {
    head: [120, 62],
    shoulders: [120, 90],
    hips: [120, 142],
    arms: [
      [88, 118, 104, 138],
      [152, 118, 136, 138],
    ],
    legs: [
      [106, 174, 100, 206],
      [134, 174, 140, 206],
    ],
  },
  Squat: {
    head: [130, 72],
    shoulders: [122, 98],
    hips: [96, 146],
    arms: [[146, 104, 168, 98]],
    legs: [[146, 152, 134, 206]],
  },
  Hinge: {
    head: [170, 82],
    shoulders: [150, 98],
    hips: [98, 124],
    arms: [[150, 128, 150, 156]],
    legs: [[108, 164, 100, 206]],
  },
  Lunge: {
    head: [120, 58],
    shoulders: [120, 86],
    hips: [120, 138],
    arms: [
      [106, 112, 108, 138],
      [134, 112, 132, 138],
    ],
    legs: [
      [160, 156, 158, 206],
      [98, 178, 62, 204],
    ],
  },
  Rotation: {
    head: [54, 150],
    shoulders: [70, 168],
    hips: [116, 194],
    arms: [[84, 150, 102, 156]],
    legs: [[152, 150, 174, 198]],
  },
  Hold: {
    head: [52, 140],
    shoulders: [72, 152],
    hips: [134, 170],
    arms: [[72, 196, 50, 198]],
    legs: [[166, 184, 200, 198]],
  },
  Stretch: {
    head: [138, 132],
    shoulders: [120, 146],
    hips: [82, 192],
    arms: [[150, 166, 178, 184]],
    legs: [[136, 194, 192, 196]],
  },
  Locomotion: {
    head: [132, 56],
    shoulders: [126, 82],
    hips: [114, 132],
    arms: [
      [148, 102, 166, 84],
      [100, 102, 88, 126],
    ],
    legs: [
      [150, 152, 136, 196],
      [94, 166, 60, 162],
    ],
  },
  Bench: {
    head: [54, 148],
    shoulders: [80, 156],
    hips: [138, 158],
    arms: [[96, 126, 88, 96]],
    legs: [[174, 164, 178, 204]],
  },
  Ride: {
    head: [138, 50],
    shoulders: [128, 76],
    hips: [92, 122],
    arms: [[144, 100, 168, 104]],
    legs: [[136, 136, 124, 176]],
  },
};

const shirts = colors('e4572e 2a9d8f 3d5a98 7b5ea7 d1495b 30638e');
const skins = colors('e8b894 d29b72 b97a50 8d5a3a');
const hairs = colors('1f1a17 3b2a20 5b3a24 8a5a34 2a2a35');

export const line = (canvas: Canvas, tone: Color, from: Point, to: Point, width: number) =>
  canvas.fill(tone, stroke(from[0], from[1], to[0], to[1], width));

/** Trousers are the shirt's colour, darkened by `shade`. */
export function drawFigure(
  canvas: Canvas,
  { head, shoulders, hips, arms, legs }: Pose,
  random: Random,
  shade = 0.75,
) {
  const [shirt, skin] = [random.pick(shirts), random.pick(skins)];
  const trousers = mix(shirt, [20, 24, 40], shade);
  for (const [kneeX, kneeY, footX, footY] of legs) {
    line(canvas, trousers, hips, [kneeX, kneeY], 17);
    line(canvas, trousers, [kneeX, kneeY], [footX, footY], 14);
  }
  line(canvas, shirt, shoulders, hips, 28);
  canvas.fill(random.pick(hairs), ellipse(head[0], head[1] - 3, 15.5, 15));
  canvas.fill(skin, ellipse(head[0], head[1] + 3, 13, 14));
  for (const [elbowX, elbowY, handX, handY] of arms) {
    line(canvas, mix(shirt, [255, 255, 255], 0.15), shoulders, [elbowX, elbowY], 12);
    line(canvas, skin, [elbowX, elbowY], [handX, handY], 10);
  }
}

export function shifted({ head, shoulders, hips, arms, legs }: Pose, right: number, down: number): Pose {
  const point = ([x, y]: Point): Point => [x + right, y + down];
  const limb = ([jointX, jointY, endX, endY]: Limb): Limb => [
    jointX + right,
    jointY + down,
    endX + right,
    endY + down,
  ];
  return {
    head: point(head),
    shoulders: point(shoulders),
    hips: point(hips),
    arms: arms.map(limb),
    legs: legs.map(limb),
  };
}
