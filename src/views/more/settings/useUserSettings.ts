import { useState } from 'react';

import { useOpenRecord } from '@/services/records/useRecord';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { useStore } from '@/services/Store';

import { type SettingsScreen, UserSettings } from './UserSettings';

/** The settings of a screen, read again whenever the app is taken up: the phone may allow something else by now. */
export function useUserSettings(screen: SettingsScreen) {
  const [name] = useState(() => `${screen.name} of ${RepositoryService.getLoggedStaff().user?.id}`);
  const settings = useOpenRecord(name, () => new UserSettings(name, screen), 0);
  return { settings, record: useStore(settings) };
}
