/*
 * Runs WhenLoaded together with useRecord and settles the loads by hand, so that each test decides
 * which answer arrives, and when. A load adds an entry to one shared list, and the tests address
 * the entries by the order in which they were started. Alerts go to a mock, which shows whether a
 * failure was announced beside the page or only drawn in it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { NotificationService } from '@/services/notifications/NotificationService';
import { PlatformError } from '@/services/PlatformError';
import { useRecord } from '@/services/records/useRecord';

import { Typography } from '../theme/Typography';
import { WhenLoaded } from './WhenLoaded';

type Answer = {
  give: (name: string) => Promise<void>;
  refuse: () => Promise<void>;
  lose: () => Promise<void>;
};

/** The loads under way, by the id that they ask for. */
let asked: (Answer & { id: string })[];
/**
 * The promise stays open until a test settles it through its entry. The act around it lets React
 * finish the updates that follow before the next expectation.
 */
const load = (id: string) =>
  new Promise<string>((resolve, reject) => {
    asked.push({
      id,
      give: (name) => act(async () => resolve(name)),
      refuse: () => act(async () => reject(new PlatformError('Not today'))),
      lose: () => act(async () => reject(new PlatformError('', { isOutcomeUnknown: true }))),
    });
  });

const notify = jest.fn();
NotificationService.registerAlert({ addNotification: ({ title }) => notify(title) });
beforeEach(() => {
  asked = [];
  notify.mockClear();
});

function Page({ id }: { id: string }) {
  const record = useRecord(id, () => load(id));
  return (
    <WhenLoaded record={record}>
      {(name) => <Typography onPress={() => void record.reload()}>{name}</Typography>}
    </WhenLoaded>
  );
}
/**
 * Works only while "Ada" is on the screen, since pressing the name is what reloads.
 */
const reload = () => fireEvent.press(screen.getByText('Ada'));

test('a record that could not be loaded says why and tries again; a failed reload takes nothing away', async () => {
  render(<Page id="1" />);
  screen.getByRole('button', { name: 'Back' });
  await asked[0]!.refuse();
  expect(screen.getByRole('alert')).toHaveTextContent('Not today');
  screen.getByRole('button', { name: 'Back' });

  fireEvent.press(screen.getByRole('button', { name: 'Try again' }));
  await asked[1]!.give('Ada');
  expect(notify).not.toHaveBeenCalled();

  // Now there is data, so the failure goes to the alert and the name stays drawn.
  reload();
  await asked[2]!.refuse();
  screen.getByText('Ada');
  expect(notify).toHaveBeenCalledWith('Not today');
});

test('what a lost connection has kept away comes with it, without a word', async () => {
  render(<Page id="1" />);
  await asked[0]!.lose();
  screen.getByRole('button', { name: 'Try again' });
  await asked[1]!.give('Ada');
  screen.getByText('Ada');
  expect(notify).not.toHaveBeenCalled();
});

// Loads 1 and 2 overlap and the newer one is answered first, so "old Ada" must be dropped. Load 3
// still belongs to record 1 when the page changes to record 2, whose own load is number 4.
test('a late answer shows nothing: neither that of an older load, nor that of another record', async () => {
  const { rerender } = render(<Page id="1" />);
  await asked[0]!.give('Ada');
  reload();
  reload();
  await asked[2]!.give('Ada');
  await asked[1]!.give('old Ada');
  screen.getByText('Ada');

  reload();
  rerender(<Page id="2" />);
  expect(screen.queryByText('Ada')).toBeNull();
  await asked[3]!.give('Ada');
  expect(screen.queryByText('Ada')).toBeNull();
  await asked[4]!.give('Bo');
  screen.getByText('Bo');
  expect(asked.map(({ id }) => id)).toEqual(['1', '1', '1', '1', '2']);
});
