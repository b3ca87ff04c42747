import { Constants } from '@/services/Constants';
import { type Conversation, messengerChannels, type ReceivedMessage } from '@/services/domain/messaging';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { showGeneralFailure } from '@/services/notices';
import { PlatformError } from '@/services/PlatformError';
import { readLiveMessage, readMessage } from '@/services/realtime/readMessage';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { canViewMember, loadMember, type Member, toUser } from './loadMember';
import { countStored, emptyList, type MessageEvent, type MessageList, reduceMessages } from './messageList';

const { coach } = messengerChannels;
const pageSize = Constants.defaultPageSize;

/** A list tells of its end again when its loader goes: right after a failure that would ask without end. */
const REST_AFTER_FAILURE_MS = 1000;

/** Either may be unknown: a push names the conversation, a contact's page the member. */
export interface ChatNames {
  id?: string;
  mainUserId?: string;
}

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
}

/**
 * The conversation with one member, kept as long as the app lives: what is typed, on its way or has failed is there
 * when somebody comes back to it. For React: `useSyncExternalStore(chat.subscribe, chat.getCurrent)`.
 */
export class Chat {
  /** What stands in the input. Nothing but the input is drawn from it. */
  draft = '';
  private view: ChatView = {
    list: emptyList,
    canViewMember: false,
    isLoading: true,
    hasFailed: false,
    isLoadingMore: false,
  };
  private screens = 0;
  private failedAt = -Infinity;
  private readonly listeners = new Set<() => void>();

  constructor(private names: ChatNames) {}

  get id() {
    return this.view.conversation?.id ?? this.names.id;
  }

  private get isOpen() {
    return this.screens > 0;
  }

  get mainUserId() {
    return this.names.mainUserId ?? this.view.conversation?.extData?.mainUserId;
  }

  readonly getCurrent = (): ChatView => this.view;

  readonly subscribe = (listener: () => void): (() => void) => {
    this.listeners.add(listener);
    return () => this.listeners.delete(listener);
  };

  readonly take = (event: MessageEvent): void => this.show({ list: reduceMessages(this.view.list, event) });

  keepDraft(text: string): void {
    this.draft = text;
  }

  isAbout({ id, mainUserId }: ChatNames): boolean {
    return (!!id && id === this.id) || (!!mainUserId && mainUserId === this.mainUserId);
  }

  /** For the screen that opens; `close` follows when it has gone. */
  readonly open = (names: ChatNames): void => {
    this.names = { ...this.names, ...names };
    this.screens++;
    if (this.id) EventAggregatorService.publishConversationDetailNavigated(this.id);
    void this.load();
  };

  readonly load = async (): Promise<void> => {
    this.show({ isLoading: true, hasFailed: false });
    const looking = this.lookUp();
    // What is known already need not wait for the look-up
    const readyFor = (name?: string) => (name ? Promise.resolve() : looking);
    try {
      const [conversation] = await Promise.all([
        looking,
        readyFor(this.id).then(() => this.loadNewest()),
        readyFor(this.mainUserId).then(this.loadMember),
      ]);
      if (this.isOpen && conversation) void this.markAsRead(!!conversation.unreadMessageCount);
    } catch (error) {
      // Else the screen itself says so
      if (this.view.list.total !== undefined) showGeneralFailure(error);
      this.show({ hasFailed: true });
    }
    this.show({ isLoading: false });
  };

  readonly close = (): void => {
    this.screens--;
    const { conversation, list } = this.view;
    if (this.id) EventAggregatorService.publishConversationDetailNavigated(this.id, false);
    const lastId = conversation?.lastMessage?.id;
    if (lastId && list.messages.length && list.messages[0]?.id !== lastId) void this.markAsRead(true);
  };

  /** Gives none only where the platform has said that there is none. */
  async lookUp(): Promise<Conversation | undefined> {
    const { id, mainUserId } = this;
    let conversation: Conversation | undefined;
    if (id) {
      conversation = dataOf(await RepositoryService.getConversation(id));
      if (!conversation) throw new PlatformError();
    } else if (mainUserId) {
      const found = dataOf(await RepositoryService.getUserConversations(coach, mainUserId)) ?? [];
      conversation = found.find(({ extData }) => extData?.mainUserId === mainUserId);
    }
    this.keep(conversation);
    return conversation;
  }

  keep(conversation: Conversation | undefined): void {
    const isNews = conversation && conversation.id !== this.id;
    this.show({ conversation });
    if (isNews && this.isOpen) EventAggregatorService.publishConversationDetailNavigated(conversation.id);
  }

  /** A staff member assigned meanwhile may make it possible to write. */
  readonly loadMember = async (): Promise<void> => {
    const { mainUserId } = this;
    if (!mainUserId) return;
    try {
      const member = await loadMember(mainUserId);
      this.show({ member });
      if (member) void canViewMember(member).then((can) => this.show({ canViewMember: can }));
    } catch (error) {
      showGeneralFailure(error);
    }
  };

  /** What is listed stays when it fails. */
  async loadNewest(): Promise<void> {
    const page = this.id ? await this.ask(this.id, 1) : { items: [], totalCount: 0 };
    this.take({ type: 'newestLoaded', page });
  }

  readonly reload = (): void => {
    if (this.view.hasFailed) void this.load();
    else if (this.view.conversation) void this.loadNewest().catch(showGeneralFailure);
  };

  /** Somebody wants to see what is new. */
  async reloadAndRead(): Promise<void> {
    await this.loadNewest().catch(showGeneralFailure);
    await this.markAsRead(true);
  }

  /** The hub names nobody: who has joined since must be looked up. */
  async receive(message: ReceivedMessage): Promise<void> {
    const { authorId } = message;
    this.take({ type: 'received', message: readLiveMessage(message) });
    if (this.view.conversation?.users?.some(({ id }) => id === authorId)) return;
    const [author] = (await RepositoryService.getContactsFromUsers([authorId])).data ?? [];
    const { conversation } = this.view;
    if (author && conversation)
      this.show({
        conversation: { ...conversation, users: [...(conversation.users ?? []), toUser(author)] },
      });
  }

  readonly loadOlder = async (): Promise<void> => {
    const { list, isLoadingMore } = this.view;
    const from = countStored(list) + 1;
    if (!this.id || isLoadingMore || from > (list.total ?? 0)) return;
    if (Date.now() - this.failedAt < REST_AFTER_FAILURE_MS) return;
    this.show({ isLoadingMore: true });
    try {
      this.take({ type: 'olderLoaded', from, page: await this.ask(this.id, from) });
    } catch (error) {
      this.failedAt = Date.now();
      showGeneralFailure(error);
    }
    this.show({ isLoadingMore: false });
  };

  /** Nobody is told when it fails. Without `isNeeded` the platform is not asked, but the other screens hear of it. */
  async markAsRead(isNeeded: boolean): Promise<void> {
    const { id } = this;
    if (!id) return;
    if (isNeeded && (await RepositoryService.markConversationAsRead(id)).hasErrors()) return;
    EventAggregatorService.publishConversationReadChanged(id);
  }

  private async ask(id: string, from: number) {
    const page = dataOf(
      await RepositoryService.getConversationMessages(coach, id, from, from + pageSize - 1),
    );
    if (!page) throw new PlatformError();
    return { items: (page.items ?? []).map(readMessage), totalCount: page.totalCount ?? 0 };
  }

  private show(changes: Partial<ChatView>): void {
    this.view = { ...this.view, ...changes };
    this.listeners.forEach((listener) => listener());
  }
}
