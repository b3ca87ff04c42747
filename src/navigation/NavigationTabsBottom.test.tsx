import { NavigationContainer } from '@react-navigation/native';
import { act, render, screen } from '@testing-library/react-native';

import { EventAggregatorService } from '@/services/EventAggregatorService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { signInTo } from '@/services/repository/testing/signInTo';

import { type RunningSandbox, startSandbox } from '../../sandbox/server';
import { NavigationTabsBottom } from './NavigationTabsBottom';

let sandbox: RunningSandbox;
beforeAll(async () => {
  sandbox = await startSandbox({ port: 0 });
  await signInTo(sandbox.url);
});
afterAll(() => sandbox.close());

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
])('where the member app is switched off (%s) there are no conversations', (setting, count) => {
  RepositoryService.session.facilitySettings = setting ? { kvc_kvapp_disable: setting } : {};
  draw();
  expect(screen.getAllByRole('tab')).toHaveLength(count);
  expect(screen.queryAllByText('Messages')).toHaveLength(count - 4);
});

test('the badge counts what others write, and counts anew when something was read', async () => {
  RepositoryService.session.facilitySettings = {};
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

  EventAggregatorService.publishConversationReadChanged('1');
  await screen.findByText(String(unread));
});
