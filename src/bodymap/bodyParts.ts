import { enGB } from '@/i18n/en-GB';
import {
  bodyGroupCategories,
  type BodyGroupCategory,
  bodyMapKinds,
  type BodyMapPartKey,
  type BodyMapType,
} from '@/services/domain/bodyMap';
import { getBodyMapPartsi18nMap } from '@/services/training/bodyPartNames';

import { boneDrawings } from './bones/drawings';
import type { PartDrawing } from './createDrawing';
import { muscleGroupDrawings } from './muscleGroups/drawings';
import { muscleDrawings } from './muscles/drawings';
import { organDrawings } from './organs/drawings';

/** One part of the body, as the canvas draws it and reports it when it is touched. */
export interface BodyMapPart {
  type: BodyMapPartKey;
  component: PartDrawing;
  /** Empty when the names in use lack it. */
  name: string;
  selected: boolean;
}

/** Some parts have no name, or nothing that can be touched. */
export const isButton = ({ name, component }: BodyMapPart) => !!name && component.polygons.length > 0;

/** From parts to their names; the parts without the prefix that tells their kind. */
type Names = Readonly<Record<string, string>>;

/** Parts that are not drawn yet have no entry, and stand in no list. */
export const bodyPartComponents: Partial<Record<BodyMapPartKey, PartDrawing>> = {
  ...muscleGroupDrawings,
  ...muscleDrawings,
  ...boneDrawings,
  ...organDrawings,
};

/** The few parts whose English name differs from the text that the app shows. */
const ownEnglishNames: Partial<Record<BodyMapType, Names>> = {
  MuscleGroup: { AbdomenTransverse: '', Diaphragm: '', RotatorCuff: 'RotatorCuff' },
  Muscle: { LowerBack: 'Lower back' },
};

const getEnglishNames = (type: BodyMapType): Names => ({
  ...getBodyMapPartsi18nMap(type, (key) => enGB[key as keyof typeof enGB]),
  ...ownEnglishNames[type],
});

export function getBodyPartName(key: BodyMapPartKey, type: BodyMapType, names: Names): string {
  const { prefix } = bodyMapKinds[type];
  return (key.startsWith(prefix) && names[key.slice(prefix.length)]) || '';
}

function drawnParts(keys: readonly BodyMapPartKey[], type: BodyMapType, names: Names, selected: boolean) {
  return keys.flatMap((key): BodyMapPart[] => {
    const component = bodyPartComponents[key];
    return component ? [{ type: key, component, name: getBodyPartName(key, type, names), selected }] : [];
  });
}

/** All parts of one kind, none selected; with English names unless others are given. */
export function getBodyMapParts(type: BodyMapType, names = getEnglishNames(type)): BodyMapPart[] {
  const { parts, prefix } = bodyMapKinds[type];
  const keys = Object.values(parts).map((part) => `${prefix}${part}` as BodyMapPartKey);
  return drawnParts(keys, type, names, false);
}

/** These parts alone, all of them selected. */
export const getBodyMapMedicalProblems = (
  keys: readonly BodyMapPartKey[],
  type: BodyMapType,
  names: Names = {},
): BodyMapPart[] => drawnParts(keys, type, names, true);

/** The same parts, with those of one region selected. */
export function getSelectedBodyPartsFromBodyGroupCategory(
  category: BodyGroupCategory,
  parts: readonly BodyMapPart[],
): BodyMapPart[] {
  const keys: readonly BodyMapPartKey[] = bodyGroupCategories[category];
  return parts.map((part) => ({ ...part, selected: keys.includes(part.type) }));
}
