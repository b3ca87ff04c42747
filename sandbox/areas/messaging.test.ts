/** @jest-environment node */
import type { HubConnection } from '@microsoft/signalr';

import type { ReplyPace } from '../hubs/MemberReplies';
import { startSandbox, type RunningSandbox } from '../server';
import { TestPhone } from '../testing';

let sandbox: RunningSandbox;
const start = async (replyPace: ReplyPace | null) => {
  sandbox = await startSandbox({ port: 0, replyPace });
};
beforeEach(() => start(null));
afterEach(() => sandbox.close());

/** Elsewhere they are silent: what they write would come between what a test waits for. */
async function letMembersAnswer() {
  // The sandbox from beforeEach has to go first: once the variable holds the new one, afterEach
  // can no longer close it. Phones must sign in after this, as they are given the url of one
  // sandbox.
  await sandbox.close();
  await start({ wait: 200, typing: 20 });
}

const connect = (phone: TestPhone, token: string) => phone.lineTo('messenger/live/conversations', token);

/**
 * Resolves with the first record that arrives for the method and ignores later ones. It must be
 * called before the action that triggers the event, or the event may pass unheard.
 */
const next = (connection: HubConnection, method: string) =>
  new Promise<Record<string, unknown>>((resolve) => connection.on(method, (record) => void resolve(record)));

const unreadCount = async (phone: TestPhone) =>
  (await phone.get('messenger/v2/messages/GetUnreadMessageCount', { channel: 'Coach' })).data[0]
    .unreadMessageCount;

test('a colleague joins a conversation, and typing and message arrive live', async () => {
  const [sofia, owen] = [
    await TestPhone.signIn(sandbox.url),
    await TestPhone.signIn(sandbox.url, 'owen.price'),
  ];
  // The search runs as the second colleague but names the first one's userId, so it finds a
  // conversation that he has yet to join.
  const search = { channel: 'Coach', userId: sofia.userId, searchText: 'Clara', from: 1, to: 20 };
  const { id } = (await owen.get('messenger/v2/conversations/SearchConversations', search)).data.items[0];
  const unread = await unreadCount(sofia);

  const sofiasLine = connect(sofia, await sofia.getOneTimeToken());
  const owensLine = connect(owen, await owen.getOneTimeToken());
  await Promise.all([sofiasLine.start(), owensLine.start()]);
  const message = next(sofiasLine, 'NewMessage');
  await owen.post('messenger/v2/messages/CreateMessage', {
    conversationId: id,
    text: 'I can take over today.',
  });
  expect(await message).toMatchObject({
    conversationId: id,
    message: 'I can take over today.',
    authorId: owen.userId,
  });
  // Writing as an outsider stores two messages, JoinConversation and the text, yet the count goes
  // up by one: joining is not expected to count as unread.
  expect(await unreadCount(sofia)).toBe(unread + 1);

  const typing = next(sofiasLine, 'StartTyping');
  await owensLine.invoke('StartTyping', id);
  expect(await typing).toEqual({ conversationId: id, authorId: owen.userId });

  // Messages come newest first, so the text is at place 1 and the JoinConversation stored just
  // before it at place 2, within this page of three.
  const page = { channel: 'Coach', conversationId: id, from: 1, to: 3 };
  const { items } = (await sofia.get('messenger/v2/messages/GetMessages', page)).data;
  expect(items.map((one: { type: string }) => one.type)).toContain('JoinConversation');
  await Promise.all([sofiasLine.stop(), owensLine.stop()]);
});

test('a one-time token opens a line again on a retry, an unknown one never', async () => {
  const sofia = await TestPhone.signIn(sandbox.url);
  const token = await sofia.getOneTimeToken();
  // Two rounds with the same token: the second start would throw if the first had used it up.
  for (let attempt = 0; attempt < 2; attempt += 1) {
    const line = connect(sofia, token);
    await line.start();
    await line.stop();
  }
  await expect(connect(sofia, '').start()).rejects.toThrow();
  await expect(connect(sofia, 'guessed').start()).rejects.toThrow();
});

test('an uploaded picture is served under the address that took it', async () => {
  const sofia = await TestPhone.signIn(sandbox.url);
  const search = { channel: 'Coach', userId: sofia.userId };
  const { items } = (await sofia.get('messenger/v2/conversations/SearchConversations', search)).data;
  const query = { conversationId: items[0].id, resources: encodeURIComponent('my knee.jpg') };
  const address: string = (await sofia.get('messenger/v2/messages/GetUploadResourcesUrl', query)).data[0]!;
  const headers = { 'x-amz-server-side-encryption': 'AES256' };
  // A function, because the upload is made twice: the first is taken, the second refused, which
  // shows that an address takes one file.
  const put = () => fetch(address, { method: 'PUT', headers, body: Buffer.from([1, 2, 3]) });
  // Without the encryption header the upload is refused, and the refusal does not use the address
  // up, since the next one succeeds.
  expect((await fetch(address, { method: 'PUT', body: 'unsigned' })).status).toBe(403);
  expect((await put()).status).toBe(200);
  expect((await put()).status).toBe(403);
  const picture = await fetch(address);
  // The upload names no content type and its three bytes are no JPEG, so the expected type cannot
  // come from either.
  expect(picture.headers.get('content-type')).toBe('image/jpeg');
  expect([...new Uint8Array(await picture.arrayBuffer())]).toEqual([1, 2, 3]);
});

