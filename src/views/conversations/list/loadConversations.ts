import { type Conversation, messengerChannels } from '@/services/domain/messaging';
import type { Page, RowRange } from '@/services/lists/PagedRows';
import { dataOf, requireData } from '@/services/repository/dataOf';
import { findContacts } from '@/services/repository/findContacts';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { everyone } from './assignees';
import { getConversationInfo, isWithSomebody, type ListedConversation } from './conversationInfo';

export interface ConversationSearch {
  /** The staff member whose conversations are looked for, or `everyone`. */
  assignee: string;
  /** As typed. */
  text: string;
}

export async function searchConversations(
  { assignee, text }: ConversationSearch,
  { start, end }: RowRange,
): Promise<Page<ListedConversation>> {
  const userId = assignee === everyone ? undefined : assignee;
  const response = await RepositoryService.searchConversations(
    messengerChannels.coach,
    userId,
    text,
    start,
    end,
  );
  const { items = [], totalCount = 0 } = dataOf(response) ?? {};
  return { items: await addPeople(items), totalCount };
}

export async function lookUpConversation(id: string): Promise<ListedConversation> {
  const [conversation] = await addPeople([requireData(await RepositoryService.getConversation(id))]);
  return conversation;
}

/** Adds names, pictures and marks of those who take part, as far as the facility tells them. */
async function addPeople(conversations: Conversation[]): Promise<ListedConversation[]> {
  const mainUserIds = conversations.flatMap(({ extData }) => extData?.mainUserId ?? []);
  const [contacts, staffs] = await Promise.all([
    findContacts(mainUserIds),
    conversations.some(isWithSomebody) ? RepositoryService.getStaffs() : undefined,
  ]);
  const people = {
    ownId: RepositoryService.getLoggedStaff().user?.id,
    contacts,
    staffs: staffs?.data ?? [],
  };
  return conversations.map((conversation) => getConversationInfo(conversation, people));
}
