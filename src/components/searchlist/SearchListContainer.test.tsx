/*
 * Puts the search list screen through whole searches with fake timers and a mocked fetchData, and
 * checks which requests go out, which answers reach the rows and what the opener is told. A test
 * renders the screen with open, acts on it with search or reachEnd, and calls wait so that timers
 * and promises settle before it looks again. NavigationService.goBack is mocked, so a choice
 * leaves the screen standing, and a test that needs it gone unmounts it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { LoggingService } from '@/services/LoggingService';
import { NavigationService } from '@/services/navigation/NavigationService';
import type {
  FetchDataResult,
  SearchListEntry,
  SearchListParams,
} from '@/services/navigation/searchListParams';
import { NotificationService } from '@/services/notifications/NotificationService';

import { SearchListContainer } from './SearchListContainer';

const goBack = jest.spyOn(NavigationService, 'goBack').mockImplementation();
jest.spyOn(LoggingService, 'error').mockImplementation();
const addNotification = jest.fn();
// Failed requests are expected to end up in this addNotification, where a test can count them.
NotificationService.registerAlert({ addNotification });

const remote = {
  remoteFetchEnabled: true,
  remoteFetchDataImmediately: true,
  remoteSearchEnabled: true,
  paginationEnabled: true,
};
const named = (...names: string[]): SearchListEntry[] => names.map((text) => ({ id: text, text }));
const numbered = (count: number) =>
  named(...Array.from({ length: count }, (_, index) => `Contact ${index + 1}`));

const open = (params: SearchListParams) => render(<SearchListContainer route={{ key: 'list', params }} />);
const search = (text: string) => fireEvent.changeText(screen.getByLabelText('Search'), text);
/**
 * Even 0 ms is of use: the async variant lets waiting promise callbacks run, and act applies the
 * state they set. Without it the rows of an answered request would not be on the screen yet.
 */
const wait = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms));
const reachEnd = async () => {
  fireEvent(screen.getByTestId('search-list'), 'endReached');
  await wait();
};
const shows = (text: string) => screen.queryByText(text) !== null;

/** Searches that are answered one by one, when the test says so. */
function heldSearches() {
  // Keyed by the search text, so answer works only for a text that has already been requested, and
  // a second request for the same text replaces the first resolver.
  const answers: Record<string, (result: FetchDataResult) => void> = {};
  const fetchData = jest.fn(
    (text: string) => new Promise<FetchDataResult>((resolve) => (answers[text] = resolve)),
  );
  const answer = async (text: string, ...names: string[]) => {
    answers[text]!({ items: named(...names), totalCount: names.length });
    await wait();
  };
  return { fetchData, answer };
}

beforeEach(() => {
  jest.useFakeTimers();
  // Forgets the recorded calls but keeps the mocked implementations, so goBack and error stay
  // silent in every test.
  jest.clearAllMocks();
});

