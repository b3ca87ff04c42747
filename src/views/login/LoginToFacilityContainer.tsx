import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { useUser } from '@/services/contexts/UserContext';
import { messengerChannels } from '@/services/domain/messaging';
import { apiErrorFields, apiErrorTypes } from '@/services/domain/platform';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { I18nService } from '@/services/I18nService';
import { LoggingService } from '@/services/LoggingService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, ScreenProps, SignedOutRoutes } from '@/services/navigation/routes';
import { useLeaveGuard } from '@/services/navigation/useLeaveGuard';
import { NotificationService } from '@/services/notifications/NotificationService';
import { MessengerService } from '@/services/realtime/MessengerService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { completeSettings } from './completeSettings';
import { LoginToFacility } from './LoginToFacility';
import { isPromptNeeded } from './permissionsPrompt';

type FacilityScreenProps =
  ScreenProps<SignedOutRoutes, 'loginToFacility'> | ScreenProps<MainRoutes, 'switchFacility'>;

const { coach } = messengerChannels;
const canUseCoachChannel = () => RepositoryService.loggedStaffCanSendAndReceiveCoachMessages();

/** The facilities of the account, with the one that the staff member works in first. */
function readFacilities() {
  const currentId = RepositoryService.isUserLoggedIn()
    ? RepositoryService.getLoggedStaff().staff?.facilityData.id
    : undefined;
  const facilities = RepositoryService.getLoggedUserFacilities();
  const isCurrent = ({ id }: { id: string }) => id === currentId;
  return {
    currentId,
    facilities: [...facilities.filter(isCurrent), ...facilities.filter((one) => !isCurrent(one))],
  };
}

/** Signs in to a facility: as the last step of the sign-in, or to change to another one. */
export function LoginToFacilityContainer({ route }: FacilityScreenProps) {
  const { switchFacility } = route.params;
  const { setUser } = useUser();
  const [{ currentId, facilities }] = useState(readFacilities);
  const onlyFacility = !switchFacility && !currentId && facilities.length === 1 ? facilities[0] : undefined;
  const [loading, setLoading] = useState(onlyFacility !== undefined);

  // Half signed in, there is no way back: the screen stays until the platform has answered.
  const isDone = useRef(false);
  useLeaveGuard(loading, (leave) => {
    if (isDone.current) leave();
  });

  async function openSwitchedFacility(): Promise<void> {
    if (canUseCoachChannel()) await MessengerService.connect(coach);
    else MessengerService.removeChannel(coach);
    isDone.current = true;
    NavigationService.goToHome(true);
  }

  async function openFirstFacility(): Promise<void> {
    await completeSettings();
    if (canUseCoachChannel()) void MessengerService.connect(coach);
    isDone.current = true;
    setUser?.(true);
  }

  async function signIn(facilityUrl: string): Promise<void> {
    if (switchFacility && canUseCoachChannel()) await MessengerService.disconnect(coach);
    const response = await RepositoryService.loginToFacility(facilityUrl);
    if (response.hasErrors()) {
      const { type, field } = response.errors?.[0] ?? {};
      const mayNotManage =
        type === apiErrorTypes.permissionDenied && field === apiErrorFields.cannotManageContacts;
      NotificationService.showErrorImmediately(I18nService.t(mayNotManage ? 'S166' : 'S30'));
      // Still in the former facility, where messages go on arriving.
      if (switchFacility && canUseCoachChannel()) void MessengerService.connect(coach);
      return;
    }
    NotificationService.setDeviceTags();
    EventAggregatorService.publishUserAuthenticatedInFacility();
    await (switchFacility ? openSwitchedFacility() : openFirstFacility());
  }

  async function enterFacility(facilityUrl: string): Promise<void> {
    try {
      await signIn(facilityUrl);
    } catch (error) {
      LoggingService.error(error);
      NotificationService.showErrorImmediately(I18nService.t('S30'));
    }
    if (!isDone.current) setLoading(false);
  }

  function onSelectFacility(facilityUrl: string): void {
    setLoading(true);
    void enterFacility(facilityUrl);
  }

  const onMount = useEffectEvent(() => {
    if (switchFacility) return;
    if (!currentId) {
      if (onlyFacility) void enterFacility(onlyFacility.url);
    } else if (isPromptNeeded(RepositoryService.hasUserBeenPromptedForPermissions())) {
      NavigationService.goToPermissions(true);
    } else {
      setUser?.(true);
    }
  });
  useEffect(() => onMount(), []);

  return (
    <LoginToFacility
      facilities={facilities}
      currentFacilityId={currentId}
      loading={loading}
      onSelectFacility={onSelectFacility}
    />
  );
}
