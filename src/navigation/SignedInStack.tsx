import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

import { BottomModalLayer } from '@/components/BottomModalLayer';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { DeviceUtils } from '@/services/DeviceUtils';
import type {
  ContactNewTrainingProgramRoutes,
  PerformedWorkoutSessionRoutes,
  SignedInRoutes,
} from '@/services/navigation/routes';

import { MainStackScreen } from './MainStackScreen';
import { modalOptions } from './modalOptions';
import { contactNewTrainingProgramScreens, modalScreens, performedWorkoutSessionScreens } from './screens';
import { stackScreens } from './stackScreens';

const Root = createNativeStackNavigator<SignedInRoutes>();
const PerformedWorkoutSession = createNativeStackNavigator<PerformedWorkoutSessionRoutes>();
const ContactNewTrainingProgram = createNativeStackNavigator<ContactNewTrainingProgramRoutes>();

/** The main stack, and the modal screens that slide up over it. */
export function SignedInStack() {
  return (
    <GestureHandlerRootView style={LayoutStyles.fullflex}>
      <BottomModalLayer>
        <Root.Navigator screenOptions={{ headerShown: false }}>
          <Root.Screen name="main" component={MainStackScreen} options={{ animation: 'none' }} />
          <Root.Group
            screenOptions={{ ...modalOptions, presentation: 'modal', gestureEnabled: DeviceUtils.isiOS() }}
            screenLayout={({ children }) => <BottomModalLayer>{children}</BottomModalLayer>}
          >
            <Root.Screen name="performedWorkoutSessionModal" component={PerformedWorkoutSessionModal} />
            <Root.Screen name="contactNewTrainingProgramModal" component={ContactNewTrainingProgramModal} />
            {stackScreens(modalScreens).map((screen) => (
              <Root.Screen key={screen.name} {...screen} />
            ))}
          </Root.Group>
        </Root.Navigator>
      </BottomModalLayer>
    </GestureHandlerRootView>
  );
}

function PerformedWorkoutSessionModal() {
  return (
    <PerformedWorkoutSession.Navigator screenOptions={modalOptions}>
      {stackScreens(performedWorkoutSessionScreens).map((screen) => (
        <PerformedWorkoutSession.Screen key={screen.name} {...screen} />
      ))}
    </PerformedWorkoutSession.Navigator>
  );
}

function ContactNewTrainingProgramModal() {
  return (
    <ContactNewTrainingProgram.Navigator screenOptions={modalOptions}>
      {stackScreens(contactNewTrainingProgramScreens).map((screen) => (
        <ContactNewTrainingProgram.Screen key={screen.name} {...screen} />
      ))}
    </ContactNewTrainingProgram.Navigator>
  );
}
