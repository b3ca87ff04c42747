/*
 * Renders the whole contact data screen against a simulated platform and checks what a user reads
 * after loads and saves that overlap, fail in part or get no answer. Each test finds a contact,
 * bends the network where it needs to, then works the screen through its labels and buttons. The
 * order of the network steps is the point of the tests: a request has to be held, cut or refused
 * before the press that sends it.
 */
import 'react-native-gesture-handler/jestSetup';

import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import * as alert from '@/device/alert';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findContact } from '@/services/repository/testing/findContact';

import { openPlatform } from '../../../../sandbox/openPlatform';
import { ContactDataContainer } from './ContactDataContainer';

// The forms stand side by side: none is left
jest.mock('@/services/navigation/useLeaveGuard', () => ({ useLeaveGuard: () => undefined }));

/**
 * Shared by the tests below, which count its notices and requests from zero: the last one expects
 * a single '/Update' although earlier ones save too.
 */
const platform = openPlatform();

// Both forms are for the same contact and so use a record of the same name. The second asks for
// the data before the first has saved, and gets its answer only afterwards.
test('a form that was opened before the last save of another one has arrived shows what was saved', async () => {
  // The const assertion makes it a tuple, which TypeScript needs to spread it into positional
  // parameters.
  const order = ['FullName', 'Asc', 1, 1] as const;
  const found = await RepositoryService.searchContacts(
    false,
    true,
    false,
    false,
    'Abbott',
    [],
    null,
    ...order,
  );
  const { facilityUserId: contactId, userId } = found.data!.items[0]!;
  // The key serves React as well as the route: 'left' keeps its key in the second render, so it
  // stays mounted with what was typed.
  const form = (key: string, editMode: boolean) => (
    <ContactDataContainer
      key={key}
      route={{ key, name: 'contactdata', params: { contactId, userId, editMode } }}
    />
  );

  render(<BottomModalLayer>{[form('left', true)]}</BottomModalLayer>);
  fireEvent.changeText(await screen.findByLabelText('Nickname'), 'Ruthie');
  const answer = platform.network.hold('/Details');
  screen.rerender(<BottomModalLayer>{[form('left', true), form('opened', false)]}</BottomModalLayer>);
  // One request is from the first form's load and one from the second's. Without this wait the
  // save could begin before the second load is under way.
  await waitFor(() => expect(platform.network.sentTo('/Details')).toHaveLength(2));
  fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  // findByText fails on several matches, so exactly one form shows the new name here; after the
  // held answer both must.
  await screen.findByText('Ruthie');
  answer();
  await waitFor(() => expect(screen.getAllByText('Ruthie')).toHaveLength(2));
});

test('a consent says when it was given, and to whom', async () => {
  const { facilityUserId: contactId, userId } = await findContact('Clara Jensen');
  // The day is a single number of year, month and day: 20200310 is expected on the screen as
  // 10/03/2020.
  const check = {
    key: 'marketing',
    accepted: true,
    doneOn: 20200310,
    userIdWhoDidItDisplayName: 'Front Desk',
  };
  platform.network.bend('/Details', (contact) => {
    contact.facilityData.privacySettings.checks = [check];
    return contact;
  });
  // The key has to equal that of the check above, which ties the given consent to the title it is
  // shown under.
  platform.network.bend('PrivacyPolicy', (policy) => {
    policy.privacySettingsConfiguration = [{ key: 'marketing', title: 'News' }];
    return policy;
  });
  const route = { key: 'data', name: 'contactdata' as const, params: { contactId, userId } };
  render(<ContactDataContainer route={route} />, { wrapper: BottomModalLayer });
  await screen.findByText('Last update 10/03/2020 (Front Desk)');
});

test('what a partly refused save has saved says so, also when the rest is dropped', async () => {
  const { facilityUserId: contactId, userId } = await findContact('Clara Jensen');
  // Answers the question at once by pressing the button that drops the changes; with no such
  // button nothing is pressed.
  jest
    .spyOn(alert, 'showAlert')
    .mockImplementation((_title, _message, buttons) =>
      buttons.find(({ text }) => text === 'Do not save')?.onPress?.(),
    );
  const route = { key: 'partly', name: 'contactdata' as const, params: { contactId, userId } };
  render(<ContactDataContainer route={route} />, { wrapper: BottomModalLayer });
  fireEvent.press(await screen.findByRole('button', { name: 'Edit' }));
  // The switch and the nickname travel in different requests. Only '/Update' is refused, so the
  // consent is saved and the nickname is not.
  fireEvent(screen.getByRole('switch', { name: /^News and offers/ }), 'valueChange', true);
  fireEvent.changeText(screen.getByLabelText('Nickname'), 'Clärchen');
  platform.network.refuse('/Update');
  fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  await waitFor(() => expect(platform.notices()).toHaveLength(1));
  fireEvent.press(await screen.findByRole('button', { name: 'Close' }));
  // The saved consent now carries its date and name, although the form was closed without saving
  // the rest.
  await screen.findAllByText(/^Last update .*Lindgren/);
  expect(screen.queryByText('Clärchen')).toBeNull();
});

test('what nobody has confirmed is unsaved: closing asks, and the next save brings it', async () => {
  const { facilityUserId: contactId, userId } = await findContact('Ruth Abbott');
  // The mock presses no button, so the question stays unanswered and the form stays open for the
  // second save.
  const ask = jest.spyOn(alert, 'showAlert').mockImplementation();
  const route = { key: 'cut', name: 'contactdata' as const, params: { contactId, userId } };
  render(<ContactDataContainer route={route} />, { wrapper: BottomModalLayer });
  fireEvent.press(await screen.findByRole('button', { name: 'Edit' }));
  fireEvent.changeText(screen.getByLabelText('Nickname'), 'Ruthie');
  const { network } = platform;
  // Each cut returns the function that undoes it; they are collected to be run together before the
  // second save.
  const repairs = [network.cut('/Update')];
  // Holding one of the three requests keeps the save pending, which leaves time to cut '/Details'
  // after '/Update' has gone out.
  const answer = network.hold('/SaveExtendedData');
  fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  await waitFor(() => expect(network.sentTo('/Update')).toHaveLength(1));
  repairs.push(network.cut('/Details'));
  void answer();
  await waitFor(() => expect(platform.notices()).toHaveLength(1));
  fireEvent.press(await screen.findByRole('button', { name: 'Close' }));
  expect(ask).toHaveBeenCalledTimes(1);

  fireEvent.changeText(screen.getByLabelText('City'), 'Leeds');
  repairs.forEach((repair) => repair());
  fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  await screen.findByRole('button', { name: 'Edit' });
  // The last update must bring the nickname of the first attempt together with the city typed
  // since. Other fields of the full record are ignored by toMatchObject.
  expect(network.sentTo('/Update').at(-1)).toMatchObject({ nickName: 'Ruthie', city: 'Leeds' });
});
