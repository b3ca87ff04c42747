/*
 * Ties each bone's key to its drawing. The table is spread into the one that serves all kinds of
 * parts, and lists of bones are made by looking up prefixed keys there. It holds no order that
 * counts: which bone comes first, and so which lies on top, follows from the list of parts in the
 * domain, not from the lines here. A key without a drawing would be left out of such lists without
 * an error, which is why the table is checked for completeness when it is compiled.
 */
import type { BodyMapBone } from '@/services/domain/bodyMap';

import type { PartDrawing } from '../createDrawing';
import { SvgAnkleLeft } from './SvgAnkleLeft';
import { SvgAnkleRight } from './SvgAnkleRight';
import { SvgArmLeft } from './SvgArmLeft';
import { SvgArmRight } from './SvgArmRight';
import { SvgCervicalVertebra } from './SvgCervicalVertebra';
import { SvgClavicleLeft } from './SvgClavicleLeft';
import { SvgClavicleRight } from './SvgClavicleRight';
import { SvgElbowLeft } from './SvgElbowLeft';
import { SvgElbowRight } from './SvgElbowRight';
import { SvgFemurLeft } from './SvgFemurLeft';
import { SvgFemurRight } from './SvgFemurRight';
import { SvgFootLeft } from './SvgFootLeft';
import { SvgFootRight } from './SvgFootRight';
import { SvgForearmLeft } from './SvgForearmLeft';
import { SvgForearmRight } from './SvgForearmRight';
import { SvgHandLeft } from './SvgHandLeft';
import { SvgHandRight } from './SvgHandRight';
import { SvgHeelLeft } from './SvgHeelLeft';
import { SvgHeelRight } from './SvgHeelRight';
import { SvgHipLeft } from './SvgHipLeft';
import { SvgHipRight } from './SvgHipRight';
import { SvgKneeLeft } from './SvgKneeLeft';
import { SvgKneeRight } from './SvgKneeRight';
import { SvgLumbarVertebra } from './SvgLumbarVertebra';
import { SvgMandible } from './SvgMandible';
import { SvgPelvis } from './SvgPelvis';
import { SvgRibCage } from './SvgRibCage';
import { SvgSacralVertebra } from './SvgSacralVertebra';
import { SvgScapulaLeft } from './SvgScapulaLeft';
import { SvgScapulaRight } from './SvgScapulaRight';
import { SvgShoulderLeft } from './SvgShoulderLeft';
import { SvgShoulderRight } from './SvgShoulderRight';
import { SvgSkull } from './SvgSkull';
import { SvgThoracicVertebra } from './SvgThoracicVertebra';
import { SvgTibiaFibulaLeft } from './SvgTibiaFibulaLeft';
import { SvgTibiaFibulaRight } from './SvgTibiaFibulaRight';
import { SvgUnselectableAreas } from './SvgUnselectableAreas';
import { SvgWristLeft } from './SvgWristLeft';
import { SvgWristRight } from './SvgWristRight';

/**
 * The prefix keeps bones apart from muscles once the tables are merged: Bone_ForearmLeft and
 * Muscle_ForearmLeft are both there, and under equal keys the table spread later would win. The
 * check at the end rejects a missing bone as well as a key that is no bone, so a new name in
 * BodyMapBone needs its entry here before the code compiles. Hips, knees, shoulders and elbows are
 * entries of their own, although a hip or knee covers the end of another bone.
 */
export const boneDrawings = {
  Bone_ArmLeft: SvgArmLeft,
  Bone_ArmRight: SvgArmRight,
  Bone_Pelvis: SvgPelvis,
  Bone_ForearmLeft: SvgForearmLeft,
  Bone_ForearmRight: SvgForearmRight,
  Bone_AnkleLeft: SvgAnkleLeft,
  Bone_AnkleRight: SvgAnkleRight,
  Bone_FemurLeft: SvgFemurLeft,
  Bone_FemurRight: SvgFemurRight,
  Bone_RibCage: SvgRibCage,
  Bone_HandLeft: SvgHandLeft,
  Bone_HandRight: SvgHandRight,
  Bone_HeelLeft: SvgHeelLeft,
  Bone_HeelRight: SvgHeelRight,
  Bone_WristLeft: SvgWristLeft,
  Bone_WristRight: SvgWristRight,
  Bone_TibiaFibulaLeft: SvgTibiaFibulaLeft,
  Bone_TibiaFibulaRight: SvgTibiaFibulaRight,
  Bone_Mandible: SvgMandible,
  Bone_FootLeft: SvgFootLeft,
  Bone_FootRight: SvgFootRight,
  Bone_ThoracicVertebra: SvgThoracicVertebra,
  Bone_LumbarVertebra: SvgLumbarVertebra,
  Bone_SacralVertebra: SvgSacralVertebra,
  Bone_ScapulaLeft: SvgScapulaLeft,
  Bone_ScapulaRight: SvgScapulaRight,
  Bone_ClavicleLeft: SvgClavicleLeft,
  Bone_ClavicleRight: SvgClavicleRight,
  Bone_Skull: SvgSkull,
  Bone_CervicalVertebra: SvgCervicalVertebra,
  Bone_ShoulderLeft: SvgShoulderLeft,
  Bone_ShoulderRight: SvgShoulderRight,
  Bone_ElbowLeft: SvgElbowLeft,
  Bone_ElbowRight: SvgElbowRight,
  Bone_KneeLeft: SvgKneeLeft,
  Bone_KneeRight: SvgKneeRight,
  Bone_HipLeft: SvgHipLeft,
  Bone_HipRight: SvgHipRight,
  Bone_UnselectableAreas: SvgUnselectableAreas,
} satisfies Record<`Bone_${BodyMapBone}`, PartDrawing>;
