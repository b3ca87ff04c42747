/*
 * Paints the equipment of an exercise, chosen by the name of the tool. Drawers get the hand points
 * of the pose: bars, weights, balls and cables follow them, while the box, the treadmill and the
 * wheel stand at fixed places in the same square of 240 as the poses. They don't know whether the
 * body is painted yet; drawMovement settles that by calling them before or after the figure.
 */
import { knownRows } from '@/services/domain/testing/knownRows';

import { ellipse, plate, type Canvas, type Color } from './Canvas';
import { color } from './drawings';
import { line, type Point } from './figures';

export const iron = color('3b4252');
const steel = color('9aa5b1');

/**
 * The hands come in the order of the pose's arms, one or two of them in the poses at hand.
 */
type Draw = (canvas: Canvas, hands: Point[]) => void;

/** Seen from the front a bar with its plates, from the side the plate alone. */
const bar =
  (reach: number, plate: number): Draw =>
  (canvas, hands) => {
    const [[x, y], other] = knownRows(hands);
    // The number of hands decides, not the toes: Lunge is seen from the side but has two hands,
    // and gets the whole bar. With one hand, other is undefined.
    if (hands.length < 2) {
      canvas.fill(iron, ellipse(x, y, plate)).fill(steel, ellipse(x, y, 5));
      return;
    }
    // Needs the left hand first. Hands at 92 and 148 with a reach of 44 give a bar from 48 to 192,
    // level at the height of the first hand.
    const [left, right] = [x - reach, other[0] + reach];
    line(canvas, steel, [left, y], [right, y], 5);
    for (const end of [left, right]) line(canvas, iron, [end, y - plate], [end, y + plate], 10);
  };

const atHands =
  (draw: (canvas: Canvas, hand: Point) => void): Draw =>
  (canvas, hands) =>
    hands.forEach((hand) => draw(canvas, hand));

const dumbbells = atHands((canvas, [x, y]) => {
  line(canvas, steel, [x - 10, y], [x + 10, y], 4);
  for (const end of [x - 12, x + 12]) line(canvas, iron, [end, y - 6], [end, y + 6], 8);
});

const kettlebell = atHands((canvas, [x, y]) => {
  // The small disc is the grip in the hand, the larger one hangs 16 below.
  canvas.fill(iron, ellipse(x, y + 2, 8)).fill(iron, ellipse(x, y + 16, 13));
});

/** From a tower at the edge to the hands. */
const tower =
  (tone: Color): Draw =>
  (canvas, hands) => {
    line(canvas, tone, [212, 34], [212, 204], 14);
    for (const hand of hands) line(canvas, steel, [212, 40], hand, 3);
  };

const stack: Draw = (canvas, hands) => {
  // Nine plates from y = 94 to 190; 12 apart and 9 thick, they leave gaps of 3. The upper four are
  // darker.
  for (let plate = 0; plate < 9; plate += 1) {
    line(canvas, plate < 4 ? iron : steel, [194, 94 + plate * 12], [222, 94 + plate * 12], 9);
  }
  for (const hand of hands) line(canvas, steel, [208, 50], hand, 3);
  line(canvas, steel, [208, 50], [208, 90], 3);
};

const fromCeiling: Draw = (canvas, hands) => {
  // From the middle of the upper edge, half of 240.
  for (const hand of hands) line(canvas, color('f2b134'), [120, 0], hand, 4);
};

const toTheFloor: Draw = (canvas, hands) => {
  // Both ends meet on the floor midway between the feet of the poses seen from the front.
  for (const hand of hands) line(canvas, color('d1495b'), hand, [120, 208], 4);
};

const ballAt =
  (radius: number, tone: string): Draw =>
  (canvas, hands) => {
    // Relies on at least one hand, which every pose in the table has.
    const [x, y] = hands.at(-1)!;
    // Keeps the ball from sinking below y = 208: with radius 34 and a hand at 201 its centre is at
    // 174.
    canvas.fill(color(tone), ellipse(x, Math.min(y, 208 - radius), radius));
  };

const box: Draw = (canvas) => {
  // The second plate covers the top eight pixels of the first as a lighter edge.
  canvas
    .fill(color('b08968'), plate(168, 166, 212, 208, 2))
    .fill(color('d0a982'), plate(168, 166, 212, 174, 2));
};

const treadmill: Draw = (canvas) => {
  line(canvas, iron, [40, 208], [200, 208], 12);
  line(canvas, steel, [200, 206], [186, 96], 7);
  line(canvas, iron, [172, 96], [196, 92], 10);
};

const wheel: Draw = (canvas) => {
  // Placed for the pose Ride: the post begins at 92, 134, below the hips at 92, 120, and the
  // handlebar ends at 168, 104, next to the hand at 170, 102.
  canvas.fill(iron, ellipse(170, 176, 32)).fill(steel, ellipse(170, 176, 22));
  line(canvas, steel, [92, 134], [104, 204], 7);
  line(canvas, steel, [104, 204], [170, 176], 7);
  line(canvas, steel, [170, 176], [168, 104], 6);
};

const rower: Draw = (canvas, hands) => {
  // Placed for the pose Row, with the seat from 80 to 104 under the hips at 92. Only the cord
  // follows the hands.
  line(canvas, steel, [52, 200], [196, 200], 7);
  line(canvas, iron, [80, 194], [104, 194], 8);
  canvas.fill(iron, ellipse(202, 178, 26)).fill(steel, ellipse(202, 178, 17));
  for (const hand of hands) line(canvas, steel, hand, [202, 170], 3);
};

/** Drawn to where the hands are. */
export const gear: Record<string, Draw> = {
  barbell: bar(44, 22),
  ezBar: bar(20, 13),
  smith: bar(52, 20),
  dumbbells,
  kettlebell,
  machine: stack,
  cable: tower(steel),
  strivon: tower(color('2b2d42')),
  band: toTheFloor,
  suspension: fromCeiling,
  medicineBall: ballAt(15, '6a4c93'),
  ball: ballAt(34, '8ecae6'),
  roller: ballAt(12, '2a9d8f'),
  rope: toTheFloor,
  box,
  treadmill,
  elliptical: treadmill,
  stairs: treadmill,
  bike: wheel,
  recumbent: wheel,
  rower,
  arms: wheel,
  ski: tower(iron),
};
