import type { IdCr } from '@/services/domain/training';
import { serialiseByKey } from '@/services/lists/serialiseByKey';
import { PlatformError } from '@/services/PlatformError';
import { holdSession, savesInTurn } from '@/services/repository/savesInTurn';

/** Not sent: when its turn came another workout ran than the one that was meant, or none. */
export class WorkoutOver extends PlatformError {}

const toWhatRuns = savesInTurn();
const toOnePlace = savesInTurn();
const toNamed = serialiseByKey();

/**
 * The line of a member for what names no workout: a start, a marking, a closing. The platform does it to whatever runs by
 * then, so that is asked first. `meant` is what ran when the finger came down; none for a start where nothing did.
 */
export function sendInTurn<Result>(
  userId: string,
  meant: IdCr | undefined,
  askWhatRuns: () => Promise<IdCr | undefined>,
  send: () => Promise<Result>,
): Promise<Result> {
  const requireSession = holdSession();
  return toWhatRuns(userId, async () => {
    if ((await askWhatRuns()) !== meant) throw new WorkoutOver();
    requireSession();
    return send();
  });
}

/**
 * For what names its workout, and reaches it after its end, too: notes and effort at one place of it. They wait for the
 * markings before them, and no marking waits for them.
 */
export function sendToNamed(userId: string, place: string, send: () => Promise<void>): Promise<void> {
  const requireSession = holdSession();
  const before = toWhatRuns.whenIdle(userId);
  const answer = toOnePlace(`${userId} ${place}`, async () => {
    await before;
    requireSession();
    return send();
  });
  toNamed(userId, () => answer).catch(() => {});
  return answer;
}

/** Resolves when the notes and efforts given so far have been answered: a summary is to show them. */
export const whenNamedAreSent = (userId: string): Promise<void> => toNamed.whenIdle(userId);
