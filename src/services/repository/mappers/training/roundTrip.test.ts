/*
 * Checks that a programme survives loading and saving. Each case starts from a platform record,
 * passes through load and mapSaveTrainingProgramRequest, and is compared with a request that
 * asSent writes straight from the record, so the expectation does not depend on the mappers. Two
 * tests share a table of untouched programmes, once in the given order and once with the lists
 * reversed. A third makes one edit at a time and expects everything around it to stay as it was.
 */
import { PhysicalProperty } from '@/services/domain/physicalProperty';
import { knownRows } from '@/services/domain/testing/knownRows';
import type { TrainingProgram } from '@/services/domain/trainingPrograms';
import type { WorkoutItem, WorkoutSession } from '@/services/domain/workouts';

import { mapGetUserTrainingProgramResponse, type PlatformProgram } from './program';
import type { PlatformProperty, PlatformStep } from './records';
import { mapSaveTrainingProgramRequest } from './saveRequest';
import type { PlatformSession } from './session';
import { exercise, frozen, inRounds, session, sets, transpose, values } from './testing/platformTraining';

// A programme is loaded whole and saved whole, whatever was edited in it: what nobody touched must go back as it came.

const program = (...workoutSessions: PlatformSession[]): PlatformProgram => ({
  id: 'programme',
  name: 'Autumn',
  description: 'Back to strength',
  nutritionalTips: 'Drink',
  lifestyleTips: 'Sleep',
  pictureUrl: 'https://pictures.example/autumn.png',
  editMode: 'Edit',
  progressionsEnabled: true,
  specificGoal: { specificGoalType: 'Strength', name: 'Strength' },
  expertiseLevel: { expertiseLevelType: 'Advanced', name: 'Advanced' },
  workoutRotationMode: { workoutRotationModeType: 'Cyclical', name: 'Cyclical' },
  validityPeriod: { expirationMode: 'ByWeeks', expirationValue: 8 },
  targetWorkouts: 3,
  workoutSessions,
});

/** What the platform must get for a record of its own, written down without any rule of the app. */
const asSent = ({ physicalActivities = [], physicalActivitiesGroups = [], ...session }: PlatformSession) => ({
  id: session.id,
  name: session.displayName,
  sessionType: session.sessionType,
  physicalActivities: physicalActivities.map((activity) => {
    // An activity without a prescription still has to be sent with empty lists of values and
    // steps.
    const { properties = [], steps = [], ...prescription } = activity.displayPrescibedPhysicalActivity ?? {};
    // Of a value only the name, unit and number or text go back; display names and formatted texts
    // do not.
    const sendValue = ({ name, unitOfMeasure, displayValue }: PlatformProperty) => ({
      name,
      um: unitOfMeasure,
      value: displayValue,
    });
    // A missing target is expected as IsoReps, and missing step groups as an empty list. Steps are
    // numbered by their place in the list, whatever position the record had, and only their values
    // carry additionalWeight.
    return {
      physicalActivityId: activity.physicalActivityId,
      notes: activity.notes,
      position: activity.position,
      extData: activity.extData,
      physicalActivityData: {
        target: prescription.target ?? 'IsoReps',
        strategy: prescription.strategy,
        executionMode: prescription.executionMode,
        analitics: activity.analitics,
        data: properties.map(sendValue),
        steps: steps.map((step, position) => ({
          position,
          extData: step.extData,
          target: step.target,
          userInstructions: step.userInstructions,
          stepData: (step.properties ?? []).map((property) => ({
            ...sendValue(property),
            additionalWeight: property.additionalWeight,
          })),
        })),
        stepGroups: prescription.stepGroups ?? [],
      },
    };
  }),
  physicalActivitiesGroups: physicalActivitiesGroups.map((group) => ({
    ...group,
    targetTime: group.targetTime || null,
    rounds: (group.rounds ?? []).map(({ round = [] }) => ({ round: round.map(Number) })),
  })),
});

/**
 * Positions follow from the order of the arguments and start at 1, while each session keeps its
 * id. Passing day2 before day1 thus describes swapped sessions without any further change.
 */
const asSentSessions = (...sessions: PlatformSession[]) =>
  sessions.map((one, index) => ({ ...asSent(one), position: index + 1 }));

