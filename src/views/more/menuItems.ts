/*
 * Builds the rows of the profile tab's menu, in the order in which they are returned. Texts and
 * permissions are read at each call, so a list that a caller keeps also keeps the language and
 * rights of that moment. The rows navigate by themselves, except for logging out, which is left to
 * the caller.
 */
import Bell from 'lucide-react-native/icons/bell';
import LogOut from 'lucide-react-native/icons/log-out';
import MapPin from 'lucide-react-native/icons/map-pin';
import Send from 'lucide-react-native/icons/send';
import Settings from 'lucide-react-native/icons/settings';

import type { ListItemProps } from '@/components/lists/ListItem';
import { texts } from '@/i18n/texts';
import { permissions } from '@/services/domain/staff';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { RepositoryService } from '@/services/repository/RepositoryService';

type MenuItem = Pick<ListItemProps, 'text' | 'Icon' | 'showArrow' | 'handler'>;

/** Where the profile tab leads the staff member who is signed in. */
export function getMenuItems(userId: string, onLogout: () => void): MenuItem[] {
  // Either permission is enough for the notifications row. With neither, the empty array spreads
  // to nothing and the menu has four rows instead of five.
  const mayBeNotified =
    RepositoryService.loggedStaffHasPermission(permissions.ManageStaffPlanner) ||
    RepositoryService.loggedStaffHasPermission(permissions.ViewFacilityUserVisits);

  return [
    { text: t(texts.myFacilities), Icon: MapPin, handler: () => NavigationService.goToSwitchFacility() },
    { text: t(texts.settings), Icon: Settings, handler: () => NavigationService.goToSettings() },
    ...(mayBeNotified
      ? [{ text: t(texts.notifications), Icon: Bell, handler: () => NavigationService.goToNotifications() }]
      : []),
    { text: t(texts.leaveFeedback), Icon: Send, handler: () => NavigationService.goToFeedback(userId) },
    { text: t(texts.logout), Icon: LogOut, showArrow: false, handler: onLogout },
  ];
}
