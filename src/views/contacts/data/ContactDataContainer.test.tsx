import 'react-native-gesture-handler/jestSetup';

import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { openPlatform } from '../../../../sandbox/openPlatform';
import { ContactDataContainer } from './ContactDataContainer';

// The forms stand side by side: none is left
jest.mock('@/services/navigation/useLeaveGuard', () => ({ useLeaveGuard: () => undefined }));

const platform = openPlatform();

test('a form that was opened before the last save of another one has arrived shows what was saved', async () => {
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
  const { facilityUserId: contactId, userId } = found.data!.items[0];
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
  await waitFor(() => expect(platform.network.sentTo('/Details')).toHaveLength(2));
  fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  await screen.findByText('Ruthie');
  answer();
  await waitFor(() => expect(screen.getAllByText('Ruthie')).toHaveLength(2));
});
