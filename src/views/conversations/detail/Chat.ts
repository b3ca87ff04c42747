import { Constants } from '@/services/Constants';
import type { Conversation, ReceivedMessage } from '@/services/domain/messaging';
import { apiErrorTypes } from '@/services/domain/platform';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { askUntilAnswered } from '@/services/connection';
import { REST_AFTER_FAILURE_MS } from '@/services/lists/PagedRows';
import { NotificationService } from '@/services/notifications/NotificationService';
import { isConnectionLost, PlatformError } from '@/services/PlatformError';
import { readLiveMessage } from '@/services/realtime/readMessage';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { Store } from '@/services/Store';

import { type ChatNames, findConversation, loadMessages } from './chatRequests';
import { canViewMember, loadMember, type Member } from './loadMember';
import {
  countNew,
  countStored,
  emptyList,
  findStored,
  isStored,
  type ListedMessage,
  type MessageEvent,
  type MessageList,
  reduceMessages,
} from './messageList';
import { isStatus } from './messageRows';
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
  /** Why it could not be opened, in words for the user. */
  failure?: string;
  isLoadingMore: boolean;
  /** The next older messages could not be had. */
  hasMoreFailed: boolean;
}

const isGone = (error: unknown) => error instanceof PlatformError && error.type === apiErrorTypes.notFound;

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
  private stopReading = () => {};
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

  /** Hears of each message made here that the platform turns out to have, whatever answer has told so. */
  onStored = (_message: ListedMessage): void => {};

  readonly take = (event: MessageEvent): void => {
    const before = this.getCurrent().list;
    const list = reduceMessages(before, event);
    this.patch({ list });
    if (event.type !== 'deleted') findStored(before, list).forEach((message) => this.onStored(message));
  };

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
    this.patch({ isLoading: true, failure: undefined, hasMoreFailed: false });
    await this.recall();
    try {
      await this.loadAll();
    } catch (error) {
      // A chat without messages shows the failure in their place
      if (this.getCurrent().list.total !== undefined) this.tellFailure(error);
      this.patch({ failure: NotificationService.explainFailure(error) });
      this.askAgain(error, () => this.loadAll());
      // It may have been left on another phone, and still be listed here
      if (isGone(error)) EventAggregatorService.publishMessagesMissed();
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
    this.patch({ failure: undefined });
    if (this.isOpen && conversation) void this.markAsRead(!!conversation.unreadMessageCount);
    return conversation;
  }

  /** `leftAt`: the newest message that was on screen, where the reader is among older ones. */
  readonly close = (leftAt?: string): void => {
    this.screens--;
    if (!this.isOpen) {
      this.stopAsking();
      this.stopReading();
    }
    const { conversation, list } = this.getCurrent();
    if (this.id) EventAggregatorService.publishConversationDetailNavigated(this.id, false);
    const hasCome = list.messages.find(isStored)?.id !== conversation?.lastMessage?.id;
    if (hasCome || conversation?.unreadMessageCount) void this.markShown(leftAt);
  };

  /** What has come is read once it has been on screen: nothing is marked while the platform has more of others. */
  async markShown(leftAt?: string): Promise<void> {
    const { id } = this;
    if (!id) return;
    const { messages } = this.getCurrent().list;
    const shown = messages.slice(
      Math.max(
        0,
        messages.findIndex((message) => message.id === leftAt),
      ),
    );
    const ownId = RepositoryService.getLoggedStaff().user?.id;
    try {
      const { items, totalCount } = await loadMessages(id, 1);
      const ofOthers = items.filter((message) => message.authorId !== ownId && !isStatus(message));
      if (countNew({ messages: shown }, { items: ofOthers, totalCount }))
        EventAggregatorService.publishMessagesMissed();
      else await this.markAsRead(true);
    } catch {
      // Where nobody can tell, it stays unread
    }
  }

  /** Gives none only where the platform has said that there is none. */
  async lookUp(): Promise<Conversation | undefined> {
    const found = await findConversation({ id: this.id, mainUserId: this.mainUserId });
    if (found) this.keep(found);
    // It may have been created since the platform was asked
    return this.getCurrent().conversation;
  }

  keep(conversation: Conversation): void {
    const isNews = conversation.id !== this.id;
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
  async loadNewest(count = Constants.defaultPageSize): Promise<void> {
    const { id } = this;
    const { list } = this.getCurrent();
    const page = id ? await loadMessages(id, 1, count) : { items: [], totalCount: 0 };
    const missed = page.totalCount - (list.total ?? page.totalCount);
    const all = countStored(list) + missed;
    // The rest lies among those that are listed: whoever reads them keeps their place, and none is left out
    if (missed > countNew(list, page) && all > count) return this.loadNewest(all);
    this.take({ type: 'newestLoaded', page });
  }

  /** Brings what may have been missed, without a word and as often as it takes. */
  readonly readAgain = (): void => {
    this.stopReading();
    this.stopReading = askUntilAnswered(async () => {
      const { conversation, failure } = this.getCurrent();
      try {
        if (conversation && !failure) await Promise.all([this.lookUp(), this.loadNewest()]);
        else await this.loadAll();
      } catch (error) {
        if (!isGone(error)) throw error;
      }
    });
  };

  /** Brings what is new to somebody who has opened a push notice of this chat, and marks it as read. */
  async reloadAndRead(): Promise<void> {
    try {
      await this.loadNewest();
      await this.markAsRead(true);
    } catch (error) {
      NotificationService.showGeneralFailure(error);
    }
  }

  /** Adds a live message. It has only the id of its author: who has joined since is named by the conversation. */
  receive(message: ReceivedMessage): void {
    this.take({ type: 'received', message: readLiveMessage(message) });
    const isKnown = this.getCurrent().conversation?.users?.some(({ id }) => id === message.authorId);
    if (!isKnown) this.readAgain();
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
    const { id } = this;
    const from = countStored(this.getCurrent().list) + 1;
    if (id) {
      const page = await loadMessages(id, from);
      // Newer ones of which nobody was told have moved all positions
      if (page.totalCount > (this.getCurrent().list.total ?? 0)) {
        await this.loadNewest();
        return this.takeOlder();
      }
      this.take({ type: 'olderLoaded', from, page });
    }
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
    const { conversation, list } = this.getCurrent();
    const lastMessageId = list.messages.find(isStored)?.id;
    try {
      if (isNeeded) dataOf(await RepositoryService.markConversationAsRead(id));
    } catch (error) {
      // It may be marked all the same: the row and the badge ask what the platform has
      if (isConnectionLost(error)) EventAggregatorService.publishMessagesMissed();
      return;
    }
    // What the platform has said meanwhile may count messages that have come since
    if (conversation && conversation === this.getCurrent().conversation)
      this.patch({ conversation: { ...conversation, unreadMessageCount: 0 } });
    EventAggregatorService.publishConversationReadChanged(id, true, lastMessageId);
  }
}