/**
 * The assertion holds because the records made above have keys, and only an empty answer is loaded
 * without a programme.
 */
const load = (wire: PlatformProgram): TrainingProgram =>
  frozen(mapGetUserTrainingProgramResponse({ userTrainingProgramDetails: frozen(wire) }).trainingProgram!);

/**
 * The two sets differ in both repetitions and weight, so sets that were swapped or merged would
 * show up.
 */
const press = exercise({ steps: sets({ IsoReps: 12, IsoWeight: 40 }, { IsoReps: 10, IsoWeight: 45 }) });
const row = exercise({ properties: values({ IsoWeight: 30 }), steps: sets({ IsoReps: 15 }) });
/**
 * All values belong to the exercise itself, without steps. Notes, extData and analitics are there
 * to be carried through unread.
 */
const bike = exercise(
  { target: 'Duration', properties: values({ Duration: 20, Level: 8 }) },
  { isCardio: true, notes: 'Easy', extData: { kvc_default_rep_duration: '4' }, analitics: [{ id: 7 }] },
);

/**
 * One activity for each round, with 20, 15 and 10 repetitions in a step of its own.
 */
const pushUps = inRounds(
  exercise({}, { notes: 'Elbows in' }),
  ...[20, 15, 10].map((IsoReps) => ({ steps: sets({ IsoReps }) })),
);
/**
 * Here the rounds differ in the values of the whole exercise, with distances of 500, 400 and 300
 * and no steps.
 */
const rower = inRounds(
  exercise({ target: 'HDistance' }, { isCardio: true }),
  ...[500, 400, 300].map((HDistance) => ({ properties: values({ HDistance, Level: 5 }) })),
);
/**
 * Three equal rounds, with weight on the exercise and repetitions in the step, so both places are
 * covered at once.
 */
const lunges = inRounds(
  exercise({}, { equalRoundsWorkloads: true, minStep: 1, maxStep: 1 }),
  ...[1, 2, 3].map(() => ({ properties: values({ IsoWeight: 12.5 }), steps: sets({ IsoReps: 12 }) })),
);
/**
 * The exercises above are lists of rounds, while a group lists the exercises of each round;
 * transpose swaps the two, so the first round gets the first entry of each. The target time of 0
 * is expected back as null.
 */
const circuit = {
  groupType: 'Circuit',
  name: 'Burner',
  roundTimes: 3,
  restTime: 15,
  roundRestTime: 60,
  transitionTime: 5,
  workTime: 45,
  targetTime: 0,
  rounds: transpose(pushUps, rower, lunges),
};
/**
 * Both rounds hold the very same objects, unlike the circuit, and the target time of 30 has to go
 * back unchanged.
 */
const superset = {
  groupType: 'Superset',
  name: 'Arms',
  roundTimes: 2,
  targetTime: 30,
  rounds: [
    [press, row],
    [press, row],
  ],
};

/**
 * The speed grows with the position, 8 for the first step and 9 for the second, so that steps in
 * the wrong order are noticed. Fields given by a case come last and override these defaults.
 */
const steps = (...list: Partial<PlatformStep>[]): PlatformStep[] =>
  list.map((step, position) => ({
    position,
    properties: values({ Duration: 2.5, Speed: 8 + position }),
    ...step,
  }));

/**
 * Both tests below run over this table, so a programme added here is checked in the given order
 * and reversed.
 */
