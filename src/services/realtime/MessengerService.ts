import { AppState, type AppStateStatus } from 'react-native';

import { DeviceUtils } from '@/services/DeviceUtils';
import type { ReceivedMessage, TypingNotice } from '@/services/domain/messaging';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { LoadSequence } from '@/services/lists/LoadSequence';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { SocketClient, SocketConnectionState } from './SocketClient';

export interface MessengerChannel {
  socket: SocketClient;
  /** What the last call came to; the socket itself may have dropped or come back since. */
  connectionState: SocketConnectionState;
}

/**
 * Keeps one hub connection a channel and tells the app what arrives there. No operation fails: without a connection
 * there are no live messages, and nothing else changes.
 */
class Messenger {
  readonly channels: Record<string, MessengerChannel> = {};
  private readonly connects: Record<string, LoadSequence> = {};
  private appState: AppStateStatus = AppState.currentState;

  constructor() {
    AppState.addEventListener('change', (state) => this.handleAppStateChange(state));
  }

  /**
   * Opens a fresh connection, for the facility signed in to, in place of the one that the channel has. An app that
   * has gone to the background meanwhile opens it on its return.
   */
  async connect(channelName: string): Promise<void> {
    const isCurrent = (this.connects[channelName] ??= new LoadSequence()).start();
    const { data } = await RepositoryService.getSocketOneTimeToken();
    if (!isCurrent()) return;
    const channel = this.replaceChannel(channelName, data?.token ?? '');
    if (this.appState !== 'background') channel.connectionState = await channel.socket.connect();
  }

  async disconnect(channelName: string): Promise<void> {
    const channel = this.channels[channelName];
    if (!channel) return;
    await channel.socket.disconnect();
    channel.connectionState = SocketConnectionState.disconnected;
  }

  /** Makes the channel ready for the facility signed in to; `connect` opens it. */
  switchFacility(channelName: string, oneTimeToken: string): void {
    this.replaceChannel(channelName, oneTimeToken);
  }

  /** From now on the channel stays closed, also when the app returns to the foreground. */
  removeChannel(channelName: string): void {
    this.connects[channelName]?.cancel();
    void this.channels[channelName]?.socket.disconnect();
    delete this.channels[channelName];
  }

  startTyping(channelName: string, conversationId: string): void {
    this.channels[channelName]?.socket.send('StartTyping', conversationId);
  }

  stopTyping(channelName: string, conversationId: string): void {
    this.channels[channelName]?.socket.send('StopTyping', conversationId);
  }

  private replaceChannel(channelName: string, oneTimeToken: string): MessengerChannel {
    void this.channels[channelName]?.socket.disconnect();
    const socket = new SocketClient(this.getSocketUrl(channelName, oneTimeToken));
    socket.on<ReceivedMessage>('NewMessage', EventAggregatorService.publishMessageReceived);
    socket.on<TypingNotice>('StartTyping', EventAggregatorService.publishConversationStartTyping);
    socket.on<TypingNotice>('StopTyping', EventAggregatorService.publishConversationStopTyping);
    return (this.channels[channelName] = { socket, connectionState: SocketConnectionState.disconnected });
  }

  private getSocketUrl(channelName: string, oneTimeToken: string): string {
    const { apiAppName, apiClientVersion, apiUrlMessenger, session } = RepositoryService;
    return (
      `${apiUrlMessenger}/live/conversations?onetimetoken=${oneTimeToken}&channel=${channelName}` +
      `&client=${apiAppName}&clientVersion=${apiClientVersion}&facilityId=${session.facilityId}`
    );
  }

  /** The phone allows no connection to an app in the background. */
  private async handleAppStateChange(state: AppStateStatus): Promise<void> {
    const previous = this.appState;
    this.appState = state;
    const names = Object.keys(this.channels);
    if (state === 'background') await Promise.all(names.map((name) => this.disconnect(name)));
    else if (DeviceUtils.isResuming(previous, state))
      await Promise.all(names.map((name) => this.connect(name)));
  }
}

export const MessengerService = new Messenger();
