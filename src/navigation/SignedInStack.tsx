import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { DeviceUtils } from '@/services/DeviceUtils';
import type { SignedInRoutes } from '@/services/navigation/routes';

import { MainStackScreen } from './MainStackScreen';
import { modalOptions } from './modalOptions';
import { ScreenBoundary } from './ScreenBoundary';
import { modalScreens } from './screens';
import { stackScreens } from './stackScreens';

const Root = createNativeStackNavigator<SignedInRoutes>();

/** The main stack, and the modal screens that slide up over it. */
export function SignedInStack() {
  return (
    <GestureHandlerRootView style={LayoutStyles.fullflex}>
      <BottomModalLayer>
        <Root.Navigator screenOptions={{ headerShown: false }}>
          <Root.Screen name="main" component={MainStackScreen} options={{ animation: 'none' }} />
          <Root.Group
            screenOptions={{ ...modalOptions, presentation: 'modal', gestureEnabled: DeviceUtils.isiOS() }}
            screenLayout={({ children }) => (
              <BottomModalLayer>
                <ScreenBoundary modal>{children}</ScreenBoundary>
              </BottomModalLayer>
            )}
          >
            {stackScreens(modalScreens).map((screen) => (
              <Root.Screen key={screen.name} {...screen} />
            ))}
          </Root.Group>
        </Root.Navigator>
      </BottomModalLayer>
    </GestureHandlerRootView>
  );
}
