import type { Exercise } from './exercises';
import { properties } from './properties';

/** What may be entered for a quantity: steps between two bounds, one of a list, or the plates of a machine. */
export interface Constraint {
  constraintType: 'FinitSet' | 'DiscreteRange' | 'WeightStack';
  physicalProperty: string;
  measurementUnitFormat: string;
  isReadOnly: boolean;
  additionalWeight?: number;
  discreteRange?: { discreteRangeType: string; min: number; max: number; step: number };
  finiteSet?: { displayFinitSetValues: { displayValue: string; valueId: number | string }[] };
  weightStack?: {
    canSetZeroLoad: boolean;
    additionalWeight: number;
    levelOrPlatesUnitOfMeasure: string;
    plates: { weight: number; minWeight: number; from: number; to: number }[];
  };
}

type Range = [min: number, max: number, step: number];

const ranges: Record<string, Range> = {
  IsoReps: [1, 100, 1],
  IsoWeight: [1, 300, 0.5],
  Phases: [1, 10, 1],
  PhaseIsoReps: [1, 20, 1],
  RestTime: [0, 600, 5],
  HDistance: [0.1, 100, 0.1],
  Calories: [5, 3000, 5],
  Level: [1, 25, 1],
  Speed: [0.8, 25, 0.1],
  Grade: [0, 15, 0.5],
  Hr: [80, 200, 1],
};

const constraint = (physicalProperty: string, rest: Partial<Constraint>): Constraint => ({
  constraintType: 'DiscreteRange',
  physicalProperty,
  measurementUnitFormat: properties[physicalProperty]?.format ?? 'FrmtNumber',
  isReadOnly: false,
  ...rest,
});

const rangeOf = (physicalProperty: string, [min, max, step]: Range, isReadOnly = false) =>
  constraint(physicalProperty, {
    isReadOnly,
    discreteRange: { discreteRangeType: 'Standard', min, max, step },
  });

const oneOf = (physicalProperty: string, choices: [id: number | string, label: string][]) =>
  constraint(physicalProperty, {
    constraintType: 'FinitSet',
    finiteSet: {
      displayFinitSetValues: choices.map(([valueId, displayValue]) => ({ valueId, displayValue })),
    },
  });

/** Light plates first, then heavier ones; a small weight can be put on top. */
const weightStack = constraint('IsoWeight', {
  constraintType: 'WeightStack',
  additionalWeight: 2.5,
  weightStack: {
    canSetZeroLoad: false,
    additionalWeight: 2.5,
    levelOrPlatesUnitOfMeasure: 'Plates',
    plates: [
      { weight: 5, minWeight: 5, from: 1, to: 20 },
      { weight: 10, minWeight: 110, from: 21, to: 25 },
    ],
  },
});

const profiles: [number, string][] = [
  'Rolling hills',
  'One climb',
  'Two climbs',
  'Stairs',
  'Plateau',
  'Random',
].map((label, index) => [index + 1, label]);

const executionModes: [string, string][] = [
  ['1', 'Isotonic'],
  ['2', 'Viscous'],
  ['3', 'Isotonic with eccentric overload'],
  ['4', 'Isotonic with reduced eccentric'],
  ['5', 'Isotonic with no inertia'],
  ['6', 'Elastic'],
];

/** The property under which the ways of resistance are listed, for exercises that have one. */
export const hasExecutionModes = ({ kind }: Exercise) => kind === 'weights' || kind === 'stack';

/** One for every quantity that the exercise can be prescribed in. */
export function constraintsOf(exercise: Exercise, names: string[]): Constraint[] {
  const { kind, equipment } = exercise;
  const constraints = [...new Set(names)].map((name) => {
    if (name === 'IsoWeight' && kind === 'stack') return weightStack;
    if (name === 'Profile') return oneOf(name, profiles);
    // Holds count in seconds, machines in minutes.
    if (name === 'Duration') return rangeOf(name, exercise.isCardio ? [0.25, 300, 0.25] : [5, 600, 5]);
    // Those of a rest-pause set follow from its phases.
    return rangeOf(name, ranges[name], name === 'IsoReps' && names.includes('Phases'));
  });
  if (!hasExecutionModes(exercise)) return constraints;
  const modes = equipment.category === 'strivon' ? executionModes : executionModes.slice(0, 1);
  return [...constraints, oneOf('ExecutionMode', modes)];
}
