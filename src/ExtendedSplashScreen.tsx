/*
 * Runs the start-up while a placeholder stands there, then shows the app, an error page or a
 * refusal. An effect calls start(), and the value it settles on picks the page and hides the
 * native splash screen. A retry raises the attempt counter, which runs the effect again. Once the
 * app is up, AppTree puts it inside an error boundary and a navigation container whose callbacks
 * track the screens.
 */
import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';

import { ErrorBoundary } from '@/components/status/ErrorBoundary';
import { Colors } from '@/components/theme/older/Colors';
import { loadFonts } from '@/device/fonts';
import { splashScreen } from '@/device/splashScreen';
import { texts } from '@/i18n/texts';
import { AnalyticsService } from '@/services/AnalyticsService';
import { missingSettings } from '@/services/ConfigurationService';
import { UserProvider } from '@/services/contexts/UserContext';
import { DeviceUtils } from '@/services/DeviceUtils';
import { t } from '@/services/I18nService';
import { LoggingService } from '@/services/LoggingService';
import { NavigationService } from '@/services/navigation/NavigationService';

import { App } from './App';
import { AppService } from './AppService';
import { ErrorFallback } from './ErrorFallback';
import { StartError } from './StartError';

const { navigationRef } = NavigationService;
/**
 * The container paints no background of its own, so the one that App lays behind its stacks shows
 * through.
 */
const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: 'transparent' } };

/**
 * 'failed' may offer another try, 'blocked' never does.
 */
type Start = 'starting' | 'succeeded' | 'failed' | 'blocked';

async function start(): Promise<Start> {
  // A missing typeface is no reason not to start.
  const fonts = loadFonts().catch((error: unknown) => LoggingService.error(error));
  const succeeded = AppService.isInitialized() || (await AppService.init());
  // The typeface loads alongside the services; waiting here keeps the first page from being drawn
  // before it is there or has failed.
  await fonts;
  // Asked before the result is looked at: a rooted phone gets the refusal even if the services
  // failed too.
  if (await DeviceUtils.isRooted()) return 'blocked';
  return succeeded ? 'succeeded' : 'failed';
}

function startErrorText(): string {
  const missing = missingSettings();
  if (missing.length > 0) return `This build lacks settings: ${missing.join(', ')}`;
  return AppService.i18nIsInitialized
    ? t(texts.errorOccurredTryAgain)
    : 'An error occured. Please try again.';
}

export interface ExtendedSplashScreenProps {
  /** Stands there until the app does. */
  whileStarting?: ReactNode;
}

/** What the phone shows from the launch on: the start-up, then the app or the reason why there is none. */
export function ExtendedSplashScreen({
  whileStarting = <View style={styles.starting} />,
}: ExtendedSplashScreenProps) {
  const [state, setState] = useState<Start>('starting');
  const [attempt, setAttempt] = useState(1);
  // Worked out at each render, as init() changes the flag outside of React's state. The button's
  // label needs the texts, and missing settings don't turn up by trying again.
  const canTryAgain = AppService.i18nIsInitialized && missingSettings().length === 0;

  // The catch stands before the then, so that a rejected start also ends in a page and hides the
  // splash screen. During a retry the state stays 'failed', which leaves the error page up until
  // the new result is in.
  useEffect(() => {
    void start()
      .catch((error: unknown): Start => {
        LoggingService.error(error);
        return 'failed';
      })
      .then((result) => {
        setState(result);
        splashScreen.hide();
      });
  }, [attempt]);

  if (state === 'starting') return whileStarting;
  return (
    <SafeAreaProvider initialMetrics={initialWindowMetrics}>
      <StatusBar barStyle="dark-content" />
      {state === 'succeeded' && <AppTree />}
      {state === 'failed' && (
        <StartError
          text={startErrorText()}
          onRetry={canTryAgain ? () => setAttempt(attempt + 1) : undefined}
        />
      )}
      {state === 'blocked' && <StartError text={t(texts.cannotAccessApp)} />}
    </SafeAreaProvider>
  );
}

function AppTree() {
  const lastView = useRef<string | undefined>(undefined);

  // The first view is only remembered, not tracked, so that onStateChange has something to compare
  // with.
  function onReady(): void {
    lastView.current = NavigationService.getCurrentView();
    NavigationService.setReady();
  }

  function onStateChange(): void {
    const view = NavigationService.getCurrentView();
    // The navigation state also changes without a change of view. Going from A to A sends nothing,
    // from A to B sends B; after an undefined view, A counts as new again.
    if (view && view !== lastView.current) void AnalyticsService.trackScreenView(view);
    lastView.current = view;
  }

  return (
    <ErrorBoundary renderFallback={(tryAgain) => <ErrorFallback onRetry={tryAgain} />}>
      <NavigationContainer
        ref={navigationRef}
        theme={theme}
        documentTitle={{ enabled: false }}
        onReady={onReady}
        onStateChange={onStateChange}
      >
        <UserProvider>
          <App />
        </UserProvider>
      </NavigationContainer>
    </ErrorBoundary>
  );
}

const styles = StyleSheet.create({
  starting: { flex: 1, backgroundColor: Colors.backgroundLight },
});
