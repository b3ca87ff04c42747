/*
 * Checks how withChoice merges a menu's selection into the chosen filters.
 */
import { everything, withChoice } from './planFilters';

test.each([
  [
    'one of a single choice takes the place of the other',
    ['OnePerWeek'],
    ['TwoPerWeek'],
    false,
    ['TwoPerWeek'],
  ],
  ['the same once more takes it away', ['OnePerWeek'], ['OnePerWeek'], false, undefined],
  ['several can be applied once more', ['Move', 'Fun'], ['Move'], true, ['Move']],
  ['none of several is no filter', ['Move'], [], true, undefined],
  ['a removed filter is gone', ['Move'], undefined, false, undefined],
])('%s', (_, before, selection, isMultiple, after) => {
  // All cases use timesPerWeek, even those with several choices, since withChoice goes by the
  // isMultiple flag and not by the filter.
  const criteria = { ...everything, chosen: { timesPerWeek: before } };
  expect(withChoice(criteria, 'timesPerWeek', selection, isMultiple).chosen.timesPerWeek).toEqual(after);
});
