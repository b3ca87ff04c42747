import { useCallback, useRef, useState } from 'react';

import { NotificationService } from '@/services/notifications/NotificationService';

/** Whether any of several tasks is running, and the function that runs one. */
export function useRunning(): readonly [boolean, (work: () => Promise<void>) => Promise<void>] {
  const [running, setRunning] = useState(0);
  const whileRunning = useCallback(async (work: () => Promise<void>) => {
    setRunning((count) => count + 1);
    try {
      await work();
    } finally {
      setRunning((count) => count - 1);
    }
  }, []);
  return [running > 0, whileRunning];
}

/** The same where the user is told of a failure: the notice goes when they try again. */
export function useTrying(): ReturnType<typeof useRunning> {
  const [isRunning, whileRunning] = useRunning();
  const takeBackNotice = useRef(() => {});
  const tryTo = useCallback(
    (work: () => Promise<void>) => {
      takeBackNotice.current();
      return whileRunning(work).catch((error) => {
        takeBackNotice.current = NotificationService.showGeneralFailure(error);
      });
    },
    [whileRunning],
  );
  return [isRunning, tryTo];
}
