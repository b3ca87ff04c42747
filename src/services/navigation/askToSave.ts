import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import { showGenericAlert } from '@/services/notices';

/**
 * The question before a form closes over changes that are not saved. Without `save` they cannot be saved as they are.
 * Cancelling it changes nothing; a form that is closed already comes back by `stay`.
 */
export function askToSave(save: (() => void) | undefined, drop: () => void, stay?: () => void): void {
  showGenericAlert(t(texts.saveChanges), '', [
    { text: t(texts.cancel), style: 'cancel', onPress: stay },
    { text: t(texts.doNotSave), onPress: drop },
    ...(save ? [{ text: t(texts.save), onPress: save }] : []),
  ]);
}
