/*
 * Checks which sections of an accordion are open after taps on the second header, with one or
 * several allowed at a time.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { Text } from '../theme/Text';
import { Accordion } from './Accordion';

/**
 * Keeps the open indexes, as the accordion leaves them to its owner; the first section starts
 * open.
 */
function Owner({ multiple }: { multiple: boolean }) {
  const [open, setOpen] = useState([0]);
  return (
    <Accordion
      sections={['One', 'Two']}
      open={open}
      onChange={setOpen}
      multiple={multiple}
      renderHeader={(name) => <Text>{name}</Text>}
      renderContent={(name) => <Text>Inside {name}</Text>}
    />
  );
}

it.each([
  [false, ['Inside Two'], []],
  [true, ['Inside One', 'Inside Two'], ['Inside One']],
])('with several allowed: %s, a tap opens and another closes', (multiple, afterOne, afterTwo) => {
  render(<Owner multiple={multiple} />);
  // "Inside {name}" reaches the element as two children, which are joined to compare whole texts.
  const contents = () => screen.queryAllByText(/Inside/).map(({ props }) => props.children.join(''));
  const tap = () => fireEvent.press(screen.getByRole('button', { name: 'Two' }));
  tap();
  expect(contents()).toEqual(afterOne);
  tap();
  expect(contents()).toEqual(afterTwo);
});
