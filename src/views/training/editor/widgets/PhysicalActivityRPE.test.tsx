/*
 * Drives the effort sheet as a user would: scrolls its scale, presses its buttons and writes in
 * the notes sheet on top, then checks the shown words and what onConfirm receives. The notes test
 * replaces the device alert with a mock and presses its buttons from code.
 */
import BottomSheet from '@gorhom/bottom-sheet';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Dimensions } from 'react-native';

import { BottomModalLayer } from '@/components/sheets/BottomModalLayer';
import * as alert from '@/device/alert';

import { PhysicalActivityRPE, type PhysicalActivityRPEProps } from './PhysicalActivityRPE';

const onConfirm = jest.fn();
const onClose = jest.fn();
// The mocks are shared by the tests, so their calls are cleared before each.
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
});

const sheet = (props: Partial<PhysicalActivityRPEProps> = {}) => (
  <PhysicalActivityRPE open showNotesButton onConfirm={onConfirm} onClose={onClose} {...props} />
);
const open = (props?: Partial<PhysicalActivityRPEProps>) =>
  render(sheet(props), { wrapper: BottomModalLayer });
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

/** Half of the ten values fit between the margins of the screen. */
const step = Math.round((Dimensions.get('window').width - 64) / 5);
/**
 * Value 1 lies at offset 0, so value 8 is seven steps along.
 */
const slideTo = (value: number) =>
  fireEvent.scroll(screen.getByTestId('scale'), {
    nativeEvent: { contentOffset: { x: (value - 1) * step } },
  });

it('begins in the middle, and gives what was chosen with the notes that there were', () => {
  open({ initialNotes: 'Left knee' });
  expect(screen.getByText('Hard')).toBeTruthy();
  press('Save');
  expect(onConfirm).toHaveBeenLastCalledWith(5, 'Left knee');
  slideTo(9.4);
  expect(screen.getByText('Very hard')).toBeTruthy();
  // Thirteen steps lead past the end of the scale, and the value stays at 10.
  slideTo(14);
  press('Save');
  expect(onConfirm).toHaveBeenLastCalledWith(10, 'Left knee');
});

it('keeps what is chosen while it is saved and the workout is loaded again, and begins anew when it opens again', () => {
  open({ initialRPE: 3 });
  slideTo(8);
  // New initial values arrive while the sheet is open; the 8 that was chosen has to outlast them.
  screen.rerender(sheet({ initialRPE: 4, initialNotes: 'From another phone', submitting: true }));
  expect(screen.getByText('Very hard')).toBeTruthy();
  expect(screen.getByRole('slider')).toBeDisabled();

  screen.rerender(sheet({ open: false }));
  screen.rerender(sheet({ initialRPE: 2 }));
  expect(screen.getByText('Light')).toBeTruthy();
});

it('takes notes, and asks before what was written is lost', () => {
  const ask = jest.spyOn(alert, 'showAlert').mockImplementation(() => {});
  // The buttons are the third argument of showAlert; act lets the state that they change settle
  // before the next check.
  const answer = (text: string) =>
    act(() => ask.mock.lastCall![2].find((button) => button.text === text)!.onPress!());
  const write = (text: string) => fireEvent.changeText(screen.getByLabelText('Notes'), text);
  /** The sheet on top is dragged down. */
  const closeNotes = () => act(() => screen.UNSAFE_getAllByType(BottomSheet).at(-1)!.props.onClose());

  open();
  press('Notes');
  write('Slow');
  closeNotes();
  answer('Cancel');
  expect(screen.getByLabelText('Notes').props.value).toBe('Slow');
  write('Slower');
  closeNotes();
  // Unlike Cancel, which brought the sheet back with its text, this answer leaves the field empty.
  answer('Do not save');
  press('Notes');
  expect(screen.getByLabelText('Notes').props.value).toBe('');
  write('Slow and steady');
  press('Confirm');
  press('Save');
  expect(onConfirm).toHaveBeenLastCalledWith(5, 'Slow and steady');
  // Confirm closes the notes without a question, so just the two dismissals count.
  expect(ask).toHaveBeenCalledTimes(2);
});
