import { EventAggregatorService } from '@/services/EventAggregatorService';
import { LoggingService } from '@/services/LoggingService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { fakeDate } from '@/services/repository/testing/fakeDate';
import { signInTo } from '@/services/repository/testing/signInTo';
import { watchNetwork } from '@/services/repository/testing/watchNetwork';

import { type RunningSandbox, startSandbox } from './server';
import { TestPhone } from './testing';

interface Options {
  person?: string;
  facility?: string;
  /** It is that time at the start of every test. */
  now?: Date;
}

/**
 * For tests of containers. Before each test somebody signs in to a platform of its own; after it nothing is left.
 * The screens load on their own, between the steps of a test: it waits for what it wants to see.
 */
export function openPlatform({ person, facility, now }: Options = {}) {
  const titles: string[] = [];
  let sandbox: RunningSandbox;
  let network: ReturnType<typeof watchNetwork>;

  beforeAll(() => Reflect.set(globalThis, 'IS_REACT_ACT_ENVIRONMENT', false));
  beforeEach(async () => {
    if (now) fakeDate(now);
    sandbox = await startSandbox({ port: 0, now: () => new Date(), trainingPace: null });
    await signInTo(sandbox.url, person, facility);
    network = watchNetwork();
    titles.length = 0;
    jest.spyOn(LoggingService, 'error').mockImplementation();
    NotificationService.registerAlert({ addNotification: ({ title }) => titles.push(title) });
  });
  afterEach(async () => {
    EventAggregatorService.unsubscribeAllEvents();
    // Whatever is still looked for ends with the session, and reaches none of the next test
    await RepositoryService.session.clearToken();
    await network.settle();
    jest.restoreAllMocks();
    jest.useRealTimers();
    await sandbox.close();
  });

  return {
    get network() {
      return network;
    },
    /** What the user was told so far. */
    notices: () => [...titles],
    /** Members in the middle of a workout do the next exercise, on machines that report it live. */
    trainOn: () => sandbox.trainOn(),
    /** Somebody else, or the same person once more; the platform keeps what was saved. */
    signIn: (...who: [person?: string, facility?: string]) => signInTo(sandbox.url, ...who),
    /** Another phone at the same time: a colleague's, or a second one of the person who is signed in here. */
    takePhone: (person?: string) => TestPhone.signIn(sandbox.url, person),
  };
}
