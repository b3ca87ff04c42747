/*
 * Checks that a disabled or submitting button ignores presses and keeps its accessible name, even
 * while the spinner replaces its text.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { Button } from './Button';

it.each([
  [{}, 1],
  [{ disabled: true }, 0],
  [{ submitting: true }, 0],
])('with %j a tap counts %i times, and its name stays', (props, taps) => {
  const onPress = jest.fn();
  render(<Button text="Save" {...props} onPress={onPress} />);
  fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  expect(onPress).toHaveBeenCalledTimes(taps);
});
