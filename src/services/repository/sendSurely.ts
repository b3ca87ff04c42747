import { whenAnswered } from '@/services/connection';
import { settlesWithin } from '@/services/settlesWithin';
import { isOfEndedSession, isOutcomeUnknown, PlatformError, RecordGone } from '@/services/PlatformError';

import { holdSession } from './savesInTurn';

/** Whether the platform has what a save wanted. Nothing where what was read can't tell. */
export type IsSaved = () => Promise<boolean | undefined>;

/** How long a save whose answer got lost is looked for before anybody hears of it. */
const PATIENCE_MS = 5000;

/**
 * Where the answer to a save gets lost, `isSaved` is asked until somebody knows, or until the session ends. Rejects when it
 * was not saved; after a while also when that is still open: then the error has the answer to come.
 */
export async function sendSurely(send: () => Promise<unknown>, isSaved: IsSaved): Promise<void> {
  const requireSession = holdSession();
  try {
    await send();
  } catch (error) {
    if (!isOutcomeUnknown(error) || isOfEndedSession(error)) throw error;
    const answer = whenAnswered(async () => {
      requireSession();
      return isSaved();
    }).catch((reason: unknown) => {
      // Of a record that is gone the user has to hear
      if (reason instanceof RecordGone) throw reason;
      return undefined;
    });
    const found = (await settlesWithin(PATIENCE_MS, answer)) ? await answer : undefined;
    if (found === false) throw new PlatformError();
    requireSession();
    if (!found)
      throw new PlatformError('', { isOutcomeUnknown: true, isSavedAfterAll: answer.catch(() => false) });
  }
}

/** The same for what somebody else may have done already: then it is done, though the platform refuses it. */
export async function sendUnlessDone(send: () => Promise<unknown>, isDone: IsSaved): Promise<void> {
  try {
    await sendSurely(send, isDone);
  } catch (error) {
    if (isOutcomeUnknown(error) || !(await isDone().catch(() => false))) throw error;
  }
}
