/*
 * Joins the left and right adductor outlines under touch corners of its own, all beyond x = 260
 * and so in one figure.
 */
import { createDrawing } from '../createDrawing';
import { SvgAdductorLeft } from '../muscles/SvgAdductorLeft';
import { SvgAdductorRight } from '../muscles/SvgAdductorRight';

export const SvgAdductors = createDrawing({
  paths: [...SvgAdductorLeft.paths, ...SvgAdductorRight.paths],
  polygons: ['429,313 437,313 438,350 426,391 422,345', '416,313 422,317 397,402 397,341 408,317'],
});
