/*
 * Drives useDraft inside a real navigation stack, while the alert, the failure notice and the
 * sending are mocks. Form hands its draft to the tests through a module variable, and they change,
 * save and leave through it. Setting loaded plays a record that was read again; as it is a plain
 * variable, it shows only with the next render.
 */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render, screen } from '@testing-library/react-native';
import { useLayoutEffect } from 'react';

import { Text } from '@/components/theme/Text';
import * as alert from '@/device/alert';
import type { MainRoutes } from '@/services/navigation/routes';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PlatformError } from '@/services/PlatformError';

import { type Draft, useDraft } from './useDraft';

interface Contact {
  name: string;
  phones: string[];
}

const navigation = createNavigationContainerRef<MainRoutes>();
const Main = createNativeStackNavigator<MainRoutes>();
const send = jest.fn<Promise<void>, [Contact, Partial<Contact>, Contact]>();
const ask = jest.spyOn(alert, 'showAlert').mockImplementation();
const showFailure = jest.spyOn(NotificationService, 'showFailure').mockImplementation();

let draft: Draft<Contact>;
let loaded: Contact;
function Form() {
  // A new copy for each render: whether the record is still the same has to be found by its
  // values, not by identity.
  const current = useDraft({ ...loaded }, send);
  // Runs after each commit, so draft has the functions of the latest render. One kept from earlier
  // would work with outdated fields.
  useLayoutEffect(() => {
    draft = current;
  });
  return <Text>Form</Text>;
}
const Home = () => null;
const app = () => (
  <NavigationContainer ref={navigation}>
    <Main.Navigator>
      <Main.Screen name="home" component={Home} />
      <Main.Screen name="settings" component={Home} />
      <Main.Screen name="feedback" component={Form} />
    </Main.Navigator>
  </NavigationContainer>
);

beforeEach(() => {
  jest.clearAllMocks();
  // clearAllMocks forgets calls but keeps implementations: without this reset, a send that rejects
  // would reach the next test.
  send.mockReset().mockResolvedValue();
  loaded = { name: 'Ada', phones: ['1'] };
  render(app());
  // With settings between home and the form, closing one screen too many shows: the user would
  // land on home.
  act(() => navigation.navigate('settings'));
  open();
});

const open = () => act(() => navigation.navigate('feedback', { userId: 'A' }));
/**
 * Empty changes count as an edit, too, and render the form again, which is how a new value of
 * loaded reaches it.
 */
const change = (changes: Partial<Contact>) => act(async () => draft.change(changes));
const leave = () => act(async () => navigation.goBack());
const answer = (text: string) =>
  act(async () => ask.mock.lastCall?.[2].find((button) => button.text === text)?.onPress?.());
const isOpen = () => screen.queryByText('Form') !== null;

test('it knows its changes: what was typed back is none, and a record loaded anew changes all but them', async () => {
  await change({ name: 'Bo', phones: ['1'] });
  expect(draft).toMatchObject({ changes: { name: 'Bo' }, hasChanges: true });
  loaded = { name: 'Ada', phones: ['1', '2'] };
  await change({ name: 'Cy' });
  expect(draft.fields).toEqual({ name: 'Cy', phones: ['1', '2'] });
  await change({ name: 'Ada' });
  expect(draft.hasChanges).toBe(false);
  await leave();
  expect([ask.mock.calls, isOpen()]).toEqual([[], false]);
});

test('what a colleague puts back after a save shows', async () => {
  await change({ name: 'Bo' });
  await act(async () => void (await draft.save()));
  expect(draft.fields.name).toBe('Bo');
  // Bo ends the wait for the reload, as the record differs from the one saved over. Ada is news
  // after that, though it equals the value before the save.
  for (const name of ['Bo', 'Ada']) {
    loaded = { ...loaded, name };
    await change({});
    expect(draft.fields.name).toBe(name);
  }
});

