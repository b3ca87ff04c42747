/*
 * Keeps a table of poses as joint coordinates and paints a person from one of them with strokes
 * and ellipses. Whether a pose has toes decides the view: with them it is seen from the side, with
 * a near and a darker far side, without them from the front. drawFigure works from back to front,
 * so its order decides what covers what. Its random choices also come in a fixed order, on which
 * the look for a given seed depends.
 */
import type { Random } from '../world/random';
import { ellipse, mix, stroke, type Canvas, type Color } from './Canvas';
import { colors } from './drawings';

/**
 * As on the canvas, y grows downwards.
 */
export type Point = readonly [x: number, y: number];

/** Elbow and hand, or knee and foot. */
type Limb = readonly [jointX: number, jointY: number, endX: number, endY: number];

/** Somebody in the middle of a movement, in a square of 240. The near arm and leg come first. */
export interface Pose {
  /**
   * The middle of the head; the neck is a stroke from the shoulders to here.
   */
  head: Point;
  /**
   * The middle between both shoulders; from the front the arms start 13 to either side of it.
   */
  shoulders: Point;
  /**
   * The torso ends here, and both thighs begin here.
   */
  hips: Point;
  /**
   * Seen from the side, a single arm means that the far one is not drawn. The gear is placed by
   * the hands, the last two numbers.
   */
  arms: Limb[];
  legs: Limb[];
  /** From the heel to the toes; none: seen from the front. */
  toes?: Point;
}

/**
 * Checked with satisfies instead of a type annotation, so the keys stay known and poses.Push is
 * never undefined to the compiler. The names must match what poseFor returns, as drawExercise
 * falls back to Locomotion for others. Some numbers belong to drawings elsewhere: the hands of
 * Hang are at y = 32, the height of the bar in drawSupport.
 */
const named = {
  Push: {
    head: [120, 60],
    shoulders: [120, 90],
    hips: [120, 138],
    arms: [
      [86, 76, 92, 40],
      [154, 76, 148, 40],
    ],
    legs: [
      [108, 172, 104, 205],
      [132, 172, 136, 205],
    ],
  },
  Pull: {
    head: [120, 56],
    shoulders: [120, 86],
    hips: [120, 138],
    arms: [
      [86, 114, 102, 136],
      [154, 114, 138, 136],
    ],
    legs: [
      [107, 172, 102, 205],
      [133, 172, 138, 205],
    ],
  },
  Squat: {
    head: [133, 64],
    shoulders: [122, 94],
    hips: [96, 142],
    arms: [[144, 106, 168, 98]],
    legs: [[144, 152, 132, 203]],
    toes: [13, 1],
  },
  Hinge: {
    head: [176, 80],
    shoulders: [150, 96],
    hips: [98, 122],
    arms: [[150, 128, 150, 156]],
    legs: [[110, 162, 100, 203]],
    toes: [13, 1],
  },
  Lunge: {
    head: [120, 54],
    shoulders: [118, 84],
    hips: [114, 136],
    arms: [
      [102, 110, 112, 136],
      [134, 108, 132, 136],
    ],
    legs: [
      [156, 152, 154, 203],
      [98, 180, 60, 198],
    ],
    toes: [12, 2],
  },
  Rotation: {
    head: [46, 146],
    shoulders: [68, 166],
    hips: [116, 194],
    arms: [[86, 148, 104, 154]],
    legs: [[152, 148, 172, 202]],
    toes: [13, 1],
  },
  Hold: {
    head: [44, 138],
    shoulders: [72, 150],
    hips: [134, 168],
    arms: [[72, 198, 48, 201]],
    legs: [[168, 182, 200, 194]],
    toes: [1, 11],
  },
  Stretch: {
    head: [144, 126],
    shoulders: [118, 142],
    hips: [80, 190],
    arms: [[150, 164, 180, 180]],
    legs: [[134, 195, 190, 198]],
    toes: [4, -13],
  },
  Locomotion: {
    head: [134, 50],
    shoulders: [126, 80],
    hips: [114, 130],
    arms: [
      [102, 102, 90, 128],
      [150, 102, 168, 82],
    ],
    legs: [
      [150, 152, 138, 196],
      [94, 166, 58, 160],
    ],
    toes: [12, 3],
  },
  Bench: {
    head: [48, 146],
    shoulders: [76, 156],
    hips: [134, 158],
    arms: [[96, 126, 88, 92]],
    legs: [[174, 160, 176, 203]],
    toes: [13, 1],
  },
  Hang: {
    head: [120, 54],
    shoulders: [120, 82],
    hips: [120, 130],
    arms: [
      [88, 62, 92, 32],
      [152, 62, 148, 32],
    ],
    legs: [
      [112, 160, 112, 188],
      [128, 160, 128, 188],
    ],
  },
  Row: {
    head: [118, 104],
    shoulders: [106, 134],
    hips: [92, 182],
    arms: [[132, 146, 160, 148]],
    legs: [[134, 152, 164, 190]],
    toes: [5, -12],
  },
  Ride: {
    head: [142, 44],
    shoulders: [128, 72],
    hips: [92, 120],
    arms: [[146, 98, 170, 102]],
    legs: [[138, 134, 124, 178]],
    toes: [13, 2],
  },
} satisfies Record<string, Pose>;

