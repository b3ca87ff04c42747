import { useRef } from 'react';

import { useLeaveGuard } from './useLeaveGuard';

/** What closing a screen may lose. It is asked when the screen is about to close: what is drawn may lag behind. */
interface Unsaved {
  /** Whether there is something that the platform doesn't have, and that no save under way is bringing. */
  isUnsaved: () => boolean;
  /** The save under way; gives whether it worked. */
  getSave: () => Promise<boolean> | undefined;
  /** Asks what is to become of it. */
  ask: (leave: () => void) => void;
}

/**
 * The one rule by which a screen with changes closes: it asks where something would be lost, and waits for a save that
 * is under way. For as long as `isGuarded`. Gives the same for a form that closes without its screen.
 */
export function useSafeLeave(isGuarded: boolean, { isUnsaved, getSave, ask }: Unsaved) {
  const isWaiting = useRef(false);
  const leaveSafely = (leave: () => void): void => {
    if (isUnsaved()) return ask(leave);
    const save = getSave();
    // Who wants to go a second time waits no longer: a lost connection may take a minute to show
    if (!save || isWaiting.current) return leave();
    isWaiting.current = true;
    void save.then((isSaved) => {
      isWaiting.current = false;
      if (isSaved) leave();
    });
  };
  useLeaveGuard(isGuarded, leaveSafely);
  return leaveSafely;
}
