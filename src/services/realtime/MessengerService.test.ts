import { connect, createServer, type AddressInfo, type Server, type Socket } from 'node:net';

import { AppState, type AppStateStatus } from 'react-native';

import { startSandbox, type RunningSandbox } from '../../../sandbox/server';

import { ConfigurationService } from '@/services/ConfigurationService';
import { messengerChannels } from '@/services/domain/messaging';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { signInTo } from '@/services/repository/testing/signInTo';

import { MessengerService } from './MessengerService';
import { SocketClient } from './SocketClient';

const { coach } = messengerChannels;
const [, changeAppState] = jest.mocked(AppState.addEventListener).mock.calls[0] as [
  string,
  (state: AppStateStatus) => Promise<void>,
];

/** A road to the sandbox that can be cut and blocked. */
class Road {
  readonly hubConnections = new Set<Socket>();
  isOpen = true;
  private server?: Server;

  async lead(port: number): Promise<string> {
    const server = createServer((near) => {
      if (!this.isOpen) return near.destroy();
      const far = connect(port, 'localhost');
      near.once('data', (request) => request.includes('/live/') && this.hubConnections.add(near));
      near
        .on('error', () => {})
        .on('close', () => {
          this.hubConnections.delete(near);
          far.destroy();
        });
      far.on('close', () => near.destroy()).on('error', () => {});
      return near.pipe(far).pipe(near);
    });
    this.server = server;
    await new Promise<void>((resolve) => server.listen(0, resolve));
    return `http://localhost:${(server.address() as AddressInfo).port}`;
  }

  cut() {
    for (const socket of this.hubConnections) socket.destroy();
  }

  close() {
    this.cut();
    this.server?.close();
  }
}

async function until(isTrue: () => boolean) {
  for (let tries = 0; !isTrue(); tries++) {
    if (tries > 300) throw new Error(`Never came true: ${isTrue}`);
    await new Promise((resolve) => setTimeout(resolve, 10));
  }
}

const aWhile = () => new Promise((resolve) => setTimeout(resolve, 200));
const hubState = () => MessengerService.channels[coach]?.socket.connectionState;

let sandbox: RunningSandbox;
let road: Road;

/** For good: a connection may still say that it closed when its test is over. */
const written = [jest.spyOn(console, 'info'), jest.spyOn(console, 'error')];
written.forEach((spy) => spy.mockImplementation());

beforeEach(async () => {
  // Only the retry timer is wound by hand.
  jest.useFakeTimers({
    doNotFake: [
      'Date',
      'hrtime',
      'nextTick',
      'performance',
      'queueMicrotask',
      'setImmediate',
      'setTimeout',
      'clearTimeout',
    ],
  });
  sandbox = await startSandbox({ port: 0 });
  await signInTo(sandbox.url);
  road = new Road();
  const hubUrl = await road.lead(Number(new URL(sandbox.url).port));
  RepositoryService.apiUrlMessenger = `${hubUrl}/platform/messenger`;
});

afterEach(async () => {
  MessengerService.removeChannel(coach);
  jest.useRealTimers();
  road.close();
  await sandbox.close();
});

/** Sends one message and counts how often the hub tells the app of it. */
async function countDeliveries(): Promise<number> {
  const received = jest.fn();
  const subscription = EventAggregatorService.subscribeMessageReceived(received);
  const conversations = await RepositoryService.searchConversations(coach, undefined, undefined, 1, 1);
  const conversationId = conversations.data?.items[0]?.id ?? '';
  await RepositoryService.sendConversationMessage(conversationId, 'See you at six?');
  await aWhile();
  EventAggregatorService.unsubscribe(subscription);
  for (const [, message] of received.mock.calls) {
    expect(message).toMatchObject({ conversationId, message: 'See you at six?' });
  }
  return received.mock.calls.length;
}

test('a dropped connection comes back once, and stays away after the sign-out', async () => {
  await MessengerService.connect(coach);
  expect(await countDeliveries()).toBe(1);

  road.isOpen = false;
  road.cut();
  await until(() => hubState() === 'Disconnected');
  jest.advanceTimersByTime(5000);
  await aWhile();
  expect(hubState()).toBe('Connecting');

  road.isOpen = true;
  jest.advanceTimersByTime(5000);
  await until(() => hubState() === 'Connected');
  jest.advanceTimersByTime(20_000);
  await aWhile();
  expect(road.hubConnections.size).toBe(1);
  expect(await countDeliveries()).toBe(1);

  road.cut();
  await until(() => hubState() === 'Disconnected');
  await MessengerService.disconnect(coach);
  MessengerService.removeChannel(coach);
  jest.advanceTimersByTime(60_000);
  await aWhile();
  expect(road.hubConnections.size).toBe(0);
});

test('of connects that overlap one connection stays; a sign-out ends one that is still on its way', async () => {
  await Promise.all([MessengerService.connect(coach), MessengerService.connect(coach)]);
  await MessengerService.connect(coach);
  expect(await countDeliveries()).toBe(1);

  const onItsWay = MessengerService.connect(coach);
  await MessengerService.disconnect(coach);
  MessengerService.removeChannel(coach);
  await onItsWay;
  await aWhile();
  expect(road.hubConnections.size).toBe(0);
});

test('a client that is disconnected stays so, also when it was still starting', async () => {
  const { data } = await RepositoryService.getSocketOneTimeToken();
  const client = new SocketClient(
    `${RepositoryService.apiUrlMessenger}/live/conversations?onetimetoken=${data?.token}`,
  );
  const start = client.connect();
  await client.disconnect();
  expect(await start).toBe('Disconnected');
  await aWhile();
  expect(road.hubConnections.size).toBe(0);

  expect(await client.connect()).toBe('Connected');
  await client.disconnect();
  jest.advanceTimersByTime(10_000);
  await aWhile();
  expect(road.hubConnections.size).toBe(0);
});

test('in the background there is no connection; back in the foreground there is a fresh one', async () => {
  await MessengerService.connect(coach);
  await changeAppState('background');
  await aWhile();
  expect(road.hubConnections.size).toBe(0);
  await changeAppState('active');
  expect(await countDeliveries()).toBe(1);

  const onItsWay = MessengerService.connect(coach);
  await Promise.all([changeAppState('background'), onItsWay]);
  await aWhile();
  expect(road.hubConnections.size).toBe(0);
  await changeAppState('active');
  expect(road.hubConnections.size).toBe(1);

  MessengerService.removeChannel(coach);
  await changeAppState('background');
  await changeAppState('active');
  expect(MessengerService.channels).toEqual({});
});

test('the one-time token stays out of the log', async () => {
  jest.replaceProperty(ConfigurationService, 'environment', 'development');
  await MessengerService.connect(coach);
  road.cut();
  await until(() => hubState() === 'Disconnected');
  const logged = written.flatMap((spy) => spy.mock.calls).join();
  expect(logged).toContain('/live/conversations');
  expect(logged).not.toContain('onetimetoken');
});
