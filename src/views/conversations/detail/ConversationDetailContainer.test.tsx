/*
 * Runs the chat screen against a simulated platform and checks what the user sees and how often
 * each request goes out. Most tests spoil a request, act as the user would, then put it right and
 * wait until things settle. A refused request is answered with an error, while a lost one has been
 * carried out and just its answer is missing, which is why messages must be looked for before they
 * are sent again. The spoiling has to come before the action that sends the request.
 */
import 'react-native-gesture-handler/jestSetup';

import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { FlatList } from 'react-native';

import { phonePhotos } from '@/device/photos';
import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import { CircularLoader } from '@/components/status/CircularLoader';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { MessengerService } from '@/services/realtime/MessengerService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findUserId } from '@/services/repository/testing/findContact';

import { openPlatform } from '../../../../sandbox/openPlatform';
import { writeAsColleague } from '../../../../sandbox/writeAsColleague';
import { getChat } from './chats';
import { ConversationDetailContainer } from './ConversationDetailContainer';

// Jest lifts these mocks above the imports, so the screen gets them too. The functions return
// undefined until a test gives them results, as the one about photos does.
jest.mock('@/device/photos', () => ({
  phonePhotos: { getPermission: jest.fn(), pick: jest.fn(), resize: jest.fn(), discard: jest.fn() },
}));
// Each upload counts as done, with status 200, without a file being read.
jest.mock('@/device/fileUpload', () => ({ putFile: async () => 200 }));

const failed = 'An error occurred.';
const platform = openPlatform();
// The spy keeps the live connection from being opened, and lets a test count how often it was
// asked for.
beforeEach(() => void jest.spyOn(MessengerService, 'connect').mockResolvedValue());

function show(mainUserId?: string, id?: string) {
  const params = { mainUserId, id };
  render(
    <BottomModalLayer>
      <ConversationDetailContainer route={{ key: 'chat', name: 'conversationDetail', params }} />
    </BottomModalLayer>,
  );
}
/**
 * Waiting for the input means that opening is over and writing is allowed. Tests in which that
 * never comes true call show and wait for something else.
 */
async function open(mainUserId: string) {
  show(mainUserId);
  await screen.findByLabelText('Write a message');
}

/**
 * The text is looked up trimmed because it is listed and sent without the spaces around it.
 */
async function write(text: string) {
  fireEvent.changeText(screen.getByLabelText('Write a message'), text);
  fireEvent.press(await screen.findByRole('button', { name: 'Send' }));
  await screen.findAllByText(text.trim());
}
/**
 * The button at the message opens a menu, and the choice in it does the retrying.
 */
const retry = async () => {
  fireEvent.press(await screen.findByRole('button', { name: failed }));
  fireEvent.press(await screen.findByText('Try again'));
};
/** That many have gone out in all, and nothing is on its way or has failed. */
const isSettled = (sent: number) =>
  waitFor(() => {
    // Refused attempts count as well: one refusal and one success make two.
    expect(platform.network.sentTo('CreateMessage')).toHaveLength(sent);
    expect(screen.UNSAFE_queryAllByType(CircularLoader)).toHaveLength(0);
    expect(screen.queryAllByRole('button', { name: failed })).toHaveLength(0);
  });

test('what is typed and what has failed is there when one comes back, and goes out once', async () => {
  const clara = await findUserId('Clara Jensen');
  await open(clara);
  const repair = platform.network.refuse('CreateMessage');
  await write(' See you at six ');
  await screen.findByRole('button', { name: failed });
  fireEvent.changeText(screen.getByLabelText('Write a message'), 'And bring');
  // The screen goes, but the Chat behind it is kept, and with it the draft and the failed message.
  screen.unmount();

  await open(clara);
  expect(screen.getByLabelText('Write a message').props.value).toBe('And bring');
  expect(screen.getAllByText('See you at six')).toHaveLength(1);
  repair();
  await retry();
  await isSettled(2);
  expect(platform.network.sentTo('CreateMessage').map(({ text }) => text)).toEqual([
    'See you at six',
    'See you at six',
  ]);
  // The retry takes over the row of the failed message instead of adding a second one.
  expect(screen.getAllByText('See you at six')).toHaveLength(1);
});

test.each([
  ['got lost', 'Clara Jensen', () => platform.network.lose('CreateMessage')],
  [
    'is of another kind',
    'Ethan Walsh',
    () => platform.network.bend('CreateMessage', () => ({ id: 'something else' })),
  ],
])('a message whose answer %s is not sent again', async (_, member, spoil) => {
  await open(await findUserId(member));
  spoil();
  await write('Only once');
  // One request and no failure together mean that the message was found on the platform and not
  // sent anew.
  await isSettled(1);
  expect(screen.getAllByText('Only once')).toHaveLength(1);
});

