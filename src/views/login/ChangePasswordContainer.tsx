import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { ScreenProps, SignedOutRoutes } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { ChangePassword, type NewPassword } from './ChangePassword';
import { goOnAfterSignIn } from './permissionsPrompt';
import { useSubmission } from './useSubmission';

export function ChangePasswordContainer({ route }: ScreenProps<SignedOutRoutes, 'changePassword'>) {
  const { username } = route.params;
  const [loading, submit] = useSubmission();

  async function changePassword({
    currentPassword,
    newPassword,
    newPasswordConfirm,
  }: NewPassword): Promise<void> {
    if (!currentPassword || !newPassword || !newPasswordConfirm) {
      NotificationService.showError(t(texts.mandatoryDataMissing));
      return;
    }
    if (newPassword !== newPasswordConfirm) {
      NotificationService.showError(t(texts.passwordsDiffer));
      return;
    }
    dataOf(await RepositoryService.changePassword(username, currentPassword, newPassword));
    dataOf(await RepositoryService.login(username, newPassword, true));
    await goOnAfterSignIn(() => NavigationService.isOnTop(route.key));
  }

  return (
    <ChangePassword
      loading={loading}
      onSubmitNewPassword={(passwords) => void submit(() => changePassword(passwords))}
    />
  );
}
