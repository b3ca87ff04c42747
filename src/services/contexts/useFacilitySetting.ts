import { useEffect, useSyncExternalStore } from 'react';

import { EventAggregatorService } from '@/services/EventAggregatorService';
import { askUntilAnswered } from '@/services/connection';
import { RepositoryService } from '@/services/repository/RepositoryService';

const follow = (tell: () => void) => EventAggregatorService.follow({ facilitySettingsFound: tell });

/** What `read` makes of the facility's settings. They are asked for until they are there: the sign-in waits only so long. */
export function useFacilitySetting(read: () => boolean): boolean {
  useEffect(() => askUntilAnswered(RepositoryService.requireFacilitySettings), []);
  return useSyncExternalStore(follow, read);
}
