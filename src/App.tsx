import { type ComponentType, type ReactElement, useEffect, useEffectEvent, useState } from 'react';
import { AppState, Platform, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { BannerNotificationHost } from '@/components/BannerNotificationHost';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { lockPortrait } from '@/device/orientation';
import { loadSignedInStack } from '@/navigation/loadSignedInStack';
import { SignedOutStack } from '@/navigation/SignedOutStack';
import { useUser } from '@/services/contexts/UserContext';
import { messengerChannels } from '@/services/domain/messaging';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { LoggingService } from '@/services/LoggingService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { MessengerService } from '@/services/realtime/MessengerService';
import { SocketConnectionState } from '@/services/realtime/SocketClient';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { isPromptNeeded } from '@/views/login/permissionsPrompt';

const { registerAlert } = NotificationService;

function connectCoachChannel(): void {
  const { coach } = messengerChannels;
  if (!RepositoryService.loggedStaffCanSendAndReceiveCoachMessages()) return;
  if (MessengerService.channels[coach]?.connectionState === SocketConnectionState.connected) return;
  void MessengerService.connect(coach);
}

/** Shows the way into the app, or the app; and runs what needs a mounted root. */
export function App() {
  const { user, sessionExpired = false, setUser } = useUser();
  const signedInStack = useSignedInStack(user);
  const showsMainStack = Boolean(user && signedInStack);

  const resumeKeptSession = useEffectEvent(() => {
    if (!RepositoryService.isUserLoggedIn()) return;
    connectCoachChannel();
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

  return (
    <View style={[LayoutStyles.fullflex, LayoutStyles.backgroundPaper, useSystemBarsSpace()]}>
      {showsMainStack ? signedInStack : <SignedOutStack sessionExpired={sessionExpired} />}
      <BannerNotificationHost ref={registerAlert} />
    </View>
  );
}

/** Comes while the staff member signs in; the last screen of the sign-in stays until it is there. */
function useSignedInStack(isNeeded: boolean | undefined): ReactElement | undefined {
  const [loaded, setLoaded] = useState<{ SignedInStack: ComponentType }>();
  const [failure, setFailure] = useState<unknown>();
  useEffect(() => {
    // A browser may have been offline at first: only when it fails for the signed-in is there nothing to show.
    loadSignedInStack().then(setLoaded, isNeeded ? setFailure : LoggingService.error);
  }, [isNeeded]);
  if (failure) throw failure;
  return loaded && <loaded.SignedInStack />;
}

/** Android draws apps from edge to edge, but the screens are laid out for what lies between the system's bars. */
function useSystemBarsSpace() {
  const { top, bottom } = useSafeAreaInsets();
  return Platform.OS === 'android' ? { paddingTop: top, paddingBottom: bottom } : undefined;
}
