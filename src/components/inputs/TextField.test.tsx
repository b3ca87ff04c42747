/*
 * Checks the text field and the search bar built on it by rendering them and firing the events of
 * the inner input. Tests that need typed text to come back use a small stateful owner, since the
 * field shows only the value it is given. One shared mock records what that owner hears and is
 * cleared before each test.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { createRef, useState } from 'react';

import { SearchBar } from './SearchBar';
import type { TextInput } from '../theme/Text';
import { TextField, type TextFieldProps } from './TextField';

const onChangeText = jest.fn();

/**
 * Its own value and change handler come after the spread props, so a test can set the first value
 * but can't replace the handler.
 */
function Owned({ value: initial, ...props }: TextFieldProps) {
  const [value, setValue] = useState(initial);
  return (
    <TextField
      label="Name"
      {...props}
      value={value}
      onChangeText={(text, id) => {
        onChangeText(text, id);
        setValue(text);
      }}
    />
  );
}

/**
 * A function, so each use searches the tree as it is then and doesn't hold an element from before
 * a render.
 */
const input = () => screen.getByLabelText('Name');
/**
 * The query form gives null for a missing button, where the get form would throw.
 */
const clearIcon = () => screen.queryByRole('button', { name: 'Clear' });

beforeEach(() => onChangeText.mockClear());

it('hands its id back with everything it reports', () => {
  // One list for all events, so their order is checked along with their arguments.
  const calls: unknown[] = [];
  const report =
    (event: string) =>
    (...args: unknown[]) =>
      calls.push([event, ...args]);
  render(
    <TextField
      id="name"
      label="Name"
      onFocus={report('focus')}
      onChangeText={report('change')}
      onSubmitEditing={report('submit')}
      onBlur={report('blur')}
    />,
  );
  fireEvent(input(), 'focus');
  fireEvent.changeText(input(), 'Ann');
  fireEvent(input(), 'submitEditing');
  fireEvent(input(), 'blur');
  expect(calls).toEqual([
    ['focus', 'name'],
    ['change', 'Ann', 'name'],
    ['submit', 'name'],
    ['blur', 'name'],
  ]);
});

it('can be emptied while it has the focus and a text', () => {
  render(<Owned id="name" value="Ann" />);
  // There is a text but no focus yet, so the icon must stay away.
  expect(clearIcon()).toBeNull();
  fireEvent(input(), 'focus');
  fireEvent.press(screen.getByRole('button', { name: 'Clear' }));
  expect(onChangeText).toHaveBeenCalledWith('', 'name');
  expect(input().props.value).toBe('');
  expect(clearIcon()).toBeNull();
});

it.each([
  ['m', 'Ann', true],
  ['m', '', false],
  ['xs', 'Ann', false],
] as const)('size %s with the value "%s" shows its label above it: %s', (size, value, above) => {
  render(<Owned size={size} value={value} />);
  expect(screen.queryAllByText('Name')).toHaveLength(above ? 1 : 0);
  // The label has one place at a time: it is the placeholder of an empty field and leaves it once
  // there is a value.
  expect(input().props.placeholder).toBe(value ? undefined : 'Name');
});

it('counts the characters of a long text against their limit', () => {
  render(<Owned multiline maxLength={300} value="Twelve chars" />);
  expect(screen.getByText('12/300')).toBeTruthy();
});

it('lets its owner reach the input, also one that comes after loading', () => {
  const ref = createRef<TextInput>();
  // The ref is handed over while the field is loading; after the rerender it must hold the real
  // input.
  render(<TextField ref={ref} label="Name" loading />);
  screen.rerender(<TextField ref={ref} label="Name" />);
  expect(ref.current).toHaveProperty('focus');
});

it('a search bar reports what is typed and how it is cleared', () => {
  const onChange = jest.fn();
  render(<SearchBar size="s" value="Lind" onChange={onChange} />);
  const bar = screen.getByLabelText('Search');
  fireEvent.changeText(bar, 'Lindg');
  fireEvent(bar, 'focus');
  fireEvent.press(screen.getByRole('button', { name: 'Clear' }));
  // Nobody stores "Lindg" here, so the value stays "Lind" and the clear icon still has a text to
  // clear.
  expect(onChange.mock.calls).toEqual([['Lindg'], ['']]);
});
