/*
 * Runs MessengerService against a sandbox server through a local TCP relay, the Road, which can
 * refuse, swallow or cut connections. Each row of the large table names steps that run in order;
 * afterwards the open hub sockets are counted, and so are the deliveries of one message. Fake
 * timers hold back the next connection try until a step winds the clock on, while network traffic
 * and the helpers' waiting run in real time. The last two tests check the notice of missed
 * messages, and the hub address with its logging.
 */
import { connect, createServer, type AddressInfo, type Server, type Socket } from 'node:net';

import { AppState, type AppStateStatus } from 'react-native';

import { startSandbox, type RunningSandbox } from '../../../sandbox/server';

import { ConfigurationService } from '@/services/ConfigurationService';
import { messengerChannels } from '@/services/domain/messaging';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { signInTo } from '@/services/repository/testing/signInTo';

import { openCoachChannel } from './coachChannel';
import { MessengerService } from './MessengerService';

const { coach } = messengerChannels;
/**
 * Taken before any test installs fake timers; `until` and `aWhile` would otherwise wait on a clock
 * that stands still.
 */
const realTimeout = globalThis.setTimeout;

/** A road to the sandbox that can be cut and blocked, or swallow whatever comes. */
class Road {
  /**
   * Holds a socket from its first '/live/' request until it closes, so the size is the number of
   * hub connections standing now.
   */
  readonly hubConnections = new Set<Socket>();
  lastHubRequest = '';
  /**
   * Turning this off refuses new connections only; those that stand stay until `cut`.
   */
  isOpen = true;
  /**
   * New connections are accepted but never answered, so the client sees neither a reply nor an
   * end.
   */
  isSilent = false;
  private readonly swallowed: Socket[] = [];
  private server?: Server;

  async lead(port: number): Promise<string> {
    const server = createServer((near) => {
      if (!this.isOpen) return near.destroy();
      if (this.isSilent) return this.swallowed.push(near);
      const far = connect(port, 'localhost');
      // The first chunk carries the request line, which tells hub connections from plain requests.
      // Listening doesn't take the data from the pipe, which is attached in the same turn.
      near.once('data', (request) => {
        if (!request.includes('/live/')) return;
        this.hubConnections.add(near);
        this.lastHubRequest = String(request);
      });
      near
        .on('error', () => {})
        .on('close', () => {
          this.hubConnections.delete(near);
          far.destroy();
        });
      // Each side takes the other down with it, so a connection that the sandbox ends also ends
      // for the app.
      far.on('close', () => near.destroy()).on('error', () => {});
      return near.pipe(far).pipe(near);
    });
    this.server = server;
    // Port 0 lets the system choose a free one, which can be read only once the server listens.
    await new Promise<void>((resolve) => server.listen(0, resolve));
    return `http://localhost:${(server.address() as AddressInfo).port}`;
  }

  cut() {
    for (const socket of this.hubConnections) socket.destroy();
  }

  close() {
    this.cut();
    // Swallowed sockets are not among the hub connections, and the server can't finish closing
    // while they are open.
    this.swallowed.forEach((socket) => socket.destroy());
    this.server?.close();
  }
}

async function until(isTrue: () => boolean) {
  for (let tries = 0; !isTrue(); tries++) {
    // Gives up after about 15 seconds, 1500 tries of 10 ms, and names the condition by its source
    // text.
    if (tries > 1500) throw new Error(`Never came true: ${isTrue}`);
    await new Promise((resolve) => realTimeout(resolve, 10));
  }
}

/**
 * Time for what should not come, such as a second delivery, to show itself.
 */
const aWhile = () => new Promise((resolve) => realTimeout(resolve, 200));
/**
 * Undefined once the channel is removed, which `settle` takes as an end too, as it waits only
 * while 'Connecting'.
 */
const hubState = () => MessengerService.channels[coach]?.connectionState;
/** However long a start takes: until it has come to its end, and what follows from that has arrived. */
async function settle() {
  await until(() => hubState() !== 'Connecting');
  await aWhile();
}

let sandbox: RunningSandbox;
let road: Road;

const followers = new Set<(state: AppStateStatus) => void>();
jest.mocked(AppState.addEventListener).mockImplementation((_, follow) => {
  followers.add(follow);
  return { remove: () => followers.delete(follow) } as never;
});

function changeAppState(state: AppStateStatus) {
  // Set before the followers are called, so that one who reads `currentState` finds the new value.
  Object.assign(AppState, { currentState: state });
  followers.forEach((follow) => follow(state));
}

/** For good: a connection may still say that it closed when its test is over. */
const written = [jest.spyOn(console, 'info'), jest.spyOn(console, 'error')];
written.forEach((spy) => spy.mockImplementation());

beforeAll(async () => {
  sandbox = await startSandbox({ port: 0 });
  await signInTo(sandbox.url);
});
afterAll(() => sandbox.close());

beforeEach(async () => {
  // An earlier row may have ended in the background.
  changeAppState('active');
  road = new Road();
  const hubUrl = await road.lead(Number(new URL(sandbox.url).port));
  RepositoryService.apiUrlMessenger = `${hubUrl}/platform/messenger`;
  // Only the timer of the next try is wound by hand
  jest.useFakeTimers({
    doNotFake: ['Date', 'hrtime', 'nextTick', 'performance', 'queueMicrotask', 'setImmediate'],
  });
});

afterEach(() => {
  // The channel goes before the road: a cut connection that still had its channel would count as a
  // drop and call for another try.
  MessengerService.removeChannel(coach);
  jest.useRealTimers();
  road.close();
});

