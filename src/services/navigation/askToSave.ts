import { I18nService } from '@/services/I18nService';
import { showGenericAlert } from '@/services/notices';

/**
 * The question before a form closes over changes that are not saved. Cancelling it changes nothing. Without `save` they
 * cannot be saved as they are.
 */
export function askToSave(save: (() => void) | undefined, drop: () => void): void {
  showGenericAlert(I18nService.t('S389'), '', [
    { text: I18nService.t('S64'), style: 'cancel' },
    { text: I18nService.t('S390'), onPress: drop },
    ...(save ? [{ text: I18nService.t('S108'), onPress: save }] : []),
  ]);
}
