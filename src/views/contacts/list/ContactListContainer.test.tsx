/*
 * Runs the contacts tab against a sandbox server and checks searching, retrying, activity counts,
 * kept views and the group filter. One server serves all tests, while sign-in, network watch and
 * alerts are set up before each. The recorded requests show what was asked, and refuse makes an
 * endpoint fail until the function it returns is called. Choices kept by the server outlast a
 * test, so the order of tests counts.
 */
import 'react-native-gesture-handler/jestSetup';

import { fireEvent, render, screen, waitFor, waitForElementToBeRemoved } from '@testing-library/react-native';

import { EventAggregatorService } from '@/services/EventAggregatorService';
import type { CalendarItem } from '@/services/domain/tasks';
import { LoggingService } from '@/services/LoggingService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { platform } from '@/services/repository/platform';
import { findUserId } from '@/services/repository/testing/findContact';
import { signInTo } from '@/services/repository/testing/signInTo';
import { watchNetwork } from '@/services/repository/testing/watchNetwork';

import { type RunningSandbox, startSandbox } from '../../../../sandbox/server';
import { ContactListContainer } from './ContactListContainer';
import { getDefaultViewState } from './contactListViewState';
import { FoundContacts } from './FoundContacts';

let sandbox: RunningSandbox;
let network: ReturnType<typeof watchNetwork>;

// The list loads on its own, between the steps of a test
beforeAll(async () => {
  // With the flag off, React does not warn about state updates outside act, which the list makes
  // whenever an answer arrives.
  Reflect.set(globalThis, 'IS_REACT_ACT_ENVIRONMENT', false);
  // Port 0 lets the system pick a free one, so the address has to be taken from sandbox.url.
  sandbox = await startSandbox({ port: 0 });
});
afterAll(() => sandbox.close());

beforeEach(async () => {
  await signInTo(sandbox.url);
  network = watchNetwork();
  NotificationService.registerAlert({ addNotification: jest.fn() });
});
// Undoes the spies, so that a silenced log or a stubbed navigation does not carry over into the
// next test.
afterEach(() => jest.restoreAllMocks());

/**
 * Reads the recorded requests anew at each call, which lets waitFor see those that arrive late.
 */
const searches = () => network.sentTo('/SearchFacilityUsers?');
const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Search'), text);
const contacts = () => screen.findAllByTestId('contact');

test('typing asks once, for the last text; a contact opens by its id in the facility', async () => {
  const open = jest.spyOn(NavigationService, 'goToContactDetail').mockReturnValue();
  render(<ContactListContainer />);
  await contacts();
  // Three changes without a pause: the first two must be dropped, which leaves the empty search
  // from the start and the one for the full name.
  ['j', 'je', 'jensen clara'].forEach(type);
  fireEvent.press(await screen.findByText('Jensen Clara'));
  expect(searches().map(({ textFilter }) => textFilter)).toEqual(['', 'jensen clara']);
  expect(searches()[1]).toMatchObject({
    membersKind: 'All',
    doNotCheckPermission: false,
    groups: null,
    sortField: 'VisitTime',
    sortOrder: 'Desc',
    from: 1,
    to: 20,
  });
  expect(open).toHaveBeenCalledWith(expect.stringMatching(/\w{8}/));
});

test('a list that is pulled down before the search has gone out searches for what is typed', async () => {
  const found = new FoundContacts();
  const search = { view: getDefaultViewState(), textFilter: '' };
  // Nothing is awaited between the three calls, so the typed search is still waiting when the
  // reload comes. The single row shows that the reload took up the new text and not the empty one.
  void found.rows.search(search);
  found.rows.searchSoon({ ...search, textFilter: 'jensen clara' });
  void found.rows.reload();
  await waitFor(() => expect(found.rows.getCurrent().rows).toHaveLength(1));
});