test.each([
  ['the messages', 'Barker', () => undefined],
  ['the chat', 'Marcus', (mainUserId: string) => getChat({ mainUserId }).chat.load()],
])('a message that is there is found, also after a try that could not read %s', async (_, name, fail) => {
  const member = await findUserId(name);
  await open(member);
  // With its answer lost and the messages refused, nobody can tell whether the message has
  // arrived, so it has to show as failed.
  const repair = platform.network.refuse('GetMessages');
  platform.network.lose('CreateMessage');
  await write('Only once');
  await screen.findByRole('button', { name: failed });
  await fail(member);
  // Counted before the retry, so that a higher number proves that the retry looked for the message
  // first.
  const asked = platform.network.sentTo('GetMessages').length;
  await retry();
  await waitFor(() => expect(platform.network.sentTo('GetMessages').length).toBeGreaterThan(asked));
  await screen.findByRole('button', { name: failed });
  repair();
  // This makes the chat read again by itself; the message turns up and the failure goes without
  // another press.
  EventAggregatorService.publishMessagesMissed();
  await isSettled(1);
});

test('a chat that a lost connection has kept away comes with it', async () => {
  // A lost connection, unlike a refusal, makes the chat ask again until it is answered, and the
  // success clears the failure.
  platform.network.lose('GetByUserId');
  await open(await findUserId('Daniel Cohen'));
  await screen.findAllByText(/^Cohen Daniel • /);
  expect(screen.queryByText('Try again')).toBeNull();
});

test('a chat that was left on another phone says so, and the list looks whether it still has it', async () => {
  const look = jest.fn();
  EventAggregatorService.follow({ messagesMissed: look });
  show(undefined, 'left');
  await screen.findByText('Conversation not found.');
  // The chat is looked up twice, yet the event comes once: load publishes it on not found, while
  // readAgain swallows that error. Otherwise the chat would keep setting itself off.
  await waitFor(() => expect(platform.network.sentTo('GetById')).toHaveLength(2));
  expect(look).toHaveBeenCalledTimes(1);
});

test('of a member who has left the chat says so, though the platform names no coach of theirs', async () => {
  platform.network.refuse('MyCoach');
  show('somebody who has left');
  await screen.findByText('The member does not belong to this facility.');
  expect(screen.queryByLabelText('Write a message')).toBeNull();
  // The reason stands on the screen; the refused request must not add a notice of its own.
  expect(platform.notices()).toEqual([]);
});

test('older messages that could not be had come when the user wants them', async () => {
  await open(await findUserId('Daniel Cohen'));
  // The event climbs from the text to the list around it, which has the handler.
  const reachOldest = () => fireEvent(screen.getByText(/^Great to hear/), 'endReached');
  const repair = platform.network.refuse('GetMessages');
  reachOldest();
  const tryAgain = await screen.findByRole('button', { name: 'Try again' });
  repair();
  reachOldest();
  fireEvent.press(tryAgain);
  await waitFor(() => expect(screen.queryByRole('button', { name: 'Try again' })).toBeNull());
  // Three requests: the opening, the refused page and the press on the button. Reaching the end a
  // second time adds none, because loadOlder rests for a while after a failure.
  expect(platform.network.sentTo('GetMessages')).toHaveLength(3);
});

test('what is written where the chat could not be opened goes out once, and opens it', async () => {
  const repair = platform.network.refuse('GetByUserId');
  await open(await findUserId('Anna Bergström'));
  await write('From the cellar');
  await screen.findByRole('button', { name: failed });
  repair();
  platform.network.lose('CreateMessage');
  await retry();
  // The first try failed at the look-up and never got as far as sending, so the one request is
  // that of the retry.
  await isSettled(1);
  expect(screen.getAllByText('From the cellar')).toHaveLength(1);
});

test('a conversation is created for the first message, and only when the platform says that there is none', async () => {
  const repair = platform.network.refuse('GetByUserId');
  await open(await findUserId('Noor Haddad'));
  await write('Welcome');
  await screen.findByRole('button', { name: failed });
  // A refused look-up does not say that there is no conversation, and creating one on that ground
  // could make a second.
  expect(platform.network.sentTo('CreateGroupConversation')).toHaveLength(0);

  repair();
  // The conversation is created but the phone doesn't learn of it. The next retry has to find it
  // by looking it up, which keeps the count of creations at one.
  platform.network.lose('CreateGroupConversation');
  await retry();
  await screen.findByRole('button', { name: failed });
  await retry();
  await isSettled(1);
  expect(platform.network.sentTo('CreateGroupConversation')).toHaveLength(1);
});

