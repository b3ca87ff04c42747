import { AppState } from 'react-native';

import type { ReceivedMessage } from '@/services/domain/messaging';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { I18nService } from '@/services/I18nService';
import { debounceByKey } from '@/services/lists/debounceByKey';
import { PagedRows } from '@/services/lists/PagedRows';
import { serialiseByKey } from '@/services/lists/serialiseByKey';
import { showAlertPrompt, showError, showGeneralFailure, showSuccess } from '@/services/notices';
import { PlatformError } from '@/services/PlatformError';
import { readLiveMessage } from '@/services/realtime/readMessage';
import { dataOf } from '@/services/repository/dataOf';
import { findContacts } from '@/services/repository/findContacts';
import { RepositoryService } from '@/services/repository/RepositoryService';

import type { ListedConversation } from './conversationInfo';
import { type ConversationNews, takeNews } from './conversationNews';
import { type ConversationSearch, lookUpConversation, searchConversations } from './loadConversations';

/** Whoever comes back to the app after a longer time gets the list anew. */
const MAX_AGE_MS = 60_000;

/** Of the tab. */
const countBadgeAnew = () => EventAggregatorService.publishConversationReadChanged(undefined, false);

/** The conversations that the latest search finds, kept up to date with the messages and the other screens. */
export class FoundConversations {
  readonly rows = new PagedRows<ListedConversation>({ idOf: ({ id }) => id });
  private latest?: ConversationSearch;
  private updatedAt = Date.now();
  private readonly typing = debounceByKey(
    (_: 'text', search: ConversationSearch) => void this.search(search),
  );
  /** The live messages, in the order in which they came. */
  private readonly heard: string[] = [];
  /** The staff member is about to leave these. */
  private readonly leaving = new Set<string>();
  private readonly inTurn = serialiseByKey();

  readonly search = (search: ConversationSearch): Promise<void> => {
    this.typing.cancel('text');
    this.latest = search;
    return this.rows.load((range) => searchConversations(search, range), search);
  };

  /** Waits for the last letter. */
  readonly searchSoon = (search: ConversationSearch): void => this.typing('text', search);

  /** Pulled down. */
  readonly refresh = async (): Promise<void> => {
    this.updatedAt = Date.now();
    if (this.latest) await this.search(this.latest);
    countBadgeAnew();
  };

  readonly fetchMore = (): void => void this.rows.fetchMore();

  /** Keeps up with the messages and the other screens until the returned function is called. */
  readonly follow = (): (() => void) => {
    const stop = EventAggregatorService.follow({
      messageReceived: (message) => void this.receive(message),
      messagesMissed: () => void this.catchUp(),
      conversationUpdated: () => void this.catchUp(),
      conversationReadChanged: ({ conversationId, read }) => {
        if (conversationId && read) this.mark(conversationId, 0);
      },
    });
    const appStates = AppState.addEventListener('change', (state) => {
      if (state !== 'active' || Date.now() - this.updatedAt <= MAX_AGE_MS) return;
      this.updatedAt = Date.now();
      void this.countAnew();
    });
    return () => {
      stop();
      appStates.remove();
      this.typing.cancel('text');
    };
  };

  /** Without a word, and with all that has been scrolled to. */
  private async catchUp(): Promise<void> {
    if (this.rows.getCurrent().failed && this.latest) await this.search(this.latest);
    else await this.rows.readAgain();
  }

  private async countAnew(): Promise<void> {
    await this.catchUp();
    countBadgeAnew();
  }

  /** Shows once the platform has agreed; nobody is told when it doesn't. */
  readonly toggleRead = async (id: string): Promise<void> => {
    const { lastMessage, unreadMessageCount = 0 } = this.find(id) ?? {};
    const isUnread = unreadMessageCount > 0;
    const { markConversationAsRead, markConversationAsUnread } = RepositoryService;
    try {
      dataOf(await (isUnread ? markConversationAsRead(id) : markConversationAsUnread(id)));
    } catch (error) {
      if (error instanceof PlatformError && error.isOutcomeUnknown) await this.countAnew();
      return;
    }
    // Whether a message that came meanwhile is marked too is known to the platform alone
    if (this.find(id)?.lastMessage !== lastMessage) return this.countAnew();
    this.mark(id, isUnread ? 0 : 1);
    EventAggregatorService.publishConversationReadChanged(id, isUnread);
  };

  readonly askToLeave = (id: string): void =>
    showAlertPrompt(I18nService.t('S377'), '', I18nService.t('S370'), () => void this.leave(id));

  /** A refused leave brings back that one conversation, with what has been written in it meanwhile. */
  private async leave(id: string): Promise<void> {
    const conversation = this.find(id);
    const isOnlyOwn = this.latest?.assignee === RepositoryService.getLoggedStaff().user?.id;
    this.leaving.add(id);
    try {
      if (!conversation?.mainUserId) throw new PlatformError();
      await this.rows.attempt(this.changeOf({ type: 'left', id, isOnlyOwn }), () => sendLeave(conversation));
      if (!isOnlyOwn) showSuccess(I18nService.t('S387'));
    } catch (error) {
      if (error instanceof IsCoach) showError(error.message);
      else showGeneralFailure(error);
    }
    this.leaving.delete(id);
  }

  private find(id: string): ListedConversation | undefined {
    return this.rows.getCurrent().rows.find((one) => one.id === id);
  }

  private changeOf(news: ConversationNews) {
    return (conversations: ListedConversation[]) => takeNews(conversations, news, this.heard);
  }

  private take(news: ConversationNews): void {
    this.rows.update(this.changeOf(news));
  }

  private mark(id: string, unreadMessageCount: number): void {
    this.take({ type: 'marked', id, unreadMessageCount, after: this.heard.length });
  }

  private async receive(received: ReceivedMessage): Promise<void> {
    const { conversationId: id, authorId } = received;
    const { user } = RepositoryService.getLoggedStaff();
    const isOwn = authorId === user?.id;
    const message = { ...readLiveMessage(received), author: isOwn ? user : undefined };
    this.heard.push(message.id);
    this.take({ type: 'received', id, message, isOwn });

    const conversation = this.find(id);
    if (!conversation) {
      if (!this.leaving.has(id)) await this.inTurn(id, () => this.lookUp(id, message.id));
    } else if (conversation.lastMessage?.id === message.id && !conversation.lastMessage.author) {
      const [contact] = await findContacts([authorId]);
      if (contact)
        this.take({ type: 'introduced', id, author: { id: authorId, firstName: contact.firstName } });
    }
  }

  /** Messages that come one upon another need one look-up. */
  private async lookUp(id: string, messageId: string): Promise<void> {
    const lastId = this.find(id)?.lastMessage?.id ?? '';
    if (this.heard.lastIndexOf(lastId) >= this.heard.lastIndexOf(messageId)) return;
    const conversation = await lookUpConversation(id);
    if (conversation) this.take({ type: 'found', conversation });
  }
}

/** Nobody leaves a conversation with a member whose coach they are. The message says so to the user. */
class IsCoach extends Error {}

async function sendLeave({ id, mainUserId = '', title }: ListedConversation): Promise<void> {
  const coach = await RepositoryService.getUserCoach(mainUserId);
  if (coach.hasErrors()) throw new PlatformError();
  if (coach.data?.userId === RepositoryService.getLoggedStaff().user?.id)
    throw new IsCoach(I18nService.t('S378', title));
  dataOf(await RepositoryService.leaveConversation(id));
}
