import {
  type Conversation,
  type ConversationMessage,
  conversationMessageTypes,
  type ConversationUser,
} from '@/services/domain/messaging';

import { type Member, toUser } from './loadMember';

/** What a list of messages is drawn from: messages, and a day above the oldest message of each. */
export type ChatRow = MessageRow | DayRow;

export interface MessageRow {
  message: ConversationMessage;
  author?: ConversationUser;
  isOwn: boolean;
  /** The message above is of somebody else, of another minute or of another day. */
  isFirstOfSequence: boolean;
}

export interface DayRow {
  day: Date;
}

/** Who takes part, by user id. The facility knows its member better than the messenger does. */
export function getPeople(conversation?: Conversation, member?: Member): Map<string, ConversationUser> {
  const people = new Map((conversation?.users ?? []).map((user) => [user.id, user]));
  if (member) people.set(member.userId, toUser(member));
  return people;
}

/** `messages`: the newest first. */
export function getRows(
  messages: readonly ConversationMessage[],
  people: Map<string, ConversationUser>,
  ownId?: string,
): ChatRow[] {
  return messages.flatMap((message, index): ChatRow[] => {
    const older = messages[index + 1];
    const isFirstOfDay = !older || dayOf(message.sentOn) !== dayOf(older.sentOn);
    const authorId = message.authorId ?? message.author?.id;
    const row = {
      message,
      author: people.get(authorId ?? '') ?? message.author,
      isOwn: authorId === ownId,
      isFirstOfSequence:
        isFirstOfDay ||
        authorId !== (older.authorId ?? older.author?.id) ||
        isStatus(older) ||
        minuteOf(message.sentOn) !== minuteOf(older.sentOn),
    };
    return isFirstOfDay ? [row, { day: message.sentOn }] : [row];
  });
}

/** How many messages of others stand before that one. */
export function countNewer(rows: ChatRow[], id?: string): number {
  const place = rows.findIndex((row) => keyOf(row) === id);
  return rows
    .slice(0, Math.max(place, 0))
    .filter((row) => 'message' in row && !row.isOwn && !isStatus(row.message)).length;
}

const dayOf = (date: Date) => date.toDateString();
const minuteOf = (date: Date) => Math.floor(date.getTime() / 60_000);

/** Whether the message only reports that somebody has joined or left. */
export const isStatus = ({ type }: ConversationMessage) =>
  type === conversationMessageTypes.joinedConversation || type === conversationMessageTypes.leftConversation;

export const keyOf = (row: ChatRow) => ('day' in row ? dayOf(row.day) : row.message.id);