test.each([
  ['the member, by the answer', 'Hana Suzuki', () => undefined],
  ['the member, though the answer gets lost', 'Victor Almeida', () => platform.network.lose('CreateMessage')],
  [
    'the member, though the line stays dead after it',
    'Hohenstein',
    () => {
      platform.network.lose('CreateMessage');
      const repair = platform.network.cut('GetMessages');
      // Not awaited, as it has to run alongside the writing. A chat without a conversation asks
      // for no messages when it opens, so the first such request is the one that looks for the
      // lost message; after it the line works again.
      void waitFor(() => expect(platform.network.sentTo('GetMessages')).toHaveLength(1)).then(repair);
    },
  ],
  [
    'a colleague’s member, though the answer gets lost',
    'Grace Okonkwo',
    () => platform.network.lose('CreateMessage'),
  ],
])('the live connection and the other screens learn of first words to %s', async (_, member, spoil) => {
  const heard: string[] = [];
  EventAggregatorService.subscribeMessageReceived((_event, { message = '' }) => heard.push(message));
  await open(await findUserId(member));
  expect(MessengerService.connect).toHaveBeenCalledTimes(1);
  spoil();
  await write('Welcome');
  // The limit is longer than the library's usual second, since asking again over a dead line takes
  // time.
  await waitFor(() => expect(heard).toEqual(['Welcome']), { timeout: 10_000 });
  expect(MessengerService.connect).toHaveBeenCalledTimes(2);
  await isSettled(1);
});

test('a colleague who joins is named, and what they wrote counts as read when the chat is left', async () => {
  const mainUserId = await findUserId('Clara Jensen');
  const isRead = async () => {
    const { data } = await RepositoryService.getConversation(getChat({ mainUserId }).chat.id!);
    expect(data!.unreadMessageCount).toBe(0);
  };
  // What was there before is read, but the phone doesn't know yet
  const answer = platform.network.hold('MarkAsRead');
  await open(mainUserId);
  // The platform has marked it as read by now, while the answer to the phone is still held back.
  await waitFor(isRead);
  await writeAsColleague('Jensen', 'I take over on Friday');
  await screen.findByText(/^Price Owen • /);
  await screen.findByText('Price Owen has joined the conversation');
  // The late answer must not set the newer unread count to zero. The look-up has also brought the
  // last message, so close would then find nothing new and leave the colleague's words unread.
  await answer();
  screen.unmount();
  await waitFor(isRead);
});

test('what a chat has missed comes also where the platform refuses it at first', async () => {
  await open(await findUserId('Clara Jensen'));
  const repair = platform.network.refuse('GetMessages');
  await writeAsColleague('Jensen', 'I take over on Friday');
  // The first is from the opening, the second is the refused one.
  await waitFor(() => expect(platform.network.sentTo('GetMessages')).toHaveLength(2));
  repair();
  await screen.findByText('Price Owen has joined the conversation');
});

test('what could not be shown is not read', async () => {
  const { data } = await RepositoryService.searchConversations('Coach', undefined, '', 1, 20);
  // Throws if no conversation has exactly one unread message, rather than letting the test pass
  // for nothing.
  const { mainUserId = '' } = data!.items.find((one) => one.unreadMessageCount === 1)!.extData!;
  platform.network.refuse('GetMessages');
  show(mainUserId);
  await screen.findByText('Try again');
  screen.unmount();
  // One more round trip gives a wrongly sent MarkAsRead the time to show up before the check.
  await RepositoryService.getUserCoach(mainUserId);
  expect(platform.network.sentTo('MarkAsRead')).toEqual([]);
});

test.each<[string, string, (tell: () => Promise<void>) => unknown]>([
  [
    'came while the live connection was gone',
    'Eva Henry',
    async () => {
      await write('See you');
      // Two, because the colleague's own CreateMessage is counted along with this one. The live
      // event is left out here, so the chat knows nothing of the colleague's message.
      await isSettled(2);
    },
  ],
  [
    'has come while older ones were read',
    'Amelia Fowler',
    async (tell) => {
      // An offset of 500 puts the reader among older messages, so the new one is counted on screen
      // instead of shown. The empty objects are there because the list reads from both when it
      // scrolls.
      const scroll = { contentOffset: { y: 500 }, contentSize: {}, layoutMeasurement: {} };
      fireEvent.scroll(screen.UNSAFE_getByType(FlatList), { nativeEvent: scroll });
      await tell();
      await screen.findByText('1');
    },
  ],
])(
  'a message that %s is still unread when the chat is left, and every screen hears of it',
  async (_, member, happen) => {
    const mainUserId = await findUserId(member);
    await open(mainUserId);
    const conversationId = getChat({ mainUserId }).chat.id!;
    const owen = await platform.takePhone('owen.price');
    const message = 'I take over on Friday';
    const { data } = await owen.post('messenger/v2/messages/CreateMessage', {
      conversationId,
      text: message,
    });
    await happen(async () => {
      const { userId: authorId } = owen;
      EventAggregatorService.publishMessageReceived({
        conversationId,
        messageId: data.id,
        message,
        authorId,
      });
    });
    // Followed just before leaving, so that events from the steps above don't count.
    const look = jest.fn();
    EventAggregatorService.follow({ messagesMissed: look });
    screen.unmount();
    await waitFor(() => expect(look).toHaveBeenCalledTimes(1));
    const unread = (await RepositoryService.getConversation(conversationId)).data!.unreadMessageCount;
    expect(unread).toBeGreaterThan(0);
  },
);

