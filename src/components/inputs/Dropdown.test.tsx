/*
 * Drives a dropdown through `SetControl`: opens it, picks a row and checks the reports.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import type { BottomModalProps } from '../sheets/BottomModal';
import { SetControl } from './SetControl';

// The sheet's own movements need a phone.
jest.mock('../sheets/BottomModal', () => ({
  // Mounting the children only while `open` keeps the choices out of reach until the field is
  // pressed.
  BottomModal: ({ open, children }: BottomModalProps) => (open ? children : null),
}));

const items = [
  { value: 'a', label: 'First' },
  { value: 'b', label: 'Second' },
];

it('reports that it closed before the choice, which comes with its label', () => {
  // One list for both callbacks, since two separate mocks wouldn't show which came first.
  const calls: unknown[] = [];
  render(
    <SetControl
      label="Mode"
      value="a"
      selectableValues={items}
      onChangeValue={(...choice) => calls.push(choice)}
      onBlur={() => calls.push('closed')}
    />,
  );
  fireEvent.press(screen.getByRole('button', { name: 'Mode, First' }));
  fireEvent.press(screen.getByRole('radio', { name: 'Second' }));
  expect(calls).toEqual(['closed', ['b', 'Second']]);
});
