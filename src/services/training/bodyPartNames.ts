import {
  BodyMapApparatus,
  BodyMapBone,
  BodyMapMuscle,
  BodyMapMuscleGroup,
  BodyMapType,
} from '@/services/domain/bodyMap';
import { t } from '@/services/I18nService';

/** The texts of muscles, bones and organs have keys that begin with these words. */
const families = {
  [BodyMapType.MuscleGroup]: { parts: BodyMapMuscleGroup, key: 'muscle' },
  [BodyMapType.Muscle]: { parts: BodyMapMuscle, key: 'muscle' },
  [BodyMapType.Bone]: { parts: BodyMapBone, key: 'bone' },
  [BodyMapType.CardioRespiratory]: { parts: BodyMapApparatus, key: 'apparatus' },
} as const;

/** From the parts of one kind to their names. */
export function getBodyMapPartsi18nMap(type: BodyMapType): Record<string, string> {
  const { parts, key } = families[type];
  return Object.fromEntries(
    Object.values(parts)
      .filter((part) => part !== BodyMapBone.UnselectableAreas)
      .map((part) => [part, t(`${key}_${part.toLowerCase()}`)]),
  );
}
