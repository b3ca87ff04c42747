/*
 * Joins both triceps into one part; the touch polygons, one per arm, lie at the outer edges of the
 * figure below x = 260.
 */
import { createDrawing } from '../createDrawing';
import { SvgTricepLeft } from '../muscles/SvgTricepLeft';
import { SvgTricepRight } from '../muscles/SvgTricepRight';

export const SvgTriceps = createDrawing({
  paths: [...SvgTricepLeft.paths, ...SvgTricepRight.paths],
  polygons: [
    '47,153 57,204 49,240 29,239 29,227 28,219 24,218 15,206 19,163',
    '168,153 196,163 203,181 203,207 190,217 187,217 193,192 187,216 179,240 169,235 162,197 162,161',
  ],
});
