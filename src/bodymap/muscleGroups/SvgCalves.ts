/*
 * Joins calf and peroneus of both legs into one part, seen in both figures. The first two polygons
 * serve the figure below x = 260, the last two the other. Peroneus outlines come last and paint
 * over the calves.
 */
import { createDrawing } from '../createDrawing';
import { SvgCalfLeft } from '../muscles/SvgCalfLeft';
import { SvgCalfRight } from '../muscles/SvgCalfRight';
import { SvgPeroneusLeft } from '../muscles/SvgPeroneusLeft';
import { SvgPeroneusRight } from '../muscles/SvgPeroneusRight';

export const SvgCalves = createDrawing({
  paths: [...SvgCalfLeft.paths, ...SvgCalfRight.paths, ...SvgPeroneusLeft.paths, ...SvgPeroneusRight.paths],
  polygons: [
    '74,426 107,414 119,485 119,504 105,515 74,513 65,494 64,468',
    '140,419 147,415 159,417 175,410 180,421 198,456 205,472 205,496 164,507 155,495',
    '423,447 458,454 447,528 414,538',
    '348,447 381,453 356,535 334,531 334,481 340,464',
  ],
});
