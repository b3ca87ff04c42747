import { knownRows } from '@/services/domain/testing/knownRows';

import { Random } from '../world/random';
import { Canvas, ellipse, mix } from './Canvas';
import { colors } from './drawings';
import { drawFigure, line, poses, shifted, type Point, type Pose } from './figures';
import { gear, iron } from './gear';
import { createRoom, floor } from './room';

const onWheels = ['bike', 'recumbent', 'arms'];
const freeWeights = ['barbell', 'ezBar', 'smith', 'dumbbells', 'kettlebell'];
const seated = ['machine', 'cable', 'strivon'];

/** How one stands, sits or lies for it. */
export function poseFor(tool: string, movement: string, muscle: string): string {
  if (onWheels.includes(tool)) return 'Ride';
  if (tool === 'rower') return 'Row';
  if (movement !== 'Push' && movement !== 'Pull') return movement;
  if (seated.includes(tool)) return muscle === 'Deltoids' ? movement : 'Squat';
  if (muscle === 'Pectorals') return freeWeights.includes(tool) ? 'Bench' : 'Hold';
  if (['Gluteus', 'Quadriceps', 'Calves', 'Adductors'].includes(muscle)) return 'Lunge';
  return tool === 'body' && movement === 'Pull' ? 'Hang' : movement;
}

/** What one lies on, sits on or hangs from. */
function drawSupport(canvas: Canvas, poseName: string, tool: string) {
  if (poseName === 'Hang') {
    line(canvas, iron, [58, 32], [182, 32], 6);
    for (const x of [58, 182]) line(canvas, iron, [x, 32], [x, floor - 3], 6);
  }
  if (poseName === 'Bench') {
    line(canvas, iron, [44, 178], [150, 178], 9);
    for (const x of [62, 134]) line(canvas, iron, [x, 180], [x, floor - 3], 6);
  }
  if (poseName === 'Squat' && seated.includes(tool)) {
    line(canvas, iron, [74, 160], [116, 160], 10);
    line(canvas, iron, [94, 164], [94, floor - 3], 7);
  }
}

/** Somebody at an exercise: with what, and in which pose, which may be one on the way to the next. */
export function drawMovement(tool: string, poseName: string, pose: Pose, random: Random): Canvas {
  const canvas = createRoom(random);
  const draw = gear[tool];
  const hands = pose.arms.map(([, , x, y]): Point => [x, y]);
  drawSupport(canvas, poseName, tool);
  // What one stands on or holds on to lies behind, what one holds before the body.
  const isHeld = freeWeights.includes(tool) || tool === 'medicineBall';
  if (!isHeld) draw?.(canvas, hands);
  drawFigure(canvas, pose, random);
  if (isHeld) draw?.(canvas, hands);
  return canvas;
}

/** "barbell-Squat-Quadriceps-Back-squat": with what, how, for which muscle; the name decides on colours alone. */
export function drawExercise(name: string): Canvas {
  const [tool, movement, muscle] = knownRows(name.split('-'));
  const poseName = poseFor(tool, movement, muscle);
  const pose = poses[poseName] ?? poses.Locomotion;
  return drawMovement(tool, poseName, pose, new Random(`exercise ${name}`));
}

const withoutGear = [poses.Push, poses.Squat, poses.Lunge, poses.Rotation, poses.Stretch, poses.Locomotion];

/** Two people in the evening light of a studio: wide, and dark enough for a title. */
export function drawPlan(name: string): Canvas {
  const random = new Random(`plan ${name}`);
  const [from, to] = knownRows(random.sample(colors('1d3557 2b2d42 22333b 3a2e39 1b4332 432534'), 2));
  const light = random.pick(colors('e76f51 f4a261 2a9d8f e9c46a 8ecae6 b5838d'));
  const canvas = new Canvas(480, 320, (x, y) => mix(from, to, (x + y) / 2));
  const [first, second] = knownRows(random.sample(withoutGear, 2));
  canvas.fill(light, ellipse(random.between(120, 360), 130, random.between(90, 130)), 0.55);
  for (const [pose, offset] of [
    [first, 30],
    [second, 220],
  ] as const) {
    drawFigure(canvas, shifted(pose, offset, 70), random, 0.15);
  }
  return canvas;
}