test('a failed search claims nothing and can be tried again', async () => {
  jest.spyOn(LoggingService, 'error').mockImplementation();
  render(<ContactListContainer />);
  await contacts();
  // Refused only once the first list is there, so that it is the typed search that fails.
  const repair = network.refuse('/SearchFacilityUsers?');
  type('nobody of that name');
  const tryAgain = await screen.findByRole('button', { name: 'Try again' });
  // This text would say that nobody matches, although no answer has come.
  expect(screen.queryByText('No results found for your search.')).toBeNull();
  repair();
  fireEvent.press(tryAgain);
  await screen.findByText('No results found for your search.');
});

test('counts follow the activities of other screens, and in the end the platform', async () => {
  const userId = await findUserId('Ethan Walsh');
  render(<ContactListContainer />);
  type('ethan walsh');
  await screen.findByText('Walsh Ethan');
  // From here searches fail, so the texts that follow can only come from what FoundContacts counts
  // by itself.
  const repair = network.refuse('/SearchFacilityUsers');
  const task = { users: [{ userId, name: '' }] } as CalendarItem;

  // The count goes to 1 here, stays 1 through the update and the activity added as done, rises to
  // 2 with the next one and falls back to 1 with the deletion.
  EventAggregatorService.publishTaskAdded({ ...task, done: false });
  await screen.findByText('1 activity');
  // Only its notes have changed
  EventAggregatorService.publishTaskUpdated({ ...task, done: false, wasDone: false });
  // Added as done, it leaves the count alone but moves the last interaction to today.
  EventAggregatorService.publishTaskAdded({ ...task, done: true });
  await screen.findByText('Today');
  EventAggregatorService.publishTaskAdded({ ...task, done: false });
  await screen.findByText('2 activities');
  EventAggregatorService.publishTaskDeleted({ ...task, done: false });
  await screen.findByText('1 activity');
  // The platform never heard of them, nor do the people of an activity tell who has left it
  repair();
  // With no users left, the contact is found through formerUserIds alone. Without a match no new
  // search would start, and the counts would stay.
  EventAggregatorService.publishTaskUpdated({
    ...task,
    users: [],
    done: false,
    wasDone: false,
    formerUserIds: [userId],
  });
  await waitForElementToBeRemoved(() => screen.queryAllByText(/activit|Today/));
});

/**
 * Each entry holds a name for the title, the kept string and the part of the first request it must
 * lead to. The string may be broken off, lack the filters or hold values of the wrong kind; what
 * can be used of it still counts, such as onlyWhosIn in the third.
 */
const kept: [string, string, object][] = [
  ['nothing readable', '{"filters":', { membersKind: 'All', sortField: 'VisitTime', groupsLogic: 'AND' }],
  ['half of it', '{"sort":{"field":"FullName","order":"Asc"}}', { onlyWhosIn: false, sortField: 'FullName' }],
  [
    'another kind',
    '{"filters":{"groups":null,"onlyWhosIn":true},"sort":7}',
    { groups: null, onlyWhosIn: true },
  ],
];
test.each(kept)('a view of which %s was kept opens the tab all the same', async (_, value, asked) => {
  // Must be set before rendering, as the container reads the kept view only in its first render.
  platform.session.staff!.preferences = [{ key: 'ProQuill_ContactListViewState', value }];
  render(<ContactListContainer />);
  await waitFor(() => expect(searches()).toHaveLength(1));
  expect(searches()[0]).toMatchObject(asked);
});

// Last, as the platform keeps the choice
test('groups that are not known are asked for again; the other filters are there all the same', async () => {
  jest.spyOn(LoggingService, 'error').mockImplementation();
  const repair = network.refuse('/FacilityGroups');
  render(<ContactListContainer />);
  fireEvent.press(await screen.findByRole('button', { name: 'Filters' }));
  const tryAgain = await screen.findByText('Try again');
  // Chosen while the groups are missing: the draft has to survive the retry and go out together
  // with the group.
  fireEvent.press(screen.getByRole('radio', { name: 'Name' }));
  repair();
  fireEvent.press(tryAgain);
  fireEvent.press(await screen.findByRole('checkbox', { name: 'Cycling club' }));
  fireEvent.press(screen.getByText('Apply'));
  await waitFor(() =>
    expect(searches().at(-1)).toMatchObject({ sortField: 'FullName', groups: [expect.any(Number)] }),
  );
});
