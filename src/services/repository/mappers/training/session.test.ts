/*
 * Checks how a platform session becomes workout items: where a group lands, which round gets which
 * results, how gaps are filled and how titles, durations and counts are picked. The tests share
 * one `wire` session, with lone exercises at 1 and 8 and the circuit at 2 to 7. They work on
 * changed copies of it, and most read the group back through `groupOf`.
 */
import { knownRows } from '@/services/domain/testing/knownRows';
import { WorkoutItemKind } from '@/services/domain/training';

import type { PlatformActivityGroup } from './groupItem';
import type { PlatformActivity, PlatformPerformance } from './records';
import { mapTrainingProgramWorkoutSession, type PlatformSession } from './session';
import { exercise, inRounds, session, sets, transpose, values } from './testing/platformTraining';

const load = mapTrainingProgramWorkoutSession;

const performedWith = (IsoReps: number): PlatformPerformance => ({
  data: { steps: [{ data: values({ IsoReps }) }] },
  notes: `${IsoReps} done`,
});

/**
 * The three rounds differ in their values, so that a test can see which round a value came from.
 */
const threeTimes = (name: string) =>
  inRounds(
    exercise({}, { physicalActivityId: name, physicalActivityShortName: name }),
    ...[12, 10, 8].map((IsoReps) => ({ steps: sets({ IsoReps }) })),
  );

/** Squats at 2, 4 and 6, rows at 3, 5 and 7. */
const wire = session(
  '1',
  exercise({}, { physicalActivityShortName: 'bike' }),
  { groupType: 'Circuit', roundTimes: 3, rounds: transpose(threeTimes('squat'), threeTimes('row')) },
  exercise({}, { physicalActivityShortName: 'stretch' }),
);

/**
 * Positions without an entry in `changes` spread undefined, which adds nothing. The list and its
 * records are new, so `wire` stays as it was for the next test.
 */
const changeAt = (changes: Record<number, Partial<PlatformActivity>>): PlatformSession => ({
  ...wire,
  physicalActivities: wire.physicalActivities!.map((one) => ({ ...one, ...changes[one.position] })),
});

/**
 * The lone exercise at position 1 makes the circuit the second item, so a test that uses this must
 * keep it.
 */
const groupOf = (from: PlatformSession) => load(from).workoutItems[1]!;

test('a circuit stands at its place, each exercise with its rounds', () => {
  const { workoutItems } = load(wire);
  expect(workoutItems.map(({ title }) => title)).toEqual(['bike', 'Circuit', 'stretch']);
  const [, circuit] = knownRows(workoutItems);
  expect(circuit).toMatchObject({
    type: WorkoutItemKind.PhysicalActivityGroup,
    done: false,
    group: { rounds: 3, physicalActivitiesPositions: [2, 3, 4, 5, 6, 7] },
  });
  for (const { prescribed, performed } of circuit.physicalActivities) {
    expect(prescribed?.rounds?.map(({ properties }) => properties[0]!.displayValue)).toEqual([12, 10, 8]);
    expect(performed).toBeUndefined();
  }
});

test('results belong to the exercise and the round whose position they have', () => {
  // Position 5 is the row in its second round, where 10 is prescribed. The list reversed below is
  // the copy from `changeAt`, not that of `wire`.
  const performed = changeAt({ 5: { status: 'Done', performedPhysicalActivity: performedWith(9) } });
  // The platform promises no order.
  performed.physicalActivities!.reverse();
  const [squat, row] = knownRows(groupOf(performed).physicalActivities);
  expect([squat.id, squat.status, squat.performed]).toEqual(['squat', 'ToDo', undefined]);
  expect([row.id, row.status]).toEqual(['row', 'Done']);
  // One round with results is enough for a `performed`. Rounds without any keep their place, so 9
  // done against 10 prescribed shows up at index 1.
  expect(row.performed).toMatchObject({
    properties: [],
    steps: [],
    target: '',
    rounds: [
      { done: false, properties: [] },
      { done: true, notes: '9 done', properties: [{ leftValue: 9, rightValue: 10 }] },
      { done: false, properties: [] },
    ],
  });
});

