/*
 * Puts a message into a conversation's list and, for ordinary ones, raises the unread counts and
 * tells the hubs.
 */
import { randomUUID } from 'node:crypto';

import type { Conversation, Message } from '../world/conversations';
import type { World } from '../world/World';
import type { Hubs } from './Hubs';

type NewMessage = Pick<Message, 'authorId'> & Partial<Message>;

/** Files a message, counts it as unread for the others, and tells the phones that listen. */
export function postMessage(
  world: World,
  hubs: Hubs,
  conversation: Conversation,
  given: NewMessage,
): Message {
  // What is given comes last and replaces the defaults, even id and sentOn.
  const message: Message = {
    id: randomUUID(),
    text: '',
    attachments: [],
    sentOn: world.now(),
    type: 'Default',
    ...given,
  };
  conversation.messages.push(message);
  // Other types are stored, but neither counted as unread nor announced.
  if (message.type !== 'Default') return message;
  const { id: messageId, text, authorId, attachments } = message;
  for (const userId of conversation.userIds) {
    if (userId !== authorId) conversation.unread[userId] = (conversation.unread[userId] ?? 0) + 1;
  }
  hubs.tell(conversation, 'NewMessage', { messageId, message: text, authorId, attachments });
  return message;
}
