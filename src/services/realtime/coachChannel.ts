import { messengerChannels } from '@/services/domain/messaging';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { MessengerService } from './MessengerService';
import { SocketConnectionState } from './SocketClient';

const { coach } = messengerChannels;

/**
 * Live messages, in the facility signed in to, for those who may answer them there. Screens of messages call it when
 * they open, as the connection may be waiting for its next try. Nothing waits for it.
 */
export function openCoachChannel(): void {
  const { connectionState = SocketConnectionState.disconnected } = MessengerService.channels[coach] ?? {};
  if (connectionState !== SocketConnectionState.disconnected) return;
  if (RepositoryService.loggedStaffCanSendAndReceiveCoachMessages()) void MessengerService.connect(coach);
}

/** It stays closed, also when the app returns to the foreground. */
export async function closeCoachChannel(): Promise<void> {
  await MessengerService.disconnect(coach);
  MessengerService.removeChannel(coach);
}
