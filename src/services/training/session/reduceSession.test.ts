/*
 * Replays lists of events through `reduceSession` and checks what an open session then shows, what
 * it would lose and whose changes were overruled. A small platform fixture goes through the real
 * mapper to make sessions, and helpers turn edits, loads and saves into events. `run` folds those
 * events over a state, by default one whose `platform` and `shown` say the same, and `draw` turns
 * the result into one short string per exercise. Since the state is carried from event to event,
 * the order within a list is part of each case. Several tests feed a result back into `run` to
 * show that a repeated load changes nothing more.
 */
import type { PhysicalProperty } from '@/services/domain/physicalProperty';
import { knownRows } from '@/services/domain/testing/knownRows';
import type { PhysicalActivity, WorkoutSession } from '@/services/domain/workouts';
import type { PlatformActivity, PlatformPrescription } from '@/services/repository/mappers/training/records';
import { mapTrainingProgramWorkoutSession } from '@/services/repository/mappers/training/session';
import {
  type Entry,
  type Exercise,
  exercise,
  frozen,
  inRounds,
  session,
  sets,
  transpose,
  values,
} from '@/services/repository/mappers/training/testing/platformTraining';

import { findExercise } from './exercises';
import { isSamePrescription } from './isSamePrescription';
import { getWorkoutSessionNotes } from './notes';
import { getUnsavedItems, type OpenSession, reduceSession, type SessionEvent } from './reduceSession';

const press = exercise({ steps: sets({ IsoReps: 12 }, { IsoReps: 12 }) });
/**
 * Three rounds of one set of 10 repetitions, drawn as '10 10 10'. The flag is all that separates
 * the squats from the lunges: with it, an edit in one round spreads to the others still to do;
 * without it, the edit stays in its round.
 */
const rounds = (equalRoundsWorkloads = false) =>
  inRounds(
    exercise({}, { equalRoundsWorkloads }),
    ...[10, 10, 10].map((IsoReps) => ({ steps: sets({ IsoReps }) })),
  );
const squat = rounds();
const lunge = rounds(true);

/**
 * Each argument is one exercise as a list of its rounds, and `transpose` turns that into rounds of
 * exercises. Squats and lunges therefore alternate, which gives the squats positions 2, 4 and 6.
 * `roundTimes` is fixed, so an exercise must come with three rounds.
 */
const circuitOf = (...exercises: Exercise[][]): Entry => ({
  groupType: 'Circuit',
  roundTimes: 3,
  rounds: transpose(...exercises),
});
const circuit = circuitOf(squat, lunge);
const plank = exercise({ steps: sets({ Duration: 1 }) });

/** Presses at 1; squats at 2, 4 and 6, lunges at 3, 5 and 7, in equal rounds; a plank at 8. */
const wire = session('1', press, circuit, plank);

/**
 * `changes` is keyed by position on the wire, so one round of a circuit can be changed alone. The
 * merge is shallow: a prescription given here replaces the whole one, and a helper that wants to
 * keep the other fields has to spread them itself.
 */
const load = (changes: Record<number, Partial<PlatformActivity>> = {}): WorkoutSession =>
  frozen(
    mapTrainingProgramWorkoutSession({
      ...wire,
      physicalActivities: wire.physicalActivities!.map((one) => ({ ...one, ...changes[one.position] })),
    }),
  );

/**
 * At a position in the circuit this finishes one round only: `{ 2: done(10) }` puts the first
 * squat round in brackets. At position 1 it finishes the whole press, both sets.
 */
const done = (IsoReps: number, notes?: string): Partial<PlatformActivity> => ({
  status: 'Done',
  performedPhysicalActivity: { data: { steps: [{ data: values({ IsoReps }) }] }, notes },
});
/**
 * Replaces the prescription as a whole, target included: `{ 8: prescribed(2) }` turns the plank
 * from a duration of 1 into 2 repetitions, drawn as '2'.
 */
