/*
 * Checks the banner host from outside: notices go in through its ref, a fake clock moves on, and
 * the banners then drawn are read back by their titles. The cases cover order and timing, moving
 * up after a removal, merging of equal notices, and taps. Each test starts with a newly rendered
 * host, and its waits add up, so a later expectation depends on the time spent before it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';

import type { BannerHost, BannerNotificationItem } from '@/services/notices';

import { BannerNotificationHost } from './BannerNotificationHost';

const host = createRef<BannerHost>();

const add = (...items: BannerNotificationItem[]) =>
  act(() => items.forEach((item) => host.current?.addNotification(item)));
/** In steps, as what has come is drawn before it goes on. */
const wait = (milliseconds: number) => {
  // Goes in whole steps of 100, so a wait of 250 would move the clock by 300.
  for (let left = milliseconds; left > 0; left -= 100) act(() => jest.advanceTimersByTime(100));
};
/**
 * Banners that still wait to slide in are mounted already, so they count as shown.
 */
const shown = () => screen.queryAllByRole('alert').map((banner) => banner.props.accessibilityLabel);

beforeEach(() => {
  // Comes before the render, so that timers set by the host and its banners run on the fake clock.
  jest.useFakeTimers();
  render(<BannerNotificationHost ref={host} />);
});

it('shows notices in the order of their calls, until each has stayed its time', () => {
  add(
    { id: '1', title: 'First' },
    { id: '2', title: 'Second' },
    { id: '3', title: 'Third', autoHide: false },
  );
  expect(shown()).toEqual(['First', 'Second', 'Third']);

  // The clock stands at 6000 after this, then at 6500, when the first notice has slid out.
  wait(6000);
  expect(shown()).toEqual(['First', 'Second', 'Third']);
  wait(500);
  expect(shown()).toEqual(['Second', 'Third']);
  // The second one came after four seconds, and its time goes on where the first one was.
  wait(3400);
  expect(shown()).toEqual(['Second', 'Third']);
  wait(500);
  expect(shown()).toEqual(['Third']);
  // Without `autoHide` no time is long enough to remove a notice.
  wait(60_000);
  expect(shown()).toEqual(['Third']);
});

it('brings in at once who has waited for a notice that goes', () => {
  add({ id: '1', title: 'First' }, { id: '2', title: 'Second' });
  wait(1000);
  act(() => host.current?.removeNotification?.('1'));
  // The clock is now at 7000. The second notice is gone by 8000, while in the test above it still
  // stood at 9900: the removal cut its waiting short.
  wait(6000);
  expect(shown()).toEqual(['Second']);
  wait(1000);
  expect(shown()).toEqual([]);
});

it('shows once what is said again while it stands, until any of those is over', () => {
  const action = jest.fn();
  add(
    { id: '1', title: 'Failed' },
    { id: '2', title: 'Failed' },
    { id: '3', title: 'Failed', variant: 'error' },
  );
  add({ id: '4', title: 'Failed', cta: { label: 'Open', action } });
  // The first two are merged; the third differs in its variant and the fourth in its action, so
  // each keeps its own banner.
  expect(shown()).toHaveLength(3);
  wait(20_000);
  add({ id: '5', title: 'Failed' }, { id: '6', title: 'Failed' });
  expect(shown()).toEqual(['Failed']);
  // The id of the repeat is enough to end the banner that both share.
  act(() => host.current?.removeNotification?.('6'));
  expect(shown()).toEqual([]);
});

it('takes a notice away at once when it is tapped, after its action, or when it is over', () => {
  const action = jest.fn();
  add({ id: '1', title: 'Tapped', cta: { label: 'Open', action } }, { id: '2', title: 'Other' });
  // That tap was meant for what lies beneath
  fireEvent.press(screen.getByRole('alert', { name: 'Tapped' }));
  expect(action).not.toHaveBeenCalled();
  // Longer than the first 1000 milliseconds, in which a banner lets touches through.
  wait(1500);
  fireEvent.press(screen.getByRole('alert', { name: 'Tapped' }));
  expect(action).toHaveBeenCalledTimes(1);
  expect(shown()).toEqual(['Other']);
  act(() => host.current?.removeNotification?.('2'));
  expect(shown()).toEqual([]);
});