/** By the way somebody moves. */
export const poses: typeof named & Record<string, Pose> = named;

const shirts = colors('e4572e 2a9d8f 3d5a98 7b5ea7 d1495b 30638e');
const skins = colors('e8b894 d29b72 b97a50 8d5a3a');
const hairs = colors('1f1a17 3b2a20 4a2e1c 2a2a35');
const shoes = colors('f4f4f6 2b2d42 f2b134');
const night: Color = [20, 24, 40];

/**
 * A missing endWidth is passed on as undefined, so stroke keeps the width even.
 */
export const line = (canvas: Canvas, tone: Color, from: Point, to: Point, width: number, endWidth?: number) =>
  canvas.fill(tone, stroke(from[0], from[1], to[0], to[1], width, endWidth));

/** In a dim light all colours come closer to the night. */
export function drawFigure(canvas: Canvas, pose: Pose, random: Random, dimness = 0) {
  // A dimness of 0 leaves the colour as picked, 1 would give the night itself.
  const pick = (choice: Color[]) => mix(random.pick(choice), night, dimness);
  const shirt = pick(shirts);
  const skin = pick(skins);
  const hair = pick(hairs);
  const shoe = pick(shoes);
  // Derived from the shirt, without a random choice: 228, 87, 46 becomes about 82, 43, 42.
  const shorts = mix(shirt, night, 0.7);
  const { head, shoulders, hips, arms, legs, toes } = pose;
  const isFront = !toes;
  const far = isFront ? 0 : 0.22;

  const leg = ([kneeX, kneeY, footX, footY]: Limb, shade: number) => {
    // From the front the feet point outwards: in Push the foot at 104 is left of the hips at 120,
    // so the toes end at 97.
    const [toeX, toeY] = toes ?? [Math.sign(footX - hips[0]) * 7, 2];
    line(canvas, mix(skin, night, shade), [kneeX, kneeY], [footX, footY], 14, 10);
    line(canvas, mix(shoe, night, shade), [footX, footY + 1], [footX + toeX, footY + 1 + toeY], 9);
    // After the shin, so that the shorts cover its upper end at the knee.
    line(canvas, mix(shorts, night, shade), hips, [kneeX, kneeY], 23, 17);
  };
  const arm = ([elbowX, elbowY, handX, handY]: Limb, shade: number) => {
    // The elbow tells which shoulder the arm belongs to: in Push 86 is left of 120, so the arm
    // starts at 107. From the side both arms start at the same point.
    const side = isFront ? Math.sign(elbowX - shoulders[0]) * 13 : 0;
    line(canvas, mix(skin, night, shade), [elbowX, elbowY], [handX, handY], 11, 9);
    line(
      canvas,
      mix(skin, night, shade + 0.06),
      [shoulders[0] + side, shoulders[1]],
      [elbowX, elbowY],
      13,
      11,
    );
    // A short sleeve.
    const sleeve: Point = [(shoulders[0] + side + elbowX) / 2, (shoulders[1] + elbowY) / 2];
    // Reaches halfway to the elbow and is a little darker than the torso, which sets the arm off
    // against it.
    line(canvas, mix(shirt, night, shade + 0.1), [shoulders[0] + side, shoulders[1]], sleeve, 16, 15);
  };

  const [nearLeg, farLeg] = legs;
  // The far limbs come first, so that the near leg and the torso cover them.
  if (farLeg) leg(farLeg, far);
  if (arms[1] && !isFront) arm(arms[1], far);
  if (nearLeg) leg(nearLeg, 0);
  line(canvas, mix(skin, night, 0.12), shoulders, head, 12);
  if (isFront) {
    line(canvas, shirt, [shoulders[0] - 13, shoulders[1]], [shoulders[0] + 13, shoulders[1]], 18);
  }
  line(canvas, shirt, shoulders, hips, isFront ? 36 : 31, 25);

  // Points away from the face. In Squat the shoulders at 122 are behind the head at 133, which
  // gives -3: the hair moves to 130 and the face to 136.
  const back = isFront ? 0 : Math.sign(shoulders[0] - head[0]) * 3;
  canvas.fill(hair, ellipse(head[0] + back, head[1] - 3, 15.5, 15.5));
  // A knot of hair, on top of the head from the front, behind it from the side.
  if (random.chance(0.4)) canvas.fill(hair, ellipse(head[0] + back * 5, head[1] - (isFront ? 19 : 8), 7));
  canvas.fill(skin, ellipse(head[0] - back, head[1] + 3, 12.5, 13.5));
  // Last, so that hands and arms lie before the body. From the side the second arm is already
  // painted, from the front neither is.
  for (const one of isFront ? arms : arms.slice(0, 1)) arm(one, 0);
}

/**
 * Returns a new pose and leaves the shared table alone. The toes stay as they are, being an offset
 * from the heel and not a place.
 */
export function shifted(
  { head, shoulders, hips, arms, legs, toes }: Pose,
  right: number,
  down: number,
): Pose {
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
    toes,
  };
}
