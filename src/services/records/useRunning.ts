import { useCallback, useState } from 'react';

/** Whether something is under way, of which there can be several things at a time. */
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
