/*
 * Checks what happens to a session while it runs: which pages and positions a circuit has, where
 * notes go, what is reported as done, what is still to do and when a result differs from what was
 * prescribed. Platform data goes through the real mapper once, and most tests share the frozen
 * session that comes out. A test that needs another state spreads the shared objects into a copy,
 * so the tests do not depend on their order.
 */
import { knownRows } from '@/services/domain/testing/knownRows';
import type { PerformedProperty } from '@/services/domain/workloads';
import type { WorkoutItem } from '@/services/domain/workouts';
import { mapTrainingProgramWorkoutSession } from '@/services/repository/mappers/training/session';
import {
  exercise,
  frozen,
  inRounds,
  session,
  sets,
  transpose,
  values,
} from '@/services/repository/mappers/training/testing/platformTraining';

import {
  getMoreWorkoutItemsToDoAfterCurrent,
  getNextWorkoutItemToDo,
  getWorkoutItemInProgressDone,
  getWorkoutItemToDo,
} from './itemsToDo';
import { getPhysicalActivityToMarkAsDone } from './markAsDone';
import {
  getPerformedPropertiesResults,
  isPerformedPhysicalActivityDoneDifferently,
  isPerformedPropertyDifferentFromPrescribed,
} from './performedResults';
import { addRounds } from './rounds';
import { getWorkoutSessionNotes } from './session/notes';
import { getPhysicalActivityDefaultRepsDuration, getPhysicalActivityDefaultTimerDuration } from './timers';
import {
  getGroupWorkoutItems,
  getWorkoutSessionPhysicalActivityToAddPosition,
  updateWorkoutSessionPhysicalActivity,
} from './workoutItems';

/**
 * One round for each number given, with the repetitions in its step and twice as many as weight in
 * its own properties: 12 repetitions go with a weight of 24, 10 with 20.
 */
const rounds = (...repetitions: number[]) =>
  inRounds(
    exercise({}),
    ...repetitions.map((IsoReps) => ({
      properties: values({ IsoWeight: IsoReps * 2 }),
      steps: sets({ IsoReps }),
    })),
  );

/** One exercise, then three in two rounds at 2 to 7, then one more. */
const workout = frozen(
  mapTrainingProgramWorkoutSession(
    session(
      '1',
      exercise({ steps: sets({ IsoReps: 12 }, { IsoReps: 10 }, { IsoReps: 8 }, { IsoReps: 6 }) }),
      { groupType: 'Circuit', roundTimes: 2, rounds: transpose(rounds(12, 10), rounds(9, 8), rounds(6, 5)) },
      exercise({}),
    ),
  ),
);
/**
 * The first entry stands at position 1, the circuit at 2 to 7 and the exercise after it at 8. The
 * expected positions below rest on this.
 */
const [first, circuit] = knownRows(workout.workoutItems);
const single = first.physicalActivities[0]!;

test('a running circuit has a page for each exercise in each round, at that round’s position', () => {
  const pages = getGroupWorkoutItems(1, workout.workoutItems, true);
  // Round after round, not exercise after exercise: 2 to 4 are the first round and 5 to 7 the
  // second.
  expect(pages.map((page) => page.physicalActivities[0]!.position)).toEqual([2, 3, 4, 5, 6, 7]);
  // Page 4 is 1 x 3 + 1, the second exercise in the second round, both counted from 0.
  expect(pages[4]).toMatchObject({ physicalActivityGroupIndex: 1, inProgressRoundIndex: 1 });
  // Without `perRound` each exercise comes once and no round is meant.
  expect(getGroupWorkoutItems(1, workout.workoutItems).map((page) => page.inProgressRoundIndex)).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
  // An index behind the last entry gives an empty list and no error.
  expect(getGroupWorkoutItems(9, workout.workoutItems)).toEqual([]);
});

test('a new exercise goes behind all others, wherever the last one stands', () => {
  const position = (...workoutItems: WorkoutItem[]) =>
    getWorkoutSessionPhysicalActivityToAddPosition({ ...workout, workoutItems });
  // The highest position in use is 8, so the next one is 9.
  expect(position(...workout.workoutItems)).toBe(9);
  // The last entry stands at 1 here, but the circuit before it reaches up to 7. Taking the last
  // entry plus one would give 2, which is in use.
  expect(position(circuit, first)).toBe(8);
  // An empty session starts at 1, since the search for the highest position begins with 0.
  expect(position()).toBe(1);
});

test('notes of a circuit go to the position of their round', () => {
  const [a, b, c] = knownRows(circuit.physicalActivities);
  // The second exercise gets a note in its second round and an empty one in its first.
  const noted = {
    ...b,
    prescribed: {
      ...b.prescribed!,
      rounds: b.prescribed!.rounds!.map((round, index) => ({ ...round, notes: index === 1 ? 'Tired' : '' })),
    },
  };
  const items = [
    { ...first, physicalActivities: [{ ...single, notes: 'Fine' }] },
    { ...circuit, physicalActivities: [a, noted, c] },
  ];
  // The note is at place 1 x 3 + 1 = 4 of the circuit's positions, which holds 6. The empty note
  // gives no entry.
  expect(getWorkoutSessionNotes({ ...workout, workoutItems: items })).toEqual([
    { notes: 'Fine', position: 1 },
    { notes: 'Tired', position: 6 },
  ]);
});

