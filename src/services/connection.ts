import { isConnectionLost, isOfEndedSession, RecordGone } from '@/services/PlatformError';

const FIRST_WAIT_MS = 2000;
const LONGEST_WAIT_MS = 60_000;

/** Those who wait for their next try, and since when. */
const waiting = new Map<() => void, number>();
let isCut = false;

/**
 * Told at each request whether it was answered: once the connection is back, nobody waits any longer. Only part of the
 * platform may be cut off, so that this happens all the time: nobody asks without a pause.
 */
export function noteConnection(isThere: boolean): void {
  const isBack = isThere && isCut;
  isCut = !isThere;
  if (!isBack) return;
  for (const [goOn, since] of [...waiting]) if (Date.now() - since >= FIRST_WAIT_MS) goOn();
}

/** Goes on after so many milliseconds, or as soon as the connection is back. The function that it gives ends the waiting. */
export function waitForConnection(longest: number, goOn: () => void): () => void {
  const end = () => {
    stopWaiting();
    goOn();
  };
  const timer = setTimeout(end, longest);
  const stopWaiting = () => {
    clearTimeout(timer);
    waiting.delete(end);
  };
  waiting.set(end, Date.now());
  return stopWaiting;
}

/**
 * Asks now, and again until it succeeds or the returned function is called: a lost connection comes back on its own, but
 * neither a session that has ended nor a record that is gone.
 * The waits grow; a phone that sleeps meanwhile asks when it is taken up again.
 */
export function askUntilAnswered(ask: () => Promise<unknown>): () => void {
  let isOver = false;
  let stopWaiting = () => {};

  const run = async (wait: number) => {
    try {
      await ask();
    } catch (error) {
      if (isOver || isOfEndedSession(error) || error instanceof RecordGone) return;
      stopWaiting = waitForConnection(wait, () => void run(Math.min(2 * wait, LONGEST_WAIT_MS)));
    }
  };
  void run(FIRST_WAIT_MS);

  return () => {
    isOver = true;
    stopWaiting();
  };
}

/** What comes of it once the connection lets it through, for whoever can wait for that. */
export const whenAnswered = <Answer>(ask: () => Promise<Answer>): Promise<Answer> =>
  new Promise((resolve, reject) => {
    askUntilAnswered(async () => {
      try {
        resolve(await ask());
      } catch (error) {
        if (isConnectionLost(error)) throw error;
        reject(error);
      }
    });
  });
