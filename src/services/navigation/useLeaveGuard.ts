import { useNavigation, usePreventRemove } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

import { NavigationService } from './NavigationService';

/**
 * Asks before the screen closes while `hasChanges`: `ask` gets the function that leaves after all. Signing out
 * asks nobody, or the signed-out staff member would be stuck here.
 */
export function useLeaveGuard(hasChanges: boolean, ask: (leave: () => void) => void): void {
  const navigation = useNavigation();
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => {
      isOpen.current = false;
    };
  }, []);

  usePreventRemove(hasChanges, ({ data }) => {
    // A question can outlive its screen; the answer to it then moves nothing.
    const leave = () => isOpen.current && navigation.dispatch(data.action);
    if (NavigationService.isSigningOut()) leave();
    else ask(leave);
  });
}