const prescribed = (IsoReps: number): Partial<PlatformActivity> => ({
  displayPrescibedPhysicalActivity: { target: 'IsoReps', steps: sets({ IsoReps }) },
});

/**
 * Keeps the rest of the press's prescription, so only its sets differ. The number of arguments is
 * the number of sets: (12) means the second was deleted, (12, 15) that it was changed, (12, 12,
 * 12) that one was added.
 */
const repetitions = (...all: number[]): Partial<PlatformActivity> => ({
  displayPrescibedPhysicalActivity: {
    ...press.displayPrescibedPhysicalActivity,
    steps: sets(...all.map((IsoReps) => ({ IsoReps }))),
  },
});

/**
 * Just what `set` and `valueOf` need, so that both work on sets as well as on rounds.
 */
type Property = { physicalProperty: PhysicalProperty; displayValue?: string | number };
/** Its first value. */
const set = (list: { properties: Property[] }[], index: number, displayValue: number) =>
  list.map((one, place) =>
    place === index
      ? { ...one, properties: [{ ...one.properties[0]!, displayValue }, ...one.properties.slice(1)] }
      : one,
  );

/** What a page does: in a group it holds a copy for one round, at that round's position. */
const typed = (position: number, value: number, index = 0): SessionEvent => ({
  type: 'changed',
  position,
  // The edit is applied to the exercise as it is when the event is reduced, so it builds on
  // whatever earlier events have left there.
  change: (latest) => {
    const { steps, rounds: all } = latest.prescribed!;
    // `index` counts rounds where the exercise has them and sets otherwise, so in a group it has
    // to agree with `position`: the squats at 4 are round index 1.
    const change = all ? { rounds: set(all, index, value) } : { steps: set(steps, index, value) };
    // The copy carries the position of its round, not that of the exercise. The reducer must not
    // take that over, or squats edited at 6 would no longer stand at 2.
    return { ...latest, position, prescribed: { ...latest.prescribed!, ...change } } as PhysicalActivity;
  },
});
type Steps = NonNullable<PhysicalActivity['prescribed']>['steps'];
/** Sets of the press are ticked, deleted or added. */
const withSets = (edit: (steps: Steps) => Steps): SessionEvent => ({
  type: 'changed',
  position: 1,
  change: ({ prescribed: known, ...latest }) => ({
    ...latest,
    prescribed: { ...known!, steps: edit(known!.steps) },
  }),
});
/**
 * The copy takes over everything of the second set except its id, so its number and its tick are
 * those of the original until the reducer settles them.
 */
const withSet = withSets((steps) => [...steps, { ...steps[1]!, id: 'new' }]);
const noted = (position: number, notes: string): SessionEvent => ({ type: 'noted', position, notes });
const loaded = (changes: Record<number, Partial<PlatformActivity>> = {}): SessionEvent => ({
  type: 'loaded',
  session: load(changes),
});

const done8 = { 8: done(1) };
const saving: SessionEvent = { type: 'saving' };
/**
 * The item is the press of a fresh load, so it arrives with a position that is already taken.
 * Appended behind the plank at 8 it becomes 9, which is where `typed(9, 30)` finds it.
 */
const add: SessionEvent = { type: 'added', item: load().workoutItems[0]! };

/**
 * `platform` and `shown` start as two separate loads with the same content, so nothing is unsaved
 * at first. Pass `from` to go on from an earlier result.
 */
const run = (events: SessionEvent[], from: OpenSession = { platform: load(), shown: load() }) =>
  events.reduce((open, event) => frozen(reduceSession(open, event)), from);

/**
 * Only the first property counts: a set of repetitions and weight is drawn by its repetitions
 * alone, so tests about weight have to read the properties themselves.
 */
