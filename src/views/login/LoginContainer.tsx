/*
 * Signs an account in with a name and password, either typed into the form or handed over once by
 * submittedEarly. Both ways run signIn inside submit, which lets one attempt run at a time and
 * reports what signIn throws. An accepted account goes on to the permissions prompt or the
 * facilities.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';

import { CommonStyles } from '@/components/theme/older/CommonStyles';
import { texts } from '@/i18n/texts';
import { apiErrorFields } from '@/services/domain/platform';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { ScreenProps, SignedOutRoutes } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PlatformError } from '@/services/PlatformError';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { type Credentials, Login } from './Login';
import { goOnAfterSignIn } from './permissionsPrompt';
import { submittedEarly } from './submittedEarly';
import { useSubmission } from './useSubmission';

/**
 * The element type admits undefined so that includes accepts an error whose field is missing.
 */
const passwordExpiry: (string | undefined)[] = [
  apiErrorFields.passwordExpired,
  apiErrorFields.passwordMustBeChanged,
];
const isPasswordExpiry = (error: unknown) =>
  error instanceof PlatformError && passwordExpiry.includes(error.field);

export function LoginContainer({ route }: ScreenProps<SignedOutRoutes, 'login'>) {
  // A kept session was restored: the app root leaves this screen at once.
  const [wasRestored] = useState(() => RepositoryService.isUserLoggedIn());
  const [early] = useState(() => submittedEarly.take());
  // With early credentials the form is busy from its first render, before the effect below has
  // started the submission; submit clears the flag when it ends.
  const [loading, submit] = useSubmission(early !== undefined);

  const sessionExpired = route.params?.sessionExpired;
  useEffect(() => {
    if (sessionExpired) NotificationService.showErrorImmediately(t(texts.sessionExpired));
  }, [sessionExpired]);

  async function signIn({ username, password }: Credentials): Promise<void> {
    if (!username || !password) {
      NotificationService.showError(t(texts.enterEmailAndPassword));
      return;
    }
    try {
      dataOf(await RepositoryService.login(username, password, true));
    } catch (error) {
      // Other errors go on to submit, which shows them; a password that has to be changed opens
      // its own screen instead.
      if (!isPasswordExpiry(error)) throw error;
      NavigationService.goToChangePassword(username);
      return;
    }
    // An accepted account without facilities stays on this form. Otherwise the next screen opens
    // only if this route is still on top once the device's prompt flag has been read.
    if (RepositoryService.getLoggedUserFacilities().length === 0)
      NotificationService.showError(t(texts.cannotAccessApp));
    else await goOnAfterSignIn(() => NavigationService.isOnTop(route.key));
  }

  const submitEarly = useEffectEvent(() => {
    if (early) void submit(() => signIn(early));
  });
  useEffect(() => submitEarly(), []);

  if (wasRestored) return <View style={CommonStyles.fullScreenView} />;
  return (
    <Login
      typed={early}
      loading={loading}
      onSubmitCredentials={(credentials) => void submit(() => signIn(credentials))}
    />
  );
}
