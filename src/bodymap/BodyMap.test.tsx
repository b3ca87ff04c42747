/*
 * Checks that a touch on the drawing and a press on a screen reader's button both hand the caller
 * the very part it passed in, and that nothing is reported when selecting is off.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import { BodyMap, type BodyMapProps } from './BodyMap';
import { getBodyMapParts } from './bodyParts';

const parts = getBodyMapParts('MuscleGroup').map((part) => ({ ...part, selected: part.type === 'Biceps' }));
const [, , biceps] = parts;

/**
 * Plays a whole gesture. The props are spread last, so that an undefined onSelect replaces the
 * mock.
 */
function touchBiceps(props: BodyMapProps) {
  const onSelect = jest.fn();
  render(<BodyMap parts={parts} onSelect={onSelect} {...props} />);
  const shapes = screen.getByTestId('Biceps');
  fireEvent(shapes, 'responderGrant');
  fireEvent(shapes, 'responderMove');
  fireEvent(shapes, 'responderRelease');
  return onSelect.mock.calls;
}

test('a touch reports the part once, as it was given', () => {
  const calls = touchBiceps({});

  expect(calls).toHaveLength(1);
  // Compares identity, so a copy of the part would not pass.
  expect(calls[0][0]).toBe(biceps);
});

test('screen readers have a button for each part that can be touched', () => {
  const onSelect = jest.fn();
  render(<BodyMap parts={parts} onSelect={onSelect} />);
  expect(screen.getAllByRole('button')).toHaveLength(18);
  // This press reaches the PartButton behind the drawing, not the shapes.
  fireEvent.press(screen.getByRole('button', { name: 'Biceps', selected: true }));

  expect(onSelect.mock.calls).toEqual([[biceps]]);
});

test.each<BodyMapProps>([{ disabled: true }, { readOnly: true }, { onSelect: undefined }])(
  'a touch selects nothing with %p',
  (props) => expect(touchBiceps(props)).toEqual([]),
);
