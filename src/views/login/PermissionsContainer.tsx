/*
 * Keeps track of which permissions have been asked for and, on continuing, records the prompt as
 * completed before opening the screen named in the route. The record is what keeps the prompt from
 * coming again.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';

import { NavigationService } from '@/services/navigation/NavigationService';
import type { ScreenProps, SignedOutRoutes } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { Permissions, type PermissionKind } from './Permissions';

export function PermissionsContainer({ route }: ScreenProps<SignedOutRoutes, 'permissions'>) {
  const canGoBack = useNavigation().canGoBack();
  // Starts unasked on each mount, so the way on appears only after the button was pressed here.
  const [permissions, setPermissions] = useState<Record<PermissionKind, boolean>>({ notifications: false });

  function onPromptPermission(kind: PermissionKind): void {
    // Whatever the answer is, the staff member goes on.
    void NotificationService.askForNotificationsPermission();
    setPermissions((asked) => ({ ...asked, [kind]: true }));
  }

  async function onContinue(): Promise<void> {
    try {
      // The device is written first: if that fails, the session flag stays as it was, the screen
      // stays open and the error is shown, so continuing can be tried again.
      await RepositoryService.setDevicePromptedPermissions();
      RepositoryService.session.promptedPermissions = true;
      NavigationService.goToView(route.params.returnTo, { switchFacility: false });
    } catch (error) {
      NotificationService.showFailure(error);
    }
  }

  return (
    <Permissions
      permissions={permissions}
      continueEnabled={Object.values(permissions).every(Boolean)}
      onPromptPermission={onPromptPermission}
      onContinue={onContinue}
      onGoBack={canGoBack ? () => NavigationService.goBack() : undefined}
    />
  );
}
