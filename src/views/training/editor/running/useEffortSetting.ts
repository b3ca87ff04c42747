import { useEffect, useState } from 'react';

import { ProfileSettings, settingKeys } from '@/services/domain/profileSettings';
import { askUntilAnswered } from '@/services/lists/askUntilAnswered';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

/** Whether the staff member wants to be asked, after every exercise, how hard it was. */
export function useEffortSetting(): boolean {
  const [asksEffort, setAsksEffort] = useState(true);
  useEffect(
    () =>
      askUntilAnswered(async () => {
        const settings = dataOf(await RepositoryService.getLoggedUserSettings());
        setAsksEffort(ProfileSettings.readSetting(settings?.profile, settingKeys.requestRPE) !== 'false');
      }),
    [],
  );
  return asksEffort;
}
