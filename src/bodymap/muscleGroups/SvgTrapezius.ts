/*
 * Joins both sides of the trapezius. In the second figure its outlines start at y = 96, but the
 * touch polygons reach up to 84 around the thin shape.
 */
import { createDrawing } from '../createDrawing';
import { SvgTrapeziusLeft } from '../muscles/SvgTrapeziusLeft';
import { SvgTrapeziusRight } from '../muscles/SvgTrapeziusRight';

export const SvgTrapezius = createDrawing({
  paths: [...SvgTrapeziusLeft.paths, ...SvgTrapeziusRight.paths],
  polygons: [
    '121,44 137,44 115,98 115,135 78,129 41,112 89,98',
    '428,84 474,109 419,113',
    '137,44 149,44 141,81 144,95 174,108 147,134 115,139 115,96',
    '396,86 428,86 419,113 382,114 353,111',
  ],
});
