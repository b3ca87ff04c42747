import { useState } from 'react';

import { I18nService } from '@/services/I18nService';
import { LoggingService } from '@/services/LoggingService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { ScreenProps, SignedOutRoutes } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { ChangePassword, type NewPassword } from './ChangePassword';
import { messageOf } from './messageOf';
import { goOnAfterSignIn } from './permissionsPrompt';

export function ChangePasswordContainer({ route }: ScreenProps<SignedOutRoutes, 'changePassword'>) {
  const { username } = route.params;
  const [loading, setLoading] = useState(false);

  async function changePassword({
    currentPassword,
    newPassword,
    newPasswordConfirm,
  }: NewPassword): Promise<void> {
    if (!currentPassword || !newPassword || !newPasswordConfirm) {
      NotificationService.showError(I18nService.t('S136'));
      return;
    }
    if (newPassword !== newPasswordConfirm) {
      NotificationService.showError(I18nService.t('S137'));
      return;
    }
    const changed = await RepositoryService.changePassword(username, currentPassword, newPassword);
    const response = changed.hasErrors()
      ? changed
      : await RepositoryService.login(username, newPassword, true);
    if (response.hasErrors()) NotificationService.showError(messageOf(response));
    else await goOnAfterSignIn(() => NavigationService.isOnTop(route.key));
  }

  async function onSubmitNewPassword(passwords: NewPassword): Promise<void> {
    setLoading(true);
    try {
      await changePassword(passwords);
    } catch (error) {
      LoggingService.error(error);
      NotificationService.showError(I18nService.t('S30'));
    } finally {
      setLoading(false);
    }
  }

  return <ChangePassword loading={loading} onSubmitNewPassword={onSubmitNewPassword} />;
}
