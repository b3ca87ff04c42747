/*
 * Ties each muscle group's key to its drawing, for the table that serves all kinds of parts. Most
 * drawings here borrow the outlines of single muscles and add touch corners of their own.
 */
import type { BodyMapMuscleGroup } from '@/services/domain/bodyMap';

import type { PartDrawing } from '../createDrawing';
import { SvgAbdominals } from './SvgAbdominals';
import { SvgAdductors } from './SvgAdductors';
import { SvgBiceps } from './SvgBiceps';
import { SvgCalves } from './SvgCalves';
import { SvgDeltoids } from './SvgDeltoids';
import { SvgEmptyPart } from './SvgEmptyPart';
import { SvgForearms } from './SvgForearms';
import { SvgGluteus } from './SvgGluteus';
import { SvgHamstrings } from './SvgHamstrings';
import { SvgIleopsoas } from './SvgIleopsoas';
import { SvgLateralsBack } from './SvgLateralsBack';
import { SvgLowerBack } from './SvgLowerBack';
import { SvgOblique } from './SvgOblique';
import { SvgParavertebrals } from './SvgParavertebrals';
import { SvgPectorals } from './SvgPectorals';
import { SvgQuadriceps } from './SvgQuadriceps';
import { SvgRotatorCuff } from './SvgRotatorCuff';
import { SvgTrapezius } from './SvgTrapezius';
import { SvgTriceps } from './SvgTriceps';

/**
 * These keys carry no prefix, unlike those of muscles and bones, so LowerBack and Muscle_LowerBack
 * can stand in one table. The last two groups share a drawing without polygons, so they can never
 * be buttons. A group missing here fails to compile.
 */
export const muscleGroupDrawings = {
  Abdominals: SvgAbdominals,
  Adductors: SvgAdductors,
  Biceps: SvgBiceps,
  Calves: SvgCalves,
  Deltoids: SvgDeltoids,
  Forearms: SvgForearms,
  Gluteus: SvgGluteus,
  Hamstrings: SvgHamstrings,
  IleoPsoas: SvgIleopsoas,
  LateralsBack: SvgLateralsBack,
  LowerBack: SvgLowerBack,
  Oblique: SvgOblique,
  Paravertebrals: SvgParavertebrals,
  Pectorals: SvgPectorals,
  Quadriceps: SvgQuadriceps,
  RotatorCuff: SvgRotatorCuff,
  Trapezius: SvgTrapezius,
  Triceps: SvgTriceps,
  AbdomenTransverse: SvgEmptyPart,
  Diaphragm: SvgEmptyPart,
} satisfies Record<BodyMapMuscleGroup, PartDrawing>;
