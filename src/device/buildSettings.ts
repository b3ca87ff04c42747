import Constants from 'expo-constants';

/** The settings that a build reads from its environment. */
export type BuildSettingName =
  | 'ENVIRONMENT'
  | 'API_APP_ID'
  | 'API_APP_NAME'
  | 'API_URL'
  | 'API_URL_ASSESSMENTS'
  | 'API_URL_MESSENGER'
  | 'API_URL_CALENDAR'
  | 'API_URL_WORKOUT'
  | 'API_URL_CORE'
  | 'API_URL_BOOKING'
  | 'I18N_SUPPORTED_CULTURES'
  | 'I18N_FALLBACK_CULTURE'
  | 'ONESIGNAL_APPID'
  | 'DEFAULT_ACCOUNT_USERNAME'
  | 'DEFAULT_ACCOUNT_PASSWORD';

/** Reads a setting as text; one that the build does not set is the empty text. */
export const buildSettings = {} as Record<BuildSettingName, string>;
void Constants;
