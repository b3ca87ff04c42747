/*
 * Drives ClassDetailContainer against a sandbox platform and checks that headings, lists, notices
 * and the news to other screens agree when requests are refused, lost, held back or overtaken by
 * colleagues. `open` finds a class by name and renders it; the tests then press its buttons. What
 * `hold` returns lets the answers through, and what `refuse` returns ends the refusal. The tests
 * count on the sandbox beginning afresh each time: several start from the same 12/12.
 */
import 'react-native-gesture-handler/jestSetup';

import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react-native';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import { RefreshControl } from '@/components/lists/RefreshControl';
import type { ContactEntry } from '@/components/searchlist/openContactSearch';
import { ConfigurationService } from '@/services/ConfigurationService';
import { calendarEventsTypes } from '@/services/domain/calendar';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { knownRows } from '@/services/domain/testing/knownRows';
import { NavigationService } from '@/services/navigation/NavigationService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findUserId } from '@/services/repository/testing/findContact';

import { openPlatform } from '../../../../sandbox/openPlatform';
import { ClassDetailContainer } from './ClassDetailContainer';

/**
 * The month counts from 0, so 2 is March.
 */
const platform = openPlatform({ now: new Date(2027, 2, 10, 12) });
const { notices } = platform;
/**
 * Called directly, these play the colleagues: they change the platform without the screen taking
 * part.
 */
const { checkIn, unbookClass, bookClass, removeFromWaitingList } = RepositoryService;
const failed = 'An error occurred. Please try again.';
/** What the other screens hear. */
let enrolledNews: number[];

beforeEach(() => {
  enrolledNews = [];
  EventAggregatorService.subscribeClassUpdated((_, { enrolled }) => enrolledNews.push(enrolled));
});

/**
 * Waits for the heading, so it also serves to let a change reach the screen before the next step.
 */
const title = (text: string) => screen.findByRole('heading', { name: text });
/** The first one of that name. */
const press = async (name: string | RegExp) =>
  fireEvent.press((await screen.findAllByRole('button', { name }))[0]!);
const checkIns = () => screen.getAllByRole('checkbox', { name: /Check in/ });
/**
 * Gives the labels, which tell who is ticked, and an empty list when nobody is.
 */
const ticked = () =>
  screen.queryAllByRole('checkbox', { checked: true }).map((box) => box.props.accessibilityLabel);

/**
 * `prepare` runs after the class is looked up and before it is rendered, so a network failure set
 * there meets the screen and not the lookup. `show` can be called again to mount a second screen
 * of the same class, and `address` is what the repository calls need after the user's id.
 */
async function open(name: string, prepare?: () => void) {
  const today = new Date();
  const staffId = RepositoryService.getLoggedStaff().staff?.staffId ?? '';
  const { data } = await RepositoryService.getStaffEvents(staffId, today, today, calendarEventsTypes.class);
  const { id, partitionDate } = data?.eventItems?.find((event) => event.name === name) ?? {};
  if (!id || !partitionDate) throw new Error(`No ${name} today`);
  prepare?.();
  const route = { key: 'class', name: 'classDetail' as const, params: { id, partitionDate } };
  const show = () =>
    render(
      <BottomModalLayer>
        <ClassDetailContainer route={route} />
      </BottomModalLayer>,
    );
  return { address: [id, partitionDate] as const, show, ...show() };
}

/** Taps "Add contact" and picks somebody from the search list. */
async function choose(name: string) {
  // Navigation is mocked, so no list opens. The test does the list's work instead: it searches
  // with the parameters handed over and passes the first contact found to `onItemSelected`.
  const goToSearchList = jest.spyOn(NavigationService, 'goToSearchList').mockImplementation();
  await press('Add contact');
  // The last call counts, as a test may choose more than once.
  const [params] = goToSearchList.mock.lastCall ?? [];
  if (!params || params.sectionedMode) throw new Error('No search list');
  const found = await params.fetchData?.(name, 1, 20, true);
  const contact = found?.items?.[0] as ContactEntry;
  params.onItemSelected?.(contact, 0);
  return contact;
}

test('a refused unbooking brings the contact back, here and on the other screens', async () => {
  await open('Indoor Cycling');
  await title('12/12 enrolled');
  // Holding the answer leaves time to see 11/12 before the refusal arrives.
  const answer = platform.network.hold('/Unbook');
  const repair = platform.network.refuse('/Unbook');
  await press(/^Unbook/);
  await title('11/12 enrolled');
  expect(enrolledNews).toEqual([12, 11]);
  answer();
  await title('12/12 enrolled');
  // The first 12 comes from loading, 11 from the tap and the second 12 from taking it back.
  expect([enrolledNews, notices()]).toEqual([[12, 11, 12], [failed]]);

  repair();
  await press(/^Unbook/);
  await waitFor(() => expect(enrolledNews).toEqual([12, 11, 12, 11]));
});

