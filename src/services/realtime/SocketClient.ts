import {
  HttpTransportType,
  type HubConnection,
  HubConnectionBuilder,
  type ILogger,
  LogLevel,
} from '@microsoft/signalr';
import { AppState, type AppStateStatus, type NativeEventSubscription } from 'react-native';

import { waitForConnection } from '@/services/connection';
import { LoadSequence } from '@/services/lists/LoadSequence';
import { settlesWithin } from '@/services/settlesWithin';
import { LoggingService } from '@/services/LoggingService';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { addQuery, type PlatformUrl, type Query } from '@/services/repository/url';

export const SocketConnectionState = {
  disconnected: 'Disconnected',
  connecting: 'Connecting',
  connected: 'Connected',
} as const;
export type SocketConnectionState = (typeof SocketConnectionState)[keyof typeof SocketConnectionState];

const { disconnected, connecting, connected } = SocketConnectionState;

/** A drop is mended soon, or it lasts: then the phone is spared. */
const soon = { tries: 9, interval: 5000 };
const laterInterval = 60_000;

/** Nobody else gives up an opening that is never answered. */
const OPENING_MS = 20_000;

interface Hub {
  getUrl: () => PlatformUrl;
  query?: Query;
  /** What to do with the hub's messages, by their names; they get the first argument. */
  receivers: Record<string, (message: never) => void>;
  /** Connected, for the first time or again: what the hub said before was missed. */
  onConnected: () => void;
}

/**
 * One live connection to a hub of the platform. From `connect` to `disconnect` it comes back after a drop, however long,
 * and with the app. Every start opens a connection of its own, with a token of its own, and only the latest one counts.
 */
export class SocketClient {
  connectionState: SocketConnectionState = disconnected;
  private connection?: HubConnection;
  private readonly starts = new LoadSequence();
  private retries = 0;
  private stopWaiting = () => {};
  private appChanges?: NativeEventSubscription;

  constructor(private readonly hub: Hub) {}

  /** Opens a fresh connection in place of the one that is there. In the background it waits for the app's return. */
  async connect(): Promise<SocketConnectionState> {
    this.appChanges ??= AppState.addEventListener('change', (state) => this.followApp(state));
    void this.close();
    this.retries = 0;
    if (AppState.currentState !== 'background') await this.start();
    return this.connectionState;
  }

  /** Whatever the connection is doing, it ends, until the next `connect`. */
  async disconnect(): Promise<void> {
    this.appChanges?.remove();
    this.appChanges = undefined;
    await this.close();
  }

  /** Without a connection the message is dropped. */
  send(methodName: string, ...values: unknown[]): void {
    if (this.connectionState === connected)
      this.connection?.send(methodName, ...values).catch(LoggingService.error);
  }

  private async start(): Promise<void> {
    const isCurrent = this.starts.start();
    this.connectionState = connecting;
    if (!(await settlesWithin(OPENING_MS, this.open(isCurrent))) && isCurrent()) this.retry();
  }

  private async open(isCurrent: () => boolean): Promise<void> {
    try {
      const connection = createConnection(await getHubUrl(this.hub));
      if (!isCurrent()) return;
      this.connection = connection;
      for (const [methodName, receive] of Object.entries(this.hub.receivers))
        connection.on(methodName, (message: never) => isCurrent() && receive(message));
      connection.onclose(() => isCurrent() && this.retry());
      await connection.start();
      if (isCurrent()) this.welcome();
    } catch {
      // The connection itself has logged why
      if (isCurrent()) this.retry();
    }
  }

  private welcome(): void {
    this.connectionState = connected;
    this.retries = 0;
    this.hub.onConnected();
  }

  private retry(): void {
    void this.close();
    this.retries++;
    const interval = this.retries > soon.tries ? laterInterval : soon.interval;
    this.stopWaiting = waitForConnection(interval, () => void this.start());
  }

  private async close(): Promise<void> {
    const { connection, connectionState } = this;
    this.starts.cancel();
    this.stopWaiting();
    this.connection = undefined;
    this.connectionState = disconnected;
    const stopped = connection?.stop().catch(LoggingService.error);
    // One that is still starting ends when the network lets it
    if (connectionState === connected) await stopped;
  }

  /** The phone allows no connection to an app in the background. */
  private followApp(state: AppStateStatus): void {
    if (state === 'background') void this.close();
    else if (state === 'active' && this.connectionState === disconnected) void this.connect();
  }
}

async function getHubUrl({ getUrl, query }: Hub): Promise<string> {
  const access = dataOf(await RepositoryService.getSocketOneTimeToken());
  const { apiAppName, apiClientVersion, session } = RepositoryService;
  return addQuery(getUrl(), {
    onetimetoken: access?.token,
    ...query,
    client: apiAppName,
    clientVersion: apiClientVersion,
    facilityId: session.facilityId,
  });
}

const createConnection = (url: string): HubConnection =>
  new HubConnectionBuilder()
    .withUrl(url, { skipNegotiation: true, transport: HttpTransportType.WebSockets })
    .configureLogging(hubLogger)
    .build();

/** Addresses lose their query, which carries the one-time token. */
const hubLogger: ILogger = {
  log(level, message) {
    const text = message.replace(/\?\S+/g, '');
    if (level >= LogLevel.Error) console.error(text);
    else if (level >= LogLevel.Information) LoggingService.info(text);
  },
};
