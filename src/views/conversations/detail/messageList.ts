import type { ConversationMessage } from '@/services/domain/messaging';

export interface ListedMessage extends ConversationMessage {
  /**
   * Of a message whose answer may have got lost: the newest one that the platform had before it, null where it had
   * none. If the platform has kept it, it stands above that one.
   */
  sentAfter?: string | null;
}

export interface MessageList {
  /** The newest first. What the platform has not got yet counts as newer than all that it has. */
  messages: readonly ListedMessage[];
  /** How many the platform has; none as long as it has not said. */
  total?: number;
}

export interface MessagePage {
  /** The newest first. */
  items: ConversationMessage[];
  totalCount: number;
}

export type MessageEvent =
  | { type: 'newestLoaded'; page: MessagePage }
  /** `from`: the position of the first one, as the platform counts from 1. */
  | { type: 'olderLoaded'; from: number; page: MessagePage }
  | { type: 'received'; message: ConversationMessage }
  /** For the first time or again. */
  | { type: 'sending'; message: ListedMessage }
  | { type: 'uploaded'; id: string; attachments: ConversationMessage['attachments'] }
  /** `message` is the platform's own record of it. */
  | { type: 'stored'; id: string; message: ConversationMessage }
  | { type: 'failed'; id: string; mayBeStored: boolean }
  | { type: 'deleted'; id: string };

export const emptyList: MessageList = { messages: [] };

export const isStored = ({ isSending, failedToSend }: ConversationMessage) => !isSending && !failedToSend;

/** How many of the platform's newest messages are listed: the next older one has the position after it. */
export const countStored = ({ messages }: MessageList) => messages.filter(isStored).length;

/** How many of a page's messages are not listed yet. */
export const countNew = ({ messages }: MessageList, { items }: MessagePage) =>
  items.filter(({ id }) => !has(messages, id)).length;

/** What was made here and on its way before, and is listed as the platform's own by now. */
export const findStored = (before: MessageList, after: MessageList) =>
  before.messages.filter((message) => !isStored(message) && !has(after.messages, message.id));

/** The one place where a list of messages changes, in whatever order things happen. A message stands in it once. */
export function reduceMessages(list: MessageList, event: MessageEvent): MessageList {
  const { messages, total } = list;
  switch (event.type) {
    case 'newestLoaded':
      return takeNewest(list, event.page);
    case 'olderLoaded':
      return takeOlder(list, event.from, event.page);
    case 'received': {
      const { message } = event;
      if (has(messages, message.id)) return list;
      // It comes without a time: the clock of the phone may be behind the platform's
      const newest = asNewest(messages.find(isStored), message);
      return { messages: inOrder([newest, ...messages]), total: plusOne(total) };
    }
    case 'sending': {
      const { message } = event;
      const sentAfter = message.sentAfter === undefined ? getNewest(list) : message.sentAfter;
      const sending = { ...message, sentAfter, isSending: true, failedToSend: false };
      if (has(messages, message.id)) return { ...list, messages: change(messages, message.id, sending) };
      return { ...list, messages: inOrder([sending, ...messages]) };
    }
    case 'uploaded':
      return { ...list, messages: change(messages, event.id, { attachments: event.attachments }) };
    case 'stored': {
      const { id, message } = event;
      // A page may have brought it before the answer came
      if (has(messages, message.id) || !has(messages, id))
        return { ...list, messages: without(messages, id) };
      return { messages: inOrder(withStored(messages, id, message)), total: plusOne(total) };
    }
    case 'failed': {
      const marks = { isSending: false, failedToSend: true };
      const changes = event.mayBeStored ? marks : { ...marks, sentAfter: undefined };
      return { ...list, messages: change(messages, event.id, changes) };
    }
    case 'deleted':
      return { ...list, messages: without(messages, event.id) };
  }
}

const plusOne = (total?: number) => (total === undefined ? undefined : total + 1);

type Messages = readonly ListedMessage[];

const has = (messages: readonly { id: string }[], id: string) => messages.some((one) => one.id === id);
const without = (messages: Messages, id: string) => messages.filter((one) => one.id !== id);
const change = (messages: Messages, id: string, changes: Partial<ListedMessage>) =>
  messages.map((one) => (one.id === id ? { ...one, ...changes } : one));

