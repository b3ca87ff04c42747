/*
 * Connects the notification screen to the staff member's rights, the stored settings and the
 * phone's permission. A change first makes sure that the phone has been asked where needed, and
 * only then goes to the settings record, which saves it. The new value comes back to the screen
 * through that record.
 */
import { useState } from 'react';

import { texts } from '@/i18n/texts';
import { isUsingOnlyOrvantaApp } from '@/services/contexts/isUsingOnlyOrvantaApp';
import { useFacilitySetting } from '@/services/contexts/useFacilitySetting';
import type { SettingKey } from '@/services/domain/profileSettings';
import { permissions, roles } from '@/services/domain/staff';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { askForPhoneSettings } from './askForPhoneSettings';
import { Notifications } from './Notifications';
import { notificationKeys, readNotificationSettings } from './settingValues';
import type { SettingsScreen } from './UserSettings';
import { useUserSettings } from './useUserSettings';

const screen: SettingsScreen = {
  name: 'notification settings',
  keys: notificationKeys,
  read: readNotificationSettings,
  isAllowed: () => NotificationService.notificationsEnabled(),
  onSaved: () => void RepositoryService.getLoginStatus(),
};

/** What the staff member can be notified of at all, besides appointments. */
const readRights = () => ({
  seesVisits: RepositoryService.loggedStaffHasPermission(permissions.ViewFacilityUserVisits),
  getsRequests: RepositoryService.loggedStaffHasRole(roles.fitnessInstructor),
});

export function NotificationsContainer() {
  // Read once per mount: rights that change while the screen is open show at its next opening.
  const [rights] = useState(readRights);
  const getsMessages = useFacilitySetting(
    () => RepositoryService.loggedStaffCanSendAndReceiveCoachMessages() && !isUsingOnlyOrvantaApp(),
  );
  const { settings, record } = useUserSettings(screen);

  async function change(key: SettingKey, value: boolean | string): Promise<void> {
    // Switching off needs no permission, so false goes straight to the save. Anything else, a
    // scope such as 'MyContacts' included, asks first; a record without data counts as not
    // allowed.
    if (value !== false && !record.data?.isAllowed) {
      const couldAsk = await settings.askPhone(() => NotificationService.askForNotificationsPermission());
      // Without a truthy answer nothing is saved. With one the value is saved even if the phone
      // still forbids notifications, and its switch shows off until isAllowed is true too.
      if (!couldAsk) return askForPhoneSettings(texts.explainPushPermission);
    }
    await settings.save(key, value);
  }

  return (
    <Notifications
      record={record}
      {...rights}
      getsMessages={getsMessages}
      onChange={(key, value) => void change(key, value).catch(NotificationService.showGeneralFailure)}
    />
  );
}
