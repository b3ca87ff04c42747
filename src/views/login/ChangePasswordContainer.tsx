/*
 * Changes an expired password and signs in with the new one. The typed passwords are checked
 * first, then the change is sent, then the login, and each step runs only if the one before it did
 * not throw. A change whose answer got lost is settled by trying whether the new password signs
 * in.
 */
import { useRef } from 'react';

import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { ScreenProps, SignedOutRoutes } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import { isOutcomeUnknown, PlatformError } from '@/services/PlatformError';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { ChangePassword, type NewPassword } from './ChangePassword';
import { goOnAfterSignIn } from './permissionsPrompt';
import { useSubmission } from './useSubmission';

export function ChangePasswordContainer({ route }: ScreenProps<SignedOutRoutes, 'changePassword'>) {
  const { username } = route.params;
  const [loading, submit] = useSubmission();
  const changePassword = usePasswordChange(username);

  async function changeAndSignIn(passwords: NewPassword): Promise<void> {
    const { currentPassword, newPassword, newPasswordConfirm } = passwords;
    // Empty fields and differing passwords are told at once, before any request is made.
    if (!currentPassword || !newPassword || !newPasswordConfirm) {
      NotificationService.showError(t(texts.mandatoryDataMissing));
      return;
    }
    if (newPassword !== newPasswordConfirm) {
      NotificationService.showError(t(texts.passwordsDiffer));
      return;
    }
    await changePassword(currentPassword, newPassword);
    dataOf(await RepositoryService.login(username, newPassword, true));
    // The check lets the next step see whether this screen is still the one on top once the
    // requests are through.
    await goOnAfterSignIn(() => NavigationService.isOnTop(route.key));
  }

  return (
    <ChangePassword
      loading={loading}
      onSubmitNewPassword={(passwords) => void submit(() => changeAndSignIn(passwords))}
    />
  );
}

/** Where the answer gets lost, the new password signs in if it holds; the old one would be refused at the next try. */
function usePasswordChange(username: string) {
  // Remembers the new password of a change without an answer across several tries; a ref, because
  // nothing on the screen depends on it.
  const unanswered = useRef<string>(undefined);

  return async (currentPassword: string, newPassword: string): Promise<void> => {
    const change = async () => {
      try {
        dataOf(await RepositoryService.changePassword(username, currentPassword, newPassword));
      } catch (error) {
        if (isOutcomeUnknown(error)) unanswered.current = newPassword;
        // If the first try got through but its answer was lost, a second one with the same new
        // password is refused, as the current password no longer fits. That refusal therefore
        // counts as unknown too and leads to the sign-in below.
        throw unanswered.current === newPassword ? new PlatformError('', { isOutcomeUnknown: true }) : error;
      }
    };
    const signsIn = async () => {
      const answer = await RepositoryService.login(username, newPassword, true);
      // A login without an answer proves nothing either, so it leaves here and the remembered
      // password is kept for the next try.
      if (answer.isOutcomeUnknown) dataOf(answer);
      // A refused login shows that the new password does not hold, so later refusals are again
      // reported for what they are.
      if (answer.hasErrors()) unanswered.current = undefined;
      return !answer.hasErrors();
    };
    try {
      await change();
    } catch (error) {
      // A plain refusal does not get as far as a login. If the attempt to sign in fails itself,
      // the error of the change is the one explained.
      const holds = isOutcomeUnknown(error) && (await signsIn().catch(() => false));
      if (!holds) throw new PlatformError(NotificationService.explainFailedSave(error));
    }
  };
}
