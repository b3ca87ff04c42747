import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen, waitFor } from '@testing-library/react-native';

import { EventAggregatorService } from '@/services/EventAggregatorService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { openPlatform } from '../../sandbox/openPlatform';
import { NavigationTabsBottom } from './NavigationTabsBottom';

const platform = openPlatform();

const draw = () =>
  render(
    <NavigationContainer>
      <NavigationTabsBottom inProgressWorkoutsBannerVisible={false} />
    </NavigationContainer>,
  );

test.each([
  [undefined, 5],
  ['TRUE', 5],
  ['true', 4],
])('where the member app is switched off (%s) there are no conversations', async (setting, count) => {
  platform.network.bend('/ExtendedSettings', () => ({ oldExtendedSettings: { kvc_kvapp_disable: setting } }));
  await platform.signIn();
  draw();
  expect(screen.getAllByRole('tab')).toHaveLength(count);
  expect(screen.queryAllByText('Messages')).toHaveLength(count - 4);
});

test('that it is switched off is heeded also where nobody could say so at the sign-in', async () => {
  platform.network.bend('/ExtendedSettings', () => ({ oldExtendedSettings: { kvc_kvapp_disable: 'true' } }));
  const repair = platform.network.refuse('/ExtendedSettings');
  await platform.signIn();
  draw();
  screen.getByText('Messages');
  repair();
  await waitFor(() => expect(screen.queryByText('Messages')).toBeNull());
  expect(screen.getAllByRole('tab')).toHaveLength(4);
});

test('the badge counts what others write, counts anew when something was read, and stays where it can not', async () => {
  const { data } = await RepositoryService.getUnreadMessagesCount('Coach');
  const unread = data?.[0]?.unreadMessageCount ?? 0;
  expect(unread).toBeGreaterThan(0);
  draw();
  await screen.findByText(String(unread));

  const receive = (authorId = '') =>
    EventAggregatorService.publishMessageReceived({
      conversationId: '1',
      authorId,
      message: 'Hi',
      attachments: [],
    });
  await act(async () => {
    receive('a member');
    receive('another');
    receive(RepositoryService.getLoggedStaff().user?.id);
  });
  screen.getByText(String(unread + 2));

  const lost = jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'));
  EventAggregatorService.publishConversationReadChanged('1');
  await waitFor(() => expect(lost).toHaveBeenCalled());
  await act(async () => {});
  screen.getByText(String(unread + 2));

  lost.mockRestore();
  await screen.findByText(String(unread));
});

test('a message that comes while the platform counts is in the count', async () => {
  const { data } = await RepositoryService.searchConversations('Coach', undefined, 'Cohen', 1, 1);
  const conversationId = data?.items[0]?.id ?? '';
  const release = platform.network.hold('GetUnreadMessageCount');
  draw();
  await screen.findAllByRole('tab');
  const former = await RepositoryService.getUnreadMessagesCount('Coach');
  const unread = former.data?.[0]?.unreadMessageCount ?? 0;

  await RepositoryService.markConversationAsUnread(conversationId);
  EventAggregatorService.publishMessageReceived({ conversationId, authorId: 'a member' });
  await screen.findByText(String(unread + 1));
  await act(release);
  screen.getByText(String(unread + 1));
});
