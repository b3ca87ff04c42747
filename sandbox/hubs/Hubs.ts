import type { IncomingMessage } from 'node:http';
import type { Duplex } from 'node:stream';
import { WebSocketServer } from 'ws';

import { addressOf } from '../http/exchange';
import type { Tokens } from '../http/Tokens';
import type { World } from '../world/World';
import { Hub } from './Hub';

/** The live connections of the platform. A one-time token opens them. */
export class Hubs {
  readonly conversations: Hub;
  readonly training = new Hub();
  private readonly server = new WebSocketServer({ noServer: true });

  constructor(
    world: World,
    private readonly tokens: Tokens,
  ) {
    this.conversations = new Hub((user, method, [conversationId]) => {
      if (method !== 'StartTyping' && method !== 'StopTyping') return;
      const conversation = world.conversations.find((one) => one.id === conversationId);
      if (!conversation?.userIds.includes(user.userId)) return;
      const isOther = ({ userId }: { userId: string }) =>
        userId !== user.userId && conversation.userIds.includes(userId);
      this.conversations.send(method, { conversationId, authorId: user.userId }, isOther);
    });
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
    const facilityId = searchParams.get('facilityId') ?? '';
    this.server.handleUpgrade(request, socket, head, (client) =>
      hub.accept(client, { userId: token.signIn.userId, facilityId }),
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