const programmes: [name: string, programme: PlatformProgram][] = [
  ['without sessions', program()],
  ['with an empty session', program(session('1'))],
  ['single exercises', program(session('1', press, row, bike), session('2', bike), session('3', row, press))],
  ['a group among single ones', program(session('1', bike, circuit, row), session('2', press, superset))],
  ['groups side by side', program(session('1', circuit, superset, circuit), session('2', superset, bike))],
  [
    'groups of other kinds',
    program(
      session(
        '1',
        { groupType: 'Sequence', name: 'Warm-up', roundTimes: 1, rounds: [[bike, row]] },
        { groupType: 'Tarvix', name: 'Room 2', roundTimes: 2, rounds: [[press], [press]] },
        row,
        { groupType: 'VideoBlock', name: 'Stretching', roundTimes: 1, rounds: [[exercise(undefined)]] },
      ),
    ),
  ],
  [
    'every strategy and execution mode',
    program(
      session(
        '1',
        ...[
          'PyramidalAscending',
          'PyramidalDescending',
          'RestPause',
          'Stripping',
          'Contrast',
          'SuperSlow',
        ].map((strategy, index) =>
          exercise({
            strategy,
            executionMode: String(index + 1),
            steps: sets({ IsoReps: 12, IsoWeight: 20 }, { IsoReps: 8, IsoWeight: 25, RestTime: 90 }),
          }),
        ),
      ),
    ),
  ],
  [
    'every property',
    program(
      session(
        '1',
        exercise({
          properties: values({ ExecutionMode: 'Elastic', Profile: 3 }),
          steps: Object.values(PhysicalProperty).map((kind, index) => ({
            position: index,
            properties: values({ [kind]: index / 2 }),
          })),
        }),
      ),
    ),
  ],
  [
    'a run in named parts, with words for every step',
    program(
      session(
        '1',
        exercise(
          {
            target: 'Duration',
            steps: steps(
              { userInstructions: 'Walk' },
              { target: 'Speed', extData: { zone: '2' } },
              { userInstructions: 'Run' },
            ),
            stepGroups: [
              { name: 'Warm-up', position: 0, stepStart: 1, stepEnd: 2, libraryId: 'w', rounds: 1 },
              { name: 'Run', position: 1, stepStart: 3, stepEnd: 3, videoUrl: 'v.mp4', pictureUrl: 'p.png' },
            ],
          },
          { physicalActivityType: 'CardioAdvancedProfile', isCardio: true },
        ),
      ),
    ),
  ],
  [
    'weights on top of a stack',
    program(
      session(
        '1',
        exercise({
          steps: [
            { position: 0, properties: [{ ...values({ IsoWeight: 40 })[0]!, additionalWeight: true }] },
            { position: 1, properties: [{ ...values({ IsoWeight: 40 })[0]!, additionalWeight: false }] },
            { position: 2, properties: [{ ...values({ IsoWeight: 40 })[0]!, additionalWeight: 2.5 }] },
          ],
        }),
      ),
    ),
  ],
  [
    'rounds that differ in more than their values',
    program(
      session('1', row, {
        groupType: 'Circuit',
        name: 'Hills',
        roundTimes: 2,
        rounds: transpose(
          inRounds(
            exercise({}, { notes: 'Uphill' }),
            { steps: steps({ userInstructions: 'Jog' }, {}) },
            { strategy: 'RestPause', target: 'Speed', steps: steps({ extData: { zone: '3' } }) },
          ),
          [press, { ...press, notes: 'Now heavy', analitics: 'x' }],
        ),
      }),
    ),
  ],
];

// Sessions are split off because their expectation is worked out from the record, whereas the
// other fields are written out by hand.
test.each(programmes)('%s: saved as loaded', (_, wire) => {
  const { workoutSessions, ...request } = mapSaveTrainingProgramRequest(load(wire));
  // Goal, level and rotation go back as bare types without their names, and the validity period is
  // flattened into two fields. An additional defined field would fail the test, but toEqual treats
  // an undefined one as absent.
  expect(request).toEqual({
    userTrainingProgramId: 'programme',
    name: 'Autumn',
    description: 'Back to strength',
    nutritionalTips: 'Drink',
    lifestyleTips: 'Sleep',
    pictureUrl: 'https://pictures.example/autumn.png',
    editMode: 'Edit',
    progressionsEnabled: true,
    specificGoalType: 'Strength',
    workoutRotationModeType: 'Cyclical',
    expertiseLevelType: 'Advanced',
    expirationMode: 'ByWeeks',
    expirationValue: 8,
    targetWorkoutPerWeek: 3,
  });
  expect(workoutSessions).toEqual(asSentSessions(...wire.workoutSessions!));
});

test.each(programmes)('%s: the order of the records says nothing, their positions do', (_, wire) => {
  // The lists are copied first, since reverse works in place and would change the table shared by
  // the tests. The sessions themselves keep their order.
  const shuffled = wire.workoutSessions!.map((one) => ({
    ...one,
    physicalActivities: [...one.physicalActivities!].reverse(),
    physicalActivitiesGroups: [...one.physicalActivitiesGroups!].reverse(),
  }));
  // Comparing with the request of the ordered record is enough, as the test above ties that one to
  // the expected form.
  expect(mapSaveTrainingProgramRequest(load({ ...wire, workoutSessions: shuffled }))).toEqual(
    mapSaveTrainingProgramRequest(load(wire)),
  );
});