const valueOf = ({ properties }: { properties: Property[] }) => properties[0]?.displayValue;
/** Of every exercise its sets or rounds; one that is done in brackets. */
const draw = ({ workoutItems }: WorkoutSession) =>
  workoutItems
    .flatMap((item) => item.physicalActivities)
    .map(({ prescribed: plan, performed }) =>
      (plan?.rounds ?? plan?.steps ?? [])
        .map((one, index) => {
          // Rounds are done one by one, while an exercise without rounds is done as a whole as
          // soon as it has `performed`.
          const isDone = plan?.rounds ? performed?.rounds?.[index]!.done : performed;
          return isDone ? `(${valueOf(one)})` : valueOf(one);
        })
        .join(' '),
    );

// The strings stand for press, squats, lunges and plank, in that order, with an added exercise
// fifth. In the case with a reload, the press goes from '12 12' to '12 12 12' and '30 12 12'. The
// colleague's 15 then lands on the second set, and the set added here stays last: '30 15 12'.
test.each<[string, SessionEvent[], string[]]>([
  [
    'a value stands while a machine reports another exercise',
    [typed(1, 30), loaded({ 8: done(1) })],
    ['30 12', '10 10 10', '10 10 10', '(1)'],
  ],
  [
    'what has results is the platform’s',
    [typed(1, 30), loaded({ 1: done(12) })],
    ['(12) (12)', '10 10 10', '10 10 10', '1'],
  ],
  [
    'an edit in round 2 stands when round 1 gets done',
    [typed(4, 15, 1), loaded({ 2: done(10) }), typed(6, 8, 2)],
    ['12 12', '(10) 15 8', '10 10 10', '1'],
  ],
  [
    'equal rounds: an edit in any round goes to all that are still to do',
    [loaded({ 3: done(10) }), typed(5, 15, 1)],
    ['12 12', '10 10 10', '(10) 15 15', '1'],
  ],
  [
    'what the platform has changed comes in beside what is unsent',
    [typed(1, 30), loaded({ 8: prescribed(2) })],
    ['30 12', '10 10 10', '10 10 10', '2'],
  ],
  [
    'a colleague’s change of another set, too',
    [typed(1, 30), loaded({ 1: repetitions(12, 15) })],
    ['30 15', '10 10 10', '10 10 10', '1'],
  ],
  [
    'a value stands though a colleague has deleted its set',
    [typed(1, 30, 1), loaded({ 1: repetitions(12) })],
    ['12 30', '10 10 10', '10 10 10', '1'],
  ],
  [
    'a colleague’s change of a set stands though another one was deleted here',
    [withSets(([first]) => [first!]), loaded({ 1: repetitions(15, 12) })],
    ['15', '10 10 10', '10 10 10', '1'],
  ],
  [
    'and though one was added',
    [withSet, loaded({ 1: repetitions(15, 12) })],
    ['15 12 12', '10 10 10', '10 10 10', '1'],
  ],
  [
    'nor does a value move to another set then, when a colleague changes one after a reload',
    [withSet, typed(1, 30), loaded(), loaded({ 1: repetitions(12, 15) })],
    ['30 15 12', '10 10 10', '10 10 10', '1'],
  ],
  [
    'an exercise that was added stays behind whatever the platform has',
    [add, loaded({ 8: prescribed(2) }), typed(9, 30)],
    ['12 12', '10 10 10', '10 10 10', '2', '30 12'],
  ],
  [
    '"Do not save" in a group leaves the other items alone',
    [typed(1, 30), typed(2, 15), { type: 'dropped', itemIds: ['group 2'] }],
    ['30 12', '10 10 10', '10 10 10', '1'],
  ],
  ['"Do not save" of all', [typed(1, 30), typed(2, 15), { type: 'dropped' }], draw(load())],
])('%s', (_, events, expected) => expect(draw(run(events).shown)).toEqual(expected));

