/*
 * Decides what load an exercise is prescribed, from its kind, its equipment and the experience of
 * the person. prescribe fills in the wishes left open, then branches by kind: cardio and its
 * relatives get machine settings, phases a fixed interval scheme, and the rest sets from
 * strengthSteps. Experience runs from 1 to 3 and serves as an index into the tables, less one.
 * Values are created through valueOf, which supplies the usual units, and stepsOf numbers the
 * steps.
 */
import type { Exercise } from './exercises';
import { valueOf } from './properties';
import type { Load, Step, StepGroup, Value } from './records';

/**
 * The order matters: strategiesOf takes the first four, Free to Stripping, for equipment of other
 * categories than 'strivon'.
 */
export const allStrategies = [
  { strategy: 'Free', name: 'Free' },
  { strategy: 'PyramidalAscending', name: 'Ascending pyramid' },
  { strategy: 'PyramidalDescending', name: 'Descending pyramid' },
  { strategy: 'Stripping', name: 'Drop set' },
  { strategy: 'Vexamo', name: 'Vexamo' },
  { strategy: 'SuperSlow', name: 'Super slow' },
  { strategy: 'RestPause', name: 'Rest pause' },
  { strategy: 'Contrast', name: 'Contrast' },
];

export function strategiesOf({ kind, equipment }: Exercise) {
  if (kind !== 'weights' && kind !== 'stack') return [];
  return equipment.category === 'strivon' ? allStrategies : allStrategies.slice(0, 4);
}

/**
 * The first target is the one that prescribe uses when none is wished for.
 */
export function targetsOf({ kind, equipment }: Exercise): [usual: string, ...others: string[]] {
  switch (kind) {
    case 'cardio':
      return ['Duration', equipment.type === 'StairClimber' ? 'Floors' : 'HDistance', 'Calories'];
    case 'repetitions':
      return ['IsoReps', 'Duration'];
    case 'weights':
    case 'stack':
      return ['IsoReps'];
    default:
      return ['Duration'];
  }
}

export interface Wishes {
  /** From 1 to 3. */
  expertise?: number;
  /**
   * For cardio it must have an entry in usualTargets, or the step gets no value for it.
   */
  target?: string;
  strategy?: string;
  /**
   * Has an effect only for exercises with strategies; '2' and '6' replace the weight with a level.
   */
  executionMode?: string;
  /**
   * Number of steps or sets. Phases, profiles, activities and room circuits ignore it.
   */
  steps?: number;
  /** For exercises that go by time. */
  seconds?: number;
  /** Every round is a step there. */
  isInGroup?: boolean;
}

type ByExpertise = [beginner: number, intermediate: number, advanced: number];

/** Where a machine is set to, unless the exercise says otherwise. */
const usual: Record<string, ByExpertise> = {
  Level: [4, 7, 11],
  Speed: [6.5, 9, 11.5],
  Grade: [0, 1, 1.5],
  Pace: [3, 2.5, 2],
  Power: [60, 110, 170],
  Rpm: [60, 75, 85],
  Spm: [20, 24, 28],
  Hr: [120, 135, 150],
};
/**
 * By the exercise's short name, and ahead of the usual values setting by setting: at experience 2
 * 'Incline walk' has a Grade of 7, while 'Walk' keeps the usual 1.
 */
const special: Record<string, Record<string, ByExpertise>> = {
  Walk: { Speed: [4.5, 5.5, 6.2] },
  'Incline walk': { Speed: [4, 5, 5.8], Grade: [4, 7, 10] },
  Sprints: { Speed: [10, 13, 16] },
  'Easy ride': { Level: [2, 4, 6] },
};

/** Whatever a machine can be set to has a usual value. */
const settingOf = ({ shortName }: Exercise, name: string, expertise: number): Value =>
  valueOf(name, (special[shortName]?.[name] ?? usual[name]!)[expertise - 1]);

