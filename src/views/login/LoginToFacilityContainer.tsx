import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { Header } from '@/components/page/Header';
import { WhenLoaded } from '@/components/status/WhenLoaded';
import { texts } from '@/i18n/texts';
import { useUser } from '@/services/contexts/UserContext';
import { apiErrorFields, apiErrorTypes } from '@/services/domain/platform';
import { t } from '@/services/I18nService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, ScreenProps, SignedOutRoutes } from '@/services/navigation/routes';
import { useLeaveGuard } from '@/services/navigation/useLeaveGuard';
import { NotificationService } from '@/services/notifications/NotificationService';
import { useRecord } from '@/services/records/useRecord';
import type { ApiResponse } from '@/services/repository/ApiResponse';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { enterFacility } from './enterFacility';
import { LoginToFacility } from './LoginToFacility';
import { isPromptNeeded } from './permissionsPrompt';

interface FacilityScreenProps {
  route:
    | ScreenProps<SignedOutRoutes, 'loginToFacility'>['route']
    | ScreenProps<MainRoutes, 'switchFacility'>['route'];
}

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

function refusalText({ errors }: ApiResponse): string {
  const { type, field } = errors?.[0] ?? {};
  const mayNotManage =
    type === apiErrorTypes.permissionDenied && field === apiErrorFields.cannotManageContacts;
  return t(mayNotManage ? texts.noPermissionToManageContacts : texts.errorOccurredTryAgain);
}

const hasFacilities = () => RepositoryService.getLoggedStaff().facilities !== undefined;

/** Signs in to a facility: as the last step of the sign-in, or to change to another one. */
export function LoginToFacilityContainer({ route }: FacilityScreenProps) {
  // A kept session goes on in its facility: nothing is chosen, and nothing has to be loaded
  const [isChoiceKnown] = useState(
    () => hasFacilities() || (!route.params.switchFacility && RepositoryService.isUserLoggedIn()),
  );
  return isChoiceKnown ? <FacilityChoice route={route} /> : <LoadedFacilityChoice route={route} />;
}

/** Loads the facilities first: they could not be had at the start. */
function LoadedFacilityChoice({ route }: FacilityScreenProps) {
  const facilities = useRecord('own facilities', async () =>
    requireData(await RepositoryService.restoreLoggedStaffFacilities()),
  );
  return (
    <WhenLoaded record={facilities} header={<Header title={t(texts.chooseFacility)} showBackButton />}>
      {() => <FacilityChoice route={route} />}
    </WhenLoaded>
  );
}

function FacilityChoice({ route }: FacilityScreenProps) {
  const { switchFacility } = route.params;
  const { setUser } = useUser();
  const [{ currentId, facilities }] = useState(readFacilities);
  // With a single facility, or in the one that a kept session was in, there is nothing to choose.
  const [loading, setLoading] = useState(
    !switchFacility && (currentId !== undefined || facilities.length === 1),
  );

  // Half signed in, there is no way back: the screen stays until the platform has answered.
  const isStuck = useRef(loading);
  useLeaveGuard(loading, (leave) => {
    if (!isStuck.current) leave();
  });
  function leaveTo(open: () => void): void {
    isStuck.current = false;
    open();
  }

  async function signInTo(facilityUrl: string): Promise<void> {
    try {
      const response = await enterFacility(facilityUrl, switchFacility);
      if (response.isSessionExpired) {
        // From the main stack the sign-out is under way already.
        if (!switchFacility) leaveTo(() => NavigationService.resetToView('login', { sessionExpired: true }));
      } else if (response.hasErrors()) {
        NotificationService.showErrorImmediately(refusalText(response));
      } else {
        leaveTo(() => (switchFacility ? NavigationService.goToHome(true) : setUser?.(true)));
      }
    } catch (error) {
      NotificationService.showFailure(error);
    }
    if (isStuck.current) setLoading(false);
    isStuck.current = false;
  }

  function onSelectFacility(facilityUrl: string): void {
    isStuck.current = true;
    setLoading(true);
    void signInTo(facilityUrl);
  }

  const onMount = useEffectEvent(() => {
    if (!loading) return;
    // Without a session it only loads for a single facility
    if (currentId === undefined) void signInTo(facilities[0]!.url);
    else if (!isPromptNeeded(RepositoryService.hasUserBeenPromptedForPermissions())) setUser?.(true);
    else leaveTo(() => NavigationService.goToPermissions(true));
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
