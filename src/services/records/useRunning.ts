import { useCallback, useState } from 'react';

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
