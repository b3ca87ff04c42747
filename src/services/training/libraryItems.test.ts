/*
 * Checks how entries of the exercise library turn into workout items, and how a new group gets a
 * name that is still free. Both tables run through the kinds of entry, with a plain exercise
 * beside the groups.
 */
import type { TrainingLibraryItem } from '@/services/domain/exerciseLibrary';
import { TrainingLibraryItemType } from '@/services/domain/training';

import { getIncrementalGroupName, mapTrainingLibraryItemToWorkoutItem } from './libraryItems';

const { PhysicalActivity, Circuit, Tarvix, Superset, Sequence } = TrainingLibraryItemType;

// The lowest free number wins: with "Circuit 1" and "Circuit 3" taken the result is "Circuit 2",
// and "Legs" plays no part.
test.each<[TrainingLibraryItemType, string[], string | undefined]>([
  [Circuit, [], 'Circuit 1'],
  [Circuit, ['Circuit 1', 'Legs', 'Circuit 3'], 'Circuit 2'],
  [Superset, ['Circuit 1'], 'Super set 1'],
  [Sequence, ['Sequence 1', 'Sequence 2'], 'Sequence 3'],
  [PhysicalActivity, [], undefined],
])('a new group of kind %s beside %j', (type, names, expected) =>
  expect(getIncrementalGroupName(type, names)).toBe(expected),
);

const noValues = { target: 'IsoReps', properties: [], steps: [] };
const usual = { rounds: 3, restTime: 15, roundRestTime: 60, transitionTime: 0, workTime: 45, targetTime: 45 };

// Kinds are written as bare numbers, so renumbering WorkoutItemKind fails here.
test.each<[TrainingLibraryItemType, object]>([
  [PhysicalActivity, { type: 0, physicalActivities: [{ id: 'row', name: 'Row', prescribed: noValues }] }],
  [Tarvix, { type: 2 }],
  [Circuit, { type: 1, physicalActivities: [], group: { type: 'Circuit', ...usual } }],
  [Superset, { type: 1, group: { type: 'Superset', ...usual } }],
  [Sequence, { type: 1, group: { type: 'Sequence', ...usual } }],
])('an entry of the library of kind %s in a workout', (type, expected) => {
  const item: TrainingLibraryItem = { id: 'row', type, title: 'Row', subtitle: 'Rower', isAvailable: true };
  // Compares just the fields listed, so the id, which groups replace, goes unchecked; an empty
  // list must still be empty.
  expect(mapTrainingLibraryItemToWorkoutItem(item)).toMatchObject({
    title: 'Row',
    subtitle: 'Rower',
    done: false,
    isAvailable: true,
    ...expected,
  });
});