/** Kilos on a barbell, by the muscle that moves them. */
const strengths: Record<string, number> = {
  Quadriceps: 60,
  Gluteus: 55,
  Hamstrings: 45,
  Calves: 50,
  LateralsBack: 45,
  LowerBack: 45,
  Pectorals: 40,
  Trapezius: 40,
  Abdominals: 30,
  Adductors: 35,
  Deltoids: 25,
  Triceps: 25,
  Biceps: 25,
};

function weightFor({ muscles, equipment }: Exercise, expertise: number): number {
  const { weightShare, weightStep } = equipment;
  // Only the first muscle counts, and 15 kilos stand in for one that isn't listed.
  const kilos = (strengths[muscles[0]] ?? 15) * weightShare * [0.6, 1, 1.5][expertise - 1]!;
  // Rounded to whole steps, at least one: 60 kilos for Quadriceps, a share of 1 and experience 1
  // make 36; with steps of 5 that is 7.2, so 7 steps and 35 kilos.
  return Math.max(1, Math.round(kilos / weightStep)) * weightStep;
}

/** What a member of that experience would be given for an exercise. */
export function prescribe(exercise: Exercise, wishes: Wishes = {}): Load {
  const { expertise = 2 } = wishes;
  const target = wishes.target ?? targetsOf(exercise)[0];
  const hasStrategies = strategiesOf(exercise).length > 0;
  // A wished strategy is kept even where the exercise has none to offer, whereas the execution
  // mode is emptied there.
  const strategy = wishes.strategy ?? (hasStrategies ? 'Free' : '');
  const executionMode = hasStrategies ? (wishes.executionMode ?? '1') : '';
  const load: Load = {
    target,
    strategy,
    executionMode,
    data: [],
    steps: [],
    stepGroups: [],
    analitics: { met: exercise.isCardio ? 7 : 4.5 },
  };
  // The level can differ from the person's experience, because phases asks for easy and hard
  // settings in the same exercise.
  const settings = (level = expertise): Value[] =>
    exercise.equipment.settings.map((name) => settingOf(exercise, name, level));
  // The steps share one array of values, so a change made in place in one step would show in all
  // of them.
  const steps = (count: number, values: Value[]) => stepsOf(Array.from({ length: count }, () => values));

  // Phases would take several steps of a round.
  switch (wishes.isInGroup && exercise.kind === 'phases' ? 'cardio' : exercise.kind) {
    case 'activity':
    case 'roomCircuit':
      return { ...load, data: [valueOf('Duration', 45)] };
    case 'profile':
      return {
        ...load,
        data: [valueOf('Duration', 20), valueOf('Profile', expertise + 1), ...settings().slice(0, 1)],
      };
    case 'heartRate':
      return {
        ...load,
        steps: steps(wishes.steps ?? 1, [valueOf('Duration', 15), settingOf(exercise, 'Hr', expertise)]),
      };
    case 'phases':
      return { ...load, ...phases(settings) };
    case 'cardio':
      return {
        ...load,
        steps: steps(wishes.steps ?? 1, [valueOf(target, usualTargets[target]), ...settings()]),
      };
    default: {
      // Stretches get one set, beginners two and the others three, unless a number is wished for.
      const count = wishes.steps ?? (exercise.movement === 'Stretch' ? 1 : expertise === 1 ? 2 : 3);
      // 30, 40 or 50 seconds by experience.
      const { seconds = 20 + expertise * 10 } = wishes;
      const asked = { target, strategy, executionMode, expertise, count, seconds };
      return { ...load, steps: stepsOf(strengthSteps(exercise, asked)) };
    }
  }
}

/**
 * Positions follow from the order and start at 0, while step groups count from 1.
 */
export const stepsOf = (values: Value[][]): Step[] =>
  values.map((stepData, position) => ({ position, stepData }));

const usualTargets: Record<string, number> = { Duration: 10, HDistance: 2, Calories: 100, Floors: 60 };