// Ticked steps keep the position they had, so ticking the second and third reports 1 and 2, not 0
// and 1. With nothing ticked, all four count as done.
test('what is reported done: the ticked steps at their places, or all of them', () => {
  const reported = (...ticked: number[]) => {
    const steps = single.prescribed!.steps.map((step, index) => ({ ...step, done: ticked.includes(index) }));
    const activity = { ...single, prescribed: { ...single.prescribed!, steps } };
    return getPhysicalActivityToMarkAsDone(activity).prescribed!.steps.map(({ position, done }) => [
      position,
      done,
    ]);
  };
  expect(reported(1, 2)).toEqual([
    [1, true],
    [2, true],
  ]);
  expect(reported()).toEqual([0, 1, 2, 3].map((position) => [position, true]));
});

// The second round of the first exercise has 10 repetitions and so a weight of 20; the weight is
// expected among the properties and the repetitions in a step.
test('a round is reported with its own values', () => {
  const activity = circuit.physicalActivities[0]!;
  const { properties, steps } = getPhysicalActivityToMarkAsDone(activity, 1).prescribed!;
  expect(properties.map(({ displayValue }) => displayValue)).toEqual([20]);
  expect(steps.map((step) => step.properties.map(({ displayValue }) => displayValue))).toEqual([[10]]);
});

// The second round holds 10 repetitions of its own, yet with the flag for equal rounds it is
// reported with the 12 of the first.
test('equal rounds are all reported with the values of the first one', () => {
  const activity = circuit.physicalActivities[0]!;
  const equal = { ...activity, equalRoundsWorkloads: true };
  const reported = [0, 1].map((round) => getPhysicalActivityToMarkAsDone(equal, round).prescribed!.steps[0]!);
  expect(reported.map(({ properties }) => properties[0]!.displayValue)).toEqual([12, 12]);
});

// Two rounds and two more make four, and a copied round needs a new id, or the set of ids would be
// smaller. The second property of a mapped round is its repetitions: the last round's 10 is
// repeated, not the first one's 12.
test('added rounds are like the last one', () => {
  const activity = addRounds(circuit, 2).physicalActivities[0]!;
  const ids = activity.prescribed!.rounds!.map(({ id }) => id);
  expect(new Set(ids).size).toBe(4);
  expect(activity.prescribed!.rounds!.map(({ properties }) => properties[1]!.displayValue)).toEqual([
    12, 10, 10, 10,
  ]);
});

test('another exercise takes the place of one; all others are shared', () => {
  const other = { ...single, name: 'Other' };
  // The entry is found by its id and the exercise in it by its index, so only the middle one of
  // the circuit changes.
  const changed = updateWorkoutSessionPhysicalActivity(circuit.id, 1, other, workout)!;
  expect(changed.workoutItems[1]!.physicalActivities.map(({ name }) => name === 'Other')).toEqual([
    false,
    true,
    false,
  ]);
  // `toBe` compares identity: an entry that was not touched has to stay the very same object, not
  // an equal copy.
  expect(changed.workoutItems[0]).toBe(first);
});

test('what is still to do', () => {
  const done = { ...first, done: true };
  const added = { ...first, added: true };
  // An entry that is done and one that was added are both passed over.
  expect(getNextWorkoutItemToDo([done, added, first], 0)).toBe(2);
  // Starting behind the last entry finds nothing and gives 3, the length of the list.
  expect(getNextWorkoutItemToDo([done, added, first], 3)).toBe(3);
  // What stands before the current entry does not count, though the first one here is still to do.
  expect(getMoreWorkoutItemsToDoAfterCurrent([first, done, added], 1)).toBe(false);
  // An added exercise counts as something to do only if the second argument asks for it.
  expect([getWorkoutItemToDo(added), getWorkoutItemToDo(added, true)]).toEqual([false, true]);

  // The circuit with its first `roundsDone` rounds performed by every exercise; 0 would leave both
  // rounds open.
  const performedUpTo = (roundsDone: number) => ({
    ...circuit,
    physicalActivities: circuit.physicalActivities.map((activity) => ({
      ...activity,
      performed: {
        properties: [],
        steps: [],
        rounds: [0, 1].map((round) => ({ id: `${round}`, properties: [], done: round < roundsDone })),
      },
    })),
  });
  // A circuit is to do until its last round is done. The arrow function keeps `map` from handing
  // its index on as the second argument, which decides about added exercises.
  expect([circuit, performedUpTo(1), performedUpTo(2)].map((item) => getWorkoutItemToDo(item))).toEqual([
    true,
    true,
    false,
  ]);
  // With one round done, the three pages of the first round are finished and the next to do is
  // page 3, the first of the second round.
  const pages = getGroupWorkoutItems(0, [performedUpTo(1)], true);
  expect(getNextWorkoutItemToDo(pages, 0)).toBe(3);
  expect([...pages, done, first].map(getWorkoutItemInProgressDone)).toEqual([
    ...[true, true, true, false, false, false],
    ...[true, false],
  ]);
});

