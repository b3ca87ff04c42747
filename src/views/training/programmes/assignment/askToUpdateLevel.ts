import { texts } from '@/i18n/texts';
import type { BiometricMeasurement } from '@/services/domain/biometrics';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';

/** Gives whether the member is from now on at the level of the programme. It is assigned in any case. */
export const askToUpdateLevel = (
  { displayValue: present = '' }: BiometricMeasurement,
  { displayValue: ofProgramme = '' }: BiometricMeasurement,
) =>
  new Promise<boolean>((resolve) =>
    NotificationService.showGenericAlert(
      t(texts.newProgramme),
      t(texts.programmeLevelDiffers, ofProgramme, present),
      [
        { text: t(texts.update), onPress: () => resolve(true) },
        { text: t(texts.doNotUpdate), onPress: () => resolve(false) },
      ],
    ),
  );
