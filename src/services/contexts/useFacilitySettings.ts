import { useEffect } from 'react';

import { askUntilAnswered } from '@/services/lists/askUntilAnswered';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { useStore } from '@/services/Store';

/** Asked for until it is there: the sign-in doesn't wait long for the settings. */
function useIsOn(setting: string): boolean {
  const { facilitySettings } = RepositoryService;
  useEffect(() => askUntilAnswered(facilitySettings.require), [facilitySettings]);
  return useStore(facilitySettings)?.[setting] === 'true';
}

/** The facility's members don't have the platform's member app: no messages to them, no live activities. */
export const useIsUsingOnlyOrvantaApp = (): boolean => useIsOn('kvc_kvapp_disable');

/** The facility's members use the maker's own app. */
export const useIsFacilityUsingOrvantaApp = (): boolean => useIsOn('isUsingOrvantaApp');
