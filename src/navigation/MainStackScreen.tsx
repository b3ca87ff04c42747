import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import { useEffect } from 'react';
import { View } from 'react-native';

import { ErrorBoundary } from '@/components/status/ErrorBoundary';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import { Theme } from '@/components/theme/Theme';
import { DoubleTapShield } from '@/components/touch/DoubleTapShield';
import { followSeatPlans } from '@/services/agenda/SeatPlan';
import {
  InProgressWorkoutsProvider,
  useInProgressWorkouts,
} from '@/services/contexts/InProgressWorkoutsContext';
import type { MainRoutes } from '@/services/navigation/routes';
import { useEvents } from '@/services/useEvents';

import { NavigationTabsBottom } from './NavigationTabsBottom';
import { ScreenBoundary } from './ScreenBoundary';
import { ContactTrainingProgram, InProgressWorkoutsBanner, mainScreens, WorkoutSession } from './screens';
import { stackScreens } from './stackScreens';

const Stack = createNativeStackNavigator<MainRoutes>();

/** Screens without a slide. The picture of a message stands above its screen, which would slide away empty. */
const unanimated: (keyof MainRoutes)[] = ['logout', 'videoFullScreen', 'conversationattachmentview'];

const options: NativeStackNavigationOptions = {
  headerShown: false,
  // Newer iPhones would leave at any swipe to the right, also at the one that closes a row again
  fullScreenGestureEnabled: false,
  contentStyle: { backgroundColor: Theme.background.default },
};

/** Every screen of a signed-in staff member that is not a modal one. */
export function MainStackScreen() {
  useEvents({
    navigateToView(name) {
      if (name === 'contactDetail') ContactTrainingProgram.prepare();
    },
  });
  useEffect(followSeatPlans, []);
  return (
    <InProgressWorkoutsProvider>
      <View style={LayoutStyles.fullflex}>
        <Stack.Navigator
          screenOptions={options}
          screenLayout={({ children, route }) => (
            <>
              <ScreenBoundary>{children}</ScreenBoundary>
              {/* Where one screen has its plus, the next one has what saves or closes it. Nothing is before home. */}
              {route.name !== 'home' && <DoubleTapShield />}
            </>
          )}
        >
          <Stack.Screen name="home" component={HomeScreen} options={{ animation: 'none' }} />
          {stackScreens(mainScreens).map(({ name, component }) => (
            <Stack.Screen
              key={name}
              name={name}
              component={component}
              options={unanimated.includes(name) ? { animation: 'none' } : undefined}
            />
          ))}
        </Stack.Navigator>
      </View>
      <RunningWorkouts />
    </InProgressWorkoutsProvider>
  );
}

function HomeScreen() {
  const { inProgressWorkoutsBannerVisible } = useInProgressWorkouts();
  return <NavigationTabsBottom inProgressWorkoutsBannerVisible={inProgressWorkoutsBannerVisible} />;
}

/** The way back to the members who train, whatever the staff member does meanwhile. */
function RunningWorkouts() {
  const { inProgressWorkouts, inProgressWorkoutsBannerVisible } = useInProgressWorkouts();
  useEffect(() => {
    if (inProgressWorkoutsBannerVisible) WorkoutSession.prepare();
  }, [inProgressWorkoutsBannerVisible]);
  return (
    inProgressWorkoutsBannerVisible && (
      <ErrorBoundary record={inProgressWorkouts}>
        <InProgressWorkoutsBanner />
      </ErrorBoundary>
    )
  );
}
