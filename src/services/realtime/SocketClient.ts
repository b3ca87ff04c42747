import {
  HttpTransportType,
  type HubConnection,
  HubConnectionBuilder,
  HubConnectionState,
  type ILogger,
  LogLevel,
} from '@microsoft/signalr';

import { LoggingService } from '@/services/LoggingService';

export const SocketConnectionState = {
  disconnected: 'Disconnected',
  connecting: 'Connecting',
  connected: 'Connected',
} as const;
export type SocketConnectionState = (typeof SocketConnectionState)[keyof typeof SocketConnectionState];

const { disconnected, connecting, connected } = SocketConnectionState;

const retryInterval = 5000;
const mostFailures = 9;

/** Addresses lose their query, which carries the one-time token. */
const hubLogger: ILogger = {
  log(level, message) {
    const text = message.replace(/\?\S+/g, '');
    if (level >= LogLevel.Error) console.error(text);
    else if (level >= LogLevel.Information) LoggingService.info(text);
  },
};

/** One connection to a hub. It comes back by itself after a drop, and stays away after `disconnect`. */
export class SocketClient {
  connectionState: SocketConnectionState = disconnected;
  private readonly connection?: HubConnection;
  private shouldRetry = false;
  private retryTimer?: ReturnType<typeof setInterval>;

  constructor(url: string) {
    try {
      this.connection = new HubConnectionBuilder()
        .withUrl(url, { skipNegotiation: true, transport: HttpTransportType.WebSockets })
        .configureLogging(hubLogger)
        .build();
      this.connection.onclose(() => {
        this.connectionState = disconnected;
        this.retry();
      });
    } catch (error) {
      LoggingService.error(error);
    }
  }

  async connect(): Promise<SocketConnectionState> {
    this.shouldRetry = true;
    if (this.connection && this.connectionState === disconnected && !(await this.start(this.connection))) {
      this.connectionState = disconnected;
      this.retry();
    }
    return this.connectionState;
  }

  /** Also ends a start that is under way: should it still succeed, the connection closes at once. */
  async disconnect(): Promise<void> {
    const wasConnected = this.connectionState === connected;
    this.shouldRetry = false;
    this.connectionState = disconnected;
    clearInterval(this.retryTimer);
    const stopped = this.connection?.stop().catch(LoggingService.error);
    if (wasConnected) await stopped;
  }

  /** The handler gets the first argument of the hub's messages of that name. */
  on<Message>(methodName: string, handler: (message: Message) => void): void {
    this.connection?.on(methodName, (message: Message) => handler(message));
  }

  /** Without a connection the message is dropped. */
  send(methodName: string, ...values: unknown[]): void {
    if (this.connectionState !== connected) return;
    this.connection?.send(methodName, ...values).catch(LoggingService.error);
  }

  private async start(connection: HubConnection): Promise<boolean> {
    this.connectionState = connecting;
    try {
      await connection.start();
      this.connectionState = connected;
      return true;
    } catch (error) {
      LoggingService.error(error);
      return false;
    }
  }

  /** After the last failure the state stays "Connecting": the owner makes a new client, with a new token. */
  private retry(): void {
    const { connection } = this;
    clearInterval(this.retryTimer);
    if (!connection || !this.shouldRetry) return;

    let failures = 0;
    this.retryTimer = setInterval(async () => {
      if (this.connectionState === connected || failures === mostFailures) clearInterval(this.retryTimer);
      else if (connection.state === HubConnectionState.Disconnected && !(await this.start(connection)))
        failures++;
    }, retryInterval);
  }
}
