import { EventAggregatorService } from '@/services/EventAggregatorService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { TestPhone } from './testing';

/** For tests: Owen writes to a member whose conversation he was no part of, and the live connection tells of it. */
export async function writeAsColleague(member: string, text: string): Promise<void> {
  const owen = await TestPhone.signIn(new URL(RepositoryService.apiUrlMessenger).origin, 'owen.price');
  const search = { channel: 'Coach', searchText: member, from: 1, to: 1 };
  const found = await owen.get('messenger/v2/conversations/SearchConversations', search);
  const conversationId = found.data.items[0].id;
  const { data } = await owen.post('messenger/v2/messages/CreateMessage', { conversationId, text });
  EventAggregatorService.publishMessageReceived({
    conversationId,
    messageId: data.id,
    message: text,
    authorId: owen.userId,
  });
}
