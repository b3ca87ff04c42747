/*
 * Runs the steps of a sign-out one after the other behind a loader, then tells the user context
 * that nobody is signed in. Mounting the screen is what starts it; there is nothing to press.
 */
import { useEffect, useEffectEvent } from 'react';

import { PageLoader } from '@/components/status/PageLoader';
import { useUser } from '@/services/contexts/UserContext';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { LoggingService } from '@/services/LoggingService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import { closeCoachChannel } from '@/services/realtime/coachChannel';
import { TrainingNotificationService } from '@/services/realtime/TrainingNotificationService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { whenAllSaved } from '@/services/repository/savesInTurn';

/** What a sign-out does, in this order. A step that fails is logged and keeps none of the others from running. */
const steps: (() => unknown)[] = [
  () => whenAllSaved(),
  () => closeCoachChannel(),
  () => TrainingNotificationService.disconnect(),
  () => RepositoryService.logout(),
  () => EventAggregatorService.unsubscribeAllEvents(),
  () => NotificationService.deleteDeviceTags(),
];

export function LogoutContainer({ route }: ScreenProps<MainRoutes, 'logout'>) {
  const { setUser } = useUser();

  const signOut = useEffectEvent(async () => {
    for (const step of steps) {
      try {
        // Awaiting inside the loop keeps the order: pending saves settle before the session is
        // logged out, and a slow step holds up those after it.
        await step();
      } catch (error) {
        LoggingService.error(error);
      }
    }
    // Reached even when every step has failed, since each error is caught inside the loop.
    setUser?.(false, { sessionExpired: route.params.sessionExpired });
  });
  useEffect(() => {
    void signOut();
  }, []);

  return <PageLoader />;
}
