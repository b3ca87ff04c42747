/*
 * Passes the app's events on to one open chat. Messages and typing notices count only when
 * somebody else wrote them in this chat; a change of the member or the conversation, or missed
 * messages, makes the chat load again. The hook's only state is the id of the person typing, which
 * it returns.
 */
import { useEffect, useState } from 'react';

import type { TypingNotice } from '@/services/domain/messaging';
import { NotificationService } from '@/services/notifications/NotificationService';
import { openCoachChannel } from '@/services/realtime/coachChannel';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { useEvents } from '@/services/useEvents';
import { useReturnToApp } from '@/services/useReturnToApp';

import type { Chat } from './Chat';

/** Keeps an open chat up to date; gives the id of whoever else is typing. */
export function useChatNews(chat: Chat): string | undefined {
  const [typingId, setTypingId] = useState<string>();
  const ownId = RepositoryService.getLoggedStaff().user?.id;
  // Own notices are dropped too, so the staff member never appears as typing and chat.receive gets
  // only what others write.
  const isFromOthers = ({ conversationId, authorId }: TypingNotice) =>
    conversationId === chat.id && authorId !== ownId;
  const reloadMember = () => void chat.loadMember().catch(NotificationService.showGeneralFailure);

  useEvents({
    messageReceived: (message) => isFromOthers(message) && chat.receive(message),
    conversationStartTyping: (notice) => isFromOthers(notice) && setTypingId(notice.authorId),
    conversationStopTyping: (notice) => isFromOthers(notice) && setTypingId(undefined),
    contactDataUpdated: (contactId) =>
      contactId === chat.getCurrent().member?.facilityUserId && reloadMember(),
    conversationUpdated: (id) => void (id === chat.id && chat.reloadAndRead()),
    messagesMissed() {
      // Nobody knows whether they still do
      setTypingId(undefined);
      chat.readAgain();
    },
  });

  useReturnToApp(0, chat.readAgain);
  // React calls whatever openCoachChannel returns as the cleanup at unmount; the empty list keeps
  // a redraw from opening the channel again.
  useEffect(openCoachChannel, []);

  return typingId;
}
