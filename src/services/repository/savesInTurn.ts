import { serialiseByKey } from '@/services/lists/serialiseByKey';
import { settlesWithin } from '@/services/settlesWithin';
import { PlatformError, sessions } from '@/services/PlatformError';

import { platform } from './platform';

/**
 * Notes who is signed in, and where. The function that it gives fails once that has changed: what has waited until then
 * must not go out in somebody else's name, or to another facility.
 */
export function holdSession(): () => void {
  const { count } = sessions;
  const { tokenLine } = platform.session;
  return () => {
    const isOfEndedSession = count !== sessions.count;
    if (isOfEndedSession || tokenLine !== platform.session.tokenLine)
      throw new PlatformError('', { isOfEndedSession });
  };
}

const underWay = new Set<Promise<unknown>>();

/** How long a sign-out or a change of the facility waits for the saves before it. */
const PATIENCE_MS = 2000;

/** Resolves when the platform has answered the saves made so far, or after a while. */
export async function whenAllSaved(): Promise<void> {
  await settlesWithin(PATIENCE_MS, Promise.allSettled(underWay));
}

/** `serialiseByKey` for what is sent to the platform: each save is sent by who made it, or not at all. */
export function savesInTurn() {
  const inTurn = serialiseByKey();
  const inOwnTurn = <Result>(key: string, save: () => Promise<Result>): Promise<Result> => {
    const requireSession = holdSession();
    const answer = inTurn(key, () => {
      requireSession();
      return save();
    });
    underWay.add(answer);
    const forget = () => underWay.delete(answer);
    answer.then(forget, forget);
    return answer;
  };
  return Object.assign(inOwnTurn, { whenIdle: inTurn.whenIdle });
}
