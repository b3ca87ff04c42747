/*
 * Keeps the open sockets of one channel, each with its user, and pushes method calls to those that
 * a filter picks. A socket given to `accept` joins them only once its first readable message, the
 * handshake, has come; until then `send` passes it over and `isHeard` does not count it. Later
 * invocations go to the callback from the constructor.
 */
import type { WebSocket } from 'ws';

const separator = '\u001e';
const pingInterval = 10_000;

const messageTypes = { invocation: 1, completion: 3, ping: 6 } as const;

export interface HubUser {
  userId: string;
  facilityId: string;
  /** Of which this connection is told. */
  conversationIds: Set<string>;
}

type Invoked = (user: HubUser, method: string, args: unknown[]) => void;

/** One live channel to phones, in the JSON form of the hub protocol: texts with a separator behind each message. */
export class Hub {
  private readonly connections = new Map<WebSocket, HubUser>();

  constructor(private readonly onInvoked: Invoked = () => {}) {}

  accept(socket: WebSocket, user: HubUser): void {
    let hasShakenHands = false;
    const pings = setInterval(() => sendTo(socket, { type: messageTypes.ping }), pingInterval);
    socket.on('close', () => {
      clearInterval(pings);
      this.connections.delete(socket);
    });
    // Without a listener, an error event would be thrown and could end the process. Terminating
    // leads to the close event, which stops the pings and forgets the socket.
    socket.on('error', () => socket.terminate());
    socket.on('message', (data) => {
      // One frame may carry several messages; the empty text behind the last separator is filtered
      // out.
      for (const text of String(data).split(separator).filter(Boolean)) {
        const message = parse(text);
        if (!message) socket.close(1002, 'Not a hub message');
        else if (hasShakenHands) this.receive(socket, user, message);
        else {
          hasShakenHands = true;
          sendTo(socket, {});
          this.connections.set(socket, user);
        }
      }
    });
  }

  get isHeard(): boolean {
    return this.connections.size > 0;
  }

  /** Calls a method of every connected phone that is meant. */
  send(method: string, record: object, isMeant: (user: HubUser) => boolean): void {
    for (const [socket, user] of this.connections) {
      if (isMeant(user))
        sendTo(socket, { type: messageTypes.invocation, target: method, arguments: [record] });
    }
  }

  private receive(socket: WebSocket, user: HubUser, message: HubMessage) {
    if (message.type !== messageTypes.invocation || !message.target) return;
    this.onInvoked(user, message.target, message.arguments ?? []);
    // Only a caller that sent an id waits for a completion.
    if (message.invocationId) {
      sendTo(socket, { type: messageTypes.completion, invocationId: message.invocationId, result: null });
    }
  }
}

interface HubMessage {
  type?: number;
  target?: string;
  arguments?: unknown[];
  invocationId?: string;
}

function parse(text: string): HubMessage | undefined {
  try {
    return JSON.parse(text) as HubMessage;
  } catch {
    return undefined;
  }
}

function sendTo(socket: WebSocket, message: object) {
  // A closing socket stays in the map until its close event.
  if (socket.readyState === socket.OPEN) socket.send(JSON.stringify(message) + separator);
}
