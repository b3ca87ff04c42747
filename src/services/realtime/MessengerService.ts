import { EventAggregatorService } from '@/services/EventAggregatorService';
import { url } from '@/services/repository/platform';

import { SocketClient } from './SocketClient';

const channels: Record<string, SocketClient> = {};

const createChannel = (channel: string) =>
  new SocketClient({
    getUrl: () => url.messenger`/live/conversations`,
    query: { channel },
    receivers: {
      NewMessage: EventAggregatorService.publishMessageReceived,
      StartTyping: EventAggregatorService.publishConversationStartTyping,
      StopTyping: EventAggregatorService.publishConversationStopTyping,
    },
    onConnected: EventAggregatorService.publishMessagesMissed,
  });

/**
 * Keeps one hub connection a channel and tells the app what arrives there. No operation fails: without a connection
 * there are no live messages, and nothing else changes.
 */
export const MessengerService = {
  channels,

  /** Opens a fresh connection, for the facility signed in to, in place of the one that the channel has. */
  async connect(channelName: string): Promise<void> {
    await (channels[channelName] ??= createChannel(channelName)).connect();
  },

  async disconnect(channelName: string): Promise<void> {
    await channels[channelName]?.disconnect();
  },

  removeChannel(channelName: string): void {
    void channels[channelName]?.disconnect();
    delete channels[channelName];
  },

  startTyping(channelName: string, conversationId: string): void {
    channels[channelName]?.send('StartTyping', conversationId);
  },

  stopTyping(channelName: string, conversationId: string): void {
    channels[channelName]?.send('StopTyping', conversationId);
  },
};
