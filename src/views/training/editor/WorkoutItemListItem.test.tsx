/*
 * Renders single rows from a mapped session and checks which texts and labels they show and which
 * they leave out.
 */
import { render, screen } from '@testing-library/react-native';

import { knownRows } from '@/services/domain/testing/knownRows';
import type { WorkoutItem } from '@/services/domain/workouts';
import { mapTrainingProgramWorkoutSession } from '@/services/repository/mappers/training/session';
import { exercise, session, sets } from '@/services/repository/mappers/training/testing/platformTraining';

import { WorkoutItemListItem } from './WorkoutItemListItem';

/**
 * Each number becomes one set and also its displayed text, so `squats(1, 2, 3)` can be recognised
 * by the texts 1, 2 and 3.
 */
const squats = (...reps: number[]) =>
  exercise({
    steps: sets(...reps.map((IsoReps) => ({ IsoReps }))).map((step, index) => ({
      ...step,
      properties: step.properties?.map((one) => ({ ...one, formattedDisplayValue: String(reps[index]) })),
    })),
  });
/**
 * The circuit has two rounds of three exercises. Its 8 must stay hidden, because a group shows its
 * size instead of its workloads.
 */
const [three, five, circuit] = knownRows(
  mapTrainingProgramWorkoutSession(
    session('1', squats(1, 2, 3), squats(1, 2, 3, 4, 5), {
      groupType: 'Circuit',
      roundTimes: 2,
      rounds: [
        [squats(8), squats(9), squats(9)],
        [squats(8), squats(9), squats(9)],
      ],
    }),
  ).workoutItems,
);

test.each<[string, WorkoutItem, (string | RegExp)[], (string | RegExp)[]]>([
  ['three sets fit', three, ['1', '2', '3'], ['...']],
  ['of five sets two are shown', five, ['1', '2', '...'], ['3']],
  ['a group says how large it is', circuit, ['2 rounds • 3 exercises'], ['8']],
  ['added counts more than done', { ...three, done: true, added: true }, [/Added/], [/Done/]],
  ['done otherwise', { ...three, done: true, doneDifferently: true }, [/Done differently/], [/Added/]],
])('%s', (_, item, shown, hidden) => {
  render(<WorkoutItemListItem workoutItem={item} />);
  // Strings are looked up as visible text, patterns as accessibility labels: the mark on the
  // picture is an icon without text.
  const find = (text: string | RegExp) =>
    typeof text === 'string' ? screen.queryByText(text) : screen.queryByLabelText(text);
  // Comparing lists instead of booleans makes a failure name the texts that are missing.
  expect(shown.filter((text) => !find(text))).toEqual([]);
  expect(hidden.filter(find)).toEqual([]);
});
