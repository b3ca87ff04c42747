/*
 * Opens the page of an appointment against a sandbox platform whose clock stands at noon, and
 * checks booking, unbooking, marking as done and changes made elsewhere. The tests tap on the
 * page, then compare three things: what it shows, what the platform holds, read afresh through
 * findService, and what other screens hear, collected in news. A colleague's changes go straight
 * to the platform, past the page, which therefore still holds what it loaded earlier.
 */
import 'react-native-gesture-handler/jestSetup';

import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import type { ContactEntry } from '@/components/searchlist/openContactSearch';
import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import { getServiceShop } from '@/services/agenda/serviceShops';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import { calendarEventsTypes } from '@/services/domain/calendar';
import type { CalendarItem } from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findUserId } from '@/services/repository/testing/findContact';

import { openPlatform } from '../../../../sandbox/openPlatform';
import { AppointmentDetailContainer } from './AppointmentDetailContainer';

/**
 * Months count from zero, so 2 is March. The fixed noon keeps the day the same for findService,
 * which asks for today, and for the hours booked below.
 */
const platform = openPlatform({ now: new Date(2027, 2, 10, 12) });
const { notices } = platform;
const failed = 'An error occurred. Please try again.';
/** What the other screens hear. */
let news: (CalendarItem & { wasDone: boolean })[];

// The subscription reads the variable at each push, so items land in the new list.
beforeEach(() => {
  news = [];
  EventAggregatorService.subscribeTaskUpdated((_, item) => news.push(item));
});

/**
 * The default staff member is looked up at each call and follows the latest sign-in. Of several
 * services with the same name the last is taken, which is how the group added by bookGroup is
 * found rather than the earlier one. A missing service throws instead of letting a test go on with
 * nothing.
 */
async function findService(name: string, staffId = RepositoryService.getLoggedStaff().staff?.staffId ?? '') {
  const day = new Date();
  const { data } = await RepositoryService.getStaffEvents(staffId, day, day, calendarEventsTypes.service);
  const event = data?.eventItems?.findLast((one) => one.name === name);
  if (!event) throw new Error(`No ${name} today`);
  return event;
}

/**
 * The route gets no more than the three parts of the address, so the page has to load everything
 * else itself.
 */
async function open(name: string, staffId?: string) {
  const { id, partitionDate, bookingId } = await findService(name, staffId);
  const params = { id, partitionDate, bookingId };
  const route = { key: 'service', name: 'serviceDetail' as const, params };
  const show = () =>
    render(
      <BottomModalLayer>
        <AppointmentDetailContainer route={route} />
      </BottomModalLayer>,
    );
  return { ...params, show, ...show() };
}

const group = 'Small group strength';
const title = (text: string) => screen.findByRole('heading', { name: text });
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const tick = (name: string) => fireEvent.press(screen.getByRole('checkbox', { name }));
/**
 * Lists the labels of the ticked boxes in screen order, so the mark for the whole activity comes
 * before those of the members.
 */
const ticked = () =>
  screen.queryAllByRole('checkbox', { checked: true }).map((box) => box.props.accessibilityLabel);

/** Taps "Add contact" and picks somebody from the search list. */
async function choose(name: string) {
  // The search screen is never opened. The test takes the parameters meant for it, runs their
  // search for the name and hands the first hit back, as a tap on the list would.
  const goToSearchList = jest.spyOn(NavigationService, 'goToSearchList').mockImplementation();
  press('Add contact');
  const [params] = goToSearchList.mock.lastCall ?? [];
  if (!params || params.sectionedMode) throw new Error('No search list');
  const found = await params.fetchData?.(name, 1, 20, true);
  params.onItemSelected?.(found?.items?.[0] as ContactEntry, 0);
}

/** Late in the evening, when nobody has anything else. */
async function bookGroup(name: string) {
  // Uses whoever is signed in, so a test that changes the facility has to sign in first.
  const staffId = RepositoryService.getLoggedStaff().staff?.staffId ?? '';
  const service = (await RepositoryService.getFacilityServices()).data?.services?.find(
    (one) => one.name === group,
  );
  const userId = await findUserId(name);
  const startTime = new Date(2027, 2, 10, 21);
  await (await getServiceShop()).book({ serviceId: service?.id ?? '', staffId, startTime }, { userId });
}

