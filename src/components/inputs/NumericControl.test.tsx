/*
 * Types into the field and compares two things that may differ: the valid number reported to the
 * owner and the text left on screen. `Owner` stores what it is told, as a form would; the later
 * tests rerender by hand to control when, and with what, the owner answers.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { NumericControl, type NumericControlProps } from './NumericControl';

const field = () => screen.getByLabelText('Weight');
const type = (text: string) => fireEvent.changeText(field(), text);

function Owner({ store = true, ...rules }: Partial<NumericControlProps> & { store?: boolean }) {
  const [value, setValue] = useState(5);
  return (
    <NumericControl
      {...rules}
      label="Weight"
      value={value}
      onChangeValue={(valid, ...rest) => {
        rules.onChangeValue?.(valid, ...rest);
        if (store) setValue(valid);
      }}
    />
  );
}

it('reports a valid number at every key and shows it once the field is left', () => {
  const onChangeValue = jest.fn();
  render(<Owner min={1} max={255} step={0.5} decimals={1} onChangeValue={onChangeValue} />);

  type('2,3');
  // The comma is read as a decimal sign, and 2.3 goes to the nearest half, 2.5, while the text
  // stays as typed.
  expect(onChangeValue).toHaveBeenLastCalledWith(2.5, '2,3', undefined);
  expect(field().props.value).toBe('2,3');
  fireEvent(field(), 'blur');
  expect(field().props.value).toBe('2.5');

  type('');
  // An empty text reports the minimum but isn't replaced by it while typing.
  expect(onChangeValue).toHaveBeenLastCalledWith(1, '', undefined);
  expect(field().props.value).toBe('');
});

it('keeps what is typed while its owner rounds it differently', () => {
  const props = { label: 'Weight', decimals: 1, onChangeValue: jest.fn() };
  render(<NumericControl {...props} value={2.5} />);
  type('2.55');
  screen.rerender(<NumericControl {...props} value={2.55} />);
  expect(field().props.value).toBe('2.55');
  fireEvent(field(), 'blur');
  // On leaving, the owner's 2.55 is shown with one decimal.
  expect(field().props.value).toBe('2.6');
});

it('keeps what is typed while its owner is late to store it, and follows a change from outside', () => {
  const props = { label: 'Weight', onChangeValue: jest.fn() };
  render(<NumericControl {...props} value={5} />);

  type('1');
  type('12');
  // The owner answers with the earlier 1 after 12 was typed, which mustn't undo the second key.
  screen.rerender(<NumericControl {...props} value={1} />);
  expect(field().props.value).toBe('12');

  // 40 was never reported from here, so it counts as a change from outside and replaces the text.
  screen.rerender(<NumericControl {...props} value={40} />);
  expect(field().props.value).toBe('40');
});
