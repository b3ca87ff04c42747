import { createDrawing } from '../createDrawing';

/** A muscle that lies too deep to be seen or touched. */
export const SvgEmptyPart = createDrawing({ paths: [''], polygons: [] });
