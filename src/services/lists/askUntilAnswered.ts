import { isConnectionLost } from '@/services/PlatformError';

const FIRST_WAIT_MS = 2000;
const LONGEST_WAIT_MS = 60_000;

/**
 * Asks now, and again until it succeeds or the returned function is called: a lost connection comes back on its own.
 * The waits grow; a phone that sleeps meanwhile asks when it is taken up again.
 */
export function askUntilAnswered(ask: () => Promise<unknown>): () => void {
  let timer: ReturnType<typeof setTimeout>;
  let isOver = false;

  const run = async (wait: number) => {
    try {
      await ask();
    } catch {
      if (!isOver) timer = setTimeout(() => void run(Math.min(2 * wait, LONGEST_WAIT_MS)), wait);
    }
  };
  void run(FIRST_WAIT_MS);

  return () => {
    isOver = true;
    clearTimeout(timer);
  };
}

/** The same without a word: only a lost connection is worth another try. */
export const askWhileCut = (ask: () => Promise<unknown>): (() => void) =>
  askUntilAnswered(async () => {
    try {
      await ask();
    } catch (error) {
      if (isConnectionLost(error)) throw error;
    }
  });
