/*
 * Feeds the settings page from two records: the user's settings and the own availabilities. The
 * page gets data only when both have it, a failure of either one shows, and a reload runs both.
 * Switches go to the settings record, the calendar one by way of the phone's permission. When
 * availabilities change elsewhere, only their record is loaded again.
 */
import { phoneCalendar } from '@/device/calendar';
import { texts } from '@/i18n/texts';
import { settingKeys } from '@/services/domain/profileSettings';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { OpenRecord } from '@/services/records/OpenRecord';
import { useOpenRecord } from '@/services/records/useRecord';
import { useStore } from '@/services/Store';
import { useEvents } from '@/services/useEvents';

import { loadOwnAvailabilities } from '../availability/ownAvailabilities';
import { askForPhoneSettings } from './askForPhoneSettings';
import { Settings } from './Settings';
import { appKeys, readAppSettings } from './settingValues';
import type { SettingsScreen } from './UserSettings';
import { useUserSettings } from './useUserSettings';

const { displayNativeCalendarEventsKey: calendarKey, requestRPE } = settingKeys;

const name = 'own availabilities';

const screen: SettingsScreen = {
  name: 'settings',
  keys: appKeys,
  read: readAppSettings,
  // Any state other than 'granted' counts as not allowed.
  isAllowed: async () => (await phoneCalendar.getPermission()) === 'granted',
  onSaved: (values) => EventAggregatorService.publishUserSettingsChanged(values),
};

/**
 * Only 'denied' leads to a question; every other state is returned as it is, for showPhoneCalendar
 * to tell apart.
 */
async function askForCalendar() {
  const state = await phoneCalendar.getPermission();
  return state === 'denied' ? phoneCalendar.requestPermission() : state;
}

export function SettingsContainer() {
  const ownAvailabilities = useOpenRecord(name, () => new OpenRecord(name, loadOwnAvailabilities), 0);
  const availabilities = useStore(ownAvailabilities);
  const { settings, record } = useUserSettings(screen);

  /** What was saved has to show: a failure is told, and the list comes by itself. */
  async function showSaved(): Promise<void> {
    // Taken before the load, since the check below compares objects by identity: the same object
    // afterwards means that the load brought no new list, and readAgain takes over.
    const { data } = ownAvailabilities.getCurrent();
    await ownAvailabilities.load();
    if (ownAvailabilities.getCurrent().data === data) void ownAvailabilities.readAgain();
  }
  useEvents({ staffAvailabilitiesChanged: () => void showSaved() });

  // Returns at once without waiting for the save; a rejected one ends in the general failure
  // message.
  const save = (key: typeof calendarKey | typeof requestRPE, value: boolean) =>
    void settings.save(key, value).catch(NotificationService.showGeneralFailure);

  async function showPhoneCalendar(isShown: boolean): Promise<void> {
    if (isShown && !record.data?.isAllowed) {
      // A plain 'denied' ends here and leaves the stored setting alone. Any other answer but
      // 'granted' offers the phone's settings, and cancelling that prompt saves false. Only
      // 'granted' goes on to save true.
      const answer = await settings.askPhone(askForCalendar);
      if (answer === 'denied') return;
      if (answer !== 'granted')
        return askForPhoneSettings(texts.explainCalendarPermission, () => save(calendarKey, false));
    }
    save(calendarKey, isShown);
  }

  return (
    <Settings
      page={{
        data: record.data && availabilities.data && { ...record.data, ...availabilities.data },
        failure: record.failure ?? availabilities.failure,
        isLoading: record.isLoading || availabilities.isLoading,
        // Waits for both reloads; void turns their array of results into undefined.
        reload: async () => void (await Promise.all([record.reload(), availabilities.reload()])),
      }}
      onChangeRPE={(value) => save(requestRPE, value)}
      onChangeCalendar={(value) => void showPhoneCalendar(value).catch(NotificationService.showFailure)}
    />
  );
}
