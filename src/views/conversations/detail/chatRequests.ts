import { Constants } from '@/services/Constants';
import { type Conversation, messengerChannels } from '@/services/domain/messaging';
import { readMessage } from '@/services/realtime/readMessage';
import { dataOf, requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import type { MessagePage } from './messageList';

const { coach } = messengerChannels;

/** Either may be unknown: a push names the conversation, a contact's page the member. */
export interface ChatNames {
  id?: string;
  mainUserId?: string;
}

/** Gives none only where the platform has said that there is none. */
export async function findConversation({ id, mainUserId }: ChatNames): Promise<Conversation | undefined> {
  if (id) return requireData(await RepositoryService.getConversation(id));
  if (!mainUserId) return undefined;
  const found = dataOf(await RepositoryService.getUserConversations(coach, mainUserId)) ?? [];
  return found.find(({ extData }) => extData?.mainUserId === mainUserId);
}

/** Position 1 is the newest message. */
export async function loadMessages(
  conversationId: string,
  from: number,
  count = Constants.defaultPageSize,
): Promise<MessagePage> {
  const to = from + count - 1;
  const page = requireData(await RepositoryService.getConversationMessages(coach, conversationId, from, to));
  return { items: (page.items ?? []).map(readMessage), totalCount: page.totalCount ?? 0 };
}