test('a late answer that there is no conversation doesn’t take away the one that was created meanwhile', async () => {
  const mia = await findUserId('Mia Torres');
  await open(mia);
  const answerLate = platform.network.hold('GetByUserId');
  EventAggregatorService.publishMessagesMissed();
  // One look-up from the opening and one that is held back.
  await waitFor(() => expect(platform.network.sentTo('GetByUserId')).toHaveLength(2));
  await write('Welcome');
  await isSettled(1);
  await answerLate();
  const [{ conversationId }] = platform.network.sentTo('CreateMessage');
  EventAggregatorService.publishMessageReceived({ conversationId, authorId: mia, message: 'Thanks!' });
  // The live message finds its chat by the id of the conversation, so it would not appear if the
  // late answer had removed that conversation.
  await screen.findByText('Thanks!');
});

test('whoever reads older messages keeps them, however many are missed meanwhile', async () => {
  const mainUserId = await findUserId('Daniel Cohen');
  await open(mainUserId);
  const { chat } = getChat({ mainUserId });
  // Read from the store, as a FlatList need not draw all of its rows.
  const ids = () => chat.getCurrent().list.messages.map(({ id }) => id);
  await chat.retryOlder();
  const read = ids();
  const missMessages = async () => {
    // Sent past the chat, which isn't told. 25 is more than a page of 20, so reading the newest
    // page alone would leave a gap of five.
    for (let count = 0; count < 25; count++)
      await RepositoryService.sendConversationMessage(chat.id!, 'From the other phone');
  };

  await missMessages();
  await chat.retryOlder();
  // Asking for older ones shows that the total has grown, so the 25 missed come first and then the
  // page of 20 that was wanted.
  expect(ids()).toHaveLength(read.length + 25 + 20);
  await missMessages();
  const repair = platform.network.cut('GetMessages');
  for (const text of ['I take over on Friday', 'Is that fine?']) await writeAsColleague('Cohen', text);
  repair();
  EventAggregatorService.publishMessagesMissed();
  // The colleague has joined, and written twice
  await waitFor(() => expect(ids()).toHaveLength(read.length + 25 + 20 + 25 + 3));
  // The newest come first: 25 and 25 missed plus 3 from the colleague make 53 in front of those
  // that had been read, whose order is unchanged.
  expect(ids().slice(53, 53 + read.length)).toEqual(read);
});

test('a photo goes out under a plain name, and none of its files stays', async () => {
  jest.mocked(phonePhotos.getPermission).mockResolvedValue('granted');
  jest.mocked(phonePhotos.pick).mockResolvedValue({
    uri: 'file:///picked.png',
    name: '../../etc/.photo.png',
    width: 3000,
    height: 1000,
  });
  // Each file is named after the width asked for, which tells the picture and its thumbnail apart
  // below.
  jest
    .mocked(phonePhotos.resize)
    .mockImplementation(async (_, size) => ({ ...size, uri: `file:///${size.width}.jpg`, size: 7 }));

  await open(await findUserId('Clara Jensen'));
  // The first try fails before anything is sent, so the photo has to last until the retry.
  const repair = platform.network.refuse('GetUploadResourcesUrl');
  fireEvent.press(screen.getByRole('button', { name: 'Choose a picture' }));
  fireEvent.press(await screen.findByText('From library'));
  await screen.findByRole('button', { name: failed });
  repair();
  await retry();
  await isSettled(1);

  const [{ attachments }] = platform.network.sentTo('CreateMessage');
  // The name has lost its folders, leading dot and old ending. 3000 by 1000 is three to one, so a
  // width of 1920 gives a height of 640.
  expect(attachments).toEqual([
    expect.objectContaining({
      url: expect.stringMatching(/\/photo\.jpg$/),
      previewUrl: expect.stringMatching(/\/photo_thumb\.jpg$/),
      width: 1920,
      height: 640,
    }),
  ]);
  const discarded = jest.mocked(phonePhotos.discard).mock.calls.map(([uri]) => uri);
  // Compared as sets, since neither the order nor a repeated discard matters: the picked file and
  // both resized ones must be gone.
  expect(new Set(discarded)).toEqual(new Set(['file:///1920.jpg', 'file:///200.jpg', 'file:///picked.png']));
});
