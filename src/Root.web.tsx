import { type ComponentType, useEffect, useState } from 'react';

import { showAlert } from '@/device/alert';
import { loadFonts } from '@/device/fonts';
import { texts } from '@/i18n/texts';
import { missingSettings } from '@/services/ConfigurationService';
import { t } from '@/services/I18nService';
import { LoggingService } from '@/services/LoggingService';
import { type Credentials, Login } from '@/views/login/Login';
import { submittedEarly } from '@/views/login/submittedEarly';

import type { ExtendedSplashScreenProps } from './ExtendedSplashScreen';
import { initTexts } from './initTexts';

const hasKeptSession = () => localStorage.getItem('secure:token') !== null;

/** A kept session needs no form, and a build without its settings has to say so instead. */
const canStartWithForm = async () =>
  (await initTexts()) && missingSettings().length === 0 && !hasKeptSession();

/**
 * A browser has yet to load the app: whoever has to sign in gets the form at once, and the rest while filling it in.
 * What is submitted goes to the app's own form, which looks the same and carries on from there.
 */
export function Root() {
  // Undefined until the texts are there.
  const [startsWithForm, setStartsWithForm] = useState<boolean>();
  const [submitted, setSubmitted] = useState<Credentials>();
  const isAppNeeded = startsWithForm === false || submitted !== undefined;
  const [App, setApp] = useState<ComponentType<ExtendedSplashScreenProps>>();
  const [attempt, setAttempt] = useState(1);

  useEffect(() => {
    void canStartWithForm().then(setStartsWithForm);
  }, []);

  useEffect(() => {
    import('./ExtendedSplashScreen').then(
      ({ ExtendedSplashScreen }) => {
        // The form doesn't wait for the typeface: it is drawn in the phone's own.
        void loadFonts();
        setApp(() => ExtendedSplashScreen);
      },
      (error: unknown) => {
        LoggingService.error(error);
        const tryAgain = { text: t(texts.tryAgain), onPress: () => setAttempt(attempt + 1) };
        if (isAppNeeded) showAlert(t(texts.errorOccurredTryAgain), '', [tryAgain]);
      },
    );
  }, [isAppNeeded, attempt]);

  function submit(credentials: Credentials): void {
    submittedEarly.keep(credentials);
    setSubmitted(credentials);
  }

  const form = startsWithForm ? (
    <Login typed={submitted} loading={submitted !== undefined} onSubmitCredentials={submit} />
  ) : undefined;
  return App && isAppNeeded ? <App whileStarting={form} /> : form;
}
