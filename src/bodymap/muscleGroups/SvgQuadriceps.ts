/*
 * Joins both quadriceps into one part; the touch polygons keep x from 397 to 422 free, where the
 * adductors are seen.
 */
import { createDrawing } from '../createDrawing';
import { SvgQuadricepLeft } from '../muscles/SvgQuadricepLeft';
import { SvgQuadricepRight } from '../muscles/SvgQuadricepRight';

export const SvgQuadriceps = createDrawing({
  paths: [...SvgQuadricepLeft.paths, ...SvgQuadricepRight.paths],
  polygons: [
    '462,276 476,310 479,335 475,374 458,418 433,434 422,423 423,400 448,314 448,279',
    '378,281 393,367 397,414 392,434 377,440 362,417 351,374 356,321',
  ],
});
