import { useEffect, useState } from 'react';

import { messengerChannels } from '@/services/domain/messaging';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { LoadSequence } from '@/services/lists/LoadSequence';
import { RepositoryService } from '@/services/repository/RepositoryService';

/** A count that can't be had is no count. */
async function loadCount(): Promise<number> {
  try {
    const response = await RepositoryService.getUnreadMessagesCount(messengerChannels.coach);
    return (!response.hasErrors() && response.data?.[0]?.unreadMessageCount) || 0;
  } catch {
    return 0;
  }
}

/** How many coach messages the signed-in staff member has not read: from the platform, then kept up by the events. */
export function useUnreadMessages(): number {
  const [count, setCount] = useState(0);
  const [loads] = useState(() => new LoadSequence());
  const isCoach = RepositoryService.loggedStaffCanSendAndReceiveCoachMessages();
  const ownId = RepositoryService.getLoggedStaff().user?.id;

  useEffect(() => {
    async function load(): Promise<void> {
      const isCurrent = loads.start();
      const loaded = await loadCount();
      if (isCurrent()) setCount(loaded);
    }
    if (isCoach) void load();
    const received = EventAggregatorService.subscribeMessageReceived((_event, { authorId }) => {
      if (authorId !== ownId) setCount((current) => current + 1);
    });
    const readChanged = EventAggregatorService.subscribeConversationReadChanged(() => void load());
    const missed = EventAggregatorService.subscribeMessagesMissed(() => void load());
    return () => {
      loads.cancel();
      EventAggregatorService.unsubscribe(received);
      EventAggregatorService.unsubscribe(readChanged);
      EventAggregatorService.unsubscribe(missed);
    };
  }, [isCoach, loads, ownId]);

  return count;
}