// The two facilities book through different paths, so each row names the one to refuse, along with
// somebody who can be booked and somebody whom the rules keep out.
test.each([
  ['riverside', '/core/service/', 'Jensen', 'Almeida'],
  ['old-town', '/v2/pro/service/book', 'Novotná', 'Whitfield'],
])(
  '%s books against the rules with a note, which a failure keeps',
  async (facility, path, booked, refused) => {
    await platform.signIn(undefined, facility);
    await bookGroup(booked);
    const { id } = await open(group);
    await title('1/6 enrolled');
    await choose(refused);
    await screen.findByText(/for the following reasons:\s+- The contact does not own a required product/);
    fireEvent.changeText(screen.getByLabelText('Notes'), 'Pays later');
    // Set only once the reasons are on screen, so that the check before them still gets through
    // and the booking itself fails.
    const repair = platform.network.refuse(path);
    press('Book');
    await waitFor(() => expect(notices()).toEqual([failed]));
    await title('1/6 enrolled');

    // After the failure the count is still 1/6. Choosing the same contact again must bring back
    // the typed note, and the second try gives 2/6 and a single piece of news.
    repair();
    await choose(refused);
    await screen.findByDisplayValue('Pays later');
    press('Book');
    await title('2/6 enrolled');
    await waitFor(() => expect(news).toMatchObject([{ id, participants: 2, wasDone: false }]));
    expect((await findService(group)).participants).toHaveLength(2);
  },
);

// The trainer is read before the sign-in, because findService would afterwards look among the
// other staff member's services. Booking and unbooking must both send the trainer's id, not that
// of the person signed in.
test("a contact is booked with the appointment's own trainer", async () => {
  const { assignedTo } = await findService(group);
  await platform.signIn('owen.price');
  await open(group, assignedTo);
  await title('3/6 enrolled');
  await choose('Daniel Cohen');
  await waitFor(() => expect(news).toHaveLength(1));
  press('Delete: Cohen Daniel');
  await waitFor(() => expect(news).toHaveLength(2));
  const sent = platform.network.sentTo('/core/service/').map(({ staffId }) => staffId);
  expect(sent).toEqual([assignedTo, assignedTo]);
});

// The contact leaves the page at once, 3/6 to 2/6, while the request is held; the refusal brings
// back 3/6 and other screens hear nothing.
test('a refused unbooking brings the contact back, and the last one stays', async () => {
  await open(group);
  await title('3/6 enrolled');
  const answer = platform.network.hold('/UnBook');
  const repair = platform.network.refuse('/UnBook');
  press('Delete: Jensen Clara');
  await title('2/6 enrolled');
  await answer();
  await title('3/6 enrolled');
  expect([notices(), news]).toEqual([[failed], []]);

  // Three removals are pressed without waiting between them. The first two take the count from 3
  // to 1, and the third is turned down because it would leave nobody.
  repair();
  press('Delete: Jensen Clara');
  press('Delete: Haddad Noor');
  press('Delete: Bergström Anna');
  await waitFor(() => expect(news).toHaveLength(2));
  await title('1/6 enrolled');
  expect(notices().at(-1)).toMatch('The activity must have at least one contact.');
});

// The first tap marks all three members, the second takes one mark back, and the platform must end
// with true, false, true. The mark of the activity itself stays on.
test('a tick after the mark of everybody counts; refused marks go back to what they were', async () => {
  await open(group);
  await title('3/6 enrolled');
  tick('Done');
  tick('Done: Jensen Clara');
  await waitFor(() => expect(news).toHaveLength(2));
  const marks = ['Done', 'Done: Haddad Noor', 'Done: Bergström Anna'];
  expect(ticked()).toEqual(marks);
  expect((await findService(group)).participants.map((one) => one.participated)).toEqual([true, false, true]);

  // The next tap clears all marks on screen before the platform has answered. When the request
  // fails, the mixed state has to return, not a uniform one.
  platform.network.refuse('/UpdateContactsParticipations');
  tick('Done');
  expect(ticked()).toEqual([]);
  await waitFor(() => expect(notices()).toEqual([failed]));
  await waitFor(() => expect(ticked()).toEqual(marks));
});

// The count rises to 4/6 before the check has answered. With the page gone there is no sheet left
// to ask in, so the reasons arrive as a notice.
test('whoever has left hears that the rules kept a contact out', async () => {
  const { unmount } = await open(group);
  await title('3/6 enrolled');
  const answer = platform.network.hold('/CanBook');
  await choose('Hana Suzuki');
  await title('4/6 enrolled');
  unmount();
  answer();
  await waitFor(() => expect(notices()).toEqual([expect.stringMatching('You cannot book this activity')]));
});

