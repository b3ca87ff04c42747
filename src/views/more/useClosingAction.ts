import { useRef, useState } from 'react';

import { NavigationService } from '@/services/navigation/NavigationService';
import { NotificationService } from '@/services/notifications/NotificationService';

/**
 * For what ends a form: once it has worked, the screen closes if it is still the one on top. Until then nothing else
 * can be started, nor while the screen slides away; after a failure it can be tried again.
 */
export function useClosingAction(routeKey: string) {
  const [isRunning, setIsRunning] = useState(false);
  const isStarted = useRef(false);

  async function run(work: () => Promise<void>): Promise<void> {
    if (isStarted.current) return;
    isStarted.current = true;
    setIsRunning(true);
    try {
      await work();
      NavigationService.goBack(routeKey);
    } catch (error) {
      NotificationService.showFailure(error);
      isStarted.current = false;
      setIsRunning(false);
    }
  }
  return [isRunning, run] as const;
}
