import type { OnDeleteGoBackToView } from '@/services/domain/tasks';
import { NavigationService } from '@/services/navigation/NavigationService';

/** The two ways to close the editor. When the staff member has moved on meanwhile, neither closes anything. */

export const closeEditor = (routeKey?: string): void => NavigationService.goBack(routeKey);

/** The page of the deleted activity closes, too, whatever lies below it by now. */
export function closeAfterDeletion(routeKey?: string, returnTo?: OnDeleteGoBackToView): void {
  if (routeKey && !NavigationService.isOnTop(routeKey)) return;
  if (!returnTo) return NavigationService.goToHome(true);
  NavigationService.goBack();
  NavigationService.goBack();
}