test('what was saved is no failure, although its answer got lost', async () => {
  const { lose, sentTo } = platform.network;
  await open('Indoor Cycling');
  await title('12/12 enrolled');
  const countWaiting = () =>
    screen.queryAllByRole('button', { name: /^Remove from the waiting list/ }).length;
  const waiting = countWaiting();
  // Each is looked for, and then the lists are read again
  lose('/RemoveFromWaitingList');
  await press(/^Remove from the waiting list/);
  // Opening reads the lists once and each lost answer twice more: 1 + 2 = 3, then 5.
  await waitFor(() => expect(sentTo('/Participants')).toHaveLength(3));
  lose('/Unbook');
  await press(/^Unbook/);
  await waitFor(() => expect(sentTo('/Participants')).toHaveLength(5));
  lose('/Book');
  await press(/^Book/);
  await waitFor(() => expect(notices()).toEqual(['Booking successfully completed.']));
  await title('12/12 enrolled');
  // One was taken off the waiting list and one was booked from it. The booking also fills the
  // place that the unbooking left, hence 12 again.
  expect(countWaiting()).toBe(waiting - 2);
});

test('of several changes at once, a refused one takes back itself alone', async () => {
  await open('Core Express');
  await title('0/8 participants');
  // The first check-in is held and refused; the refusal ends before the second is sent, so only
  // the first fails.
  const answer = platform.network.hold('/checkin');
  const repair = platform.network.refuse('/checkin');
  const [first, second] = knownRows(checkIns());
  fireEvent.press(first);
  await title('1/8 participants');
  repair();
  fireEvent.press(second);
  fireEvent.press(screen.getAllByRole('button', { name: /^Unbook/ })[0]!);
  // Both ticks still count and 8 - 1 = 7 are left, so the one unbooked is neither of the two
  // ticked.
  await title('2/7 participants');
  answer();
  await title('1/7 participants');
  // The refusal lowers 2 to 1 but leaves the 7 alone: the later tick and the unbooking stand.
  expect(ticked()).toEqual([second.props.accessibilityLabel]);
  expect(notices()).toEqual([failed]);
});

test('the newer shop names its reasons, and books against them with a note, which a failure keeps', async () => {
  jest.replaceProperty(ConfigurationService, 'environment', 'development');
  await open('Live Yoga Flow');
  const before = await screen.findAllByRole('button', { name: /^Unbook/ });
  await choose('Ethan Walsh');
  await screen.findByText(/for Walsh Ethan for the following reasons: - The contact is in penalty Do you/);
  // Choosing the contact only brings up the reasons; the booking goes out with the press on
  // "Book".
  expect(platform.network.sentTo('/class/Book')).toEqual([]);
  fireEvent.changeText(screen.getByLabelText('Notes'), 'Was ill');
  const repair = platform.network.refuse('/class/Book');
  await press('Book');
  await waitFor(() => expect(notices()).toEqual([failed]));

  repair();
  await choose('Ethan Walsh');
  // The note typed before the failure is there again when the same contact is chosen.
  await screen.findByDisplayValue('Was ill');
  await press('Book');
  await screen.findByRole('button', { name: 'Unbook: Walsh Ethan' });
  expect(platform.network.sentTo('/class/Book').at(-1)).toMatchObject({ notes: 'Was ill' });
  // The refused booking published no number: the news goes from the loaded count straight to one
  // more.
  expect([notices(), enrolledNews]).toEqual([
    [failed, 'Booking successfully completed.'],
    [before.length, before.length + 1],
  ]);

  // A label such as "Unbook: Walsh Ethan" gives the name after the colon, here of somebody already
  // booked.
  const [, listed] = before[0]!.props.accessibilityLabel.split(': ');
  await choose(listed);
  await waitFor(() => expect(notices()).toContain(`${listed} has already been added to the list.`));
  // The refused and the successful booking make two; choosing somebody already listed sends no
  // third.
  expect(platform.network.sentTo('/class/Book')).toHaveLength(2);
});

