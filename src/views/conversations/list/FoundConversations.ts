import { texts } from '@/i18n/texts';
import { apiErrorTypes } from '@/services/domain/platform';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PlatformError } from '@/services/PlatformError';
import { dataOf, requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { sendUnlessDone } from '@/services/repository/sendSurely';
import { whenSaved } from '@/services/repository/whenSaved';

import type { ListedConversation } from './conversationInfo';
import { LiveConversations } from './LiveConversations';

/** Makes the badge of the tab count again. */
const countBadgeAnew = () => EventAggregatorService.publishConversationReadChanged(undefined, false);

/** The listed conversations, and what can be done with them. */
export class FoundConversations extends LiveConversations {
  /** Loads the list and the badge again, when the list is pulled down. */
  readonly refresh = async (): Promise<void> => {
    await this.rows.reload();
    countBadgeAnew();
  };

  /** The same without a loader or notice, for all the rows that have been scrolled to. */
  readonly readAgain = async (): Promise<void> => {
    await this.rows.readAgain();
    countBadgeAnew();
  };

  /** Shows once the platform has agreed; nobody is told when it doesn't. */
  readonly toggleRead = async (id: string): Promise<void> => {
    const { lastMessage, unreadMessageCount = 0 } = this.find(id) ?? {};
    const isUnread = unreadMessageCount > 0;
    const { markConversationAsRead, markConversationAsUnread } = RepositoryService;
    try {
      dataOf(await (isUnread ? markConversationAsRead(id) : markConversationAsUnread(id)));
    } catch {
      // It may be marked all the same, or gone
      return this.readAgain();
    }
    EventAggregatorService.publishConversationReadChanged(id, isUnread, lastMessage?.id);
  };

  readonly askToLeave = (id: string): void =>
    NotificationService.showAlertPrompt(
      t(texts.confirmLeaveConversation),
      '',
      t(texts.leave),
      () => void this.leave(id),
    );

  private async leave(id: string): Promise<void> {
    const conversation = this.find(id);
    const showsOnlyOwn = () => this.rows.latest?.assignee === RepositoryService.getLoggedStaff().user?.id;
    const vanishes = showsOnlyOwn();
    try {
      if (!conversation?.mainUserId) throw new PlatformError();
      const left = this.showLeft(id, showsOnlyOwn, () => sendLeave(conversation));
      // What was unread in it counts no longer
      await whenSaved(left, () => void this.readAgain());
      if (!vanishes) NotificationService.showSuccess(t(texts.conversationLeft));
    } catch (error) {
      if (error instanceof IsCoach) NotificationService.showError(error.message);
      else NotificationService.showGeneralFailure(error);
    }
  }
}

/** Nobody leaves a conversation with a member whose coach they are. The message says so to the user. */
class IsCoach extends PlatformError {}

async function sendLeave({ id, mainUserId = '', person }: ListedConversation): Promise<void> {
  const ownId = RepositoryService.getLoggedStaff().user?.id;
  const coach = dataOf(await RepositoryService.getUserCoach(mainUserId));
  if (coach?.userId === ownId) throw new IsCoach(t(texts.coachCannotLeaveConversation, person.name));
  await sendUnlessDone(
    async () => dataOf(await RepositoryService.leaveConversation(id)),
    async () => {
      const answer = await RepositoryService.getConversation(id);
      // Not everybody may see one that they have left
      if (answer.errors?.some(({ type }) => type === apiErrorTypes.notFound)) return true;
      return !requireData(answer).users?.some((user) => user.id === ownId);
    },
  );
}
