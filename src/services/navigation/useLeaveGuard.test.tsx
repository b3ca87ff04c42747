/*
 * Runs the leave guard inside a real navigation container, with a main stack nested in a root
 * stack, and moves about through NavigationService alone. An Editor turns its guard on once it
 * holds text. The mocked `ask` only records the function that leaves, so a navigation stays held
 * back until a test calls the last one recorded. What shows before and after that call tells
 * whether the guard held and whether the action then went through.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Text, TextInput } from 'react-native';

import { NavigationService } from './NavigationService';
import type { MainRoutes, SignedInRoutes } from './routes';
import { useLeaveGuard } from './useLeaveGuard';

const Root = createNativeStackNavigator<SignedInRoutes>();
const Main = createNativeStackNavigator<MainRoutes>();
const ask = jest.fn<void, [leave: () => void]>();

function Editor({ route }: { route: { name: string; params?: object } }) {
  // The label keeps the params of the first render. Had an open editor merely been given new
  // params, it would still be called A, so finding B proves a new instance.
  const [name] = useState(`${route.name} ${JSON.stringify(route.params)}`);
  const [text, setText] = useState('');
  useLeaveGuard(text !== '', ask);
  return <TextInput allowFontScaling={false} aria-label={name} value={text} onChangeText={setText} />;
}

function Page({ route }: { route: { name: string } }) {
  return <Text allowFontScaling={false}>{route.name}</Text>;
}

function MainStack() {
  return (
    <Main.Navigator>
      <Main.Screen name="home" component={Page} />
      <Main.Screen name="feedback" component={Editor} />
      <Main.Screen name="contactdata" component={Editor} />
      <Main.Screen name="contactDetail" component={Page} />
      <Main.Screen name="taskDetail" component={Page} />
      <Main.Screen name="logout" component={Page} />
    </Main.Navigator>
  );
}

beforeEach(() => {
  // Call counts and `lastCall` must come from the current test alone.
  ask.mockReset();
  render(
    <NavigationContainer ref={NavigationService.navigationRef} onReady={() => NavigationService.setReady()}>
      <Root.Navigator>
        <Root.Screen name="main" component={MainStack} />
        <Root.Screen name="addExerciseModal" component={Editor} />
      </Root.Navigator>
    </NavigationContainer>,
  );
});

const openEditor = (userId: string) => act(() => NavigationService.goToFeedback(userId));
const openTask = () => act(() => NavigationService.goToTaskDetail('1'));
const typeInto = (editor: RegExp) => fireEvent.changeText(screen.getByLabelText(editor), 'Back pain');

test('another record asks before it takes the place of what was typed', () => {
  openEditor('A');
  typeInto(/A/);
  // The task page now covers editor A, so the guard has to hold for a screen that isn't on top.
  openTask();
  openEditor('B');
  expect(screen.queryByLabelText(/B/)).toBeNull();
  expect(ask).toHaveBeenCalledTimes(1);

  act(() => ask.mock.lastCall?.[0]());
  expect(screen.getByLabelText(/B/).props.value).toBe('');
  expect(screen.queryByLabelText(/A/)).toBeNull();
});

test('the page of another contact asks before it closes what was typed beneath it', () => {
  act(() => NavigationService.goToContactData('A', 'a'));
  typeInto(/contactdata/);
  act(() => NavigationService.goToContactDetail('B'));
  expect(NavigationService.getCurrentView()).toBe('contactdata');

  act(() => ask.mock.lastCall?.[0]());
  // One step back reaches home only if the editor has left the stack and isn't just covered.
  act(() => NavigationService.goBack());
  expect(NavigationService.getCurrentView()).toBe('home');
});

test('a push asks before it closes the modal editor above the main stack', () => {
  act(() => NavigationService.goToAddExerciseModal({ userId: 'A' }));
  typeInto(/addExerciseModal/);
  openTask();
  expect(NavigationService.getCurrentView()).toBe('addExerciseModal');

  act(() => ask.mock.lastCall?.[0]());
  // Still one call: the action sent by the answer passes the guard without a second question.
  expect(ask).toHaveBeenCalledTimes(1);
  expect(NavigationService.getCurrentView()).toBe('taskDetail');
});

test('signing out asks nobody, and the answer to an older question does not undo it', () => {
  openEditor('A');
  typeInto(/A/);
  openEditor('B');
  expect(ask).toHaveBeenCalledTimes(1);

  act(() => NavigationService.goToLogout(true));
  // Editor A has closed by now, so its `leave` finds the route gone and dispatches nothing.
  act(() => ask.mock.lastCall?.[0]());
  expect(ask).toHaveBeenCalledTimes(1);
  expect(NavigationService.getCurrentView()).toBe('logout');
});

test('a late success closes only its own screen', () => {
  openEditor('A');
  openTask();
  const task = NavigationService.navigationRef.current?.getCurrentRoute();
  act(() => NavigationService.goBack());
  // The key belongs to the task page closed one step earlier, so the editor now on top must stay.
  act(() => NavigationService.goBack(task?.key));
  expect(NavigationService.getCurrentView()).toBe('feedback');
});