// Both sides start at 10 repetitions with 40. Here the repetitions become 8 and the platform
// brings 50, so the set must end as 8 with 50. Position 1 tests this on a set, position 2 on a
// round.
test('of a set or round that a colleague has changed, too, each value counts by itself', () => {
  const lifted = (IsoWeight: number) => {
    const steps = sets({ IsoReps: 10, IsoWeight });
    const plan = { displayPrescibedPhysicalActivity: { ...press.displayPrescibedPhysicalActivity, steps } };
    return load({ 1: plan, 2: plan });
  };
  const session = lifted(50);
  const open = { platform: lifted(40), shown: lifted(40) };
  const { shown } = run([typed(1, 8), typed(2, 8), { type: 'loaded', session }], open);
  const valuesOf = (position: number) => {
    const { rounds: all, steps } = findExercise(shown, position)!.prescribed!;
    return (all ?? steps)[0]!.properties.map(({ displayValue }) => displayValue);
  };
  expect([valuesOf(1), valuesOf(2)]).toEqual([
    [8, 50],
    [8, 50],
  ]);
});

const row = exercise({ steps: sets({ IsoReps: 5 }) });

// `theirs` is the colleague's whole session in its new order, numbered afresh, so an exercise can
// arrive at another position than the one typed at. `overruled` lists positions as they are known
// here, and is empty where both changes fit together.
test.each<[string, SessionEvent, theirs: Entry[], string[], overruled?: number[]]>([
  ['moved it', typed(8, 3), [plank, circuit, press], ['3', '10 10 10', '10 10 10', '12 12']],
  [
    'added another one before it',
    typed(8, 3),
    [row, press, circuit, plank],
    ['5', '12 12', '10 10 10', '10 10 10', '3'],
  ],
  ['deleted the one before it', typed(2, 15), [circuit, plank], ['15 10 10', '10 10 10', '1']],
  ['replaced it', typed(1, 30), [row, circuit, plank], ['30 12', '5', '10 10 10', '10 10 10', '1'], [1]],
  [
    'taken it out of its circuit',
    typed(2, 15),
    [press, circuitOf(lunge), plank],
    ['12 12', '15 10 10', '10 10 10', '1'],
    [2],
  ],
])(
  'a value stays with its exercise, and that keeps its position, when a colleague has %s',
  (_, event, theirs, expected, overruled = []) => {
    const latest = frozen(mapTrainingProgramWorkoutSession(session('1', ...theirs)));
    const open = run([event, { type: 'loaded', session: latest }]);
    expect(draw(open.shown)).toEqual(expected);
    expect(open.overruled?.map(({ position }) => position)).toEqual(overruled);
    // The same event must reach the same exercise after the load: `typed(8, 3)` still means the
    // plank, even where it is now drawn first.
    expect(draw(run([event], open).shown)).toEqual(expected);
    // Compared by identity: loading the same session again has to return the very same `shown`,
    // not an equal copy.
    expect(run([{ type: 'loaded', session: latest }], open).shown).toBe(open.shown);
  },
);

// Results win over the 30 typed here, and the changed prescription of 15 is not reported, because
// what is done can no longer be overruled by a save.
test('nobody hears that somebody has changed what has results by now', () => {
  const { shown, overruled } = run([typed(1, 30), loaded({ 1: { ...prescribed(15), ...done(15) } })]);
  expect([draw(shown)[0], overruled]).toEqual(['(15)', []]);
});

/** The press by its strategy, with the repetitions and the load of each set. */
const pressed = (strategy: string, ...all: [IsoReps: number, IsoWeight: number][]) =>
  load({
    1: {
      displayPrescibedPhysicalActivity: {
        strategy,
        steps: sets(...all.map(([IsoReps, IsoWeight]) => ({ IsoReps, IsoWeight }))),
      },
    },
  });
const pressIn = (session: WorkoutSession) => findExercise(session, 1)!;
/**
 * `free` is where both sides start. Against it, `pyramid` changes the repetitions of both sets and
 * the load of the second.
 */
const [free, pyramid] = [pressed('Free', [12, 40], [11, 40]), pressed('Pyramid', [10, 40], [10, 45])];

