/*
 * Checks the line's ends at four angles, to three decimals because sines and cosines come out
 * rounded.
 */
import { getLine } from './Gradient';

it.each([
  [0, [0, 0.5, 1, 0.5]],
  [45, [0.146, 0.146, 0.854, 0.854]],
  [90, [0.5, 0, 0.5, 1]],
  [180, [1, 0.5, 0, 0.5]],
])('at %i degrees the colours change along %j', (angle, line) => {
  const { x1, y1, x2, y2 } = getLine(angle);
  [x1, y1, x2, y2].forEach((share, index) => expect(share).toBeCloseTo(line[index]!, 3));
});
