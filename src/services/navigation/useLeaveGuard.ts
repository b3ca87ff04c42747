import { useNavigation, usePreventRemove, useRoute } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

import { NavigationService } from './NavigationService';

/**
 * Asks before the screen closes while `hasChanges`: `ask` gets the function that leaves after all. Signing out
 * asks nobody, or the signed-out staff member would be stuck here.
 */
export function useLeaveGuard(hasChanges: boolean, ask: (leave: () => void) => void): void {
  const navigation = useNavigation();
  const { key } = useRoute();
  const isDrawn = useRef(true);
  useEffect(() => {
    isDrawn.current = true;
    return () => {
      isDrawn.current = false;
    };
  }, []);
  /** A screen that has just closed is still drawn for a moment. */
  const isOpen = () => isDrawn.current && navigation.getState()?.routes.some((route) => route.key === key);

  usePreventRemove(hasChanges, ({ data }) => {
    // A question can outlive its screen; the answer to it then moves nothing.
    const leave = () => isOpen() && navigation.dispatch(data.action);
    if (NavigationService.isSigningOut()) leave();
    else ask(leave);
  });
}
