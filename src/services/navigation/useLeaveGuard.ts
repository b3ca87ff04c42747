import { useNavigation, usePreventRemove } from '@react-navigation/native';

import { NavigationService } from './NavigationService';

/**
 * Asks before the screen closes while `hasChanges`: `ask` gets the function that leaves after all. Signing out
 * asks nobody, or the signed-out staff member would be stuck here.
 */
export function useLeaveGuard(hasChanges: boolean, ask: (leave: () => void) => void): void {
  const navigation = useNavigation();
  usePreventRemove(hasChanges, ({ data }) => {
    const leave = () => navigation.dispatch(data.action);
    if (NavigationService.isSigningOut()) leave();
    else ask(leave);
  });
}