describe('a search on the platform', () => {
  it('waits for the end of the typing, and drops the answers of older searches', async () => {
    const { fetchData, answer } = heldSearches();
    open({ ...remote, fetchData });

    // Pauses of 400 ms are too short to send anything, so "r" and "ro" never reach fetchData.
    for (const text of ['r', 'ro', 'ros']) {
      search(text);
      await wait(400);
    }
    // 400 + 100 = 500 ms after "ros" its request goes out, and it is still unanswered when "rossi"
    // follows.
    await wait(100);
    search('rossi');
    await wait(500);
    expect(fetchData.mock.calls.map(([text]) => text)).toEqual(['', 'ros', 'rossi']);

    // The newest search is answered first and the older ones arrive late; neither may replace its
    // row.
    await answer('rossi', 'Rossi Maria');
    await answer('ros', 'Rosen Ida');
    await answer('', 'Becker Tom');
    expect([shows('Rossi Maria'), shows('Rosen Ida'), shows('Becker Tom')]).toEqual([true, false, false]);
  });

  it('asks for nothing after the screen has closed', async () => {
    const { fetchData } = heldSearches();
    open({ ...remote, fetchData });
    search('ros');
    screen.unmount();
    await wait(1000);
    // The one call is the immediate load with an empty text. "ros" was still waiting for its delay
    // when the screen went.
    expect(fetchData).toHaveBeenCalledTimes(1);
  });

  // Pages hold 20 rows and the end of a range is not cut to the total: 45 rows end with 41-60.
  // With exactly 20 rows the first page is already complete, so no second request may follow.
  it.each([
    [45, ['1-20', '21-40', '41-60']],
    [21, ['1-20', '21-40']],
    [20, ['1-20']],
  ])('pages through %s rows', async (total, ranges) => {
    const contacts = numbered(total);
    // Ranges count from 1 and include their end, so 21-40 becomes slice(20, 40).
    const fetchData = jest.fn(async (_: string, start: number, end: number) => ({
      items: contacts.slice(start - 1, end),
      totalCount: total,
    }));
    open({ ...remote, fetchData });
    await wait();
    // Four times is more than the longest case needs, so a request too many would show up in the
    // ranges.
    for (let page = 0; page < 4; page++) await reachEnd();
    expect(fetchData.mock.calls.map(([, start, end]) => `${start}-${end}`)).toEqual(ranges);
    expect(screen.getByTestId('search-list').props.data).toEqual(contacts);
  });

  it('asks once more for a page that failed when the user wants it', async () => {
    const fetchData = jest.fn(async (_: string, start: number) => ({
      items: numbered(21).slice(start - 1, start + 19),
      totalCount: 21,
    }));
    open({ ...remote, fetchData });
    await wait();
    // Set only after the first page has loaded, so it is the second page that fails.
    fetchData.mockRejectedValueOnce(new Error('broken'));
    await reachEnd();
    // Reaching the end again must not repeat the failed page by itself: the count stays at 2, the
    // first page and the failure.
    await reachEnd();
    expect([shows('Contact 1'), fetchData.mock.calls.length]).toEqual([true, 2]);
    fireEvent.press(screen.getByText('Try again'));
    await wait();
    expect(screen.getByTestId('search-list').props.data).toHaveLength(21);
  });

  it('says that nothing was found only once it knows, and never lists what answers another search', async () => {
    const { fetchData, answer } = heldSearches();
    // Only the first call, the immediate load, is rejected; later calls are held again until
    // answer is called.
    fetchData.mockRejectedValueOnce(new Error('broken'));
    open({ ...remote, fetchData, emptyListText: 'Nobody' });
    await wait();
    expect(shows('Nobody')).toBe(false);
    search('nob');
    await wait(500);
    expect(shows('Nobody')).toBe(false);
    await answer('nob');
    expect(shows('Nobody')).toBe(true);

    search('ros');
    await wait(500);
    await answer('ros', 'Rossi Maria');
    fetchData.mockRejectedValueOnce(new Error('broken'));
    search('x');
    await wait(500);
    // One for the failed first load and one for "x".
    expect(addNotification).toHaveBeenCalledTimes(2);
    expect([shows('Rossi Maria'), shows('Nobody')]).toEqual([false, false]);

    // The retry has to ask for "x" at once, without the typing delay, because the next line needs
    // its resolver to be there.
    fireEvent.press(screen.getByText('Try again'));
    await answer('x', 'Xu Li');
    expect(shows('Xu Li')).toBe(true);
  });
});

describe('a search on the phone', () => {
  it('looks through the entries without regard to case', () => {
    open({ data: named('Cabin', 'ABBA', 'Bea') });
    // Both sides are compared in lower case: "ab" is in "cabin" and "abba" but not in "bea".
    search('aB');
    expect([shows('Cabin'), shows('ABBA'), shows('Bea')]).toEqual([true, true, false]);
  });

  it('keeps the header of a section that loses its rows', () => {
    open({
      sectionedMode: true,
      data: [
        { title: 'Roles', data: named('Trainer') },
        { title: 'Staff members', data: named('Becker Tom') },
      ],
    });
    search('tom');
    // The header shows the title "Roles" in capitals, and it stays although "tom" matches no row
    // beneath it.
    expect([shows('ROLES'), shows('Trainer'), shows('Becker Tom')]).toEqual([true, false, true]);
    search('nobody');
    expect([shows('ROLES'), shows('No results found for your search.')]).toEqual([true, true]);
  });
});

it('reports the first choice alone, and that it closed after every one', () => {
  const calls: string[] = [];
  open({
    data: named('Becker', 'Rossi'),
    onItemSelected: ({ text }, index) => calls.push(`${text} ${index}`),
    onCancel: () => calls.push('closed'),
  });
  fireEvent.press(screen.getByText('Rossi'));
  // The list is still there because goBack is mocked, so a second choice can be tried; it must
  // neither go back again nor be reported.
  fireEvent.press(screen.getByText('Becker'));
  expect(goBack.mock.calls).toEqual([['list']]);
  // The closing is reported when the screen unmounts, which is why "closed" comes after the
  // choice.
  screen.unmount();
  expect(calls).toEqual(['Rossi 1', 'closed']);
});
