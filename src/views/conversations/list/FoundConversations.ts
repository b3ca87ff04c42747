import { AppState } from 'react-native';

import { texts } from '@/i18n/texts';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { debounceByKey } from '@/services/lists/debounceByKey';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PlatformError } from '@/services/PlatformError';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import type { ListedConversation } from './conversationInfo';
import { LiveConversations } from './LiveConversations';
import { type ConversationSearch, searchConversations } from './loadConversations';

/** Whoever comes back to the app after a longer time gets the list anew. */
const MAX_AGE_MS = 60_000;

/** Of the tab. */
const countBadgeAnew = () => EventAggregatorService.publishConversationReadChanged(undefined, false);

/** The conversations that the latest search finds, and what can be done with them. */
export class FoundConversations {
  private readonly conversations = new LiveConversations();
  readonly rows = this.conversations.rows;
  private latest?: ConversationSearch;
  private updatedAt = Date.now();
  private readonly typing = debounceByKey(
    (_: 'text', search: ConversationSearch) => void this.search(search),
  );

  readonly search = (search: ConversationSearch): Promise<void> => {
    this.typing.cancel('text');
    this.latest = search;
    return this.rows.load((range) => searchConversations(search, range), `${search.assignee} ${search.text}`);
  };

  /** Waits for the last letter. Whoever pulls the list down meanwhile waits no longer. */
  readonly searchSoon = (search: ConversationSearch): void => {
    this.latest = search;
    this.typing('text', search);
  };

  /** Pulled down. */
  readonly refresh = async (): Promise<void> => {
    this.updatedAt = Date.now();
    if (this.latest) await this.search(this.latest);
    countBadgeAnew();
  };

  readonly fetchMore = (): void => void this.rows.fetchMore();

  /** Until the returned function is called. */
  readonly follow = (): (() => void) => {
    const stop = this.conversations.follow();
    const appStates = AppState.addEventListener('change', (state) => {
      if (state !== 'active' || Date.now() - this.updatedAt <= MAX_AGE_MS) return;
      this.updatedAt = Date.now();
      void this.readAgain();
    });
    return () => {
      stop();
      appStates.remove();
      this.typing.cancel('text');
    };
  };

  /** Shows once the platform has agreed; nobody is told when it doesn't. */
  readonly toggleRead = async (id: string): Promise<void> => {
    const { lastMessage, unreadMessageCount = 0 } = this.conversations.find(id) ?? {};
    const isUnread = unreadMessageCount > 0;
    const { markConversationAsRead, markConversationAsUnread } = RepositoryService;
    try {
      dataOf(await (isUnread ? markConversationAsRead(id) : markConversationAsUnread(id)));
    } catch (error) {
      if (error instanceof PlatformError && error.isOutcomeUnknown) await this.readAgain();
      return;
    }
    // Whether a message that came meanwhile is marked too is known to the platform alone
    if (this.conversations.find(id)?.lastMessage !== lastMessage) return this.readAgain();
    this.conversations.mark(id, isUnread ? 0 : 1);
    EventAggregatorService.publishConversationReadChanged(id, isUnread);
  };

  readonly askToLeave = (id: string): void =>
    NotificationService.showAlertPrompt(
      t(texts.confirmLeaveConversation),
      '',
      t(texts.leave),
      () => void this.leave(id),
    );

  private async leave(id: string): Promise<void> {
    const conversation = this.conversations.find(id);
    const showsOnlyOwn = () => this.latest?.assignee === RepositoryService.getLoggedStaff().user?.id;
    const vanishes = showsOnlyOwn();
    try {
      if (!conversation?.mainUserId) throw new PlatformError();
      await this.conversations.leave(id, showsOnlyOwn, () => sendLeave(conversation));
      if (!vanishes) NotificationService.showSuccess(t(texts.conversationLeft));
    } catch (error) {
      if (error instanceof IsCoach) NotificationService.showError(error.message);
      else NotificationService.showGeneralFailure(error);
    }
  }

  private async readAgain(): Promise<void> {
    await this.rows.readAgain();
    countBadgeAnew();
  }
}

/** Nobody leaves a conversation with a member whose coach they are. The message says so to the user. */
class IsCoach extends Error {}

async function sendLeave({ id, mainUserId = '', title }: ListedConversation): Promise<void> {
  const coach = await RepositoryService.getUserCoach(mainUserId);
  if (coach.hasErrors()) throw new PlatformError();
  if (coach.data?.userId === RepositoryService.getLoggedStaff().user?.id)
    throw new IsCoach(t(texts.coachCannotLeaveConversation, title));
  dataOf(await RepositoryService.leaveConversation(id));
}
