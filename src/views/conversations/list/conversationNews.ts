import type { ConversationMessage } from '@/services/domain/messaging';

import type { ListedConversation } from './conversationInfo';

/** What becomes known of conversations while they are listed. */
export type ConversationNews =
  | { type: 'received'; id: string; message: ConversationMessage; isOwn: boolean }
  /** Marked as read or unread, after so many live messages. */
  | { type: 'marked'; id: string; unreadMessageCount: number; after: number }
  /** One that was not listed, or in which a stranger has written, has been looked up. */
  | { type: 'found'; conversation: ListedConversation }
  /** Without the staff member it is no longer among their own, but still among everybody's. */
  | { type: 'left'; id: string; isOnlyOwn: boolean };

/** The ids of the live messages, in the order in which they came. */
export type HeardMessages = readonly string[];

/**
 * The one place where listed conversations change. Whatever order things happen in, the one that was written in last
 * stands first, and a message counts once. The platform may have answered before or after a live message came: the last
 * message of its record says which. What happened before that one is in the record already.
 */
export function takeNews(
  conversations: ListedConversation[],
  news: ConversationNews,
  heard: HeardMessages,
): ListedConversation[] {
  const heardUntil = ({ lastMessage }: ListedConversation) =>
    lastMessage ? heard.lastIndexOf(lastMessage.id) : -1;

  const id = news.type === 'found' ? news.conversation.id : news.id;
  const listed = conversations.find((one) => one.id === id);
  const onTop = (conversation: ListedConversation) => [
    conversation,
    ...conversations.filter((one) => one !== listed),
  ];
  const inPlace = (changes: Partial<ListedConversation>) =>
    conversations.map((one) => (one === listed ? { ...one, ...changes } : one));

  if (news.type === 'found') {
    const { conversation } = news;
    if (!listed || heardUntil(listed) < heardUntil(conversation)) return onTop(conversation);
    return inPlace(withPeople(listed, conversation));
  }
  if (!listed) return conversations;
  const { unreadMessageCount } = listed;

  switch (news.type) {
    case 'received': {
      const { message, isOwn } = news;
      if (heardUntil(listed) >= heard.lastIndexOf(message.id)) return conversations;
      const author = listed.users?.find((user) => user.id === message.authorId) ?? message.author;
      return onTop({
        ...listed,
        lastMessage: { ...message, author },
        unreadMessageCount: unreadMessageCount + (isOwn ? 0 : 1),
      });
    }
    case 'marked':
      if (heardUntil(listed) >= news.after || unreadMessageCount === news.unreadMessageCount)
        return conversations;
      return inPlace({ unreadMessageCount: news.unreadMessageCount });
    case 'left':
      if (news.isOnlyOwn) return conversations.filter((one) => one !== listed);
      return inPlace({ showLeaveConversation: false });
  }
}

/** Who takes part, and so who has written the last message, and whether one can leave. */
function withPeople(
  { lastMessage }: ListedConversation,
  { users, showLeaveConversation }: ListedConversation,
): Partial<ListedConversation> {
  const author = lastMessage?.author ?? users?.find(({ id }) => id === lastMessage?.authorId);
  return { users, showLeaveConversation, lastMessage: lastMessage && { ...lastMessage, author } };
}
