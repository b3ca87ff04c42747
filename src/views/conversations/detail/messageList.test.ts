/*
 * Feeds sequences of events through `reduceMessages` and compares the resulting list with a short
 * string such as "x… a of 1". Small builders make the pages and events, `after` folds them over a
 * list, and `describeList` turns the outcome into text. The first table covers paging, live
 * messages and the fate of messages made here; the second covers phone clocks that differ from the
 * platform's, where the times are checked as well.
 */
import type { ConversationMessage } from '@/services/domain/messaging';

import {
  emptyList,
  type MessageEvent,
  type MessageList,
  type MessagePage,
  reduceMessages,
} from './messageList';

/** By the time of its sending, in minutes. */
const message = (id: string, minute: number, text = id): ConversationMessage => ({
  id,
  text,
  authorId: 'me',
  sentOn: new Date(2027, 2, 10, 12, minute),
});
/**
 * The items are given newest first, as the reducer expects them; the total is given apart from
 * them, since a page may hold only some of the messages.
 */
const page = (totalCount: number, ...items: ConversationMessage[]): MessagePage => ({ items, totalCount });
/**
 * All cases share these objects, so a reducer that changed a message in place would spoil the
 * cases after it.
 */
const [a, b, c, d] = [message('a', 1), message('b', 2), message('c', 3), message('d', 4)];
const [x, y] = [message('x', 9), message('y', 9)];

const newest = (...args: Parameters<typeof page>): MessageEvent => ({
  type: 'newestLoaded',
  page: page(...args),
});
/**
 * `from` counts from 1: with c and b listed, the next older message has position 3. A smaller one
 * overlaps, a larger one leaves a gap.
 */
const older = (from: number, ...args: Parameters<typeof page>): MessageEvent => ({
  type: 'olderLoaded',
  from,
  page: page(...args),
});
const received = (one: ConversationMessage): MessageEvent => ({ type: 'received', message: one });
const sending = (one: ConversationMessage): MessageEvent => ({ type: 'sending', message: one });
/**
 * `id` is the one the message was sent under; `one` is the platform's record, which has an id of
 * its own.
 */
const stored = (id: string, one: ConversationMessage): MessageEvent => ({ type: 'stored', id, message: one });
/**
 * Only with `mayBeStored` does the message keep its `sentAfter`, without which no later page can
 * replace it.
 */
const failed = (id: string, mayBeStored = false): MessageEvent => ({ type: 'failed', id, mayBeStored });

const after = (events: MessageEvent[], list: MessageList = emptyList) => events.reduce(reduceMessages, list);
/** "x! b a of 2": x has failed, and the platform has two. */
const describeList = (list: MessageList) =>
  [
    ...list.messages.map(
      ({ id, isSending, failedToSend }) => id + (isSending ? '…' : failedToSend ? '!' : ''),
    ),
    `of ${list.total}`,
  ].join(' ');

// In the cut list, d shares nothing with b and a, so both go. One message is then listed, and an
// older page from position 3 would leave a gap at 2: it is ignored.
test.each<[string, MessageEvent[], string]>([
  ['a first page', [newest(3, c, b)], 'c b of 3'],
  ['an older page behind it', [newest(3, c, b), older(3, 3, a)], 'c b a of 3'],
  ['an older page that overlaps', [newest(4, d, c), received(x), older(4, 5, c, b)], 'x d c b of 5'],
  ['a live message that was listed already', [newest(2, b, a), received(b)], 'b a of 2'],
  ['a live message before the first page', [received(c), newest(2, b, a)], 'c b a of 3'],
  ['a reload that knows of a new one', [newest(3, c, b), older(3, 3, a), newest(4, d, c)], 'd c b a of 4'],
  ['a reload after much was missed', [newest(2, b, a), newest(40, d, c)], 'd c of 40'],
  ['an older page for a list that was cut', [newest(2, b, a), newest(9, d), older(3, 9, a)], 'd of 9'],
  ['an older page without anything new', [newest(3, c, b), older(3, 3, b)], 'c b of 2'],

  ['a message on its way', [newest(1, a), sending(x)], 'x… a of 1'],
  ['its answer', [newest(1, a), sending(x), stored('x', b)], 'b a of 2'],
  [
    'its answer after a page has brought it',
    [newest(1, a), sending(x), newest(2, { ...b, text: 'x' }, a), stored('x', b)],
    'b a of 2',
  ],
  ['a reload while it is on its way', [newest(1, a), sending(x), newest(1, a)], 'x… a of 1'],
  ['a refused one', [newest(1, a), sending(x), failed('x'), newest(2, b, a)], 'x! b a of 2'],
  [
    'a refused one beside one with the same words',
    [newest(1, a), sending(x), failed('x'), newest(2, { ...b, text: 'x' }, a)],
    'x! b a of 2',
  ],
  [
    'one whose answer got lost',
    [newest(1, a), sending(x), failed('x', true), newest(2, { ...b, text: 'x' }, a)],
    'b a of 2',
  ],
  [
    'the same words said before it',
    [newest(1, { ...a, text: 'x' }), sending(x), failed('x', true), newest(1, { ...a, text: 'x' })],
    'x! a of 1',
  ],
  [
    'two of the same words, one of them kept',
    [newest(0), sending(x), sending({ ...y, text: 'x' }), newest(1, { ...a, text: 'x' })],
    'y… a of 1',
  ],
  [
    'one sent before anything was loaded',
    [sending(x), failed('x', true), newest(1, { ...a, text: 'x' })],
    'x! a of 1',
  ],
  [
    'one sent when the first page had come',
    [sending(x), newest(1, a), failed('x', true), newest(2, { ...b, text: 'x' }, a)],
    'b a of 2',
  ],
  ['a second try', [newest(1, a), sending(x), failed('x'), received(b), sending(x)], 'x… b a of 2'],
  ['a deleted one', [newest(1, a), sending(x), failed('x'), { type: 'deleted', id: 'x' }], 'a of 1'],
])('%s', (_, events, expected) => {
  expect(describeList(after(events))).toBe(expected);
});

// Behind: a and b, of minutes 1 and 2, are both raised to minute 9 of x. Ahead: d was sent after
// y, so when its record b comes with minute 2, y is lowered from 9 to 2 and stays below it.
test.each<[string, MessageEvent[], string]>([
  ['behind', [newest(1, x), sending(a), received(b)], 'a… b x of 2'],
  // The answer to a, then another question and its answer, by a platform that is minutes behind the phone
  [
    'ahead',
    [
      newest(0),
      sending(x),
      stored('x', a),
      received(y),
      sending(d),
      stored('d', b),
      received(message('z', 11)),
    ],
    'z b y a of 4',
  ],
])('on a phone whose clock is %s, questions and answers stand in their order', (_, events, expected) => {
  const list = after(events);
  expect(describeList(list)).toBe(expected);
  const times = list.messages.map(({ sentOn }) => sentOn.getTime());
  // `sort` works in place: without the copy, the times would be compared with themselves and pass
  // in whatever order. Equal times are allowed.
  expect(times).toEqual([...times].sort((one, other) => other - one));
});
