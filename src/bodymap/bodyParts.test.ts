/*
 * Checks how lists of body parts are put together: which parts a kind yields, in what order and
 * under which names, and how some of them become selected. The muscle groups are listed once and
 * shared by both tests, which works because selecting a region copies the parts and leaves that
 * list as it was.
 */
import {
  type BodyMapPart,
  bodyPartComponents,
  getBodyMapMedicalProblems,
  getBodyMapParts,
  getSelectedBodyPartsFromBodyGroupCategory,
} from './bodyParts';

const groups = getBodyMapParts('MuscleGroup');
const nameOf = (parts: BodyMapPart[], key: string) => parts.find(({ type }) => type === key)?.name;

test('the parts of a kind come in order, with English names or the given ones', () => {
  expect(groups).toHaveLength(20);
  expect(groups[0]).toEqual({
    type: 'Abdominals',
    component: bodyPartComponents.Abdominals,
    name: 'Abdominals',
    selected: false,
  });
  expect(groups.slice(-2).map(({ type, name }) => [type, name])).toEqual([
    ['AbdomenTransverse', ''],
    ['Diaphragm', ''],
  ]);

  const muscles = getBodyMapParts('Muscle');
  expect(muscles).toHaveLength(40);
  expect(nameOf(muscles, 'Muscle_LowerBack')).toBe('Lower back');
  expect(nameOf(muscles, 'Muscle_TibialisAnteriorLeft')).toBe('Left tibialis anterior');

  // Given names replace the English ones altogether and are looked up without the prefix:
  // Muscle_BicepLeft finds BicepLeft, while an entry under the full key Muscle_BicepRight is not
  // found.
  const named = getBodyMapParts('Muscle', { BicepLeft: 'Bizeps links', Muscle_BicepRight: 'no part' });
  expect(nameOf(named, 'Muscle_BicepLeft')).toBe('Bizeps links');
  expect(nameOf(named, 'Muscle_BicepRight')).toBe('');
});

test('regions and medical problems are selected parts', () => {
  const lowerBody = getSelectedBodyPartsFromBodyGroupCategory('LowerBody', groups);
  expect(lowerBody.filter(({ selected }) => selected).map(({ type }) => type)).toEqual([
    'Calves',
    'Gluteus',
    'IleoPsoas',
    'Quadriceps',
  ]);

  // Without names as a third argument every name is empty; the order is that of the keys passed
  // in.
  const problems = getBodyMapMedicalProblems(['Muscle_CalfLeft', 'Muscle_BicepLeft'], 'Muscle');
  expect(problems.map(({ type, name, selected }) => [type, name, selected])).toEqual([
    ['Muscle_CalfLeft', '', true],
    ['Muscle_BicepLeft', '', true],
  ]);
});
