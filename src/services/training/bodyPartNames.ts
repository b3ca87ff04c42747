import type { TextKey } from '@/i18n/TextKey';
import { BodyMapBone, bodyMapKinds, type BodyMapType } from '@/services/domain/bodyMap';
import { t } from '@/services/I18nService';

/** The texts of muscles, bones and organs have keys that begin with these words. */
const textFamilies = {
  MuscleGroup: 'muscle',
  Muscle: 'muscle',
  Bone: 'bone',
  CardioRespiratory: 'apparatus',
} as const;

/** From the parts of one kind to their names, in the culture of the app unless others are looked up. */
export function getBodyMapPartsi18nMap(
  type: BodyMapType,
  getText: (key: TextKey) => string = t,
): Record<string, string> {
  return Object.fromEntries(
    Object.values(bodyMapKinds[type].parts)
      .filter((part) => part !== BodyMapBone.UnselectableAreas)
      .map((part) => [part, getText(`${textFamilies[type]}_${part.toLowerCase()}`)]),
  );
}
