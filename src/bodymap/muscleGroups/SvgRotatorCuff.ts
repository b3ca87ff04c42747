/*
 * Joins both rotator cuffs into one part, with one touch polygon per shoulder, both in the figure
 * beyond x = 260.
 */
import { createDrawing } from '../createDrawing';
import { SvgRotatorCuffLeft } from '../muscles/SvgRotatorCuffLeft';
import { SvgRotatorCuffRight } from '../muscles/SvgRotatorCuffRight';

export const SvgRotatorCuff = createDrawing({
  paths: [...SvgRotatorCuffLeft.paths, ...SvgRotatorCuffRight.paths],
  polygons: [
    '453,113 480,106 495,118 502,146 494,167 478,135 465,122',
    '346,111 379,113 357,140 325,173 322,148 332,122',
  ],
});
