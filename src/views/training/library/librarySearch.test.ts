/*
 * Checks the pure functions that change the library's criteria, and the request that is built from
 * them.
 */
import {
  everything,
  toggleOption,
  toPlatformSearch,
  withAdvancedFilters,
  withQuickFilter,
} from './librarySearch';

const page = { start: 1, end: 40 };

test('a category goes along as a tag, its muscle as the only one', () => {
  // Choosing the category empties the advanced filters, so Biceps is gone and the muscles come
  // from the category alone.
  const chest = withQuickFilter(
    { ...everything, searchText: 'press', advancedFilters: { BodyPart: ['Biceps'] } },
    { value: 'Isotonic', muscle: 'Pectorals' },
  );
  expect(toPlatformSearch(chest, page)).toMatchObject({
    name: '#isotonic press',
    physicalActivityFilters: { muscles: ['Pectorals'] },
    sortField: 'sortByMostUsed',
    sortOrder: 'desc',
  });
});

test('a category and advanced filters take each other’s place; no advanced ones leave it', () => {
  const cardio = withQuickFilter(
    { ...everything, advancedFilters: { Ability: ['Beginner'] } },
    { value: 'Cardio' },
  );
  expect(cardio.advancedFilters).toEqual({});
  // An empty selection does not count as a filter, so the category stays.
  expect(withAdvancedFilters(cardio, {}).quickFilter).toEqual({ value: 'Cardio' });
  expect(withAdvancedFilters(cardio, { Owner: ['Facility'] }).quickFilter).toBeUndefined();
});

test('options of a section are chosen one by one; the last one takes the section along', () => {
  const chosen = toggleOption(toggleOption({}, 'Quality', 'Power'), 'Quality', 'Strength');
  expect(chosen).toEqual({ Quality: ['Power', 'Strength'] });
  // Without Power, Strength remains; without that one the section has no ids and its key is
  // dropped, so the result has no empty list.
  expect(toggleOption(toggleOption(chosen, 'Quality', 'Power'), 'Quality', 'Strength')).toEqual({});
});
