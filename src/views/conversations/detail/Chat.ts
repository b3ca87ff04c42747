import type { Conversation, ReceivedMessage } from '@/services/domain/messaging';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { askUntilAnswered } from '@/services/lists/askUntilAnswered';
import { REST_AFTER_FAILURE_MS } from '@/services/lists/PagedRows';
import { NotificationService } from '@/services/notifications/NotificationService';
import { isConnectionLost } from '@/services/PlatformError';
import { readLiveMessage } from '@/services/realtime/readMessage';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { Store } from '@/services/Store';

import { type ChatNames, findConversation, loadMessages } from './chatRequests';
import { canViewMember, loadMember, type Member, toUser } from './loadMember';
import {
  countStored,
  emptyList,
  isStored,
  type MessageEvent,
  type MessageList,
  reduceMessages,
} from './messageList';
import type { Unsent } from './unsent';

export interface ChatView {
  /** None where there is none yet, and where it could not be looked up. */
  conversation?: Conversation;
  /** Null for who is no member of this facility, none while nothing is known. */
  member?: Member | null;
  canViewMember: boolean;
  list: MessageList;
  /** Being opened, or opened again. */
  isLoading: boolean;
  /** It could not be opened. */
  hasFailed: boolean;
  isLoadingMore: boolean;
  /** The next older messages could not be had. */
  hasMoreFailed: boolean;
}

/**
 * The conversation with one member, kept when its screen closes: what is typed, on its way or has failed is there
 * when somebody comes back to it.
 */
export class Chat extends Store<ChatView> {
  /** The text in the input. It is no part of the view: only the input draws it, and has it already. */
  draft = '';
  private screens = 0;
  private failedAt = -Infinity;
  private stopAsking = () => {};
  private takeBackNotice = () => {};

  /** `recall` restores what the phone has kept of it, if anything. */
  constructor(
    private names: ChatNames,
    private readonly recall: () => Promise<void>,
  ) {
    super({
      list: emptyList,
      canViewMember: false,
      isLoading: true,
      hasFailed: false,
      isLoadingMore: false,
      hasMoreFailed: false,
    });
  }

  get id() {
    return this.getCurrent().conversation?.id ?? this.names.id;
  }

  private get isOpen() {
    return this.screens > 0;
  }

  get mainUserId() {
    return this.names.mainUserId ?? this.getCurrent().conversation?.extData?.mainUserId;
  }

  readonly take = (event: MessageEvent): void =>
    this.patch({ list: reduceMessages(this.getCurrent().list, event) });

  keepDraft(text: string): void {
    this.draft = text;
  }

  getUnsent(): Unsent | undefined {
    const { id, mainUserId, draft } = this;
    const messages = this.getCurrent().list.messages.filter((message) => !isStored(message) && message.text);
    return draft || messages.length ? { id, mainUserId, draft, messages } : undefined;
  }

  restore({ draft, messages }: Unsent): void {
    this.draft ||= draft;
    for (const message of [...messages].reverse()) {
      this.take({ type: 'sending', message });
      this.take({ type: 'failed', id: message.id, mayBeStored: message.sentAfter !== undefined });
    }
  }

  isAbout({ id, mainUserId }: ChatNames): boolean {
    return (!!id && id === this.id) || (!!mainUserId && mainUserId === this.mainUserId);
  }

  /** For the screen that opens; `close` follows when it has gone. */
  readonly open = (names: ChatNames): void => {
    this.names = { id: names.id ?? this.id, mainUserId: names.mainUserId ?? this.mainUserId };
    this.screens++;
    if (this.id) EventAggregatorService.publishConversationDetailNavigated(this.id);
    void this.load();
  };

  readonly load = async (): Promise<void> => {
    this.stopAsking();
    this.takeBackNotice();
    this.patch({ isLoading: true, hasFailed: false, hasMoreFailed: false });
    await this.recall();
    try {
      await this.loadAll();
    } catch (error) {
      // A chat without messages shows the failure in their place
      if (this.getCurrent().list.total !== undefined) this.tellFailure(error);
      this.patch({ hasFailed: true });
      this.askAgain(error, () => this.loadAll());
    }
    this.patch({ isLoading: false });
  };

  /** Gives the conversation, if there is one. */
  async loadAll(): Promise<Conversation | undefined> {
    const looking = this.lookUp();
    // Messages and member wait for the look-up only where it has to name them
    const readyFor = (name?: string) => (name ? Promise.resolve() : looking);
    const [conversation] = await Promise.all([
      looking,
      readyFor(this.id).then(() => this.loadNewest()),
      readyFor(this.mainUserId).then(this.loadMember),
    ]);
    this.patch({ hasFailed: false });
    if (this.isOpen && conversation) void this.markAsRead(!!conversation.unreadMessageCount);
    return conversation;
  }

