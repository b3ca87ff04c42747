/*
 * Names the parts of the body in four kinds and builds the keys and regions on those names. Each
 * list serves twice, as an object at run time and as a union type of the same name, so a part is
 * written once. A key is the prefix of the kind followed by the name of the part; `BodyMapPartKey`
 * spells the prefixes for the compiler and `bodyMapKinds` for running code, so a change to one
 * needs the same change in the other.
 */
import { sameAsNames, type ValueOf } from './tables';

/** The parts of the body by name. Lists of them follow the order here. */

export const BodyMapType = sameAsNames('MuscleGroup', 'Muscle', 'Bone', 'CardioRespiratory');
/**
 * The index of `bodyMapKinds`: a kind added above does not compile until it has its parts and
 * prefix there.
 */
export type BodyMapType = ValueOf<typeof BodyMapType>;

/**
 * A group added here joins `TotalBody` by itself, at the same place in the order; the other
 * regions are written out by hand.
 */
export const BodyMapMuscleGroup = sameAsNames(
  'Abdominals',
  'Adductors',
  'Biceps',
  'Calves',
  'Deltoids',
  'Forearms',
  'Gluteus',
  'Hamstrings',
  'IleoPsoas',
  'LateralsBack',
  'LowerBack',
  'Oblique',
  'Paravertebrals',
  'Pectorals',
  'Quadriceps',
  'RotatorCuff',
  'Trapezius',
  'Triceps',
  'AbdomenTransverse',
  'Diaphragm',
);
export type BodyMapMuscleGroup = ValueOf<typeof BodyMapMuscleGroup>;

/**
 * "LowerBack" and "Abdominals" are muscle groups as well, so the bare name means the group and
 * "Muscle_LowerBack" the muscle.
 */
export const BodyMapMuscle = sameAsNames(
  'TrapeziusLeft',
  'TrapeziusRight',
  'DeltoidLeft',
  'DeltoidRight',
  'ParavertebralLeft',
  'ParavertebralRight',
  'TricepLeft',
  'TricepRight',
  'UpperBackLeft',
  'UpperBackRight',
  'LowerBack',
  'ForearmLeft',
  'ForearmRight',
  'GluteusLeft',
  'GluteusRight',
  'HamstringLeft',
  'HamstringRight',
  'CalfLeft',
  'CalfRight',
  'AchillesTendonLeft',
  'AchillesTendonRight',
  'RotatorCuffLeft',
  'RotatorCuffRight',
  'PectoralLeft',
  'PectoralRight',
  'BicepLeft',
  'BicepRight',
  'ObliqueLeft',
  'ObliqueRight',
  'Abdominals',
  'QuadricepLeft',
  'QuadricepRight',
  'AdductorLeft',
  'AdductorRight',
  'PeroneusLeft',
  'PeroneusRight',
  'IleopsoasLeft',
  'IleopsoasRight',
  'TibialisAnteriorLeft',
  'TibialisAnteriorRight',
);
export type BodyMapMuscle = ValueOf<typeof BodyMapMuscle>;

/**
 * "ForearmLeft" and "ForearmRight" are muscles too; only "Bone_" and "Muscle_" keep their keys
 * apart.
 */
export const BodyMapBone = sameAsNames(
  'ArmLeft',
  'ArmRight',
  'Pelvis',
  'ForearmLeft',
  'ForearmRight',
  'AnkleLeft',
  'AnkleRight',
  'FemurLeft',
  'FemurRight',
  'RibCage',
  'HandLeft',
  'HandRight',
  'HeelLeft',
  'HeelRight',
  'WristLeft',
  'WristRight',
  'TibiaFibulaLeft',
  'TibiaFibulaRight',
  'Mandible',
  'FootLeft',
  'FootRight',
  'ThoracicVertebra',
  'LumbarVertebra',
  'SacralVertebra',
  'ScapulaLeft',
  'ScapulaRight',
  'ClavicleLeft',
  'ClavicleRight',
  'Skull',
  'CervicalVertebra',
  'ShoulderLeft',
  'ShoulderRight',
  'ElbowLeft',
  'ElbowRight',
  'KneeLeft',
  'KneeRight',
  'HipLeft',
  'HipRight',
  'UnselectableAreas',
);
export type BodyMapBone = ValueOf<typeof BodyMapBone>;

/** Disorders by organ system. */
export const BodyMapApparatus = sameAsNames(
  'CirculatoryDiseases',
  'CardiovascularDiseases',
  'BrainDisorders',
  'EndocrineDisorders',
  'LiverDiseases',
  'GastrointestinalDiseases',
  'NeurologicalDiseases',
  'RespiratoryDiseases',
  'UrogenitalDiseases',
);
/**
 * Belongs to the kind `CardioRespiratory`, yet its keys begin with "Apparatus_", as in
 * "Apparatus_BrainDisorders"; the prefix cannot be derived from the kind's name.
 */
export type BodyMapApparatus = ValueOf<typeof BodyMapApparatus>;

/** Tells the parts of all kinds apart: muscles and muscle groups share names. */
export type BodyMapPartKey =
  BodyMapMuscleGroup | `Muscle_${BodyMapMuscle}` | `Bone_${BodyMapBone}` | `Apparatus_${BodyMapApparatus}`;

/** The parts of every kind, and how the keys of that kind begin. */
export const bodyMapKinds: Record<BodyMapType, { parts: Readonly<Record<string, string>>; prefix: string }> =
  {
    MuscleGroup: { parts: BodyMapMuscleGroup, prefix: '' },
    Muscle: { parts: BodyMapMuscle, prefix: 'Muscle_' },
    Bone: { parts: BodyMapBone, prefix: 'Bone_' },
    CardioRespiratory: { parts: BodyMapApparatus, prefix: 'Apparatus_' },
  };

/** Regions of the body, each a set of muscle groups. */
export const bodyGroupCategories = {
  LateralBody: ['LateralsBack', 'Adductors', 'Oblique'],
  LowerBody: ['Gluteus', 'Quadriceps', 'Calves', 'IleoPsoas'],
  TotalBody: Object.values(BodyMapMuscleGroup),
  UpperBody: ['Triceps', 'Deltoids', 'Paravertebrals', 'Biceps', 'Forearms', 'Pectorals', 'Abdominals'],
} satisfies Record<string, BodyMapMuscleGroup[]>;
/**
 * Stays a union of the four region names because the object uses `satisfies`; an annotation as
 * `Record<string, …>` would widen it to `string`. Regions may overlap: "Biceps" is in `UpperBody`
 * and `TotalBody`.
 */
export type BodyGroupCategory = keyof typeof bodyGroupCategories;
