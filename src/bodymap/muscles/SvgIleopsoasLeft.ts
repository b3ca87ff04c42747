/*
 * Draws one side of this muscle: a narrow closed outline and a triangle around it for touches.
 */
import { createDrawing } from '../createDrawing';

export const SvgIleopsoasLeft = createDrawing({
  paths: [
    'M445.6,301.4C445.5,306.2 445.5,308.7 445.1,313C444.6,318.5 443.9,322.9 442.6,331.6C440.6,326.4 439.7,323.8 438.7,320C437.7,316.6 435.7,313 436.6,310C437.6,306.7 440.3,304.9 445.6,301.4Z',
  ],
  polygons: ['435,309 451,295 442,338'],
});
