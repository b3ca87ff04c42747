import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text, TextInput } from 'react-native';

import { NavigationService } from './NavigationService';
import type { MainRoutes, ScreenProps } from './routes';
import { useLeaveGuard } from './useLeaveGuard';

const Stack = createNativeStackNavigator<MainRoutes>();
const ask = jest.fn<void, [leave: () => void]>();

function Editor({ route }: ScreenProps<MainRoutes, 'contactdata'>) {
  const [contactId] = useState(route.params.contactId);
  const [text, setText] = useState('');
  useLeaveGuard(text !== '', ask);
  return (
    <TextInput
      allowFontScaling={false}
      aria-label={`Notes on ${contactId}`}
      value={text}
      onChangeText={setText}
    />
  );
}

function Page({ route }: { route: { name: string } }) {
  return <Text allowFontScaling={false}>{route.name}</Text>;
}

/** An editor with something typed in it, below a task. */
beforeEach(() => {
  ask.mockReset();
  render(
    <NavigationContainer ref={NavigationService.navigationRef} onReady={() => NavigationService.setReady()}>
      <Stack.Navigator>
        <Stack.Screen name="home" component={Page} />
        <Stack.Screen name="contactdata" component={Editor} />
        <Stack.Screen name="taskDetail" component={Page} />
        <Stack.Screen name="logout" component={Page} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  act(() => NavigationService.goToView('contactdata', { contactId: 'A', userId: 'a' }));
  fireEvent.changeText(screen.getByLabelText('Notes on A'), 'Back pain');
  act(() => NavigationService.goToView('taskDetail', { taskId: '1' }));
});

test('another record asks before it takes the place of what was typed', () => {
  act(() => NavigationService.goToView('contactdata', { contactId: 'B', userId: 'b' }));
  expect(screen.queryByLabelText('Notes on B')).toBeNull();
  expect(ask).toHaveBeenCalledTimes(1);

  act(() => ask.mock.lastCall?.[0]());
  expect(screen.getByLabelText('Notes on B').props.value).toBe('');
  expect(NavigationService.navigationRef.getRootState()?.routes).toHaveLength(2);
});

test('signing out asks nobody', () => {
  act(() => NavigationService.goToLogout(true));
  expect(ask).not.toHaveBeenCalled();
  expect(NavigationService.getCurrentView()).toBe('logout');
  expect(screen.queryByLabelText('Notes on A')).toBeNull();
});

test('a late success closes only its own screen', () => {
  const task = NavigationService.navigationRef.getCurrentRoute();
  act(() => NavigationService.goBack());
  act(() => NavigationService.goBack(task?.key));
  expect(NavigationService.getCurrentView()).toBe('contactdata');
});
