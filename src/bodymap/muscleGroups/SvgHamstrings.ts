/*
 * Joins both hamstrings into one part; the touch polygons, one per leg, come together near x = 110
 * in the first figure.
 */
import { createDrawing } from '../createDrawing';
import { SvgHamstringLeft } from '../muscles/SvgHamstringLeft';
import { SvgHamstringRight } from '../muscles/SvgHamstringRight';

export const SvgHamstrings = createDrawing({
  paths: [...SvgHamstringLeft.paths, ...SvgHamstringRight.paths],
  polygons: [
    '101,325 110,335 111,404 88,423 69,427 51,374 56,357',
    '108,330 137,332 166,341 174,364 172,406 161,416 142,416 129,408',
  ],
});
