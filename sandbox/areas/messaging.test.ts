/** @jest-environment node */
import { HttpTransportType, HubConnectionBuilder, LogLevel, type HubConnection } from '@microsoft/signalr';

import { startSandbox, type RunningSandbox } from '../server';
import { TestPhone } from '../testing';

let sandbox: RunningSandbox;
beforeEach(async () => {
  sandbox = await startSandbox({ port: 0 });
});
afterEach(() => sandbox.close());

function connect(phone: TestPhone, token: string): HubConnection {
  const query = new URLSearchParams({ onetimetoken: token, channel: 'Coach', facilityId: phone.facility.id });
  return new HubConnectionBuilder()
    .withUrl(`${sandbox.url}/platform/messenger/live/conversations?${query}`, {
      skipNegotiation: true,
      transport: HttpTransportType.WebSockets,
    })
    .configureLogging(LogLevel.None)
    .build();
}

const next = (connection: HubConnection, method: string) =>
  new Promise<Record<string, unknown>>((resolve) => connection.on(method, (record) => void resolve(record)));

const oneTimeToken = async (phone: TestPhone): Promise<string> =>
  (await phone.get('core/v2/pro/authentication/OneTimeToken')).data.token;

const unreadCount = async (phone: TestPhone) =>
  (await phone.get('messenger/v2/messages/GetUnreadMessageCount', { channel: 'Coach' })).data[0]
    .unreadMessageCount;

test('a colleague joins a conversation, and typing and message arrive live', async () => {
  const [sofia, owen] = [
    await TestPhone.signIn(sandbox.url),
    await TestPhone.signIn(sandbox.url, 'owen.price'),
  ];
  const search = { channel: 'Coach', userId: sofia.userId, searchText: 'Clara', from: 1, to: 20 };
  const { id } = (await owen.get('messenger/v2/conversations/SearchConversations', search)).data.items[0];
  const unread = await unreadCount(sofia);

  const sofiasLine = connect(sofia, await oneTimeToken(sofia));
  const owensLine = connect(owen, await oneTimeToken(owen));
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
  expect(await unreadCount(sofia)).toBe(unread + 1);

  const typing = next(sofiasLine, 'StartTyping');
  await owensLine.invoke('StartTyping', id);
  expect(await typing).toEqual({ conversationId: id, authorId: owen.userId });

  const page = { channel: 'Coach', conversationId: id, from: 1, to: 2 };
  const { items } = (await sofia.get('messenger/v2/messages/GetMessages', page)).data;
  expect(items.map((one: { type: string }) => one.type)).toEqual(['Default', 'JoinConversation']);
  await Promise.all([sofiasLine.stop(), owensLine.stop()]);
});

test('a one-time token opens a line again on a retry, an unknown one never', async () => {
  const sofia = await TestPhone.signIn(sandbox.url);
  const token = await oneTimeToken(sofia);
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
  const [address]: string[] = (await sofia.get('messenger/v2/messages/GetUploadResourcesUrl', query)).data;
  const put = () => fetch(address, { method: 'PUT', body: Buffer.from([1, 2, 3]) });
  expect((await put()).status).toBe(200);
  expect((await put()).status).toBe(403);
  const picture = await fetch(address);
  expect(picture.headers.get('content-type')).toBe('image/jpeg');
  expect([...new Uint8Array(await picture.arrayBuffer())]).toEqual([1, 2, 3]);
});
