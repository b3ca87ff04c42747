import { serialiseByKey } from '@/services/lists/serialiseByKey';
import { PlatformError } from '@/services/PlatformError';

import { platform } from './platform';

/**
 * Notes who is signed in, and where. The function that it gives fails once that has changed: what has waited until then
 * must not go out in somebody else's name, or to another facility.
 */
export function holdSession(): () => void {
  const { session } = platform;
  const { generation, tokenLine } = session;
  return () => {
    const isOfEndedSession = session !== platform.session || generation !== session.generation;
    if (isOfEndedSession || tokenLine !== session.tokenLine)
      throw new PlatformError('', { isOfEndedSession });
  };
}

/** `serialiseByKey` for what is sent to the platform: each save is sent by who made it, or not at all. */
export function savesInTurn() {
  const inTurn = serialiseByKey();
  const inOwnTurn = <Result>(key: string, save: () => Promise<Result>): Promise<Result> => {
    const requireSession = holdSession();
    return inTurn(key, () => {
      requireSession();
      return save();
    });
  };
  return Object.assign(inOwnTurn, { whenIdle: inTurn.whenIdle });
}
