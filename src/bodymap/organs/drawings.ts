/*
 * Gathers the organ drawings, each from a module of its own, into one object keyed by apparatus.
 * It holds no logic; the value lies in the type check at its end.
 */
import type { BodyMapApparatus } from '@/services/domain/bodyMap';

import type { PartDrawing } from '../createDrawing';
import { SvgBrainDisorders } from './SvgBrainDisorders';
import { SvgCardiovascularDiseases } from './SvgCardiovascularDiseases';
import { SvgCirculatoryDiseases } from './SvgCirculatoryDiseases';
import { SvgEndocrineDisorders } from './SvgEndocrineDisorders';
import { SvgGastrointestinalDiseases } from './SvgGastrointestinalDiseases';
import { SvgLiverDiseases } from './SvgLiverDiseases';
import { SvgNeurologicalDiseases } from './SvgNeurologicalDiseases';
import { SvgRespiratoryDiseases } from './SvgRespiratoryDiseases';
import { SvgUrogenitalDiseases } from './SvgUrogenitalDiseases';

/**
 * `satisfies` makes a missing or unknown apparatus a type error, yet keeps the precise type of
 * each entry. A new member of `BodyMapApparatus` therefore needs a drawing here before the code
 * compiles.
 */
export const organDrawings = {
  Apparatus_CirculatoryDiseases: SvgCirculatoryDiseases,
  Apparatus_CardiovascularDiseases: SvgCardiovascularDiseases,
  Apparatus_BrainDisorders: SvgBrainDisorders,
  Apparatus_EndocrineDisorders: SvgEndocrineDisorders,
  Apparatus_LiverDiseases: SvgLiverDiseases,
  Apparatus_GastrointestinalDiseases: SvgGastrointestinalDiseases,
  Apparatus_NeurologicalDiseases: SvgNeurologicalDiseases,
  Apparatus_RespiratoryDiseases: SvgRespiratoryDiseases,
  Apparatus_UrogenitalDiseases: SvgUrogenitalDiseases,
} satisfies Record<`Apparatus_${BodyMapApparatus}`, PartDrawing>;
