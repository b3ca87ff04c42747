import { messengerChannels } from '@/services/domain/messaging';
import { MessengerService } from '@/services/realtime/MessengerService';
import { SocketConnectionState } from '@/services/realtime/SocketClient';
import { RepositoryService } from '@/services/repository/RepositoryService';

const { coach } = messengerChannels;

/** Live messages, in the facility signed in to, for those who may answer them there. Nothing waits for them. */
export function openCoachChannel(): void {
  if (!RepositoryService.loggedStaffCanSendAndReceiveCoachMessages()) return;
  if (MessengerService.channels[coach]?.connectionState === SocketConnectionState.connected) return;
  void MessengerService.connect(coach);
}

/** It stays closed, also when the app returns to the foreground. */
export async function closeCoachChannel(): Promise<void> {
  await MessengerService.disconnect(coach);
  MessengerService.removeChannel(coach);
}
