import { buildSettings } from '@/device/buildSettings';

const username = buildSettings.DEFAULT_ACCOUNT_USERNAME;
const password = buildSettings.DEFAULT_ACCOUNT_PASSWORD;

/** What was settled when the app was built. */
export const ConfigurationService = {
  /** A build that doesn't say it is one for customers. */
  environment: buildSettings.ENVIRONMENT || 'production',
  apiAppId: buildSettings.API_APP_ID,
  apiAppName: buildSettings.API_APP_NAME,
  apiUrl: buildSettings.API_URL,
  apiUrlAssessments: buildSettings.API_URL_ASSESSMENTS,
  apiUrlMessenger: buildSettings.API_URL_MESSENGER,
  apiUrlCalendar: buildSettings.API_URL_CALENDAR,
  apiUrlWorkout: buildSettings.API_URL_WORKOUT,
  apiUrlCore: buildSettings.API_URL_CORE,
  apiUrlBooking: buildSettings.API_URL_BOOKING,
  supportedCultures: buildSettings.I18N_SUPPORTED_CULTURES.split(';'),
  fallbackCulture: buildSettings.I18N_FALLBACK_CULTURE,
  oneSignalAppId: buildSettings.ONESIGNAL_APPID,
  /** The account that pre-fills the sign-in form; either both fields are there or none. */
  defaultAccountUsername: username && password ? username : undefined,
  defaultAccountPassword: username && password ? password : undefined,
};

const neededSettings = [
  'API_APP_ID',
  'API_APP_NAME',
  'API_URL',
  'API_URL_MESSENGER',
  'API_URL_CALENDAR',
  'API_URL_WORKOUT',
  'API_URL_CORE',
  'API_URL_BOOKING',
  'ONESIGNAL_APPID',
] as const;

/** The names of the settings that the app cannot work without and that this build lacks. */
export function missingSettings(): string[] {
  return neededSettings.filter((name) => !buildSettings[name]);
}
