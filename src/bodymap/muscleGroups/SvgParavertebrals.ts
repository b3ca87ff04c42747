/*
 * Joins the muscles on both sides of the spine; their touch polygons cross slightly between x =
 * 117 and 121, within the same part.
 */
import { createDrawing } from '../createDrawing';
import { SvgParavertebralLeft } from '../muscles/SvgParavertebralLeft';
import { SvgParavertebralRight } from '../muscles/SvgParavertebralRight';

export const SvgParavertebrals = createDrawing({
  paths: [...SvgParavertebralLeft.paths, ...SvgParavertebralRight.paths],
  polygons: ['75,129 116,133 121,199 105,206 73,158', '117,137 148,134 154,156 121,207 118,181'],
});
