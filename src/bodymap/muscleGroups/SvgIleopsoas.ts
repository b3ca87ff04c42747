/*
 * Joins both sides into one part; its left triangle is slightly larger than the one
 * SvgIleopsoasLeft has itself.
 */
import { createDrawing } from '../createDrawing';
import { SvgIleopsoasLeft } from '../muscles/SvgIleopsoasLeft';
import { SvgIleopsoasRight } from '../muscles/SvgIleopsoasRight';

export const SvgIleopsoas = createDrawing({
  paths: [...SvgIleopsoasLeft.paths, ...SvgIleopsoasRight.paths],
  polygons: ['432,309 451,291 442,338', '380,288 413,306 389,345'],
});
