/*
 * Joins both forearms into one part with four touch polygons, two per arm: first the one in the
 * figure below x = 260, then the one beyond it.
 */
import { createDrawing } from '../createDrawing';
import { SvgForearmLeft } from '../muscles/SvgForearmLeft';
import { SvgForearmRight } from '../muscles/SvgForearmRight';

export const SvgForearms = createDrawing({
  paths: [...SvgForearmLeft.paths, ...SvgForearmRight.paths],
  polygons: [
    '18,232 42,245 19,340 6,332 9,249',
    '489,238 507,259 508,327 479,267 481,234',
    '168,239 211,241 226,320 215,342 188,295 171,241',
    '317,241 345,236 334,292 307,336 306,282',
  ],
});
