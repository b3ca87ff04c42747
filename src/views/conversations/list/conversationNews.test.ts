/*
 * Plays what can happen to a list of conversations in awkward orders and compares the lines that
 * remain. A simulated phone joins PagedRows, which holds the rows, to takeNews, which works out
 * each change, and shares one record of heard message ids between them. Reloads and refusals are
 * answered by hand, so that a case can put live messages before, during or after them. The results
 * rest on changes being applied again to rows that arrive later.
 */
import { PagedRows } from '@/services/lists/PagedRows';
import { PlatformError } from '@/services/PlatformError';

import type { ListedConversation } from './conversationInfo';
import { type ConversationNews, takeNews } from './conversationNews';

/** "Ann 2 b": two unread messages, the last one of all is b. */
function read(line: string): ListedConversation {
  const [id = '', count, messageId = ''] = line.split(' ');
  const lastMessage = { id: messageId, sentOn: new Date(0) };
  return {
    id,
    type: 'OneToOne',
    person: { name: id, initials: '' },
    lastMessage,
    unreadMessageCount: Number(count),
    showLeaveConversation: true,
  };
}
const write = ({ id, unreadMessageCount, lastMessage }: ListedConversation) =>
  `${id} ${unreadMessageCount} ${lastMessage?.id}`;

/** A phone that lists Ann, Ben and Cem. */
async function openList() {
  // Handed to takeNews by reference and only ever appended to, so a change that runs again later
  // also sees the messages that have come since.
  const heard: string[] = [];
  const rows = new PagedRows<ListedConversation>({ idOf: ({ id }) => id });
  const changeOf = (news: ConversationNews) => (all: ListedConversation[]) => takeNews(all, news, heard);
  const take = (news: ConversationNews) => rows.update(changeOf(news));

  /** The answer comes when the function is called. */
  const load = () => {
    // The promise runs its executor at once, so this stand-by function is replaced before anybody
    // can call it.
    let answer: (lines: string[]) => void = () => {};
    const page = new Promise<string[]>((resolve) => (answer = resolve));
    // The load starts here and waits for the page, so whatever a case does before it calls the
    // returned function happens during the reload.
    const loaded = rows.load(async () => ({ items: (await page).map(read) }));
    return (...lines: string[]) => {
      answer(lines);
      return loaded;
    };
  };
  // None of a, b and c is ever heard live, so their position is -1 and any live message counts as
  // newer.
  await load()('Ann 0 a', 'Ben 1 b', 'Cem 0 c');

  return {
    load,
    // The id has to be recorded before the news is taken: unrecorded, it would be at -1, no later
    // than the -1 of a listed message, and the message would be dropped.
    hear(id: string, messageId: string, isOwn = false) {
      heard.push(messageId);
      take({ type: 'received', id, isOwn, message: { id: messageId, sentOn: new Date() } });
    },
    // The count of messages heard so far dates the mark. With after at 1, a record that ends with
    // the message at position 1 is newer and keeps its own count.
    mark: (id: string, unreadMessageCount: number) =>
      take({ type: 'marked', id, unreadMessageCount, after: heard.length }),
    find: (line: string) => take({ type: 'found', conversation: read(line) }),
    leave(id: string, isOnlyOwn = true) {
      let refuse = () => {};
      // Stays pending until the case refuses it, so the row is gone in the meantime as it would be
      // while the platform thinks.
      const answer = new Promise<void>((_, reject) => (refuse = () => reject(new PlatformError('Refused'))));
      const left = rows.attempt(changeOf({ type: 'left', id, isOnlyOwn }), () => answer);
      return () => {
        refuse();
        // The refusal is expected here; uncaught, it would fail the case before its lines are
        // compared.
        return left.catch(() => {});
      };
    },
    lines: () => rows.getCurrent().rows.map(write),
  };
}
type Phone = Awaited<ReturnType<typeof openList>>;

