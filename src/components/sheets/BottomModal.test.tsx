/*
 * Checks the agreement between a sheet and the owner that holds its open state: a dismissal by the
 * user is reported through onClose once, and a close by the owner is not reported. The buttons of
 * Owner set and clear open, while the dismissals call the handlers that the sheet gave to
 * BottomSheet and BackHandler, since no real gesture runs here. Fake timers let a test look both
 * before and after the sheet has slid out.
 */
import BottomSheet from '@gorhom/bottom-sheet';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { BackHandler } from 'react-native';

import { BottomModal } from './BottomModal';
import { BottomModalLayer } from './BottomModalLayer';
import { Button } from '../buttons/Button';

const onClose = jest.fn();

interface OwnerProps {
  initiallyOpen?: boolean;
  /** Clears `open` when the sheet reports that the user closed it. */
  obeys?: boolean;
}

/**
 * With obeys set to false, open stays true after a dismissal, as with an owner that ignores the
 * report.
 */
function Owner({ initiallyOpen = false, obeys = true }: OwnerProps) {
  const [open, setOpen] = useState(initiallyOpen);
  const handleClose = () => {
    onClose();
    if (obeys) setOpen(false);
  };
  return (
    <BottomModalLayer>
      <Button text="Open" onPress={() => setOpen(true)} />
      <Button text="Clear" onPress={() => setOpen(false)} />
      <BottomModal open={open} onClose={handleClose}>
        <Button text="Done" onPress={() => setOpen(false)} />
      </BottomModal>
    </BottomModalLayer>
  );
}

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
/**
 * Judged by the button inside the sheet; whether BottomSheet itself is still mounted is asked
 * separately.
 */
const isShown = () => screen.queryByRole('button', { name: 'Done' }) !== null;
const slideOut = () => act(() => jest.advanceTimersByTime(300));

let pressBack: () => boolean | null | undefined;

beforeEach(() => {
  jest.useFakeTimers();
  onClose.mockClear();
  pressBack = () => false;
  // Keeps the latest back handler so that a test can call it. Once it is removed, pressBack
  // returns false again, which shows that the sheet no longer listens.
  jest.spyOn(BackHandler, 'addEventListener').mockImplementation((_event, handler) => {
    pressBack = handler;
    return { remove: () => (pressBack = () => false) };
  });
});

const sheet = () => screen.UNSAFE_getByType(BottomSheet).props;

const dismissals: [string, () => void][] = [
  [
    'drags it down',
    () => {
      // Both handlers are read before the first one runs. Index -1 is the closed position of the
      // library: onAnimate announces the way there, and onClose follows when the sheet has
      // arrived.
      const { onAnimate, onClose: onGone } = sheet();
      act(() => onAnimate(0, -1));
      act(() => onGone());
    },
  ],
  ['drags it down before it has come up', () => act(() => sheet().onClose())],
  ['presses the back button', () => act(() => expect(pressBack()).toBe(true))],
];

it.each(dismissals)('reports once when the user %s, and can come up again at once', (_how, dismiss) => {
  render(<Owner initiallyOpen />);
  expect(isShown()).toBe(true);
  // While the sheet is up, the buttons beneath it cannot be found by role.
  expect(screen.queryByRole('button', { name: 'Open' })).toBeNull();

  dismiss();
  // Opens again before the 300 ms are over. The end of the earlier closing must not take the new
  // sheet down, hence the second look after slideOut.
  press('Open');
  expect(isShown()).toBe(true);
  slideOut();
  expect(isShown()).toBe(true);
  expect(onClose).toHaveBeenCalledTimes(1);
});

it('reports nothing when its owner closes it, and leaves nothing behind', () => {
  render(<Owner initiallyOpen />);
  press('Done');
  expect(isShown()).toBe(false);
  slideOut();
  expect(screen.UNSAFE_queryAllByType(BottomSheet)).toHaveLength(0);
  expect(pressBack()).toBe(false);
  expect(onClose).not.toHaveBeenCalled();
});

it('stays closed until its owner has cleared `open`', () => {
  render(<Owner initiallyOpen obeys={false} />);
  // The owner ignores this report, so the press on Open sets true over true and brings nothing up.
  // Only Clear followed by Open makes a change that the sheet can act on.
  act(() => void pressBack());
  press('Open');
  expect(isShown()).toBe(false);
  press('Clear');
  press('Open');
  expect(isShown()).toBe(true);
  expect(onClose).toHaveBeenCalledTimes(1);
});

it('goes with its owner', () => {
  const { rerender } = render(
    <BottomModalLayer>
      <BottomModal open>
        <Button text="Done" />
      </BottomModal>
    </BottomModalLayer>,
  );
  expect(isShown()).toBe(true);
  // The modal is removed while still open, so the layer has to let go of its sheet without open
  // ever turning false.
  rerender(<BottomModalLayer>{null}</BottomModalLayer>);
  slideOut();
  expect(screen.UNSAFE_queryAllByType(BottomSheet)).toHaveLength(0);
});
