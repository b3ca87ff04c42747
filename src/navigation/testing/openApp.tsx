import { NavigationContainer } from '@react-navigation/native';
import { render } from '@testing-library/react-native';

import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes } from '@/services/navigation/routes';

import { SignedInStack } from '../SignedInStack';

/** For tests: the app of who is signed in, with that screen open. */
export function openApp<Name extends keyof MainRoutes>(name: Name, params: MainRoutes[Name]): void {
  const main = { name: 'main', state: { routes: [{ name, params }] } };
  render(
    <NavigationContainer
      ref={NavigationService.navigationRef}
      initialState={{ routes: [main] }}
      onReady={() => NavigationService.setReady()}
    >
      <SignedInStack />
    </NavigationContainer>,
  );
}
