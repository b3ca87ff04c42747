import { EventAggregatorService } from '@/services/EventAggregatorService';
import { url } from '@/services/repository/platform';

import { SocketClient, SocketConnectionState } from './SocketClient';

const client = new SocketClient({
  getUrl: () => url.workout`/live/training`,
  receivers: { NewNotification: EventAggregatorService.publishUserPhysicalActivityPerformed },
  onReturn: EventAggregatorService.publishPerformancesMissed,
});

/** What members do on connected equipment, as it happens, in the facility signed in to. Every connection is a new one. */
export const TrainingNotificationService = {
  connect: () => client.connect(),
  /** The connection gives up after a while: whoever still needs it asks for a new one now and then. */
  revive(): void {
    if (client.connectionState === SocketConnectionState.disconnected) void client.connect();
  },
  disconnect: () => client.disconnect(),
};
