import { phoneCalendar } from '@/device/calendar';
import { texts } from '@/i18n/texts';
import { settingKeys } from '@/services/domain/profileSettings';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { useRecord } from '@/services/records/useRecord';
import { useEvents } from '@/services/useEvents';

import { loadOwnAvailabilities } from '../availability/ownAvailabilities';
import { askForPhoneSettings } from './askForPhoneSettings';
import { Settings } from './Settings';
import { appKeys, readAppSettings } from './settingValues';
import type { SettingsScreen } from './UserSettings';
import { useUserSettings } from './useUserSettings';

const { displayNativeCalendarEventsKey: calendarKey, requestRPE } = settingKeys;

const screen: SettingsScreen = {
  name: 'settings',
  keys: appKeys,
  read: readAppSettings,
  isAllowed: async () => (await phoneCalendar.getPermission()) === 'granted',
  onSaved: (values) => EventAggregatorService.publishUserSettingsChanged(values),
};

async function askForCalendar() {
  const state = await phoneCalendar.getPermission();
  return state === 'denied' ? phoneCalendar.requestPermission() : state;
}

export function SettingsContainer() {
  const availabilities = useRecord('own availabilities', loadOwnAvailabilities);
  const readAvailabilities = () => void availabilities.readAgain();
  const { settings, record } = useUserSettings(screen, readAvailabilities);
  useEvents({ staffAvailabilitiesChanged: readAvailabilities });

  const save = (key: typeof calendarKey | typeof requestRPE, value: boolean) =>
    void settings.save(key, value).catch(NotificationService.showGeneralFailure);

  async function showPhoneCalendar(isShown: boolean): Promise<void> {
    if (isShown && !record.data?.isAllowed) {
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
        reload: async () => void (await Promise.all([record.reload(), availabilities.reload()])),
      }}
      onChangeRPE={(value) => save(requestRPE, value)}
      onChangeCalendar={(value) => void showPhoneCalendar(value).catch(NotificationService.showFailure)}
    />
  );
}
