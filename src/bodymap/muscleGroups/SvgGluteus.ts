/*
 * Joins both gluteus outlines into one part. The two touch polygons overlap, around 95,315 for
 * instance, and either way the touch belongs to this part.
 */
import { createDrawing } from '../createDrawing';
import { SvgGluteusLeft } from '../muscles/SvgGluteusLeft';
import { SvgGluteusRight } from '../muscles/SvgGluteusRight';

export const SvgGluteus = createDrawing({
  paths: [...SvgGluteusLeft.paths, ...SvgGluteusRight.paths],
  polygons: [
    '64,256 82,255 108,296 100,325 61,353 53,323 43,312 44,281 53,264',
    '126,257 142,255 156,265 162,284 161,297 157,306 160,330 158,343 146,334 95,325 85,315 105,294 116,271',
  ],
});
