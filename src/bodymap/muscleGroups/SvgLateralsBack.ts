/*
 * Builds this group from the outlines of the left and right upper back, with one touch polygon per
 * side, both below x = 260.
 */
import { createDrawing } from '../createDrawing';
import { SvgUpperBackLeft } from '../muscles/SvgUpperBackLeft';
import { SvgUpperBackRight } from '../muscles/SvgUpperBackRight';

export const SvgLateralsBack = createDrawing({
  paths: [...SvgUpperBackLeft.paths, ...SvgUpperBackRight.paths],
  polygons: [
    '57,149 72,161 87,173 103,200 97,217 86,240 82,252 66,254 57,228 56,199 47,159',
    '135,180 145,172 162,162 164,210 154,245 132,257 125,249 126,200',
  ],
});
