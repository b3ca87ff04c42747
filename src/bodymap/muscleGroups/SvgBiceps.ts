/*
 * Joins both biceps into one part, with one touch polygon per arm, both in the figure beyond x =
 * 260.
 */
import { createDrawing } from '../createDrawing';
import { SvgBicepLeft } from '../muscles/SvgBicepLeft';
import { SvgBicepRight } from '../muscles/SvgBicepRight';

export const SvgBiceps = createDrawing({
  paths: [...SvgBicepLeft.paths, ...SvgBicepRight.paths],
  polygons: [
    '475,145 487,153 500,180 499,228 479,233 474,221 470,194',
    '351,154 352,202 345,233 320,225 325,170',
  ],
});
