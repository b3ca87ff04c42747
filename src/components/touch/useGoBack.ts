import { NavigationRouteContext } from '@react-navigation/native';
import { use } from 'react';

import { NavigationService } from '@/services/navigation/NavigationService';

/** Closes the screen around the caller. A second tap, while it is on its way out, closes nothing more. */
export function useGoBack(): () => void {
  const route = use(NavigationRouteContext);
  return () => NavigationService.goBack(route?.key);
}
