/*
 * Reuses the single muscle's outlines, imported as SvgMuscle because both drawings share a name.
 */
import { createDrawing } from '../createDrawing';
import { SvgLowerBack as SvgMuscle } from '../muscles/SvgLowerBack';

export const SvgLowerBack = createDrawing({
  paths: SvgMuscle.paths,
  polygons: ['102,205 112,199 123,205 125,256 105,293 82,252 89,229'],
});
