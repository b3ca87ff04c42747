import { openAppSettings } from '@/services/CommonUtils';
import { I18nService } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';

/** Where the phone doesn't let the app ask any more, only its own settings help. */
export function askForPhoneSettings(reason: 'S402' | 'S403', onCancel?: () => void): void {
  NotificationService.showAlertPrompt(
    I18nService.t('S401'),
    I18nService.t(reason),
    I18nService.t('S400'),
    () => void openAppSettings().catch(NotificationService.showFailure),
    onCancel,
  );
}
