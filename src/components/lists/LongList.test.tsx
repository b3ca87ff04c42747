/*
 * Checks that `LongList` leaves unchanged rows alone, by rendering the same list again with
 * altered data and noting which rows were drawn in between. Each step builds on the one before, so
 * their order matters.
 */
import { render } from '@testing-library/react-native';

import { knownRows } from '@/services/domain/testing/knownRows';
import { Text } from '../theme/Text';
import { LongList } from './LongList';

interface Row {
  id: string;
  name: string;
}

const drawn = jest.fn();
function Name({ row, suffix }: { row: Row; suffix: string }) {
  drawn(row.name + suffix);
  return <Text>{row.name}</Text>;
}

/**
 * `renderItem` is a new function on every call, so rows can stay undrawn only because the
 * properties of their elements are compared.
 */
const list = (data: Row[], suffix = '') => (
  <LongList
    data={data}
    keyExtractor={({ id }) => id}
    renderItem={({ item }) => <Name row={item} suffix={suffix} />}
  />
);

/** What the last change drew, however often. */
function takeDrawn(): string[] {
  // A row may be drawn more than once for one change; the set keeps each name once, in the order
  // of its first drawing.
  const names = [...new Set(drawn.mock.calls.flat())];
  drawn.mockClear();
  return names;
}

it('draws only the rows that are new or have changed', () => {
  const [ada, ben, cleo] = knownRows(['Ada', 'Ben', 'Cleo'].map((name) => ({ id: name, name })));
  const { rerender } = render(list([ada, ben]));
  expect(takeDrawn()).toEqual(['Ada', 'Ben']);

  rerender(list([cleo, ada, ben]));
  expect(takeDrawn()).toEqual(['Cleo']);
  rerender(list([cleo, { ...ada, name: 'Adele' }, ben]));
  expect(takeDrawn()).toEqual(['Adele']);
  rerender(list([cleo, ben]));
  expect(takeDrawn()).toEqual([]);
  // The rows are the same objects, but the suffix reaches `Name` as a property, so both must be
  // drawn again.
  rerender(list([cleo, ben], '!'));
  expect(takeDrawn()).toEqual(['Cleo!', 'Ben!']);
});