// `both` is the expected merge; `undefined` means that the two can't be combined. In the first
// case 9 repetitions typed in set one go into the pyramid, giving 9 with 40 and 10 with 45. A
// typed load of 50 does not combine with it, so the press stays as it was here and is reported.
test.each<[string, mine: WorkoutSession, theirs: WorkoutSession, both: WorkoutSession | undefined]>([
  [
    'repetitions, and a pyramid',
    pressed('Free', [9, 40], [11, 40]),
    pyramid,
    pressed('Pyramid', [9, 40], [10, 45]),
  ],
  [
    'a pyramid, and repetitions',
    pyramid,
    pressed('Free', [12, 40], [9, 40]),
    pressed('Pyramid', [10, 40], [9, 45]),
  ],
  [
    'repetitions, and a strategy that leaves them as they are',
    pressed('Free', [9, 40], [11, 40]),
    pressed('SuperSlow', [12, 40], [11, 40]),
    pressed('SuperSlow', [9, 40], [11, 40]),
  ],
  ['a load, and a pyramid', pressed('Free', [12, 50], [11, 40]), pyramid, undefined],
  ['a pyramid, and another strategy', pyramid, pressed('SuperSlow', [12, 40], [11, 40]), undefined],
  ['a set, and a pyramid', pressed('Free', [12, 40], [11, 40], [11, 40]), pyramid, undefined],
  [
    'a load, and repetitions',
    pressed('Free', [12, 50], [11, 40]),
    pressed('Free', [9, 40], [11, 40]),
    pressed('Free', [9, 50], [11, 40]),
  ],
  [
    'a load, and the same',
    pressed('Free', [12, 50], [11, 40]),
    pressed('Free', [12, 45], [11, 40]),
    undefined,
  ],
  ['a value, and its set gone', pressed('Free', [12, 40], [11, 50]), pressed('Free', [12, 40]), undefined],
  [
    'a set gone, and a value of it',
    pressed('Free', [12, 40]),
    pressed('Free', [12, 40], [11, 50]),
    undefined,
  ],
])('%s stand side by side, or the user hears that theirs would go', (_, mine, theirs, both) => {
  // The change ignores what it is given and puts in the press of `mine` whole, so sets and
  // strategy can differ in one event.
  const events: SessionEvent[] = [
    { type: 'changed', position: 1, change: () => pressIn(mine) },
    { type: 'loaded', session: theirs },
  ];
  const { shown, overruled } = run(events, { platform: free, shown: free });
  // Without a merge, the user's own version has to remain on screen.
  expect(isSamePrescription(pressIn(shown), pressIn(both ?? mine))).toBe(true);
  expect(overruled?.map(({ position }) => position)).toEqual(both ? [] : [1]);
});

test('positions and records outlive edits and reloads', () => {
  const open = run([typed(6, 8, 2), loaded({ 2: done(10) })]);
  expect(open.shown.workoutItems[1]!.physicalActivities.map(({ position }) => position)).toEqual([2, 3]);
  const again = run([loaded({ 2: done(10) })], open);
  expect(again.shown).toBe(open.shown);
});

// `edit` is what happens here before the save, `saved` the repetitions the platform answers with,
// and `names` the set ids expected afterwards. Ids must follow the set and not its index: with the
// first of 10, 11, 12 deleted, the others stay '1' and '2'.
test.each<[string, (steps: Steps) => Steps, number[], string[]]>([
  ['was deleted and saved', ([, ...steps]) => steps, [11, 12], ['1', '2']],
  [
    'was added and saved',
    (steps) => [...steps, { ...steps[2]!, id: 'new' }],
    [10, 11, 12, 12],
    ['0', '1', '2', 'new'],
  ],
  ['was deleted by a colleague', (steps) => steps, [11, 12], ['1', '2']],
  ['was added by a colleague', (steps) => steps, [9, 10, 11, 12], [expect.any(String), '0', '1', '2']],
])('whoever types stays in their set when one %s, whatever is loaded', (_, edit, saved, names) => {
  const platform = load({ 1: repetitions(10, 11, 12) });
  const session = load({ 1: repetitions(...saved) });
  const namesIn = ({ shown }: OpenSession) =>
    shown.workoutItems[0]!.physicalActivities[0]!.prescribed!.steps.map(({ id }) => id);
  const open = run([withSets(edit), saving, { type: 'saved', sent: session }], { platform, shown: platform });
  expect(namesIn(open)).toEqual(names);
  const again = run([{ type: 'loaded', session }], open);
  expect(namesIn(again)).toEqual(namesIn(open));
  // A set that came from a colleague gets a name made up here, which must not collide with one in
  // use.
  expect(new Set(namesIn(again)).size).toBe(saved.length);
});

