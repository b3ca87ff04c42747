/*
 * Renders BottomActions and feeds it made-up layout events to check when it leaves out its spacing
 * or itself.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { Text } from '../theme/Text';
import { BottomActions } from './BottomActions';

const layout = (height: number) => ({ nativeEvent: { layout: { height } } });

it('is not drawn for a screen that has no action to offer', () => {
  render(
    <BottomActions>
      {false}
      {null}
    </BottomActions>,
  );
  expect(screen.toJSON()).toBeNull();
});

it('has no height while what it holds draws nothing', () => {
  render(
    <BottomActions>
      <Text>Save</Text>
    </BottomActions>,
  );
  const drawn = JSON.stringify(screen.toJSON());
  // The event climbs from the text to the nearest layout handler, so the zero is taken for the
  // height of the buttons' row.
  fireEvent(screen.getByText('Save'), 'layout', layout(0));
  expect(JSON.stringify(screen.toJSON())).not.toContain('"height"');
  fireEvent(screen.getByText('Save'), 'layout', layout(48));
  expect(JSON.stringify(screen.toJSON())).toBe(drawn);
});
