/*
 * Works out, for one exercise and a list of quantity names, what may be entered for each of them.
 * constraintsOf is the way in: it sends weight, profile and duration to branches of their own,
 * because these depend on the exercise or on a list, and looks up the remaining names in a table
 * of ranges. The small builders all end in one function that fills in defaults, which the caller's
 * fields then override. A name that neither a branch nor the table knows yields nothing. The two
 * weight stacks are handed out by reference, so changing one in a result changes it for every
 * later result.
 */
import type { Exercise } from './exercises';
import { properties } from './properties';

/** What may be entered for a quantity: steps between two bounds, one of a list, or the plates of a machine. */
export interface Constraint {
  /**
   * Tells which optional part is filled: discreteRange for 'DiscreteRange', finiteSet for
   * 'FinitSet', weightStack for 'WeightStack'. The type does not tie them together, so code that
   * builds a constraint has to keep them in step, as the helpers below do.
   */
  constraintType: 'FinitSet' | 'DiscreteRange' | 'WeightStack';
  physicalProperty: string;
  measurementUnitFormat: string;
  isReadOnly: boolean;
  /**
   * Set only for weight stacks, where it repeats the value inside weightStack.
   */
  additionalWeight?: number;
  discreteRange?: { discreteRangeType: string; min: number; max: number; step: number };
  /**
   * The ids are numbers for profiles but strings for execution modes, so a comparison has to
   * respect the type.
   */
  finiteSet?: { displayFinitSetValues: { displayValue: string; valueId: number | string }[] };
  weightStack?: {
    canSetZeroLoad: boolean;
    additionalWeight: number;
    levelOrPlatesUnitOfMeasure: string;
    /**
     * Plates are counted through from the top, and minWeight is the total at plate number "from".
     * In the machine stack 20 plates of 5 make 100, so plate 21, the first of 10, starts at 110,
     * and plate 25 ends at 150.
     */
    plates: { weight: number; minWeight: number; from: number; to: number }[];
  };
}

/**
 * All three are numbers, so the compiler does not notice when two of them are swapped.
 */
type Range = [min: number, max: number, step: number];

/**
 * IsoWeight, Profile and Duration are absent because constraintsOf handles them before it looks
 * here. The "undefined" in the type makes the lookup of an unknown name a case that has to be
 * dealt with. Pace moves by a sixtieth, so sixty steps make one whole unit.
 */
const ranges: Record<string, Range | undefined> = {
  IsoReps: [1, 100, 1],
  Phases: [1, 10, 1],
  PhaseIsoReps: [1, 20, 1],
  RestTime: [0, 600, 5],
  HDistance: [0.1, 100, 0.1],
  Calories: [5, 3000, 5],
  Floors: [1, 500, 1],
  Level: [1, 25, 1],
  ViscosityLevel: [1, 20, 1],
  ElasticLevel: [1, 20, 1],
  Speed: [0.8, 25, 0.1],
  Pace: [1.25, 6, 1 / 60],
  Power: [10, 900, 5],
  Rpm: [20, 150, 1],
  Spm: [10, 60, 1],
  Grade: [0, 15, 0.5],
  Hr: [80, 200, 1],
};

/**
 * The rest is spread last, so whatever a caller passes wins over the defaults, the constraint type
 * included. A quantity without an entry in properties is shown as a plain number.
 */
const constraint = (physicalProperty: string, rest: Partial<Constraint>): Constraint => ({
  constraintType: 'DiscreteRange',
  physicalProperty,
  measurementUnitFormat: properties[physicalProperty]?.format ?? 'FrmtNumber',
  isReadOnly: false,
  ...rest,
});

/**
 * Relies on the default type 'DiscreteRange' and therefore does not set it.
 */
const rangeOf = (physicalProperty: string, [min, max, step]: Range, isReadOnly = false) =>
  constraint(physicalProperty, {
    isReadOnly,
    discreteRange: { discreteRangeType: 'Standard', min, max, step },
  });

/**
 * Has to replace the default type, since a list of choices is not a range. The choices keep the
 * order in which they are given.
 */
const oneOf = (physicalProperty: string, choices: [id: number | string, label: string][]) =>
  constraint(physicalProperty, {
    constraintType: 'FinitSet',
    finiteSet: {
      displayFinitSetValues: choices.map(([valueId, displayValue]) => ({ valueId, displayValue })),
    },
  });