// The save carries 30, and meanwhile 12 is typed again, the value from before it. Measured against
// the old platform that would look like no change, and 30 would come back. Measured against
// `coming` it is an edit, so item 1 stays unsaved. The squats were sent and are not listed.
test('a save takes what was sent; what was typed meanwhile is unsaved, also when it is the old value', () => {
  const before = run([typed(1, 30), typed(2, 15), saving]);
  const meanwhile = run([typed(1, 12), typed(8, 3)], before);
  const after = run([{ type: 'saved', sent: before.shown }], meanwhile);
  expect(draw(after.platform)).toEqual(['30 12', '15 10 10', '10 10 10', '1']);
  expect(draw(after.shown)).toEqual(['12 12', '15 10 10', '10 10 10', '3']);
  expect(getUnsavedItems(after)).toEqual(['1', '8']);
});

const choice = { newStrategy: 'RestPause' };
const asked: SessionEvent = { type: 'asked', position: 1, choice };
const restPause = (offers: PlatformPrescription = {}) =>
  load({
    1: {
      displayPrescibedPhysicalActivity: { strategy: 'RestPause', steps: sets({ IsoReps: 8 }), ...offers },
    },
  });
/**
 * Spreading `asked` repeats its position and choice. An answer is taken only if its choice equals
 * the one still stored on the exercise, so after 'dropped' the same event does nothing.
 */
const came: SessionEvent = {
  ...asked,
  type: 'replaced',
  by: restPause().workoutItems[0]!.physicalActivities[0],
};
const offers = { availableStrategies: [{ strategy: 'Free', name: 'Free' }] };

// The expected values are item ids, so an edit in the circuit counts for 'group 2' as a whole.
// During a save the comparison is with `coming`: 30 typed before 'saving' is not listed, 3 typed
// at 8 afterwards is.
test.each<[string, SessionEvent[], string[]]>([
  ['what was typed', [typed(1, 30), typed(2, 15)], ['1', 'group 2']],
  ['nothing that was undone', [typed(1, 30), typed(1, 12)], []],
  ['nothing that a save is bringing', [typed(1, 30), saving], []],
  ['what was typed since', [typed(1, 30), saving, typed(8, 3)], ['8']],
  [
    'nothing that a save is bringing, whatever is loaded meanwhile',
    [typed(1, 30), saving, loaded(done8)],
    [],
  ],
  ['what a save did not bring', [typed(1, 30), saving, { type: 'notSaved' }], ['1']],
  ['nothing after "Do not save" during a save', [typed(1, 30), saving, typed(1, 5), { type: 'dropped' }], []],
  ['what has been asked for', [asked], ['1']],
  ['nothing that was asked for and can’t be had', [asked, { ...asked, type: 'replaced' }], []],
  ['nothing that was asked for, comes, and is being saved', [asked, saving, came], []],
  ['nothing that comes when it has been given up', [asked, { type: 'dropped' }, came], []],
  [
    'nothing that turns out to have been saved',
    [loaded({ 8: prescribed(2) }), typed(8, 3), loaded({ 8: prescribed(3) })],
    [],
  ],
  ['nor a set that was added and does', [withSet, loaded({ 1: repetitions(12, 12, 12) })], []],
  ['nor an added exercise that does', [add, { type: 'loaded', session: run([add]).shown }], []],
  [
    'nor one that stands behind what a colleague has added',
    [add, { type: 'loaded', session: run([{ type: 'added', item: load().workoutItems[2]! }, add]).shown }],
    [],
  ],
  [
    'nor another strategy, whatever else it offers',
    [asked, came, { type: 'loaded', session: restPause(offers) }],
    [],
  ],
])('leaving would lose %s', (_, events, expected) => expect(getUnsavedItems(run(events))).toEqual(expected));

