/*
 * Brings up the texts, the repository, notifications and analytics in that order, and keeps one
 * flag for each. A step is skipped once its flag is true, so another init() repeats only what has
 * not come up yet. A step that throws ends the run and is logged, while one that merely answers
 * false leaves its flag down and lets the next ones run. Either way the caller gets a boolean read
 * from the flags.
 */
import { AnalyticsService } from '@/services/AnalyticsService';
import { ConfigurationService, missingSettings } from '@/services/ConfigurationService';
import { DeviceService } from '@/services/DeviceService';
import { I18nService } from '@/services/I18nService';
import { LoggingService } from '@/services/LoggingService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { initTexts } from './initTexts';

/** Starts the services that the app cannot do without, one after the other; once more only those that failed. */
export const AppService = {
  i18nIsInitialized: false,
  repoIsInitialized: false,
  notificationIsInitialized: false,
  analyticsInitialized: false,

  isInitialized: (): boolean =>
    AppService.i18nIsInitialized &&
    AppService.repoIsInitialized &&
    AppService.notificationIsInitialized &&
    AppService.analyticsInitialized,

  /** True when all of them came up. */
  async init(): Promise<boolean> {
    try {
      await start();
    } catch (error) {
      LoggingService.error(error);
    }
    return AppService.isInitialized();
  },
};

async function start(): Promise<void> {
  const settings = ConfigurationService;
  // Texts go first, so that when a later step fails the start-up screen can already give the
  // reason in translation.
  AppService.i18nIsInitialized ||= await initTexts();

  const missing = missingSettings();
  // Thrown before the repository is handed its URLs; init() logs it and answers false, as the
  // later flags are still down.
  if (missing.length > 0) throw new Error(`This build lacks settings: ${missing.join(', ')}`);

  AppService.repoIsInitialized ||= await RepositoryService.init({
    apiAppId: settings.apiAppId,
    apiAppName: settings.apiAppName,
    apiUrl: settings.apiUrl,
    apiUrlMessenger: settings.apiUrlMessenger,
    apiUrlCalendar: settings.apiUrlCalendar,
    apiUrlWorkout: settings.apiUrlWorkout,
    apiUrlCore: settings.apiUrlCore,
    apiUrlBooking: settings.apiUrlBooking,
    culture: I18nService.currentCulture,
    devicePlatform: DeviceService.getPlaform(),
    appVersion: DeviceService.getAppVersion(),
    // Does nothing while navigation is not set up; App looks at isSessionExpired again once the
    // main stack shows.
    onSessionExpired: () => {
      if (NavigationService.isInitialized()) NavigationService.goToLogout(true);
    },
  });
  AppService.notificationIsInitialized ||= NotificationService.init({
    oneSignalAppId: settings.oneSignalAppId,
  });
  AppService.analyticsInitialized ||= await AnalyticsService.init({ environment: settings.environment });
}
