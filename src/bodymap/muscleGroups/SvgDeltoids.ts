/*
 * Joins both deltoids into one part; its two touch polygons lie in the figure below x = 260.
 */
import { createDrawing } from '../createDrawing';
import { SvgDeltoidLeft } from '../muscles/SvgDeltoidLeft';
import { SvgDeltoidRight } from '../muscles/SvgDeltoidRight';

export const SvgDeltoids = createDrawing({
  paths: [...SvgDeltoidLeft.paths, ...SvgDeltoidRight.paths],
  polygons: ['41,109 76,127 58,150 20,166 19,129', '172,108 189,121 198,140 196,164 157,148 146,132'],
});
