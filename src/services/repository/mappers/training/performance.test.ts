/*
 * Checks how performed values are set beside prescribed ones, by sending made-up platform
 * activities through mapPhysicalActivity. The helper perform builds the activity and returns its
 * performance, in which leftValue is what was done and rightValue what was prescribed. The table
 * covers values for the whole exercise that are derived from steps; the later tests cover the rows
 * of single sets and the special treatment of repetitions and exertion.
 */
import type { PhysicalActivity } from '@/services/domain/workouts';

import { mapPhysicalActivity } from './activity';
import type { PlatformActivity, PlatformPrescription, PlatformProperty } from './records';
import { exercise, sets, values } from './testing/platformTraining';

/**
 * Adds the display format: durations as times, everything else with one decimal, which is why an
 * expected speed can read 9.1.
 */
const timed = (property: PlatformProperty): PlatformProperty =>
  property.physicalProperty === 'Duration'
    ? { ...property, measurementUnitFormat: 'FrmtTimeShort' }
    : { ...property, measurementUnitFormat: 'FrmtSingle1Digit', numberOfDecimals: 1 };

type Values = Parameters<typeof values>[0];

/** An exercise prescribed in steps that was done as told. */
function perform(
  prescription: PlatformPrescription,
  performed: { exercise?: Values; steps?: Values[] },
  activity: Partial<PlatformActivity> = {},
): NonNullable<PhysicalActivity['performed']> {
  const steps = prescription.steps?.map((step) => ({ ...step, properties: step.properties?.map(timed) }));
  const data = {
    data: values(performed.exercise ?? {}).map(timed),
    steps: performed.steps?.map((step) => ({ data: values(step) })),
  };
  // The overrides come last, so a test can replace any field set before them, as with isCardio.
  return mapPhysicalActivity({
    ...exercise({ ...prescription, steps }),
    position: 1,
    performedPhysicalActivity: { data, doneOn: '2030-01-02 08:30:00', notes: 'Fine' },
    ...activity,
  }).performed!;
}

const prescribedOf = (performed: PhysicalActivity['performed']) =>
  Object.fromEntries(
    performed!.properties.map(({ physicalProperty, rightValue }) => [physicalProperty, rightValue]),
  );

const byDuration = (...steps: Values[]) => ({ target: 'Duration', steps: sets(...steps) });

// In the first case 10 + 10 + 20 minutes give 2400 seconds. The speed is (10×8 + 10×10 + 20×12) /
// 40 = 10.5, and 10.5 an hour for 40 minutes makes a distance of 7. In the second, the step
// without a speed counts as 0 for its 5 minutes: (80 + 0 + 240) / 35 is about 9.1. In the third,
// the average is (80 + 100) / 20 = 9. In the last, the exercise's own 9 beats the 8 of its step.
test.each<[string, PlatformPrescription, Values, Record<string, number | undefined>]>([
  [
    'durations add up, speeds are averaged by them, and the distance follows',
    byDuration({ Duration: 10, Speed: 8 }, { Duration: 10, Speed: 10 }, { Duration: 20, Speed: 12 }),
    { Duration: 41, Speed: 11, HDistance: 7.2 },
    { Duration: 2400, Speed: 10.5, HDistance: 7 },
  ],
  [
    'a step without a speed takes none from its neighbours',
    byDuration({ Duration: 10, Speed: 8 }, { Duration: 5 }, { Duration: 20, Speed: 12 }),
    { Speed: 9 },
    { Speed: 9.1 },
  ],
  [
    'an average is compared with the prescribed value, but no distance follows from it',
    byDuration({ Duration: 10, Speed: 8 }, { Duration: 10, Speed: 10 }),
    { Duration: 20, AvgSpeed: 9, HDistance: 3 },
    { Duration: 1200, AvgSpeed: 9, HDistance: undefined },
  ],
  [
    'repetitions add up, weights do not',
    { steps: sets({ IsoReps: 12, IsoWeight: 20 }, { IsoReps: 8, IsoWeight: 25 }) },
    { IsoReps: 18, IsoWeight: 22 },
    { IsoReps: 20, IsoWeight: undefined },
  ],
  [
    'what the exercise itself prescribes comes first',
    { ...byDuration({ Duration: 10, Speed: 8 }), properties: values({ Speed: 9 }) },
    { AvgSpeed: 9.4 },
    { AvgSpeed: 9 },
  ],
])('%s', (_, prescription, performed, expected) => {
  // toEqual treats an undefined value like a missing key, so an expected undefined means that
  // nothing is prescribed.
  expect(prescribedOf(perform(prescription, { exercise: performed }, { isCardio: true }))).toEqual(expected);
});

test('performed sets are followed by those still to do, unless it is cardio', () => {
  // Four sets are prescribed and two performed, the second with 9 repetitions instead of 10.
  const prescription = { steps: sets(...[12, 10, 8, 6].map((IsoReps) => ({ IsoWeight: 40, IsoReps }))) };
  const performed = {
    steps: [
      { IsoReps: 12, IsoWeight: 40 },
      { IsoReps: 9, IsoWeight: 40 },
    ],
  };
  const rows = (activity?: Partial<PlatformActivity>) =>
    perform(prescription, performed, activity).steps.map(({ done, properties }) => [
      done,
      ...properties.map(({ leftValue, rightValue }) => [leftValue, rightValue]),
    ]);
  const done = [
    [true, [12, 12], [40, 40]],
    [true, [9, 10], [40, 40]],
  ];
  // Sets still to do show 0 as performed beside the prescribed 8 and 6.
  expect(rows()).toEqual([...done, [false, [0, 8], [0, 40]], [false, [0, 6], [0, 40]]]);
  expect(rows({ isCardio: true })).toEqual(done);
  // With no set performed there are no rows at all, not even the four still to do.
  expect(perform(prescription, {}).steps).toEqual([]);
});

test('a timed step needs no repetitions; the exertion is no value among others', () => {
  // The step has both a duration and repetitions, and only the duration may remain.
  const performed = perform({}, { exercise: { RPE: 7, Calories: 90 }, steps: [{ Duration: 1, IsoReps: 5 }] });
  expect(performed).toMatchObject({ RPE: 7, notes: 'Fine', doneOn: new Date(2030, 0, 2, 8, 30) });
  expect(performed.properties.map(({ physicalProperty }) => physicalProperty)).toEqual(['Calories']);
  expect(performed.steps[0]!.properties.map(({ physicalProperty }) => physicalProperty)).toEqual([
    'Duration',
  ]);
  // An exertion that is no number can't fill the RPE field and stays among the properties instead.
  expect(perform({}, { exercise: { RPE: 'hard' } })).toMatchObject({
    RPE: undefined,
    properties: [{ physicalProperty: 'RPE' }],
  });
});