/** As a colleague does it, who books everybody anew. */
async function moveGroup(hour?: number) {
  // The event is read once, before anything changes, so both loops run over the original
  // participants. Everybody is unbooked at the old start before anybody is booked at the new one;
  // without an hour the two are the same.
  const event = await findService(group);
  const { assignedTo: staffId = '', eventTypeId: serviceId, participants } = event;
  const { startTime: before, ...service } = TaskUtils.mapService(event);
  const seat = { ...service, staffId, serviceId, startTime: before! };
  const startTime = hour ? new Date(2027, 2, 10, hour) : before!;
  const shop = await getServiceShop();
  for (const { userId } of participants) await shop.unbook(seat, userId);
  for (const { userId } of participants) await shop.book({ ...seat, startTime }, { userId, notes: 'Asked' });
}

// After moveGroup the page still holds the earlier bookings. The removal has to reach the new one,
// leaving two of three participants and no notice.
test.each(['riverside', 'old-town'])(
  '%s: who was booked anew for the same hour can leave, and nobody hears of a move',
  async (facility) => {
    await platform.signIn(undefined, facility);
    await open(group);
    await title('3/6 enrolled');
    await moveGroup();
    fireEvent.press(screen.getAllByRole('button', { name: /^Delete: / })[0]!);
    await waitFor(() => expect(news).toHaveLength(1));
    await title('2/6 enrolled');
    expect((await findService(group)).participants).toHaveLength(2);
    expect(notices()).toEqual([]);
  },
);

// The contact gets a second consultation at 20:00 before the one at 17:00 is removed. The page
// must report the deletion and not switch to the later one.
test('an appointment that was deleted is not taken for another one that its contact has that day', async () => {
  await open('Nutrition consultation');
  await screen.findByText(/^17:00/);
  // Read before the second booking exists, since findService takes the last match and could return
  // that one.
  const event = await findService('Nutrition consultation');
  const { assignedTo: staffId = '', eventTypeId: serviceId, participants } = event;
  const { userId } = participants[0]!;
  const shop = await getServiceShop();
  const startTime = new Date(2027, 2, 10, 20);
  await shop.book({ serviceId, staffId, startTime }, { userId, notes: 'Asked' });
  const item = TaskUtils.mapService(event);
  await shop.unbook({ ...item, staffId, serviceId, startTime: item.startTime! }, userId);
  EventAggregatorService.publishTaskDeleted(item);
  await screen.findByText('The activity has been deleted.');
  expect(notices()).toEqual([]);
});

// The page still shows the old hour when a contact is chosen. That attempt makes it find the
// appointment at 21:00, where the three participants remain and the chosen contact is not added.
test('an appointment that a colleague has moved is shown where it stands, and nobody joins it at the old hour', async () => {
  await open(group);
  await title('3/6 enrolled');
  await moveGroup(21);

  await choose('Daniel Cohen');
  await screen.findByText(/^21:00 - 22:00/);
  await title('3/6 enrolled');
  expect(notices()).toEqual(['Still booked: 21:00']);
  expect(await findService(group)).toMatchObject({ startHour: 21, participants: { length: 3 } });
});

// The update names the open appointment as oldId and carries another one, so the page must follow
// to the new id.
test('an appointment that the editor has booked anew is shown under its new id; a cancelled one says so', async () => {
  const { id, bookingId, partitionDate } = await open(group);
  await title('3/6 enrolled');
  const other = await findService('Personal training');
  EventAggregatorService.publishTaskUpdated({ ...TaskUtils.mapService(other), oldId: id, wasDone: false });
  await title('Personal training');
  const edit = jest.spyOn(NavigationService, 'goToEditTask').mockImplementation();
  press('Edit activity');
  // The comparison stops after five arguments and leaves out the booking details that follow. The
  // undefined stands where the route would say where to go after a deletion.
  expect(edit.mock.lastCall?.slice(0, 5)).toEqual([
    'service',
    other.id,
    partitionDate,
    undefined,
    other.bookingId,
  ]);
  // Shows that the two bookings differ, without which the comparison above would prove nothing.
  expect(bookingId).not.toBe(other.bookingId);

  await RepositoryService.deleteRecurrentService({
    bookingId: other.bookingId ?? '',
    userId: other.participants[0]!.userId,
  });
  // Published under the new id, so the page must by now be listening for that one.
  EventAggregatorService.publishServiceErrored(other.id);
  await screen.findByText('The activity has been deleted.');
});
