import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocketServer } from 'ws';

import { addressOf } from '../http/exchange';
import type { Tokens } from '../http/Tokens';
import type { Conversation } from '../world/conversations';
import type { Workout } from '../world/training/records';
import type { World } from '../world/World';
import { Hub } from './Hub';

/** The live connections of the platform. A one-time token opens them. */
export class Hubs {
  readonly training = new Hub();
  private readonly conversations: Hub;
  private readonly server = new WebSocketServer({ noServer: true });

  constructor(
    private readonly world: World,
    private readonly tokens: Tokens,
  ) {
    this.conversations = new Hub((user, method, [conversationId]) => {
      if (method !== 'StartTyping' && method !== 'StopTyping') return;
      const conversation = world.conversations.find((one) => one.id === conversationId);
      if (conversation?.userIds.includes(user.userId)) {
        this.tell(conversation, method, { authorId: user.userId }, user.userId);
      }
    });
  }

  /** Reaches the phones of all who take part, but for one of them. */
  tell(
    { id, facilityId, userIds }: Conversation,
    method: string,
    record: object,
    exceptUserId?: string,
  ): void {
    this.conversations.send(
      method,
      { conversationId: id, ...record },
      (user) =>
        user.facilityId === facilityId &&
        user.userId !== exceptUserId &&
        userIds.includes(user.userId) &&
        user.conversationIds.has(id),
    );
  }

  /** Tells the phones of the facility that an exercise of a workout is done, but for those of who has marked it. */
  tellPerformed({ userId, idCr, facilityId }: Workout, position: number, exceptUserId?: string): void {
    this.training.send(
      'NewNotification',
      { userId, idCr, position },
      (user) => user.facilityId === facilityId && user.userId !== exceptUserId,
    );
  }

  handleUpgrade(request: IncomingMessage, socket: Duplex, head: Buffer): void {
    const { pathname, searchParams } = addressOf(request);
    const hub = this.findHub(pathname);
    const token = this.tokens.findOneTime(searchParams.get('onetimetoken'));
    if (!hub || !token) {
      const status = hub ? '401 Unauthorized' : '404 Not Found';
      socket.on('error', () => socket.destroy());
      socket.end(`HTTP/1.1 ${status}\r\nConnection: close\r\n\r\n`, () => socket.destroy());
      return;
    }
    const { userId } = token.signIn;
    const facilityId = searchParams.get('facilityId') ?? '';
    // A line hears of the conversations that there were when it was opened: after a new one the phone opens another.
    const own = this.world.conversations.filter((one) => one.userIds.includes(userId));
    const conversationIds = new Set(own.map(({ id }) => id));
    this.server.handleUpgrade(request, socket, head, (client) =>
      hub.accept(client, { userId, facilityId, conversationIds }),
    );
  }

  close(): void {
    for (const client of this.server.clients) client.terminate();
  }

  private findHub(pathname: string): Hub | undefined {
    if (pathname === '/platform/messenger/live/conversations') return this.conversations;
    if (pathname === '/platform/workout/live/training') return this.training;
    return undefined;
  }
}
