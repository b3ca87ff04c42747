import { EventAggregatorService } from '@/services/EventAggregatorService';
import { url } from '@/services/repository/platform';

import { SocketClient } from './SocketClient';

const client = new SocketClient({
  getUrl: () => url.workout`/live/training`,
  receivers: { NewNotification: EventAggregatorService.publishUserPhysicalActivityPerformed },
  onConnected: EventAggregatorService.publishPerformancesMissed,
});

/** What members do on connected equipment, as it happens, in the facility signed in to. Every connection is a new one. */
export const TrainingNotificationService = {
  connect: () => client.connect(),
  disconnect: () => client.disconnect(),
};
