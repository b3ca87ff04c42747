/*
 * Joins both obliques; the touch polygons leave x from 398 to 436 free, where the abdominals are
 * seen.
 */
import { createDrawing } from '../createDrawing';
import { SvgObliqueLeft } from '../muscles/SvgObliqueLeft';
import { SvgObliqueRight } from '../muscles/SvgObliqueRight';

export const SvgOblique = createDrawing({
  paths: [...SvgObliqueLeft.paths, ...SvgObliqueRight.paths],
  polygons: [
    '436,181 470,191 461,228 464,257 445,286 439,207',
    '351,199 396,181 398,198 389,293 368,275 361,236',
  ],
});
