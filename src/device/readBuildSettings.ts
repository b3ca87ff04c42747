/** The settings that a build reads from its environment; `app.config.ts` hands them to the app. */
const buildSettingNames = [
  'ENVIRONMENT',
  'API_APP_ID',
  'API_APP_NAME',
  'API_URL',
  'API_URL_ASSESSMENTS',
  'API_URL_MESSENGER',
  'API_URL_CALENDAR',
  'API_URL_WORKOUT',
  'API_URL_CORE',
  'API_URL_BOOKING',
  'I18N_SUPPORTED_CULTURES',
  'I18N_FALLBACK_CULTURE',
  'ONESIGNAL_APPID',
  'DEFAULT_ACCOUNT_USERNAME',
  'DEFAULT_ACCOUNT_PASSWORD',
] as const;

export type BuildSettings = Record<(typeof buildSettingNames)[number], string>;

/** The first source that has a setting wins; one that none has is the empty text. */
export function readBuildSettings(...sources: (Record<string, unknown> | undefined)[]): BuildSettings {
  const read = (name: string) =>
    sources.map((source) => source?.[name]).find((value) => typeof value === 'string');
  return Object.fromEntries(buildSettingNames.map((name) => [name, read(name) ?? ''])) as BuildSettings;
}
