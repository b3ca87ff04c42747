import { useEffect, useState } from 'react';

import { messengerChannels } from '@/services/domain/messaging';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { askUntilAnswered } from '@/services/connection';
import { LoadSequence } from '@/services/lists/LoadSequence';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

async function loadCount(): Promise<number> {
  const counts = dataOf(await RepositoryService.getUnreadMessagesCount(messengerChannels.coach));
  return counts?.[0]?.unreadMessageCount ?? 0;
}

/**
 * How many coach messages the signed-in staff member has not read: from the platform, then kept up by the events. A
 * count that can't be had leaves the last one, and is asked for again.
 */
export function useUnreadMessages(): number {
  const [count, setCount] = useState(0);

  useEffect(() => {
    const loads = new LoadSequence();
    let stopAsking = () => {};
    let isAsking = false;

    function load(): void {
      stopAsking();
      isAsking = true;
      const isCurrent = loads.start();
      stopAsking = askUntilAnswered(async () => {
        const loaded = await loadCount();
        if (!isCurrent()) return;
        isAsking = false;
        setCount(loaded);
      });
    }

    if (RepositoryService.loggedStaffCanSendAndReceiveCoachMessages()) load();
    const release = EventAggregatorService.follow({
      messageReceived({ authorId }) {
        if (authorId === RepositoryService.getLoggedStaff().user?.id) return;
        setCount((current) => current + 1);
        // The platform may have counted before this message came
        if (isAsking) load();
      },
      conversationReadChanged: load,
      messagesMissed: load,
    });
    return () => {
      loads.cancel();
      stopAsking();
      release();
    };
  }, []);

  return count;
}