  readonly close = (): void => {
    this.screens--;
    if (!this.isOpen) this.stopAsking();
    const { conversation, list } = this.getCurrent();
    if (this.id) EventAggregatorService.publishConversationDetailNavigated(this.id, false);
    const lastId = conversation?.lastMessage?.id;
    if (lastId && list.messages.length && list.messages[0]?.id !== lastId) void this.markAsRead(true);
  };

  /** Gives none only where the platform has said that there is none. */
  async lookUp(): Promise<Conversation | undefined> {
    const conversation = await findConversation({ id: this.id, mainUserId: this.mainUserId });
    this.keep(conversation);
    return conversation;
  }

  keep(conversation: Conversation | undefined): void {
    const isNews = conversation && conversation.id !== this.id;
    this.patch({ conversation });
    if (isNews && this.isOpen) EventAggregatorService.publishConversationDetailNavigated(conversation.id);
  }

  /** A staff member assigned meanwhile may make it possible to write. */
  readonly loadMember = async (): Promise<void> => {
    const { mainUserId } = this;
    if (!mainUserId) return;
    try {
      const member = await loadMember(mainUserId);
      this.patch({ member });
      if (member) this.patch({ canViewMember: await canViewMember(member) });
    } catch (error) {
      // Without a connection the whole chat has failed, and is asked for again
      if (isConnectionLost(error)) throw error;
      NotificationService.showGeneralFailure(error);
    }
  };

  /** What is listed stays when it fails. */
  async loadNewest(): Promise<void> {
    const page = this.id ? await loadMessages(this.id, 1) : { items: [], totalCount: 0 };
    this.take({ type: 'newestLoaded', page });
  }

  readonly reload = (): void => {
    if (this.getCurrent().hasFailed) void this.load();
    else if (this.getCurrent().conversation)
      void this.loadNewest().catch(NotificationService.showGeneralFailure);
  };

  /** Brings what is new to somebody who has opened a push notice of this chat, and marks it as read. */
  async reloadAndRead(): Promise<void> {
    await this.loadNewest().catch(NotificationService.showGeneralFailure);
    await this.markAsRead(true);
  }

  /** Adds a live message. It has only the id of its author, so somebody who has joined since is looked up. */
  async receive(message: ReceivedMessage): Promise<void> {
    const { authorId } = message;
    this.take({ type: 'received', message: readLiveMessage(message) });
    if (this.getCurrent().conversation?.users?.some(({ id }) => id === authorId)) return;
    const [author] = (await RepositoryService.getContactsFromUsers([authorId])).data ?? [];
    const { conversation } = this.getCurrent();
    if (author && conversation)
      this.patch({
        conversation: { ...conversation, users: [...(conversation.users ?? []), toUser(author)] },
      });
  }

  /** The oldest end of the list is near. */
  readonly loadOlder = async (): Promise<void> => {
    if (Date.now() - this.failedAt >= REST_AFTER_FAILURE_MS) await this.retryOlder();
  };

  readonly retryOlder = async (): Promise<void> => {
    const { list, isLoadingMore } = this.getCurrent();
    if (isLoadingMore || countStored(list) >= (list.total ?? 0)) return;
    this.stopAsking();
    this.takeBackNotice();
    this.patch({ isLoadingMore: true });
    try {
      await this.takeOlder();
    } catch (error) {
      this.failedAt = Date.now();
      this.patch({ hasMoreFailed: true });
      this.tellFailure(error);
      this.askAgain(error, () => this.takeOlder());
    }
    this.patch({ isLoadingMore: false });
  };

  private async takeOlder(): Promise<void> {
    const from = countStored(this.getCurrent().list) + 1;
    if (this.id) this.take({ type: 'olderLoaded', from, page: await loadMessages(this.id, from) });
    this.takeBackNotice();
    this.patch({ hasMoreFailed: false });
  }

  /** Until this chat closes, or something else is asked for. */
  private askAgain(error: unknown, load: () => Promise<unknown>): void {
    if (isConnectionLost(error) && this.isOpen) this.stopAsking = askUntilAnswered(load);
  }

  private tellFailure(error: unknown): void {
    this.takeBackNotice = NotificationService.showGeneralFailure(error);
  }

  /** Nobody is told when it fails. Without `isNeeded` the platform is not asked, but the other screens hear of it. */
  async markAsRead(isNeeded: boolean): Promise<void> {
    const { id } = this;
    if (!id) return;
    if (isNeeded && (await RepositoryService.markConversationAsRead(id)).hasErrors()) return;
    EventAggregatorService.publishConversationReadChanged(id);
  }
}
