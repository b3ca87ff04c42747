import { onDeleteGoBackToView, type OnDeleteGoBackToView } from '@/services/domain/tasks';
import { NavigationService } from '@/services/navigation/NavigationService';

/** Both close nothing when the staff member has moved on meanwhile. */

export const closeEditor = (routeKey?: string): void => NavigationService.goBack(routeKey);

/** The detail of what was deleted closes, too. */
export function closeAfterDeletion(routeKey?: string, returnTo?: OnDeleteGoBackToView): void {
  if (routeKey && !NavigationService.isOnTop(routeKey)) return;
  if (!returnTo) return NavigationService.goToHome(true);
  if (returnTo !== onDeleteGoBackToView.home) return NavigationService.goToView(returnTo);
  NavigationService.goBack();
  NavigationService.goBack();
}