test.each([
  ['is still typed where it was not', false, { name: 'Bo', phones: [] }],
  ['is no change any more where it was', true, { phones: [] }],
])('what shows as saved is unsaved until somebody knows, and %s', async (_, isSaved, changes) => {
  let tell = (_answer: boolean) => {};
  const isSavedAfterAll = new Promise<boolean>((resolve) => (tell = resolve));
  send.mockRejectedValue(new PlatformError('', { isOutcomeUnknown: true, isSavedAfterAll }));
  await change({ name: 'Bo' });
  await act(async () => void (await draft.save()));
  loaded = { ...loaded, name: 'Bo' };
  await change({});
  // The record says Bo, but the save is still unconfirmed, so the draft compares with Ada and Bo
  // counts as a change.
  expect(draft.changes).toEqual({ name: 'Bo' });
  await leave();
  expect(ask).toHaveBeenCalledTimes(1);
  await change({ phones: [] });
  loaded = { ...loaded, name: isSaved ? 'Bo' : 'Ada' };
  // Either answer ends the doubt, and the record itself is compared with: next to Bo only the
  // phones differ, next to Ada the name does, too.
  await act(async () => tell(isSaved));
  expect(draft).toMatchObject({ fields: { name: 'Bo', phones: [] }, changes });
});

test('what shows as saved and turns out not to be is still typed, whatever is typed meanwhile', async () => {
  send.mockRejectedValue(new PlatformError('', { isOutcomeUnknown: true }));
  await change({ name: 'Bo' });
  await act(async () => void (await draft.save()));
  loaded = { ...loaded, name: 'Bo' };
  await change({ phones: [] });
  loaded = { ...loaded, name: 'Ada' };
  // Edits made while the record said Bo must not take Bo for the known name: it would count as
  // untouched and follow the record back to Ada.
  await change({});
  expect(draft).toMatchObject({ fields: { name: 'Bo', phones: [] }, changes: { name: 'Bo', phones: [] } });
});

test('leaving with changes asks; a save that fails keeps the form and what was typed', async () => {
  await change({ name: 'Bo' });
  await leave();
  expect(ask).toHaveBeenCalledTimes(1);
  send.mockRejectedValueOnce(new PlatformError('Too short'));
  await answer('Save');
  expect([isOpen(), draft.fields.name, showFailure.mock.calls.length]).toEqual([true, 'Bo', 1]);

  await leave();
  await answer('Save');
  expect(send).toHaveBeenLastCalledWith({ name: 'Bo', phones: ['1'] }, { name: 'Bo' }, loaded);
  expect(isOpen()).toBe(false);
});

test('a form that closes on its own screen asks, too, but only over changes', async () => {
  const goOn = jest.fn();
  draft.leave(goOn);
  expect(goOn).toHaveBeenCalledTimes(1);
  await change({ name: 'Bo' });
  draft.leave(goOn);
  expect(goOn).toHaveBeenCalledTimes(1);
  await answer('Do not save');
  expect(goOn).toHaveBeenCalledTimes(2);
});

test('a screen may close right after its save, but not over what was typed meanwhile', async () => {
  await change({ name: 'Bo' });
  await act(async () => {
    if (await draft.save()) navigation.goBack();
  });
  expect([ask.mock.calls, isOpen()]).toEqual([[], false]);
  open();

  let confirm = () => {};
  send.mockReturnValue(new Promise((resolve) => (confirm = resolve)));
  await change({ name: 'Bo' });
  act(() => void draft.save());
  // The save covers the first edit and this is the second, so one is left after the confirmation
  // and leaving asks. The saved name is no change any more.
  await change({ phones: [] });
  await act(async () => confirm());
  expect(draft).toMatchObject({ fields: { name: 'Bo', phones: [] }, changes: { phones: [] } });
  await leave();
  expect(ask).toHaveBeenCalledTimes(1);
});

test('who goes back while just that is being saved is asked nothing: one screen closes once it is saved', async () => {
  let settle = { confirm: () => {}, refuse: () => {} };
  send.mockImplementation(() => new Promise((confirm, refuse) => (settle = { confirm, refuse })));
  await change({ name: 'Bo' });
  const closeWhenSaved = (isSaved: boolean) => isSaved && navigation.goBack();
  for (const outcome of ['refuse', 'confirm'] as const) {
    act(() => void draft.save().then(closeWhenSaved));
    await leave();
    expect(isOpen()).toBe(true);
    await act(async () => settle[outcome]());
  }
  // Both closeWhenSaved and the leave that waited want to close the form; two steps back would
  // have ended on home.
  expect(navigation.getCurrentRoute()?.name).toBe('settings');

  open();
  await change({ name: 'Cy' });
  act(() => void draft.save());
  await leave();
  // This save never settles: the first try to leave waits for it, the second closes the form
  // unasked.
  await leave();
  expect([isOpen(), ask.mock.calls]).toEqual([false, []]);
});