test('notes stay until they are saved, each at the position of its round', () => {
  const unsent = ({ platform, shown }: OpenSession) => getWorkoutSessionNotes(shown, platform);
  // The load brings 'Old' for round position 5, but the note written here stays in front of it.
  const open = run([noted(5, 'Left knee'), noted(1, 'Slowly'), loaded({ 1: done(12), 5: done(10, 'Old') })]);
  expect(unsent(open)).toEqual([
    { position: 1, notes: 'Slowly' },
    { position: 5, notes: 'Left knee' },
  ]);
  // 'notesSaved' changes only `platform`, after which both sides agree at 5. Emptying the note at
  // 1 also settles it, since a missing note reads as an empty one.
  const saved = run([{ type: 'notesSaved', position: 5, notes: 'Left knee' }, noted(1, '')], open);
  expect(unsent(saved)).toEqual([]);
});

test('a replacement keeps the place, the notes, the ticks and the rounds that are done', () => {
  const [{ physicalActivities: singles }, { physicalActivities: grouped }] = knownRows(load().workoutItems);
  // A replacement arrives with position 1 wherever it belongs, so the place has to come from the
  // exercise it replaces. Its first set and each of its rounds start with 60, which shows what was
  // taken over.
  const other = (one: PhysicalActivity): PhysicalActivity => ({
    ...one,
    position: 1,
    prescribed: {
      ...one.prescribed!,
      target: 'Duration',
      steps: set(one.prescribed!.steps, 0, 60),
      rounds: one.prescribed!.rounds?.map((round) => set([round], 0, 60)[0]),
    } as PhysicalActivity['prescribed'],
  });
  const tick = withSets(([first, ...steps]) => [{ ...first!, done: true }, ...steps]);
  const open = run([
    tick,
    typed(8, 3),
    noted(4, 'Tired'),
    loaded({ 2: done(10) }),
    ...[grouped[0]!, singles[0]!, singles[0]!].flatMap((one, index): SessionEvent[] => {
      // The squats are asked for at round position 4 and the press at 1. The third request offers
      // the press at 8, where the plank stands; the ids differ, so the plank keeps its 3.
      const request = { position: [4, 1, 8][index]!, choice };
      return [
        { ...request, type: 'asked' },
        { ...request, type: 'replaced', by: other(one) },
      ];
    }),
  ]);
  // The first round of squats is done and keeps its 10, while the two still to do take 60.
  expect(draw(open.shown)).toEqual(['60 12', '(10) 60 60', '10 10 10', '3']);
  const [press1, squats] = knownRows(open.shown.workoutItems.map((item) => item.physicalActivities[0]!));
  expect(press1.prescribed?.steps.map((step) => !!step.done)).toEqual([true, false]);
  expect(squats).toMatchObject({ position: 2, prescribed: { target: 'Duration' } });
  expect(getWorkoutSessionNotes(open.shown, open.platform)).toEqual([{ position: 4, notes: 'Tired' }]);
});

// Both sets are ticked before the second is copied, so the copy arrives as a ticked set with
// number 1. It must end as number 2, counted from 0, and unticked.
test('a copied set gets its own number and is not done', () => {
  const tick = withSets((steps) => steps.map((step) => ({ ...step, done: true })));
  const { physicalActivities } = run([tick, withSet]).shown.workoutItems[0]!;
  expect(
    physicalActivities[0]!.prescribed?.steps.map(({ position, done: ticked }) => [position, ticked]),
  ).toEqual([
    [0, true],
    [1, true],
    [2, false],
  ]);
});
