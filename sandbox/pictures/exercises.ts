import { Random } from '../world/random';
import { Canvas, ellipse, mix } from './Canvas';
import { colors } from './drawings';
import { drawFigure, line, poses, shifted, type Point } from './figures';
import { gear, iron } from './gear';

const walls = colors('dfe7ee e8e2d8 dbe8e1 ece0e4 e2e0ee f0e6d2');
const onWheels = ['bike', 'recumbent', 'rower', 'arms'];
const freeWeights = ['barbell', 'ezBar', 'smith', 'dumbbells', 'kettlebell'];
const seated = ['machine', 'cable', 'strivon'];

/** How one stands, sits or lies for it. */
export function poseFor(tool: string, movement: string, muscle: string): string {
  if (onWheels.includes(tool)) return 'Ride';
  if (movement !== 'Push' && movement !== 'Pull') return movement;
  if (seated.includes(tool)) return muscle === 'Deltoids' ? movement : 'Squat';
  if (muscle === 'Pectorals') return freeWeights.includes(tool) ? 'Bench' : 'Hold';
  return ['Gluteus', 'Quadriceps', 'Calves', 'Adductors'].includes(muscle) ? 'Lunge' : movement;
}

/** "barbell-Squat-Quadriceps-Back-squat": with what, how, for which muscle; the name decides on colours alone. */
export function drawExercise(name: string): Canvas {
  const [tool, movement, muscle] = name.split('-');
  const random = new Random(`exercise ${name}`);
  const wall = random.pick(walls);
  const poseName = poseFor(tool, movement, muscle);
  const pose = poses[poseName] ?? poses.Locomotion;
  const canvas = new Canvas(240, 240, (_, y) =>
    y > 0.88 ? mix(wall, [60, 60, 80], 0.16) : mix(wall, [255, 255, 255], 0.5 - y / 2),
  );
  const draw = gear[tool];
  const hands = pose.arms.map(([, , x, y]): Point => [x, y]);
  // What one stands on or holds on to lies behind, what one holds before the body.
  const isHeld = freeWeights.includes(tool) || tool === 'medicineBall';
  if (poseName === 'Bench') {
    line(canvas, iron, [52, 176], [148, 176], 9);
    for (const x of [66, 134]) line(canvas, iron, [x, 178], [x, 206], 6);
  }
  if (!isHeld) draw?.(canvas, hands);
  drawFigure(canvas, pose, random);
  if (isHeld) draw?.(canvas, hands);
  return canvas;
}

/** Two people in the evening light of a studio: wide, and dark enough for a title. */
export function drawPlan(name: string): Canvas {
  const random = new Random(`plan ${name}`);
  const [from, to] = random.sample(colors('1d3557 2b2d42 22333b 3a2e39 1b4332 432534'), 2);
  const light = random.pick(colors('e76f51 f4a261 2a9d8f e9c46a 8ecae6 b5838d'));
  const canvas = new Canvas(480, 320, (x, y) => mix(from, to, (x + y) / 2));
  const [first, second] = random.sample(Object.values(poses), 2);
  canvas.fill(light, ellipse(random.between(120, 360), 130, random.between(90, 130)), 0.55);
  for (const [pose, offset] of [
    [first, 30],
    [second, 220],
  ] as const) {
    drawFigure(canvas, shifted(pose, offset, 70), random, 0.35);
  }
  return canvas;
}
