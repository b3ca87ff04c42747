/*
 * Runs the conversations tab against a sandbox platform and checks what its rows, buttons and
 * notices show. Events come in through EventAggregatorService or from a colleague's message, and
 * most checks wait, since the list answers them asynchronously. Each test opens the tab itself,
 * and some ask the repository directly for the ids they need.
 */
import 'react-native-gesture-handler/jestSetup';

import { NavigationContainer } from '@react-navigation/native';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { EventAggregatorService } from '@/services/EventAggregatorService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { MessengerService } from '@/services/realtime/MessengerService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { openPlatform } from '../../../../sandbox/openPlatform';
import { writeAsColleague } from '../../../../sandbox/writeAsColleague';
import { ConversationListContainer } from './ConversationListContainer';

/**
 * Months count from 0, so the clock is set to noon on 10 March 2027.
 */
const platform = openPlatform({ now: new Date(2027, 2, 10, 12) });
beforeEach(() => {
  jest.spyOn(MessengerService, 'connect').mockResolvedValue();
  // Confirms each prompt at once: askToLeave passes title, text, button label and action, so index
  // 3 is the action.
  jest.spyOn(NotificationService, 'showAlertPrompt').mockImplementation((...prompt) => prompt[3]());
});

async function open() {
  render(
    <NavigationContainer>
      <ConversationListContainer />
    </NavigationContainer>,
  );
  await screen.findAllByTestId('conversation');
}
/**
 * Asks the platform past the list, so it also finds conversations that the tab doesn't show. A
 * failed answer gives an empty array.
 */
const search = async (text: string, userId?: string) =>
  (await RepositoryService.searchConversations('Coach', userId, text, 1, 20)).data?.items ?? [];

test.each([
  // First: what the facility has said once is remembered
  ['what the facility knows of the members', 'NEW', 'SearchFacilityUsersByUserIds'],
  ['the tab of the facility', 'FACILITY', '/Staffs'],
])('%s comes as soon as the platform gives it', async (_, text, request) => {
  // Has to come before open, so that the very first request is refused.
  const repair = platform.network.refuse(request);
  await open();
  expect(screen.queryByText(text)).toBeNull();
  repair();
  await screen.findByText(text);
});

// The row isn't there to be updated, so this passes only if LiveConversations looks the
// conversation up after the event.
test('a message in a conversation that is not listed brings it to the top', async () => {
  await open();
  const { id: conversationId, users = [] } = (await search('Grace'))[0]!;
  EventAggregatorService.publishMessageReceived({ conversationId, authorId: users[0]!.id, message: 'Hi' });
  await waitFor(() => expect(screen.getAllByTestId('conversation')[0]).toHaveTextContent(/Okonkwo Grace/));
});

test('the row of a conversation names a colleague who has joined it, and can be left to them', async () => {
  await open();
  await writeAsColleague('Jensen', 'I take over on Friday');
  // The name before the colon needs an author, which a live message from somebody else comes
  // without; it is there once the list of people includes the colleague.
  await waitFor(() =>
    expect(screen.getAllByTestId('conversation')[0]).toHaveTextContent(/Jensen Clara.*Owen:/),
  );
  await screen.findByRole('button', { name: 'Leave: Jensen Clara' });
});

// The row doesn't hear of the direct marking and counts on to 3. The event then names the older
// last message, so the list reads again instead of setting the row to 0, and gets the platform's
// count: the 1 message written after the marking.
test('who writes while the chat that was left is being marked as read is unread, in the row as on the badge', async () => {
  await open();
  const { id, lastMessage } = (await search('Jensen'))[0]!;
  await RepositoryService.markConversationAsRead(id);
  await writeAsColleague('Jensen', 'I take over on Friday');
  await waitFor(() => expect(screen.getAllByTestId('conversation')[0]).toHaveTextContent(/Friday3$/));
  EventAggregatorService.publishConversationReadChanged(id, true, lastMessage!.id);
  await waitFor(() => expect(screen.getAllByTestId('conversation')[0]).toHaveTextContent(/Friday1$/));
});

/**
 * Searches first, so that the row is listed. `before` runs between finding the button and pressing
 * it, when the screen can't know yet what happened elsewhere. Callers wait for the outcome
 * themselves.
 */
async function leave(name: string, before?: () => Promise<unknown>) {
  fireEvent.changeText(screen.getByLabelText('Search'), name);
  const button = await screen.findByRole('button', { name: `Leave: ${name}` });
  await before?.();
  fireEvent.press(button);
}

test('nobody leaves a conversation with a member whose coach they are', async () => {
  await open();
  await leave('O’Neill Marcus');
  await waitFor(() =>
    expect(platform.notices()).toEqual([
      "You can't leave the conversation because you are O’Neill Marcus's coach.",
    ]),
  );
  // The coach is checked before anything is sent, and the error brings the row back with its
  // button.
  expect(platform.network.sentTo('conversations/Leave')).toHaveLength(0);
  await screen.findByRole('button', { name: 'Leave: O’Neill Marcus' });
});

test.each([
  ['is left', false],
  ['was left on another phone before', true],
])(
  'among those of everybody a conversation stays when it %s; the next sign-in shows them again',
  async (_, isLeft) => {
    await open();
    fireEvent.press(await screen.findByRole('tab', { name: 'ALL' }));
    await screen.findByText('Okonkwo Grace');
    const owens = await search('Price', RepositoryService.getLoggedStaff().user?.id);
    const { id: conversationId, users = [] } = owens.find(
      ({ extData, users: [, coach] = [] }) => extData && coach?.lastName === 'Price',
    )!;
    const name = `${users[0]!.lastName} ${users[0]!.firstName}`;
    const phone = await platform.takePhone();
    const countBadge = jest.fn();
    EventAggregatorService.follow({ conversationReadChanged: countBadge });
    // In the second case the conversation has already been left when the button is pressed; the
    // user must see the same success notice.
    await leave(name, async () => {
      if (isLeft) await phone.post('messenger/v2/conversations/Leave', { conversationId });
    });
    await waitFor(() => expect(platform.notices()).toEqual([expect.stringMatching(/^You have left/)]));
    screen.getByText(name);
    expect(screen.queryByRole('button', { name: `Leave: ${name}` })).toBeNull();
    await waitFor(() => expect(countBadge).toHaveBeenCalledTimes(1));
    screen.unmount();

    // The tab ALL is not chosen again here: the choice was saved, and Grace's row shows that it
    // has been read back.
    await platform.signIn();
    await open();
    await screen.findByText('Okonkwo Grace');
  },
);