/**
 * Taken from the optional field, without its "undefined", so that the stacks below follow the
 * interface when it changes.
 */
type WeightStack = NonNullable<Constraint['weightStack']>;

/** Light plates first, then heavier ones; a small weight can be put on top. */
const machineStack: WeightStack = {
  canSetZeroLoad: false,
  additionalWeight: 2.5,
  levelOrPlatesUnitOfMeasure: 'Plates',
  plates: [
    { weight: 5, minWeight: 5, from: 1, to: 20 },
    { weight: 10, minWeight: 110, from: 21, to: 25 },
  ],
};

/**
 * 32 plates of 2.5 reach 80. Unlike the machine stack it allows a load of zero and has no extra
 * weight to put on top.
 */
const cableStack: WeightStack = {
  canSetZeroLoad: true,
  additionalWeight: 0,
  levelOrPlatesUnitOfMeasure: 'Kg',
  plates: [{ weight: 2.5, minWeight: 2.5, from: 1, to: 32 }],
};

/**
 * The kind decides between a range and plates, not the equipment's name: Strivon stands among the
 * strength machines but has the kind 'weights', and so gets a range.
 */
function weightOf({ kind, equipment: { category, weightStep } }: Exercise): Constraint {
  // The step is also the smallest weight, and a hundred steps are the largest: 2.5 to 250 for a
  // barbell, 2 to 200 for dumbbells. Zero cannot be entered.
  if (kind !== 'stack') return rangeOf('IsoWeight', [weightStep, 100 * weightStep, weightStep]);
  // Any stack that is not a cable station gets the plates of the machines.
  const weightStack = category === 'cables' ? cableStack : machineStack;
  const { additionalWeight } = weightStack;
  // The extra weight goes in twice, beside the stack and inside it; both come from the same object
  // and so agree.
  return constraint('IsoWeight', { constraintType: 'WeightStack', additionalWeight, weightStack });
}

/**
 * The ids come from the position, starting at 1, so 'Stairs' is 4. A label put in anywhere but at
 * the end would renumber those after it.
 */
const profiles: [number, string][] = [
  'Rolling hills',
  'One climb',
  'Two climbs',
  'Stairs',
  'Plateau',
  'Random',
].map((label, index) => [index + 1, label]);

/**
 * The first entry has to stay the plain one, because it is the only mode that equipment other than
 * Strivon gets.
 */
const executionModes: [string, string][] = [
  ['1', 'Isotonic'],
  ['2', 'Viscous'],
  ['3', 'Isotonic with eccentric overload'],
  ['4', 'Isotonic with reduced eccentric'],
  ['5', 'Isotonic with no inertia'],
  ['6', 'Elastic'],
];

/** The ways of resistance that the exercise can be done with, each with its name. */
export function executionModesOf({ kind, equipment }: Exercise): [id: string, name: string][] {
  // The empty list matters to constraintsOf, which then leaves out the execution mode altogether.
  // Push-ups on body weight, for instance, have the kind 'repetitions' and end here.
  if (kind !== 'weights' && kind !== 'stack') return [];
  return equipment.category === 'strivon' ? executionModes : executionModes.slice(0, 1);
}

/** One for every quantity that can be changed. */
export function constraintsOf(exercise: Exercise, names: string[]): Constraint[] {
  // The set drops repeated names but keeps the order of first appearance. With flatMap, a single
  // constraint is taken as it is and an empty array makes the name vanish.
  const constraints = [...new Set(names)].flatMap((name) => {
    if (name === 'IsoWeight') return weightOf(exercise);
    if (name === 'Profile') return oneOf(name, profiles);
    // Holds count in seconds, machines in minutes.
    if (name === 'Duration') return rangeOf(name, exercise.isCardio ? [0.25, 300, 0.25] : [5, 600, 5]);
    // A name without a range is skipped silently rather than reported, so a new quantity needs an
    // entry in the table before it can be changed.
    const range = ranges[name];
    // Those of a rest-pause set follow from its phases.
    return range ? rangeOf(name, range, name === 'IsoReps' && names.includes('Phases')) : [];
  });
  // The mode is added at the end whether or not it was among the names. Asking for it by name does
  // not double it, since the table has no such range.
  const modes = executionModesOf(exercise);
  return modes.length > 0 ? [...constraints, oneOf('ExecutionMode', modes)] : constraints;
}
