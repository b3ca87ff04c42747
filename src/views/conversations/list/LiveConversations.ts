import type { ReceivedMessage } from '@/services/domain/messaging';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { SearchedRows } from '@/services/lists/SearchedRows';
import { serialiseByKey } from '@/services/lists/serialiseByKey';
import { isConnectionLost } from '@/services/PlatformError';
import { readLiveMessage } from '@/services/realtime/readMessage';
import { RepositoryService } from '@/services/repository/RepositoryService';

import type { ListedConversation } from './conversationInfo';
import { type ConversationNews, takeNews } from './conversationNews';
import { lookUpConversation, searchConversations } from './loadConversations';

/** The conversations that a search finds, kept up to date with the live messages and the other screens. */
export class LiveConversations {
  readonly rows = new SearchedRows(searchConversations, { idOf: ({ id }) => id });
  /** The live messages, in the order in which they came. */
  private readonly heard: string[] = [];
  /** The staff member is about to leave these. */
  private readonly leaving = new Set<string>();
  private readonly inTurn = serialiseByKey();

  /** Until the returned function is called. */
  follow(): () => void {
    // Without a loader or notice, for all the rows that have been scrolled to
    const readAgain = () => void this.rows.readAgain();
    return EventAggregatorService.follow({
      messageReceived: (message) => void this.receive(message),
      messagesMissed: readAgain,
      conversationUpdated: readAgain,
      contactDataUpdated: readAgain,
      contactsFound: readAgain,
      conversationReadChanged: ({ conversationId: id = '', read, lastMessageId }) => {
        const { lastMessage } = this.find(id) ?? {};
        if (lastMessage?.id !== lastMessageId) readAgain();
        else this.take({ type: 'marked', id, unreadMessageCount: read ? 0 : 1, after: this.heard.length });
      },
    });
  }

  protected find(id: string): ListedConversation | undefined {
    return this.rows.getCurrent().rows.find((one) => one.id === id);
  }

  /** When `send` fails that one conversation comes back, with what has been written in it meanwhile. */
  protected async showLeft(
    id: string,
    showsOnlyOwn: () => boolean,
    send: () => Promise<void>,
  ): Promise<void> {
    this.leaving.add(id);
    try {
      await this.rows.attempt(
        (all) => takeNews(all, { type: 'left', id, isOnlyOwn: showsOnlyOwn() }, this.heard),
        send,
      );
    } finally {
      this.leaving.delete(id);
    }
  }

  private take(news: ConversationNews): void {
    this.rows.update((all) => takeNews(all, news, this.heard));
  }

  private async receive(received: ReceivedMessage): Promise<void> {
    const { conversationId: id, authorId } = received;
    const { user } = RepositoryService.getLoggedStaff();
    const isOwn = authorId === user?.id;
    const message = { ...readLiveMessage(received), author: isOwn ? user : undefined };
    this.heard.push(message.id);
    this.take({ type: 'received', id, message, isOwn });

    if (!this.leaving.has(id)) await this.inTurn(id, () => this.lookUp(id, message.id));
  }

  /**
   * Looks up a conversation that is not listed, or whose list of people lacks the author as they have joined since. Once
   * for several messages that arrive together.
   */
  private async lookUp(id: string, messageId: string): Promise<void> {
    const { lastMessage } = this.find(id) ?? {};
    const isListed = this.heard.lastIndexOf(lastMessage?.id ?? '') >= this.heard.lastIndexOf(messageId);
    if (isListed && lastMessage?.author) return;
    try {
      this.take({ type: 'found', conversation: await lookUpConversation(id) });
    } catch (error) {
      // The list has it, too, as soon as it can be loaded again
      if (isConnectionLost(error)) void this.rows.readAgain();
    }
  }
}
