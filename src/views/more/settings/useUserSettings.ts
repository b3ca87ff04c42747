import { useState } from 'react';

import { useOpenRecord } from '@/services/records/useRecord';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { useStore } from '@/services/Store';
import { useReturnToApp } from '@/services/useReturnToApp';

import { type SettingsScreen, UserSettings } from './UserSettings';

/**
 * The settings of a screen, read again whenever the app is taken up: the phone may allow something else by now.
 * `onReturn` reads what else the screen shows.
 */
export function useUserSettings(screen: SettingsScreen, onReturn?: () => void) {
  const [name] = useState(() => `${screen.name} of ${RepositoryService.getLoggedStaff().user?.id}`);
  const settings = useOpenRecord(name, () => new UserSettings(name, screen));
  const record = useStore(settings);

  useReturnToApp(0, () => {
    if (settings.endsQuestion()) return;
    void settings.readAgain();
    onReturn?.();
  });

  return { settings, record };
}
