import { useEffect, useEffectEvent } from 'react';
import { AppState, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { BannerNotificationHost } from '@/components/status/BannerNotificationHost';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { KeyboardFollower } from '@/device/keyboard';
import { lockPortrait } from '@/device/orientation';
import { SignedInStack } from '@/navigation/SignedInStack';
import { SignedOutStack } from '@/navigation/SignedOutStack';
import { useUser } from '@/services/contexts/UserContext';
import { DeviceUtils } from '@/services/DeviceUtils';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { openCoachChannel } from '@/services/realtime/coachChannel';
import { isPromptNeeded } from '@/views/login/permissionsPrompt';

const { registerAlert } = NotificationService;

/** Shows the way into the app, or the app; and runs what needs a mounted root. */
export function App() {
  const systemBarsSpace = useSystemBarsSpace();
  const { user: showsMainStack = false, sessionExpired = false, setUser } = useUser();

  const resumeKeptSession = useEffectEvent(() => {
    if (!RepositoryService.isUserLoggedIn()) return;
    openCoachChannel();
    if (isPromptNeeded(RepositoryService.hasUserBeenPromptedForPermissions()))
      NavigationService.goToPermissions(true);
    else setUser?.(true);
  });

  useEffect(() => {
    void lockPortrait();
    const appState = AppState.addEventListener('change', (state) => {
      // Renews the token, or finds out that the session has expired.
      if (state === 'active' && RepositoryService.isUserLoggedIn()) void RepositoryService.getLoginStatus();
    });
    resumeKeptSession();
    void RepositoryService.deleteStaleInProgressUserWorkoutPrescribed();
    void RepositoryService.deleteStaleWorkoutTimers();
    return () => {
      appState.remove();
      EventAggregatorService.unsubscribeAllEvents();
    };
  }, []);

  useEffect(() => {
    // The push that opened the app waits for the main stack, where its screen is.
    if (!showsMainStack && RepositoryService.isUserLoggedIn()) return;
    NotificationService.subscribePushNotifications();
    return () => NotificationService.unsubscribePushNotifications();
  }, [showsMainStack]);

  useEffect(() => {
    // The session may have expired while there was no main stack to sign out from.
    if (showsMainStack && RepositoryService.isSessionExpired) NavigationService.goToLogout(true);
  }, [showsMainStack]);

  return (
    <KeyboardFollower>
      <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundPaper, systemBarsSpace]}>
        <View style={LayoutStyles.fullflex}>
          {showsMainStack ? <SignedInStack /> : <SignedOutStack sessionExpired={sessionExpired} />}
          {/* A key of its own for each stack: older notices go with it, so that the reason of a sign-out shows at once. */}
          <BannerNotificationHost key={String(showsMainStack)} ref={registerAlert} />
        </View>
      </View>
    </KeyboardFollower>
  );
}

/** Android draws apps from edge to edge, but the screens are laid out for what lies between the system's bars. */
function useSystemBarsSpace() {
  const { top, bottom } = useSafeAreaInsets();
  return DeviceUtils.isAndroid() ? { paddingTop: top, paddingBottom: bottom } : undefined;
}