test('exercises missing from the list shift no other one', () => {
  const without = (...positions: number[]) =>
    groupOf({
      ...wire,
      physicalActivities: wire.physicalActivities!.filter(({ position }) => !positions.includes(position)),
    });
  const noSquats = without(2, 4, 6);
  expect(noSquats.physicalActivities.map(({ id }) => id)).toEqual(['row']);
  expect(noSquats.group?.physicalActivitiesPositions).toEqual([3, 5, 7]);

  // A gap takes the position of the same exercise in another round: 4 stands in for the missing 2,
  // which keeps the squat ahead of the row.
  expect(without(2).group?.physicalActivitiesPositions).toEqual([4, 3, 4, 5, 6, 7]);
  const noSecondSquat = without(4);
  expect(noSecondSquat.group?.physicalActivitiesPositions).toEqual([2, 3, 2, 5, 6, 7]);
  const [squat, row] = knownRows(
    noSecondSquat.physicalActivities.map(({ prescribed }) =>
      prescribed?.rounds?.map(({ properties }) => properties[0]!.displayValue),
    ),
  );
  // The squat's second round repeats the 12 of position 2; the 8 does not move up, and the row
  // keeps its own values.
  expect([squat, row]).toEqual([
    [12, 12, 8],
    [12, 10, 8],
  ]);
});

test('a group is done when every exercise of every round is', () => {
  const all = Object.fromEntries(
    [2, 3, 4, 5, 6, 7].map((position) => [position, { status: 'Done' as const }]),
  );
  expect(groupOf(changeAt(all)).done).toBe(true);
  expect(groupOf(changeAt({ ...all, 6: { status: 'DoneAsModified' } }))).toMatchObject({
    done: true,
    physicalActivities: [{ status: 'DoneAsModified' }, { status: 'Done' }],
  });
  // Two done rounds still give the row a done status of its own, but the group also needs the
  // third.
  expect(groupOf(changeAt({ ...all, 7: { status: 'ToDo' } })).done).toBe(false);
});

test('a group goes by its class, its own name or its kind', () => {
  const titles = (changes: Partial<PlatformActivityGroup>) => {
    const { title, subtitle } = groupOf({
      ...wire,
      physicalActivitiesGroups: wire.physicalActivitiesGroups!.map((group) => ({ ...group, ...changes })),
    });
    return [title, subtitle];
  };
  expect(titles({ groupType: 'Superset' })).toEqual(['Super set', 'Super set']);
  expect(titles({ name: 'Legs' })).toEqual(['Legs', 'Circuit']);
  // The class name wins over the group's own name, which in turn won over the kind above.
  expect(titles({ name: 'Legs', extData: { kvc_calendareventname: 'Monday class' } })[0]).toBe(
    'Monday class',
  );
});

// An empty text and a count of 0 pass for missing: the calories come from '300 kcal' and the count
// from the second counter, 6. Where both texts are filled, the short one wins, so the duration is
// 45 and not 46.
test('durations are bare numbers; the groups’ own count of exercises comes first', () => {
  expect(
    load({
      ...wire,
      displayDurationShort: '45 min',
      displayCaloriesShort: '',
      displayCalories: '300 kcal',
      displayDuration: '46 minutes',
      displayDurationDoneShort: '40 min',
      physicalActivitiesGroupedCounter: 0,
      physicalActivitiesCounter: 6,
      workoutSessionStatus: 'Current',
      startedOn: '2030-01-02 08:00:00+01:00',
      closedOn: '2030-01-02',
    }),
  ).toMatchObject({
    duration: '45',
    calories: '300',
    doneDuration: '40',
    doneCalories: undefined,
    physicalActivitiesCount: 6,
    inProgress: true,
    startedOn: new Date(2030, 0, 2, 8),
    closedOn: new Date(2030, 0, 2),
  });
});