const cases: [string, (phone: Phone) => unknown, string[]][] = [
  [
    'messages raise their conversations, and only those of others count',
    (phone) => {
      phone.hear('Ben', 'd');
      phone.hear('Cem', 'e', true);
    },
    ['Cem 0 e', 'Ben 2 d', 'Ann 0 a'],
  ],
  [
    'a message comes live after a reload has brought it',
    async (phone) => {
      await phone.load()('Cem 1 d', 'Ann 0 a', 'Ben 1 b');
      // The reload has already brought d, so both positions are 0 and the message neither counts
      // twice nor moves the row.
      phone.hear('Cem', 'd');
    },
    ['Cem 1 d', 'Ann 0 a', 'Ben 1 b'],
  ],
  [
    'messages come during a reload whose answer knows some of them',
    async (phone) => {
      const answer = phone.load();
      phone.hear('Ben', 'd');
      phone.hear('Ben', 'e');
      phone.hear('Ann', 'f');
      phone.hear('Cem', 'g');
      // The positions are d 0, e 1, f 2 and g 3. Ben's record reaches 1 and Ann's 2, so d, e and f
      // are in the answer already; only g is newer than Cem's c and raises it.
      await answer('Ann 1 f', 'Ben 3 e', 'Cem 0 c');
    },
    ['Cem 1 g', 'Ann 1 f', 'Ben 3 e'],
  ],
  [
    'read here, and written in again, during a reload',
    async (phone) => {
      const answer = phone.load();
      phone.mark('Ben', 0);
      phone.hear('Cem', 'd');
      phone.mark('Cem', 0);
      phone.hear('Cem', 'e');
      // Ben's mark outlives the older answer. Cem was marked after one message, but the answer
      // ends with e at position 1, so that mark is outdated and the one unread message stays.
      await answer('Cem 1 e', 'Ann 0 a', 'Ben 1 b');
    },
    ['Cem 1 e', 'Ann 0 a', 'Ben 0 b'],
  ],
  [
    'read on another phone',
    async (phone) => {
      phone.hear('Ann', 'd');
      await phone.load()('Ann 0 d', 'Ben 0 b', 'Cem 0 c');
    },
    ['Ann 0 d', 'Ben 0 b', 'Cem 0 c'],
  ],
  [
    'one that was not listed is looked up, while a reload brings it too',
    async (phone) => {
      const answer = phone.load();
      phone.hear('Dan', 'd');
      phone.find('Dan 1 d');
      phone.hear('Dan', 'e');
      phone.hear('Ann', 'f');
      // Nothing happens to Dan at d, as the row is not there yet; the look-up brings it in. On the
      // answer, which reaches e, neither d nor e nor the look-up adds anything, and f alone raises
      // Ann.
      await answer('Dan 2 e', 'Ann 0 a', 'Ben 1 b');
    },
    ['Ann 1 f', 'Dan 2 e', 'Ben 1 b'],
  ],
  [
    'a look-up that took long knows less than the list',
    (phone) => {
      phone.hear('Dan', 'd');
      phone.hear('Dan', 'e');
      phone.find('Dan 2 e');
      phone.mark('Dan', 0);
      // This record ends with d at 0 while the list has reached e at 1, so the count and the last
      // message stay as listed.
      phone.find('Dan 1 d');
    },
    ['Dan 0 e', 'Ann 0 a', 'Ben 1 b', 'Cem 0 c'],
  ],
  [
    'one that is left stays away, whatever a reload says',
    async (phone) => {
      const answer = phone.load();
      phone.leave('Ben');
      await answer('Ann 0 a', 'Ben 1 b', 'Cem 0 c');
    },
    ['Ann 0 a', 'Cem 0 c'],
  ],
  [
    'a refused leave brings back that one, and what was written in it',
    async (phone) => {
      const refuse = phone.leave('Ben');
      phone.hear('Cem', 'd');
      phone.hear('Ben', 'e');
      phone.mark('Cem', 0);
      // With the leave undone, e finds Ben's row again and raises the count from 1 to 2, although
      // it came while the row was away.
      await refuse();
    },
    ['Ben 2 e', 'Cem 0 d', 'Ann 0 a'],
  ],
];

test.each(cases)('%s', async (_, happen, expected) => {
  // Each case gets a phone of its own, because the rows and the heard ids change as it goes.
  const phone = await openList();
  await happen(phone);
  expect(phone.lines()).toEqual(expected);
});
