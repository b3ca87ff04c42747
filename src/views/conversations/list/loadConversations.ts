/*
 * Fetches conversations, a page of a search or a single one, and turns them into what the list
 * shows. Both ways first gather the contacts and colleagues involved and then hand each
 * conversation with them to getConversationInfo.
 */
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
  // Without a user id the search is not narrowed to one staff member.
  const userId = assignee === everyone ? undefined : assignee;
  const response = await RepositoryService.searchConversations(
    messengerChannels.coach,
    userId,
    text,
    start,
    end,
  );
  // An answer without data becomes an empty page with a total of 0.
  const { items = [], totalCount = 0 } = dataOf(response) ?? {};
  // Loaded once for the whole page rather than for each conversation.
  const people = await loadPeople(items);
  return { items: items.map((item) => getConversationInfo(item, people)), totalCount };
}

export async function lookUpConversation(id: string): Promise<ListedConversation> {
  const conversation = requireData(await RepositoryService.getConversation(id));
  return getConversationInfo(conversation, await loadPeople([conversation]));
}

/** Names, pictures and marks of those who take part, as far as the facility tells them. */
async function loadPeople(conversations: Conversation[]) {
  // The empty array makes flatMap skip a conversation that is about nobody: ids a, none, b give
  // [a, b].
  const mainUserIds = conversations.flatMap(({ extData }) => extData?.mainUserId ?? []);
  // Both requests run side by side. The staff is fetched only if a conversation that is no group
  // lacks its main user, since nothing else reads that list.
  const [contacts, staffs] = await Promise.all([
    findContacts(mainUserIds),
    conversations.some(isWithSomebody) ? RepositoryService.getStaffs() : undefined,
  ]);
  return {
    ownId: RepositoryService.getLoggedStaff().user?.id,
    contacts,
    staffs: staffs?.data ?? [],
  };
}