/** How much more than the lightest set, in steps of the equipment. */
const offsets: Record<string, ((index: number, count: number) => number) | undefined> = {
  // With three sets ascending gives 0, 1, 2, descending and stripping 2, 1, 0, and contrast 2, 0,
  // 2. Strategies without an entry add nothing to any set.
  PyramidalAscending: (index) => index,
  PyramidalDescending: (index, count) => count - 1 - index,
  Stripping: (index, count) => count - 1 - index,
  Contrast: (index) => (index % 2 === 0 ? 2 : 0),
};

/** Machines that don't lift a weight are set to a level. */
const levels: Record<string, string | undefined> = { 2: 'ViscosityLevel', 6: 'ElasticLevel' };

interface StrengthWishes {
  target: string;
  strategy: string;
  executionMode: string;
  expertise: number;
  count: number;
  seconds: number;
}

function strengthSteps(
  exercise: Exercise,
  { target, strategy, executionMode, expertise, count, seconds }: StrengthWishes,
): Value[][] {
  // Sets by time carry no weight or repetitions. The unit is given because Duration is otherwise
  // in minutes, and 40 would mean 40 minutes.
  if (target === 'Duration') {
    return Array.from({ length: count }, () => [valueOf('Duration', seconds, 'Sec')]);
  }
  // Fewer repetitions with more experience, as the weight rises.
  const reps = valueOf('IsoReps', exercise.kind === 'repetitions' ? 15 : [15, 12, 10][expertise - 1]);
  // Leaves before a weight is worked out, since these exercises are counted in repetitions alone.
  if (exercise.kind === 'repetitions') return Array.from({ length: count }, () => [reps]);
  const weight = weightFor(exercise, expertise);
  const resistanceAt = (index: number): Value => {
    const offset = offsets[strategy]?.(index, count) ?? 0;
    const level = levels[executionMode];
    // Experience 2 with a descending pyramid of three sets gives 6 + 2 = 8, then 7 and 6.
    if (level) return valueOf(level, 3 * expertise + offset);
    // The lightest set has the weight from weightFor: 40 kilos with steps of 5 become 40, 45, 50
    // in an ascending pyramid.
    const value = valueOf('IsoWeight', weight + offset * exercise.equipment.weightStep);
    // Only stacks carry the flag for additional weight; propertyRecord marks it with '+A' once it
    // is set.
    return exercise.kind === 'stack' ? { ...value, additionalWeight: false } : value;
  };
  return Array.from({ length: count }, (_, index) =>
    strategy === 'RestPause'
      ? [valueOf('Phases', 3), valueOf('PhaseIsoReps', 5), valueOf('IsoReps', 15), resistanceAt(index)]
      : [reps, resistanceAt(index)],
  );
}

/** Warm-up, hard and easy minutes in turn, cool-down. */
function phases(settings: (level: number) => Value[]): Pick<Load, 'steps' | 'stepGroups'> {
  // The second number picks the column of the settings, not the member's experience, so everybody
  // gets the same scheme. Nine steps in all: 5 minutes of warm-up, 7.5 of intervals and 4 of
  // cool-down.
  const minutes: [duration: number, level: number][] = [
    [3, 1],
    [2, 2],
    ...Array.from({ length: 6 }, (_, index): [number, number] => (index % 2 === 0 ? [1, 3] : [1.5, 1])),
    [4, 1],
  ];
  const group = (name: string, position: number, stepStart: number, stepEnd: number): StepGroup => ({
    name,
    position,
    stepStart,
    stepEnd,
    pictureUrl: '',
    videoUrl: '',
    libraryId: '',
    rounds: 1,
  });
  // The bounds of the groups are written out and must fit the list of minutes: steps 1 to 2, 3 to
  // 8 and 9. Another number of intervals means changing them too.
  return {
    steps: stepsOf(minutes.map(([duration, level]) => [valueOf('Duration', duration), ...settings(level)])),
    stepGroups: [group('Warm-up', 1, 1, 2), group('Intervals', 2, 3, 8), group('Cool-down', 3, 9, 9)],
  };
}
