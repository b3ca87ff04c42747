/*
 * Checks that ErrorBoundary contains a drawing error, reports it and recovers in both of its ways:
 * by a new record and by a retry. Row throws when a name is null, which gives the boundary
 * something to catch.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';

import * as crashReports from '@/device/crashReports';

import { Button } from '../buttons/Button';
import { Text } from '../theme/Text';
import { ErrorBoundary } from './ErrorBoundary';

interface Person {
  name: string | null;
}

const Row = ({ person }: { person: Person }) => <Text>{person.name!.toUpperCase()}</Text>;
/**
 * The index as key keeps a row's boundary mounted when its person is replaced. A key taken from
 * the person could mount a fresh boundary instead, and the reset by record would go untested.
 */
const Rows = ({ people }: { people: Person[] }) =>
  people.map((person, index) => (
    <ErrorBoundary key={index} record={person}>
      <Row person={person} />
    </ErrorBoundary>
  ));
const names = () => screen.queryAllByText(/./).map(({ props }) => props.children);

let recordError: jest.SpyInstance;
beforeEach(() => {
  recordError = jest.spyOn(crashReports, 'recordError').mockReturnValue();
  jest.spyOn(console, 'error').mockReturnValue();
});

it('leaves out a row that can not be drawn, reports it, and draws its next state', () => {
  const [ann, bob] = [{ name: 'Ann' }, { name: 'Bob' }];
  render(<Rows people={[ann, { name: null }, bob]} />);
  expect(names()).toEqual(['ANN', 'BOB']);
  expect(recordError).toHaveBeenCalledTimes(1);
  // Ann and Bob are the same objects as before; the middle record is a new one, which clears the
  // failure.
  screen.rerender(<Rows people={[ann, { name: 'Eve' }, bob]} />);
  expect(names()).toEqual(['ANN', 'EVE', 'BOB']);
});

it('tries again when it is asked to', () => {
  const person: Person = { name: null };
  render(
    <ErrorBoundary renderFallback={(tryAgain) => <Button text="Again" onPress={tryAgain} />}>
      <Row person={person} />
    </ErrorBoundary>,
  );
  fireEvent.press(screen.getByRole('button'));
  expect(names()).toEqual(['Again']);
  // The same object is changed and no record is passed, so the boundary stays failed until the
  // button is pressed again.
  person.name = 'Ann';
  fireEvent.press(screen.getByRole('button'));
  expect(names()).toEqual(['ANN']);
});