test('after a check-in the class counts whom colleagues have let in, here and on the other screens', async () => {
  const { address } = await open('Core Express');
  await title('0/8 participants');
  const walkIn = await findUserId('Clara Jensen');
  // Booked and let in behind the screen's back, so the screen learns of it only through its own
  // check-in: 8 + 1 = 9 booked, 1 + 1 = 2 checked in.
  await bookClass(walkIn, ...address);
  await checkIn(walkIn, ...address);
  fireEvent.press(checkIns()[0]!);
  await title('2/9 participants');
  expect(enrolledNews).toEqual([8, 9]);
});

test.each(['cut', 'refuse'] as const)(
  'where the settings are %s at the sign-in, nobody is booked before they tell which shop it is',
  async (keepBack) => {
    // Has the settings name the newer shop, once they get through.
    platform.network.bend('/facility/ExtendedSettings', () => ({
      extendedSettings: { kvc_has_shop_vnext: true },
    }));
    const repair = platform.network[keepBack]('/facility/ExtendedSettings');
    // Signs in while the settings are kept back, so the class opens without them.
    await platform.signIn();
    await open('Live Yoga Flow');
    await choose('Ethan Walsh');
    await waitFor(() => expect(notices()).toEqual([failed]));
    expect(platform.network.sentTo('/Book')).toEqual([]);
    // No new sign-in follows, so choosing the contact again has to be enough to get the settings.
    repair();
    await choose('Ethan Walsh');
    await screen.findByText(/for Walsh Ethan for the following reasons: - The contact is in penalty/);
  },
);

test('the older shop asks before it books a contact in penalty', async () => {
  const ask = jest.spyOn(NotificationService, 'showAlertPrompt').mockImplementation();
  await open('Live Yoga Flow');
  await choose('Ethan Walsh');
  await waitFor(() => expect(ask).toHaveBeenCalled());
  expect(platform.network.sentTo('/Book')).toEqual([]);
  // The second argument is the question; the fourth is the callback that books, which the test
  // runs in place of a tap.
  const [, question, , book] = ask.mock.lastCall ?? [];
  expect(question).toBe('Walsh Ethan cannot book classes. Do you want to book this class?');
  book?.();
  await screen.findByRole('button', { name: 'Unbook: Walsh Ethan' });
});

test('somebody who waits moves up when a place is free; two taps book once', async () => {
  await open('Indoor Cycling');
  await title('12/12 enrolled');
  // While the class is full, nobody who waits can be booked.
  expect(screen.queryByRole('button', { name: /^Book/ })).toBeNull();
  await press(/^Unbook/);
  const first = (await screen.findAllByRole('button', { name: /^Book/ }))[0]!;
  fireEvent.press(first);
  // Pressed again with no wait between, on the same element. A second booking would show in the
  // waiting list or as a second notice.
  fireEvent.press(first);
  await title('12/12 enrolled');
  expect(screen.getAllByRole('button', { name: /^Remove from the waiting list/ })).toHaveLength(2);
  expect(notices()).toEqual(['Booking successfully completed.']);
});

/**
 * Calls the handler directly in place of a pull on the list.
 */
const refresh = () => screen.UNSAFE_getByType(RefreshControl).props.onRefresh?.();

test('what was known of the people stays when it can not be asked for again', async () => {
  await open('Indoor Cycling');
  const people = () => screen.getAllByRole('button', { name: /Joined on/ });
  await title('12/12 enrolled');
  platform.network.refuse('/SearchFacilityUsersByUserIds');
  // Refused and held together, so the test can wait for the second request to go out before its
  // failure arrives.
  const answer = platform.network.hold('/SearchFacilityUsersByUserIds');
  refresh();
  await waitFor(() =>
    expect(platform.network.sentTo('/SearchFacilityUsersByUserIds').length).toBeGreaterThan(1),
  );
  await act(answer);
  // The rows are looked up anew after the failure. `getAllByRole` throws when it finds none, so
  // the loop can't pass on an empty list.
  people().forEach((row) => expect(row).toBeEnabled());
});

test('a class that cannot be loaded says so until it can; a failed refresh takes nothing off the screen', async () => {
  let repair = () => {};
  // Refused before the first render, so there is nothing yet to show and the error takes the place
  // of the lists.
  await open('Indoor Cycling', () => (repair = platform.network.refuse('/Participants')));
  within(await screen.findByRole('alert')).getByText(failed);
  screen.getByRole('button', { name: 'Back' });
  repair();
  await press('Try again');
  await title('12/12 enrolled');

  // Now the class is on the screen, so the failure becomes a notice and the lists stay.
  platform.network.refuse('/Participants');
  refresh();
  await waitFor(() => expect(notices()).toEqual([failed]));
  await title('12/12 enrolled');
});

