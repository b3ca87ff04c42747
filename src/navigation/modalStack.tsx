import type { ParamListBase } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';

import { modalOptions } from './modalOptions';
import { ScreenBoundary } from './ScreenBoundary';
import { type Screens, stackScreens } from './stackScreens';

/** The screen of a modal route that holds a stack of its own. */
export function modalStack<Routes extends ParamListBase>(screens: Screens<Routes>) {
  const Stack = createNativeStackNavigator<Routes>();
  return function ModalStack() {
    return (
      <Stack.Navigator
        screenOptions={modalOptions}
        screenLayout={({ children }) => <ScreenBoundary modal>{children}</ScreenBoundary>}
      >
        {stackScreens(screens).map((screen) => (
          <Stack.Screen key={screen.name} {...screen} />
        ))}
      </Stack.Navigator>
    );
  };
}
