import type { BuildSettings } from '../src/device/readBuildSettings';
import { cultures } from '../src/i18n/cultures';

export type SettingValues = Record<string, string | undefined>;

/** The phone that a browser plays. */
interface PlayedPhone {
  /** "android" or "ios". */
  DEVICE_PLATFORM: string;
  /** Android's API level or iOS's major version; a current one when empty. */
  DEVICE_OS_VERSION: string;
}

/** What lets the app run against the stand-in platform; the chosen values win. */
export function settingsForSandbox(address: string, chosen: SettingValues): Record<string, string> {
  const defaults: BuildSettings & PlayedPhone = {
    ENVIRONMENT: 'development',
    API_APP_ID: '3f6c1b52-7d0e-4a7b-9a45-0c6a2f8e11d7',
    API_APP_NAME: 'KelvoraPro',
    API_URL: `${address}/platform/general`,
    API_URL_ASSESSMENTS: `${address}/platform/general`,
    API_URL_CORE: `${address}/platform/core`,
    API_URL_CALENDAR: `${address}/platform/calendar`,
    API_URL_BOOKING: `${address}/platform/booking`,
    API_URL_WORKOUT: `${address}/platform/workout`,
    API_URL_MESSENGER: `${address}/platform/messenger`,
    I18N_SUPPORTED_CULTURES: Object.keys(cultures).join(';'),
    I18N_FALLBACK_CULTURE: 'en-GB',
    ONESIGNAL_APPID: '00000000-0000-4000-8000-000000000000',
    DEFAULT_ACCOUNT_USERNAME: 'sofia.lindgren@kelvora.example',
    DEFAULT_ACCOUNT_PASSWORD: 'Training24!',
    DEVICE_PLATFORM: 'android',
    DEVICE_OS_VERSION: '',
  };
  return Object.fromEntries(Object.entries(defaults).map(([name, value]) => [name, chosen[name] ?? value]));
}