test('a booked contact is listed, though the lists could not be loaded again; no success is followed by an error', async () => {
  await open('Core Express');
  await title('0/8 participants');
  platform.network.refuse('/Participants');
  await choose('Clara Jensen');
  // The lists can't be read again, so the ninth person comes from the booking itself.
  await title('0/9 participants');
  screen.getByRole('button', { name: 'Unbook: Jensen Clara' });
  expect(notices()).toEqual(['Booking successfully completed.']);
});

test('an unbooking goes on when the screen is left, and shows on the next one until it is refused', async () => {
  const { unmount, show } = await open('Indoor Cycling');
  await title('12/12 enrolled');
  const answer = platform.network.hold('/Unbook');
  platform.network.refuse('/Unbook');
  await press(/^Unbook/);
  unmount();
  // The new screen shows 11/12 while the request is still held, so the pending change must outlive
  // the component that began it.
  show();
  await title('11/12 enrolled');
  answer();
  await title('12/12 enrolled');
});

type Colleague = (userId: string, id: string, day: string | number) => Promise<unknown>;
const booked = 'Booking successfully completed.';
const gone = 'No longer booked.';
/**
 * The answer to be lost is the one to the check-in made on the screen afterwards; the colleague's
 * unbooking itself gets through.
 */
const unbookOnBadLine: Colleague = (...who) => {
  platform.network.lose('/checkin');
  return unbookClass(...who);
};

// Each row gives the colleague's call, the button then pressed here, the heading in the end and
// the notices. Where both wanted the same, as in unbooking twice, 8 becomes 7 once and nothing is
// said.
test.each<[string, Colleague, own: RegExp, shown: string, told: string[]]>([
  ['checked in', checkIn, /^Check in/, '1/8 participants', ['The contact has already checked-in.']],
  ['unbooked, and then checked in', unbookClass, /^Check in/, '0/7 participants', [gone]],
  ['unbooked, and on a bad line checked in', unbookOnBadLine, /^Check in/, '0/7 participants', [gone]],
  ['unbooked', unbookClass, /^Unbook/, '0/7 participants', []],
  ['taken off the waiting list, and then booked', removeFromWaitingList, /^Book/, '11/12 enrolled', [gone]],
  ['booked from the waiting list', bookClass, /^Book/, '12/12 enrolled', [booked]],
  ['booked, and then taken off the waiting list', bookClass, /^Remove/, '12/12 enrolled', []],
])('who is %s by a colleague and here ends up as the platform has it', async (_, act, own, shown, told) => {
  // The wording of the expected heading also picks the class: the rows ending in "enrolled" need
  // the one with a waiting list.
  const waits = shown.endsWith('enrolled');
  const { address } = await open(waits ? 'Indoor Cycling' : 'Core Express');
  await title(waits ? '12/12 enrolled' : '0/8 participants');
  // Reads what the platform holds, past the screen; a list missing from the answer counts as
  // empty.
  const load = async () => {
    const { data } = await RepositoryService.getCalendarEventParticipants(...address);
    return { participants: [], waitingList: [], ...data };
  };
  // At 12/12 no "Book" button is offered, so a place is freed first. Waiting for 11 on the
  // platform makes sure that the colleague finds it free too.
  if (waits) {
    await press(/^Unbook/);
    await waitFor(async () => expect((await load()).participants).toHaveLength(11));
  }
  const [button] = knownRows(await screen.findAllByLabelText(own));
  // The colon before and the space after keep a last name from matching the beginning of a longer
  // one.
  const isMeant = ({ lastName }: { lastName?: string }) =>
    button.props.accessibilityLabel.includes(`: ${lastName} `);
  const { participants, waitingList } = await load();
  // `act` is the colleague's call from the table here and hides the library's function of that
  // name. It finishes before the press, so the button still shows the old state.
  await act([...participants, ...waitingList].find(isMeant)!.userId, ...address);
  fireEvent.press(button);
  await title(shown);
  await waitFor(() => expect(notices()).toHaveLength(told.length));
  // The waiting list is expected in the order of these names, last name first, hence the sorting
  // before the comparison.
  const left = (await load()).waitingList.map(({ lastName, firstName }) => `${lastName} ${firstName}`);
  const waiting = () => screen.queryAllByLabelText(/^Remove/).map((one) => one.props.accessibilityLabel);
  await waitFor(() =>
    expect(waiting()).toEqual(left.sort().map((name) => `Remove from the waiting list: ${name}`)),
  );
  // Compared again once the lists have settled, so a notice that came late would show as well.
  expect(notices()).toEqual(told);
});
