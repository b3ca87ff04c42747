/*
 * Renders Header and checks it through the accessibility labels of its buttons: what the first one
 * is called and does, and how a list of actions is drawn.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import Check from 'lucide-react-native/icons/check';

import { NavigationService } from '@/services/navigation/NavigationService';

import { Header } from './Header';
import { Typography } from '../theme/Typography';

const action = { id: 'save', Icon: Check, accessibilityLabel: 'Save', handler: jest.fn() };
const names = () => screen.getAllByRole('button').map((button) => button.props.accessibilityLabel);

it.each([
  [{}, 'Back'],
  [{ modal: true }, 'Close'],
  [{ modal: true, backButtonType: 'back' }, 'Back'],
] as const)('with %j its first button says "%s", and goes back', (props, name) => {
  // Spying again on a method that is already spied on returns the same spy, so calls could add up
  // from row to row without the reset.
  const goBack = jest.spyOn(NavigationService, 'goBack').mockReset();
  render(<Header {...props} showBackButton leftActions={[{ ...action, accessibilityLabel: 'Left' }]} />);
  // A single name also proves that the left action gives way to the back button.
  expect(names()).toEqual([name]);
  fireEvent.press(screen.getByRole('button'));
  expect(goBack).toHaveBeenCalledTimes(1);
});

it('draws its actions in order; a disabled one does nothing', () => {
  render(
    <Header
      actions={[
        { ...action, disabled: true },
        { id: 'ready', Component: <Typography>Ready made</Typography> },
        { ...action, id: 'more', accessibilityLabel: 'More' },
      ]}
    />,
  );
  // The ready-made element is no button, so it is missing here though it stands between the two.
  expect(names()).toEqual(['Save', 'More']);
  expect(screen.getByText('Ready made')).toBeTruthy();
  fireEvent.press(screen.getByRole('button', { name: 'Save' }));
  expect(action.handler).not.toHaveBeenCalled();
});
