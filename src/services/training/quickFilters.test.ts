/*
 * Pins the visible wording and the search strings of several small lookup helpers, by plain input
 * and output with no set-up. Translated names are compared as English text, so a reworded
 * translation fails here as well as a changed rule. Lists are compared in order, because callers
 * get them in the order of the underlying enums.
 */
import { BodyMapType } from '@/services/domain/bodyMap';

import { getActivityHistoryShortName } from './activityHistory';
import { getBodyMapPartsi18nMap } from './bodyPartNames';
import { getRPEImage, getRPELabel } from './exertion';
import {
  getExerciseLibraryQuickFilters,
  getQuickFilterSearchText,
  getQuickFiltersSearchText,
} from './quickFilters';

test('nine categories of exercises, and one of groups where it is wanted', () => {
  const filters = getExerciseLibraryQuickFilters(false);
  expect(filters.map(({ text }) => text)).toEqual([
    'Cardio',
    'Isotonic',
    'Cables',
    'Strivon',
    'Free Weights',
    'Accessories',
    'Body weight',
    'Stretching',
    'Classes/Sport',
  ]);
  expect(filters[0]).toMatchObject({ hasBodyPartsSelector: false, bodyMuscles: [] });
  // Index 9 follows the order of the muscle group enum, and the name comes from the translation,
  // not from the type.
  expect(filters[1]!.bodyMuscles[9]).toEqual({ type: 'LateralsBack', name: 'Upper Back', selected: false });
  expect(getExerciseLibraryQuickFilters()[9]).toMatchObject({ itemType: 'physicalActivityGroup' });
});

test('a category goes as a tag before the text, once', () => {
  expect(getQuickFilterSearchText('curl', 'freeweight')).toBe('#freeweight curl');
  expect(getQuickFilterSearchText(undefined, 'freeweight')).toBe('#freeweight');
  // The bare word already counts as the category here, so no tag is added.
  expect(getQuickFilterSearchText('cardio bike', 'cardio')).toBe('cardio bike');
  expect(getQuickFiltersSearchText('run', ['Cardio', 'Class'])).toBe('#cardio #class run');
  // Only the tag that is not there yet is put in front.
  expect(getQuickFiltersSearchText('#class run', ['Cardio', 'Class'])).toBe('#cardio #class run');
  // Without names the text comes back before any trimming, so its spaces stay.
  expect(getQuickFiltersSearchText(' run ')).toBe(' run ');
});

test('every part of the body has its name', () => {
  const names = Object.values(BodyMapType).map((type) => Object.values(getBodyMapPartsi18nMap(type)));
  // One count for each body map type, in enum order; a part added to a map changes its number.
  expect(names.map(({ length }) => length)).toEqual([20, 40, 38, 9]);
  // A name that still starts like a translation key would be listed here.
  expect(names.flat().filter((name) => /^(muscle|bone|apparatus)_/.test(name))).toEqual([]);
});

test('short words for exertion and for workouts', () => {
  expect([0, 1, 10, 11].map((value) => !!getRPEImage(value))).toEqual([false, true, true, false]);
  // Only whole levels within the range have a label, so 5.5 gets none.
  expect([6, 0, 11, 5.5].map(getRPELabel)).toEqual(['Hard', '', '', '']);
  expect(getActivityHistoryShortName({ name: 'Chest press - Upper body ' })).toBe('Upper body');
  expect(getActivityHistoryShortName({ name: ' Legs' })).toBe('Legs');
  expect(getActivityHistoryShortName({})).toBe('');
});