type Sessions = TrainingProgram['workoutSessions'];
/**
 * Rows of this type can be destructured below without assertions, which plain arrays need, as in
 * circuit.rounds[2]!.
 */
type Known<Row> = ReturnType<typeof knownRows<Row>>;

/**
 * Applies an edit to the items of the first session only. New objects are built around the change
 * and the other sessions are passed on as they are, so the loaded programme itself is not altered.
 */
const changeItems = (change: (items: Known<WorkoutItem>) => WorkoutItem[]) => {
  return ([first, ...others]: Known<WorkoutSession>): Sessions => [
    { ...first, workoutItems: change(knownRows(first.workoutItems)) },
    ...others,
  ];
};

/**
 * Single exercises and groups alternate, so that deleting or moving any item shifts the positions
 * of both sorts.
 */
const day1 = session('1', bike, circuit, row, superset);
const day2 = session('2', press, circuit);
/**
 * What is expected after the first set of press has been copied: 12 repetitions with 40 twice,
 * then 10 with 45. One change gives one activity, hence the first entry.
 */
const pressWithThreeSets = inRounds(press, {
  steps: sets({ IsoReps: 12, IsoWeight: 40 }, { IsoReps: 12, IsoWeight: 40 }, { IsoReps: 10, IsoWeight: 45 }),
})[0]!;

// Each row has a name, an edit of the loaded sessions and the platform sessions that should come
// out, built anew as if they had been so from the start. For the additional round, only the count
// is raised from 3 to 4; saving has to supply the round itself by repeating the last one.
test.each<[string, (sessions: Known<WorkoutSession>) => Sessions, PlatformSession[]]>([
  ['a session deleted', ([, second]) => [second], [day2]],
  ['sessions swapped', ([first, second]) => [second, first], [day2, day1]],
  [
    'an exercise deleted before a group',
    changeItems(([, ...items]) => items),
    [session('1', circuit, row, superset), day2],
  ],
  [
    'a group deleted',
    changeItems(([first, , ...items]) => [first, ...items]),
    [session('1', bike, row, superset), day2],
  ],
  [
    'an exercise moved behind the groups',
    changeItems(([first, ...items]) => [...items, first]),
    [session('1', circuit, row, superset, bike), day2],
  ],
  [
    'a group moved to the front',
    changeItems(([first, second, third, last]) => [last, first, second, third]),
    [session('1', superset, bike, circuit, row), day2],
  ],
  [
    'a round more, like the last one',
    changeItems(([first, second, ...items]) => [
      first,
      { ...second, group: { ...second.group!, rounds: 4 } },
      ...items,
    ]),
    [
      session(
        '1',
        bike,
        { ...circuit, roundTimes: 4, rounds: [...circuit.rounds, circuit.rounds[2]!] },
        row,
        superset,
      ),
      day2,
    ],
  ],
  [
    'a set copied, its old place with it',
    ([first, second]) => {
      const [item, ...items] = knownRows(second.workoutItems);
      const { prescribed, ...activity } = item.physicalActivities[0]!;
      const [set, ...sets] = knownRows(prescribed!.steps);
      // The same set object stands in the list twice, with the same id. Saving therefore has to
      // number the steps by their place, as 0, 1 and 2, and not by anything they carry.
      const physicalActivities = [
        { ...activity, prescribed: { ...prescribed!, steps: [set, set, ...sets] } },
      ];
      return [first, { ...second, workoutItems: [{ ...item, physicalActivities }, ...items] }];
    },
    [day1, session('2', pressWithThreeSets, circuit)],
  ],
])('%s: everything else is saved as loaded', (_, change, expected) => {
  // Each case loads the programme anew, so edits do not add up.
  const loaded = load(program(day1, day2));
  const changed = { ...loaded, workoutSessions: change(knownRows(loaded.workoutSessions)) };
  // Both sessions are compared in full, so a side effect on the one that was not edited fails the
  // test as well.
  expect(mapSaveTrainingProgramRequest(changed).workoutSessions).toEqual(asSentSessions(...expected));
});
