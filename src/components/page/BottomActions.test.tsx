import { render, screen } from '@testing-library/react-native';

import { BottomActions } from './BottomActions';

it('is not drawn for a screen that has no action to offer', () => {
  render(
    <BottomActions>
      {false}
      {null}
    </BottomActions>,
  );
  expect(screen.toJSON()).toBeNull();
});
