/*
 * Ties each single muscle's key to its drawing. The table is merged with those of groups, bones
 * and organs, and a list of muscles is made by looking up prefixed keys in the result. Many of
 * these drawings serve twice, since the group drawings copy their outlines: a changed path in
 * SvgCalfLeft also changes the group Calves. Touch corners are not passed on in the group drawings
 * that join a left and a right muscle, so a polygon changed for a muscle has to be considered for
 * its group separately.
 */
import type { BodyMapMuscle } from '@/services/domain/bodyMap';

import type { PartDrawing } from '../createDrawing';
import { SvgAbdominals } from '../muscleGroups/SvgAbdominals';
import { SvgAchillesTendonLeft } from './SvgAchillesTendonLeft';
import { SvgAchillesTendonRight } from './SvgAchillesTendonRight';
import { SvgAdductorLeft } from './SvgAdductorLeft';
import { SvgAdductorRight } from './SvgAdductorRight';
import { SvgBicepLeft } from './SvgBicepLeft';
import { SvgBicepRight } from './SvgBicepRight';
import { SvgCalfLeft } from './SvgCalfLeft';
import { SvgCalfRight } from './SvgCalfRight';
import { SvgDeltoidLeft } from './SvgDeltoidLeft';
import { SvgDeltoidRight } from './SvgDeltoidRight';
import { SvgForearmLeft } from './SvgForearmLeft';
import { SvgForearmRight } from './SvgForearmRight';
import { SvgGluteusLeft } from './SvgGluteusLeft';
import { SvgGluteusRight } from './SvgGluteusRight';
import { SvgHamstringLeft } from './SvgHamstringLeft';
import { SvgHamstringRight } from './SvgHamstringRight';
import { SvgIleopsoasLeft } from './SvgIleopsoasLeft';
import { SvgIleopsoasRight } from './SvgIleopsoasRight';
import { SvgLowerBack } from './SvgLowerBack';
import { SvgObliqueLeft } from './SvgObliqueLeft';
import { SvgObliqueRight } from './SvgObliqueRight';
import { SvgParavertebralLeft } from './SvgParavertebralLeft';
import { SvgParavertebralRight } from './SvgParavertebralRight';
import { SvgPectoralLeft } from './SvgPectoralLeft';
import { SvgPectoralRight } from './SvgPectoralRight';
import { SvgPeroneusLeft } from './SvgPeroneusLeft';
import { SvgPeroneusRight } from './SvgPeroneusRight';
import { SvgQuadricepLeft } from './SvgQuadricepLeft';
import { SvgQuadricepRight } from './SvgQuadricepRight';
import { SvgRotatorCuffLeft } from './SvgRotatorCuffLeft';
import { SvgRotatorCuffRight } from './SvgRotatorCuffRight';
import { SvgTibialisAnteriorLeft } from './SvgTibialisAnteriorLeft';
import { SvgTibialisAnteriorRight } from './SvgTibialisAnteriorRight';
import { SvgTrapeziusLeft } from './SvgTrapeziusLeft';
import { SvgTrapeziusRight } from './SvgTrapeziusRight';
import { SvgTricepLeft } from './SvgTricepLeft';
import { SvgTricepRight } from './SvgTricepRight';
import { SvgUpperBackLeft } from './SvgUpperBackLeft';
import { SvgUpperBackRight } from './SvgUpperBackRight';

/**
 * Muscle_Abdominals uses the very drawing that the group Abdominals has, so a change to it shows
 * in both kinds. Names are found by cutting off the prefix: Muscle_LowerBack looks for LowerBack
 * among the names of this kind. The key must therefore be the prefix followed by the exact name in
 * BodyMapMuscle, and the check at the end refuses anything else, as well as a muscle left out. The
 * order of the entries has no effect on which muscle lies on top; that follows from the list of
 * parts in the domain.
 */
export const muscleDrawings = {
  Muscle_TrapeziusLeft: SvgTrapeziusLeft,
  Muscle_TrapeziusRight: SvgTrapeziusRight,
  Muscle_DeltoidLeft: SvgDeltoidLeft,
  Muscle_DeltoidRight: SvgDeltoidRight,
  Muscle_ParavertebralLeft: SvgParavertebralLeft,
  Muscle_ParavertebralRight: SvgParavertebralRight,
  Muscle_TricepLeft: SvgTricepLeft,
  Muscle_TricepRight: SvgTricepRight,
  Muscle_UpperBackLeft: SvgUpperBackLeft,
  Muscle_UpperBackRight: SvgUpperBackRight,
  Muscle_LowerBack: SvgLowerBack,
  Muscle_ForearmLeft: SvgForearmLeft,
  Muscle_ForearmRight: SvgForearmRight,
  Muscle_GluteusLeft: SvgGluteusLeft,
  Muscle_GluteusRight: SvgGluteusRight,
  Muscle_HamstringLeft: SvgHamstringLeft,
  Muscle_HamstringRight: SvgHamstringRight,
  Muscle_CalfLeft: SvgCalfLeft,
  Muscle_CalfRight: SvgCalfRight,
  Muscle_AchillesTendonLeft: SvgAchillesTendonLeft,
  Muscle_AchillesTendonRight: SvgAchillesTendonRight,
  Muscle_RotatorCuffLeft: SvgRotatorCuffLeft,
  Muscle_RotatorCuffRight: SvgRotatorCuffRight,
  Muscle_PectoralLeft: SvgPectoralLeft,
  Muscle_PectoralRight: SvgPectoralRight,
  Muscle_BicepLeft: SvgBicepLeft,
  Muscle_BicepRight: SvgBicepRight,
  Muscle_ObliqueLeft: SvgObliqueLeft,
  Muscle_ObliqueRight: SvgObliqueRight,
  Muscle_Abdominals: SvgAbdominals,
  Muscle_QuadricepLeft: SvgQuadricepLeft,
  Muscle_QuadricepRight: SvgQuadricepRight,
  Muscle_AdductorLeft: SvgAdductorLeft,
  Muscle_AdductorRight: SvgAdductorRight,
  Muscle_PeroneusLeft: SvgPeroneusLeft,
  Muscle_PeroneusRight: SvgPeroneusRight,
  Muscle_IleopsoasLeft: SvgIleopsoasLeft,
  Muscle_IleopsoasRight: SvgIleopsoasRight,
  Muscle_TibialisAnteriorLeft: SvgTibialisAnteriorLeft,
  Muscle_TibialisAnteriorRight: SvgTibialisAnteriorRight,
} satisfies Record<`Muscle_${BodyMapMuscle}`, PartDrawing>;