/** Sends one message and counts how often the hub tells the app of it, once it has done so that often. */
async function countDeliveries(least: number): Promise<number> {
  const received = jest.fn();
  const subscription = EventAggregatorService.subscribeMessageReceived(received);
  const conversations = await RepositoryService.searchConversations(coach, undefined, undefined, 1, 1);
  const conversationId = conversations.data?.items[0]?.id ?? '';
  await RepositoryService.sendConversationMessage(conversationId, 'See you at six?');
  await until(() => received.mock.calls.length >= least);
  await aWhile();
  EventAggregatorService.unsubscribe(subscription);
  for (const [, message] of received.mock.calls) {
    expect(message).toMatchObject({ conversationId, message: 'See you at six?' });
  }
  return received.mock.calls.length;
}

/** Everything that is under way arrives at "settle" only; the other steps follow one another at once. */
const steps = {
  // Not awaited, so the next step can meet a start that is still under way.
  connect: () => void MessengerService.connect(coach),
  open: openCoachChannel,
  signOut: () => MessengerService.removeChannel(coach),
  toBackground: () => changeAppState('background'),
  toForeground: () => changeAppState('active'),
  cutNetwork: () => {
    road.isOpen = false;
    road.cut();
  },
  silenceNetwork: () => void (road.isSilent = true),
  mendNetwork: () => void Object.assign(road, { isOpen: true, isSilent: false }),
  aWhile,
  // Winds only the faked timers on; whatever connection this starts needs `settle` to come about.
  after5Seconds: () => void jest.advanceTimersByTime(5000),
  afterAMinute: () => void jest.advanceTimersByTime(60_000),
  settle,
};
type Step = keyof typeof steps;

/**
 * The first start fails before these, so nine further tries make ten failures in a row.
 */
const nineTries = Array.from({ length: 9 }, (): Step[] => ['after5Seconds', 'settle']).flat();

test.each<[situation: string, connections: 0 | 1, steps: Step[]]>([
  ['connects that overlap', 1, ['connect', 'connect', 'settle', 'connect']],
  ['openings of several screens', 1, ['open', 'open', 'settle', 'open']],
  ['a drop', 1, ['connect', 'settle', 'cutNetwork', 'settle', 'mendNetwork', 'after5Seconds']],
  [
    'a drop that lasts',
    1,
    ['connect', 'settle', 'cutNetwork', 'settle', 'after5Seconds', 'settle', 'mendNetwork', 'after5Seconds'],
  ],
  [
    'an opening that nobody answers',
    1,
    ['silenceNetwork', 'connect', 'aWhile', 'afterAMinute', 'mendNetwork', 'settle', 'after5Seconds'],
  ],
  ['a first start that fails', 1, ['cutNetwork', 'connect', 'settle', 'mendNetwork', 'after5Seconds']],
  [
    'a sign-out after such a start',
    0,
    ['cutNetwork', 'connect', 'settle', 'mendNetwork', 'after5Seconds', 'settle', 'signOut'],
  ],
  ['a sign-out during the start', 0, ['connect', 'signOut']],
  [
    'a sign-out between two tries',
    0,
    ['cutNetwork', 'connect', 'settle', 'signOut', 'mendNetwork', 'after5Seconds'],
  ],
  ['the way to the background', 0, ['connect', 'settle', 'toBackground', 'settle', 'after5Seconds']],
  ['the way to the background during the start', 0, ['connect', 'toBackground']],
  ['the way back', 1, ['connect', 'settle', 'toBackground', 'settle', 'toForeground']],
  ['a connect in the background and the way back', 1, ['toBackground', 'connect', 'settle', 'toForeground']],
  ['a sign-out in the background', 0, ['connect', 'settle', 'toBackground', 'signOut', 'toForeground']],
  [
    'ten failures and a minute',
    1,
    ['cutNetwork', 'connect', 'settle', ...nineTries, 'mendNetwork', 'after5Seconds', 'afterAMinute'],
  ],
  [
    'ten failures and a new screen',
    1,
    ['cutNetwork', 'connect', 'settle', ...nineTries, 'mendNetwork', 'open'],
  ],
])('after %s there are %d connections', async (_, connections, order) => {
  for (const step of order) await steps[step]();
  await settle();
  // Both counts are needed: a single socket whose messages were handled twice would pass the first
  // check and fail the second.
  expect(road.hubConnections.size).toBe(connections);
  expect(await countDeliveries(connections)).toBe(connections);
});

test('who may have missed messages is told whenever a connection stands, the first one included', async () => {
  const missed = jest.fn();
  EventAggregatorService.subscribeMessagesMissed(missed);
  await MessengerService.connect(coach);
  await aWhile();
  expect(missed).toHaveBeenCalledTimes(1);
  road.cut();
  // The clock may be wound on only after the drop has been noticed, as there is no next try to
  // trigger before that.
  await until(() => hubState() === 'Disconnected');
  jest.advanceTimersByTime(5000);
  await until(() => hubState() === 'Connected');
  expect(missed).toHaveBeenCalledTimes(2);
});

test('the address carries every value whole, and stays out of the log', async () => {
  jest.replaceProperty(ConfigurationService, 'environment', 'development');
  jest.replaceProperty(RepositoryService, 'apiAppName', 'Work & Play+');
  await MessengerService.connect(coach);
  // An unescaped "&" would end the value early, and a "+" could be read as a space. The "&" on
  // either side shows that the value is complete.
  expect(road.lastHubRequest).toContain('&channel=Coach&client=Work%20%26%20Play%2B&');
  road.cut();
  await until(() => hubState() === 'Disconnected');
  const logged = written.flatMap((spy) => spy.mock.calls).join();
  // Proves that the address was logged at all, without which the next check would mean nothing.
  expect(logged).toContain('/live/conversations');
  expect(logged).not.toContain('onetimetoken');
});