/**
 * The left value is what was performed and the right one what was prescribed. The rest of the
 * property is borrowed from a speed.
 */
const compared = (leftValue?: number | string, rightValue?: number | string, toExhaustion = false) =>
  ({ ...values({ Speed: 0 })[0], id: '1', leftValue, rightValue, toExhaustion }) as PerformedProperty;

// For cardio a gap of exactly 3 % already counts, in both directions, while 2.9 % does not. The
// row with 2.91 guards the limit against rounding: in floating point 3 - 2.91 comes out a little
// under 0.09. Without cardio a single repetition counts. A value for which nothing was prescribed
// is not different.
test.each([
  ['cardio 3 % short', 97, 100, true, true],
  ['cardio a little less short', 97.1, 100, true, false],
  ['cardio 3 % over', 103, 100, true, true],
  ['cardio 3 % of a fraction short', 2.91, 3, true, true],
  ['one repetition short', 11, 12, false, true],
  ['as told', 12, 12, false, false],
  ['nothing instead of something', 0, 10, false, true],
  ['something instead of nothing', 10, undefined, false, false],
  ['another mode', 'Elastic', 'Isotonic', true, true],
])('done differently: %s', (_, performed, prescribed, isCardio, expected) => {
  expect(isPerformedPropertyDifferentFromPrescribed(compared(performed, prescribed), isCardio)).toBe(
    expected,
  );
  // Work to exhaustion has no fixed goal to miss, so each row is run again with that mark and must
  // give false, even the one with another mode.
  expect(isPerformedPropertyDifferentFromPrescribed(compared(performed, prescribed, true), isCardio)).toBe(
    false,
  );
});

// One round was performed and two are prescribed. Seen as a whole, the missing round makes a
// difference; asked about round 0 alone, its 12 of 12 does not. An exercise with no results yet is
// not different either.
test('a round left out makes the whole exercise different, not the rounds done', () => {
  const { prescribed } = circuit.physicalActivities[0]!;
  const round = { id: '1', properties: [compared(12, 12)], done: true };
  const performed = { properties: [], steps: [], rounds: [round] };
  expect(isPerformedPhysicalActivityDoneDifferently(performed, prescribed, undefined, false)).toBe(true);
  expect(isPerformedPhysicalActivityDoneDifferently(performed, prescribed, 0, false)).toBe(false);
  expect(isPerformedPhysicalActivityDoneDifferently(undefined, prescribed, undefined, false)).toBe(false);
});

test('the rest timer follows the exercise, then the first step to do', () => {
  // Loads an exercise of its own through the mapper and marks the steps at the given indexes as
  // done.
  const timerOf = (prescription: Parameters<typeof exercise>[0], ...done: number[]) => {
    const loaded = mapTrainingProgramWorkoutSession(session('1', exercise(prescription)));
    const activity = loaded.workoutItems[0]!.physicalActivities[0]!;
    const steps = activity.prescribed!.steps.map((step, index) => ({ ...step, done: done.includes(index) }));
    return getPhysicalActivityDefaultTimerDuration({
      ...activity,
      prescribed: { ...activity.prescribed!, steps },
    });
  };
  const steps = sets({ RestTime: 30 }, { IsoReps: 12, RestTime: 90 });
  // The first step is done, so its 30 seconds are passed over for the 90 of the second.
  expect(timerOf({ steps }, 0)).toBe(90);
  // No step is done, so the steps would give 30. The exercise's own duration goes first: 1.5
  // minutes are 90 seconds.
  expect(timerOf({ steps, properties: values({ Duration: 1.5 }) })).toBe(90);
  expect(timerOf({ steps: sets({ IsoReps: 12 }) })).toBeUndefined();
});

// The number is cut and not rounded, so "4.5" gives 4. A text that does not start with a number,
// or none at all, falls back to 6.
test.each([
  ['4', 4],
  ['4.5', 4],
  ['four', 6],
  [undefined, 6],
])('a repetition that is said to take "%s" takes %i seconds', (kvc_default_rep_duration, expected) =>
  expect(
    getPhysicalActivityDefaultRepsDuration(
      kvc_default_rep_duration ? { kvc_default_rep_duration } : undefined,
    ),
  ).toBe(expected),
);

// The names come before the values, strategy first, and a name that is absent leaves no empty
// entry.
test.each<[object, string[]]>([
  [{ strategyName: 'Pyramid', executionModeName: 'Elastic' }, ['Pyramid', 'Elastic', '12']],
  [{ executionModeName: 'Elastic' }, ['Elastic', '12']],
  [{}, ['12']],
])('the results of %j', (names, expected) => {
  const properties = [{ ...compared(12, 12), formattedDisplayValue: '12' }];
  const results = getPerformedPropertiesResults({ ...names, properties });
  expect(results.map(({ formattedDisplayValue }) => formattedDisplayValue)).toEqual(expected);
});
