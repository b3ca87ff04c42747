/*
 * Joins both pectorals into one part. The touch polygons meet along x = 418, so there is no gap
 * between them in the middle of the chest.
 */
import { createDrawing } from '../createDrawing';
import { SvgPectoralLeft } from '../muscles/SvgPectoralLeft';
import { SvgPectoralRight } from '../muscles/SvgPectoralRight';

export const SvgPectorals = createDrawing({
  paths: [...SvgPectoralLeft.paths, ...SvgPectoralRight.paths],
  polygons: [
    '418,113 427,112 447,111 458,114 473,128 482,143 477,143 469,171 451,180 429,181 418,179',
    '379,113 393,108 418,113 418,180 406,184 365,179 355,171 350,158 343,154',
  ],
});
