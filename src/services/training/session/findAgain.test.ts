/*
 * Checks that exercises are found again after a workout or its plan has changed elsewhere.
 * Sessions are built as platform records and run through the real mapper, so positions come about
 * as they do in the app. Each case compares an earlier state with a later one. The first two
 * tables deal with additions to a workout, told apart by the time they were done; the last deals
 * with a plan, where nothing has been done and the prescription has to tell two of a kind apart.
 */
import { PhysicalActivityStatus } from '@/services/domain/training';
import type { PlatformActivity } from '@/services/repository/mappers/training/records';
import { mapTrainingProgramWorkoutSession } from '@/services/repository/mappers/training/session';
import {
  exercise,
  inRounds,
  session,
  sets,
  transpose,
  values,
} from '@/services/repository/mappers/training/testing/platformTraining';

import { findAdded, findAgain, isAdded } from './findAgain';
import { findPlanned } from './keepPositions';

const inRound = inRounds(exercise({}), {}, {});
/**
 * The single exercise has position 1 and the circuit's two rounds have 2 and 3, which is why
 * additions start at 4.
 */
const planned = [exercise({}), { groupType: 'Circuit', roundTimes: 2, rounds: transpose(inRound) }] as const;

/** Done at that minute, with so many repetitions. */
const done = (physicalActivityId: string, minute: number, IsoReps = 12) =>
  exercise(undefined, {
    physicalActivityId,
    status: PhysicalActivityStatus.Added,
    performedPhysicalActivity: {
      doneOn: `2030-01-31 10:${minute}:00`,
      data: { steps: [{ data: values({ IsoReps }) }] },
    },
  });

/** An exercise and a circuit of two rounds are planned; what was added comes behind them, from 4 on. */
const load = (...added: Omit<PlatformActivity, 'position'>[]) =>
  mapTrainingProgramWorkoutSession(session('1', ...planned, ...added));

const pulldown = (minute: number, reps?: number) => done('Lat pulldown', minute, reps);
const row = (minute: number) => done('Seated row', minute);

/**
 * Index 2 is the item behind the two planned ones. Its 12 repetitions equal the default of `done`,
 * so a report with 8 counts as done otherwise.
 */
const toAdd = (position: number) => ({
  ...load(exercise({ steps: sets({ IsoReps: 12 }) }, { physicalActivityId: 'Lat pulldown' })).workoutItems[2]!
    .physicalActivities[0]!,
  position,
});

// The columns are the additions before, those now, the position where the sent one is expected,
// and whether it was saved; undefined means that this can't be told.
test.each([
  ['it is there', [], [pulldown(20)], 4, true],
  ['it is not', [], [], undefined, false],
  ['a machine has reported another exercise in its place', [], [row(20)], undefined, false],
  ['a colleague has added another one there, which moved it on', [], [row(21), pulldown(20)], 5, true],
  ['the same was done before', [pulldown(10)], [pulldown(10)], undefined, false],
  ['the same was done before, and again', [pulldown(10)], [pulldown(10), pulldown(20)], 5, true],
  [
    'the same was done before, and moved on with it',
    [pulldown(10)],
    [row(21), pulldown(10), pulldown(20)],
    6,
    true,
  ],
  ['a machine has reported the same, done otherwise', [], [pulldown(20, 8)], 4, undefined],
  ['a machine has reported the same, too', [], [pulldown(21, 8), pulldown(20)], 5, true],
])('is the pulldown there that was sent? %s', (_, before, now, position, isSaved) => {
  // Each earlier addition takes one position, so with one of them the exercise is sent for
  // position 5.
  const sent = toAdd(4 + before.length);
  expect(findAdded(load(...now), load(...before), sent)?.position).toBe(position);
  expect(isAdded(load(...now), load(...before), sent)).toBe(isSaved);
});

// In the fifth case both are pulldowns, and position 4 now holds the one from minute 20; the
// minute leads to 5. In the last, nothing stood at 4 before, so the row there now is no match.
test.each([
  ['what is planned', 1, [], [row(20)], 1],
  ['a round', 3, [], [row(20)], 3],
  ['what was added', 4, [pulldown(10)], [pulldown(10), row(20)], 4],
  ['what a colleague has moved on', 4, [pulldown(10)], [row(20), pulldown(10)], 5],
  ['what was moved on by one of its kind', 4, [pulldown(10)], [pulldown(20), pulldown(10)], 5],
  ['nothing', 4, [], [row(20)], undefined],
])('%s is found again', (_, position, before, now, expected) => {
  expect(findAgain(load(...now), load(...before), position)).toBe(expected);
});

/**
 * Both rides share one id, so only the duration distinguishes them.
 */
const ride = (Duration: number) =>
  exercise({ steps: sets({ Duration }) }, { physicalActivityId: 'Easy ride' });
const press = exercise({});

test.each([
  ['where it stands in the workout', [ride(5), press, ride(10)], 3],
  ['one place earlier, though there is another one of its kind', [press, ride(10)], 2],
  ['nowhere', [ride(5), press], undefined],
])('the plan has an exercise %s', (_, plan, expected) => {
  // The first session is the plan as it is by now, the second the workout made from its earlier
  // state.
  const [latest, workout] = [plan, [ride(5), press, ride(10)]].map((exercises) =>
    mapTrainingProgramWorkoutSession(session('1', ...exercises)),
  );
  // Position 3 is the ride of 10 in the workout. Where the plan has kept only the ride of 5, that
  // one must not be taken for it.
  expect(findPlanned(latest!, workout!, 3)).toBe(expected);
});