const findConversation = async (phone: TestPhone, searchText: string) => {
  const search = { channel: 'Coach', userId: phone.userId, searchText, from: 1, to: 20 };
  return (await phone.get('messenger/v2/conversations/SearchConversations', search)).data.items[0];
};

test('a member types and answers, once to two messages in a row', async () => {
  await letMembersAnswer();
  const sofia = await TestPhone.signIn(sandbox.url);
  const { id, extData } = await findConversation(sofia, 'Clara');
  const line = connect(sofia, await sofia.getOneTimeToken());
  await line.start();
  const heard: string[] = [];
  for (const method of ['StartTyping', 'StopTyping', 'NewMessage']) {
    // Events are kept in order of arrival and just for the member, as the line may also carry what
    // the writer herself sends.
    line.on(method, ({ authorId }) => {
      if (authorId === extData.mainUserId) heard.push(method);
    });
  }
  // Registered after the listeners above. SignalR runs the handlers of a method in the order they
  // were added, so the answer is already in heard when this resolves.
  const answer = new Promise<void>((resolve) =>
    line.on('NewMessage', ({ authorId }) => authorId === extData.mainUserId && resolve()),
  );
  const write = (text: string) =>
    sofia.post('messenger/v2/messages/CreateMessage', { conversationId: id, text });
  // Both posts start before either is awaited, so the second is on its way before the member
  // answers the first.
  await Promise.all(['Hello Clara!', 'Thursday at six?'].map(write));
  await answer;
  expect(heard.slice(-3)).toEqual(['StartTyping', 'StopTyping', 'NewMessage']);
  expect(heard.filter((one) => one === 'NewMessage')).toHaveLength(1);
  await line.stop();
});

test('a line is told of a new conversation only after it was opened anew', async () => {
  await letMembersAnswer();
  const sofia = await TestPhone.signIn(sandbox.url);
  const mainUserId = await sofia.findUserId('Noor Haddad');
  const before = connect(sofia, await sofia.getOneTimeToken());
  await before.start();
  const heardBefore = jest.fn();
  before.on('NewMessage', heardBefore);
  const created = await sofia.post('messenger/v2/conversations/CreateGroupConversation', {
    users: [mainUserId],
    channel: 'Coach',
    extData: { mainUserId },
    forceCreation: true,
  });
  const after = connect(sofia, await sofia.getOneTimeToken());
  await after.start();
  const answer = next(after, 'StartTyping');
  const message = { conversationId: created.data[0].id, text: 'Welcome!' };
  await sofia.post('messenger/v2/messages/CreateMessage', message);
  expect(await answer).toEqual({ conversationId: created.data[0].id, authorId: mainUserId });
  // Checked once typing has reached the newer line, so the message had its time to arrive at the
  // older one too.
  expect(heardBefore).not.toHaveBeenCalled();
  await Promise.all([before.stop(), after.stop()]);
});

test('who has left the facility is written to in vain; years of messages come page by page', async () => {
  const sofia = await TestPhone.signIn(sandbox.url);
  const { data } = await sofia.get('messenger/v2/conversations/SearchConversations', {
    channel: 'Coach',
    userId: sofia.userId,
    from: 1,
    to: 99,
  });
  // A conversation without a main member adds nothing, as flatMap flattens the empty array away.
  const members = data.items.flatMap(
    (one: { extData?: { mainUserId: string } }) => one.extData?.mainUserId ?? [],
  );
  const here = await sofia.post('general/{fu}/core/facility/{fid}/SearchFacilityUsersByUserIds', {
    userIds: members,
  });
  const ids = new Set(here.data.map((one: { userId: string }) => one.userId));
  // Main members whom the facility search did not return have left, and the world is expected to
  // hold one such conversation.
  const gone = data.items.filter(({ extData }: any) => extData && !ids.has(extData.mainUserId));
  expect(gone).toHaveLength(1);
  const message = { conversationId: gone[0].id, text: 'Are you coming back?' };
  expect((await sofia.post('messenger/v2/messages/CreateMessage', message)).errors).toHaveLength(1);

  const { id } = await findConversation(sofia, 'Daniel Cohen');
  // The range is counted from 1 and includes both ends. Of 500 messages, 481 to 500 exist, so
  // asking up to 520 gives 20 and no error.
  const page = { channel: 'Coach', conversationId: id, from: 481, to: 520 };
  const oldest = (await sofia.get('messenger/v2/messages/GetMessages', page)).data;
  expect([oldest.items.length, oldest.totalCount]).toEqual([20, 500]);
});