/** By the platform's time; messages of one second stay as they stand. What it has not got yet is the newest. */
function inOrder(messages: Messages): Messages {
  const stored = messages.filter(isStored).sort((a, b) => b.sentOn.getTime() - a.sentOn.getTime());
  const others = messages.filter((one) => !isStored(one)).map((one) => asNewest(stored[0], one));
  return [...others, ...stored];
}

const asNewest = (newest: ListedMessage | undefined, message: ListedMessage): ListedMessage =>
  newest && newest.sentOn > message.sentOn ? { ...message, sentOn: newest.sentOn } : message;

/**
 * The platform's record in the place of the message that was sent. What came live before it has the time of the phone,
 * whose clock may be ahead: it is older all the same.
 */
function withStored(messages: Messages, id: string, message: ConversationMessage): Messages {
  const { sentAfter } = messages.find((one) => one.id === id) ?? {};
  const others = without(messages, id);
  const place = others.findIndex((one) => one.id === sentAfter);
  const isLater = (one: ListedMessage, index: number) =>
    place >= 0 && index >= place && one.sentOn > message.sentOn;
  return [
    message,
    ...others.map((one, index) => (isLater(one, index) ? { ...one, sentOn: message.sentOn } : one)),
  ];
}

const getNewest = ({ messages, total }: MessageList) =>
  total === undefined ? undefined : (messages.find(isStored)?.id ?? null);

function takeNewest(list: MessageList, { items, totalCount }: MessagePage): MessageList {
  const messages = list.total === undefined ? placeUnsent(list.messages, items) : list.messages;
  const saved = findSaved(messages, items);
  const others = messages.filter(({ id }) => !has(items, id) && !saved.has(id));
  const oldest = items.at(-1)?.sentOn ?? new Date(0);
  // Where nothing of the page was listed before, others may be missing between it and what is older
  const isConnected = items.some(({ id }) => has(messages, id));
  const kept = others.filter((one) => !isStored(one) || isConnected || one.sentOn > oldest);
  // What came live after the page was made up is not in its count
  const uncounted = kept.filter((one) => isStored(one) && one.sentOn > oldest);
  return { messages: inOrder([...items, ...kept]), total: totalCount + uncounted.length };
}

/** None of them goes out before the first page is there: only by that page it can be found again. */
const placeUnsent = (messages: Messages, [newest]: ConversationMessage[]) =>
  messages.map((one) =>
    one.isSending && one.sentAfter === undefined ? { ...one, sentAfter: newest?.id ?? null } : one,
  );

function takeOlder(list: MessageList, from: number, { items, totalCount }: MessagePage): MessageList {
  const { messages, total = 0 } = list;
  const listed = countStored(list);
  // The list has become shorter meanwhile: what lies between is missing
  if (from > listed + 1) return list;
  const added = items.filter(({ id }) => !has(messages, id));
  if (!added.length) return { ...list, total: listed };
  return { messages: inOrder([...messages, ...added]), total: Math.max(total, totalCount) };
}

/** The messages made here that the platform has kept although its answer got lost: it lists them under its own ids. */
function findSaved(messages: Messages, items: ConversationMessage[]): Set<string> {
  const saved = new Set<string>();
  const taken = new Set(messages.map(({ id }) => id));
  for (const message of [...messages].reverse()) {
    const { sentAfter } = message;
    if (isStored(message) || sentAfter === undefined) continue;
    const place = items.findIndex(({ id }) => id === sentAfter);
    const newer = place < 0 ? items : items.slice(0, place);
    const copy = [...newer].reverse().find((item) => !taken.has(item.id) && saysTheSame(item, message));
    if (!copy) continue;
    taken.add(copy.id);
    saved.add(message.id);
  }
  return saved;
}

const saysTheSame = (a: ConversationMessage, b: ConversationMessage) =>
  a.authorId === b.authorId &&
  (a.text ?? '') === (b.text ?? '') &&
  a.attachments?.[0]?.url === b.attachments?.[0]?.url;
