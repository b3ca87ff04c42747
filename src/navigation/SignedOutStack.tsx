import { createNativeStackNavigator } from '@react-navigation/native-stack';

import { Colors } from '@/components/theme/older/Colors';
import type { SignedOutRoutes } from '@/services/navigation/routes';
import { ChangePasswordContainer } from '@/views/login/ChangePasswordContainer';
import { LoginContainer } from '@/views/login/LoginContainer';
import { LoginToFacilityContainer } from '@/views/login/LoginToFacilityContainer';
import { PermissionsContainer } from '@/views/login/PermissionsContainer';

const Stack = createNativeStackNavigator<SignedOutRoutes>();

/** From the sign-in form to the facility. */
export function SignedOutStack({ sessionExpired }: { sessionExpired: boolean }) {
  return (
    <Stack.Navigator
      screenOptions={{ headerShown: false, contentStyle: { backgroundColor: Colors.viewBackground } }}
    >
      <Stack.Screen
        name="login"
        component={LoginContainer}
        initialParams={sessionExpired ? { sessionExpired } : undefined}
        options={{ animation: 'none' }}
      />
      <Stack.Screen name="permissions" component={PermissionsContainer} />
      <Stack.Screen name="loginToFacility" component={LoginToFacilityContainer} />
      <Stack.Screen name="changePassword" component={ChangePasswordContainer} />
    </Stack.Navigator>
  );
}
