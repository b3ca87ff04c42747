import type { ImageRequireSource } from 'react-native';

import {
  RPEtextureBored,
  RPEtextureChallenged,
  RPEtextureKO,
  RPEtextureLight,
  RPEtextureModerate,
  RPEtextureShaky,
} from '@/assets/trainingPictures';
import { I18nService, t } from '@/services/I18nService';

const pictures: (ImageRequireSource | undefined)[] = [
  undefined,
  RPEtextureBored,
  RPEtextureLight,
  RPEtextureLight,
  RPEtextureModerate,
  RPEtextureModerate,
  RPEtextureModerate,
  RPEtextureChallenged,
  RPEtextureChallenged,
  RPEtextureShaky,
  RPEtextureKO,
];

/** How hard an exercise was, 1 to 10, as a picture … */
export const getRPEImage = (value = 1): ImageRequireSource | undefined => pictures[value];

/** … and in words; empty for any other value. */
export const getRPELabel = (value: number | undefined): string =>
  I18nService.exists(`rpe_${value}`) ? t(`rpe_${value}`) : '';
