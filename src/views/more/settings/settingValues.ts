import {
  defaultSettings,
  ProfileSettings,
  type SettingKey,
  settingKeys,
} from '@/services/domain/profileSettings';

export type SettingValues = Partial<Record<SettingKey, boolean | string>>;

type Profile = Record<string, string>;

/** What the app asks and shows. */
export const appKeys = [settingKeys.displayNativeCalendarEventsKey, settingKeys.requestRPE];

/** What the staff member is notified of. */
export const notificationKeys = [
  settingKeys.visitEnabledSettingKey,
  settingKeys.visitTypeSettingKey,
  settingKeys.trainerMessageEnabledSettingKey,
  settingKeys.newAppointmentEnabledSettingKey,
  settingKeys.messagesSettingKey,
] as const;

const isOn = (profile: Profile, key: SettingKey) => ProfileSettings.readSetting(profile, key) === 'true';

const readSwitches = (profile: Profile, keys: readonly SettingKey[]): SettingValues =>
  Object.fromEntries(keys.map((key) => [key, isOn(profile, key)]));

export const readAppSettings = (profile: Profile) => readSwitches(profile, appKeys);

/** While notices of visits are off, the choice of whose visits to be told of is forgotten. */
export function readNotificationSettings(profile: Profile): SettingValues {
  const { visitEnabledSettingKey: visits, visitTypeSettingKey: scope } = settingKeys;
  return {
    ...readSwitches(profile, notificationKeys),
    [scope]: isOn(profile, visits) ? ProfileSettings.readSetting(profile, scope) : defaultSettings[scope],
  };
}
