import { useEffect, useState } from 'react';

import { messengerChannels } from '@/services/domain/messaging';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { LoadSequence } from '@/services/lists/LoadSequence';
import { LoggingService } from '@/services/LoggingService';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

async function loadCount(): Promise<number> {
  const counts = dataOf(await RepositoryService.getUnreadMessagesCount(messengerChannels.coach));
  return counts?.[0]?.unreadMessageCount ?? 0;
}

/**
 * How many coach messages the signed-in staff member has not read: from the platform, then kept up by the events. A
 * count that can't be had leaves the last one.
 */
export function useUnreadMessages(): number {
  const [count, setCount] = useState(0);

  useEffect(() => {
    const loads = new LoadSequence();
    async function load(): Promise<void> {
      const isCurrent = loads.start();
      try {
        const loaded = await loadCount();
        if (isCurrent()) setCount(loaded);
      } catch (error) {
        LoggingService.error(error);
      }
    }

    if (RepositoryService.loggedStaffCanSendAndReceiveCoachMessages()) void load();
    const release = EventAggregatorService.follow({
      messageReceived({ authorId }) {
        if (authorId !== RepositoryService.getLoggedStaff().user?.id) setCount((current) => current + 1);
      },
      conversationReadChanged: () => void load(),
      messagesMissed: () => void load(),
    });
    return () => {
      loads.cancel();
      release();
    };
  }, []);

  return count;
}
