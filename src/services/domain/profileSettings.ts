/** The keys of the staff member's own settings; each but the last is also the key of its label. */
export const settingKeys = {
  visitEnabledSettingKey: 'kvc_pushnotification_provisits',
  visitTypeSettingKey: 'kvc_pushnotification_provisitstype',
  trainerMessageEnabledSettingKey: 'kvc_pushnotification_trainermessage',
  newAppointmentEnabledSettingKey: 'kvc_pushnotification_proappointment',
  messagesSettingKey: 'kvc_pushnotification_promessages',
  staffAssignedSettingKey: 'kvc_pushnotification_prouserstaffchanged',
  displayNativeCalendarEventsKey: 'kvc_display_native_calendar_events',
  requestRPE: 'kvc_training_tracking_request_rpe',
} as const;
export type SettingKey = (typeof settingKeys)[keyof typeof settingKeys];

/** Which contacts' visits are notified. */
export const notificationTypes = {
  contactsWithTasksAssignedToMeOrMyRoles: 'ContactsWithTasksAssignedToMeOrToMyRoles',
  myContacts: 'MyContacts',
} as const;

/** Holds for every setting that the profile has no text for. */
export const defaultSettings: Record<SettingKey, boolean | string> = {
  [settingKeys.visitEnabledSettingKey]: true,
  [settingKeys.visitTypeSettingKey]: notificationTypes.contactsWithTasksAssignedToMeOrMyRoles,
  [settingKeys.trainerMessageEnabledSettingKey]: true,
  [settingKeys.newAppointmentEnabledSettingKey]: true,
  [settingKeys.messagesSettingKey]: true,
  [settingKeys.staffAssignedSettingKey]: true,
  [settingKeys.displayNativeCalendarEventsKey]: false,
  [settingKeys.requestRPE]: true,
};

/** A profile of texts, or a screen's own values. */
type Settings = Record<string, string | boolean | null | undefined>;

const allKeys = Object.values(settingKeys);

export const ProfileSettings = {
  /** The text of a setting: of a switch "true" or "false". */
  readSetting: (profile: Record<string, string> | undefined, key: SettingKey): string =>
    profile?.[key] || String(defaultSettings[key]),

  /** Every key asked for, with its value, or with its default where there is none. */
  getDefaultSettingsToSave(keys: readonly string[], values: Settings = {}): Record<string, string | boolean> {
    const known = allKeys.filter((key) => keys.includes(key));
    return Object.fromEntries(known.map((key) => [key, values[key] ?? defaultSettings[key]]));
  },

  /** Whether the platform's profile lacks a setting. */
  shouldUpdateSettings: (profile: Settings = {}): boolean => !allKeys.every((key) => profile[key]),

  filterKeys: <Value>(keys: readonly string[], values: Record<string, Value>): Record<string, Value> =>
    Object.fromEntries(Object.entries(values).filter(([key]) => keys.includes(key))),
};
