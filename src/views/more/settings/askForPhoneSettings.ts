import type { TextKey } from '@/i18n/TextKey';
import { texts } from '@/i18n/texts';
import { openAppSettings } from '@/services/CommonUtils';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';

/** Where the phone doesn't let the app ask any more, only its own settings help. */
export function askForPhoneSettings(reason: TextKey, onCancel?: () => void): void {
  NotificationService.showAlertPrompt(
    t(texts.permissionRequired),
    t(reason),
    t(texts.goToSettings),
    () => void openAppSettings().catch(NotificationService.showFailure),
    onCancel,
  );
}
