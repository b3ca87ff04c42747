import { PhysicalProperty } from '@/services/domain/physicalProperty';
import { sameAsNames, type ValueOf } from '@/services/domain/tables';
import type {
  PhysicalActivityConstraint,
  PhysicalActivityStep,
  PrescribedWorkloads,
} from '@/services/domain/workloads';
import { findProperty } from '@/services/training/propertyValues';

import { findConstraint, replaceProperty } from './properties';
import { setValue } from './valueField';

/** The strategies by which one value moves others; the rest differ in name alone. */
export const StrategyType = sameAsNames('PyramidalAscending', 'PyramidalDescending', 'RestPause');
export type StrategyType = ValueOf<typeof StrategyType>;

const slopes: Partial<Record<string, 1 | -1>> = {
  [StrategyType.PyramidalAscending]: 1,
  [StrategyType.PyramidalDescending]: -1,
};

export const isPyramid = (strategy: string | undefined): boolean => slopes[strategy ?? ''] !== undefined;

/** Leaves every other set of a pyramid a weight of its own, above or below. */
export function getConstraintInPyramid(
  constraint: PhysicalActivityConstraint,
  strategy: string | undefined,
  position: number,
  length: number,
): PhysicalActivityConstraint {
  const slope = slopes[strategy ?? ''];
  const { discreteRange, physicalProperty } = constraint;
  if (!slope || !discreteRange || physicalProperty !== PhysicalProperty.IsoWeight) return constraint;
  const { min, max, step } = discreteRange;
  const after = length - 1 - position;
  const [lighter, heavier] = slope > 0 ? [position, after] : [after, position];
  return {
    ...constraint,
    discreteRange: { ...discreteRange, min: min + lighter * step, max: max - heavier * step },
  };
}

const numberIn = (step: PhysicalActivityStep | undefined, kind: PhysicalProperty): number | undefined => {
  const value = step && findProperty(step.properties, kind)?.displayValue;
  return typeof value === 'number' ? value : undefined;
};

/** 20.1 + 0.1 gives 20.200000000000003. */
const withoutTail = (value: number) => Number(value.toPrecision(12));

/**
 * The other sets of a pyramid keep at least one step of distance from the one at `index`, in which `kind` was set.
 * `before` are the sets as they were when its field got the focus: who types 30 passes through 3.
 */
function buildPyramid(
  { steps, strategy, constraints }: PrescribedWorkloads,
  index: number,
  kind: PhysicalProperty,
  before: PhysicalActivityStep[],
): PhysicalActivityStep[] {
  const slope = slopes[strategy ?? ''];
  const constraint = findConstraint(constraints, kind);
  const range = constraint?.discreteRange;
  const value = numberIn(steps[index], kind);
  if (!slope || !range || value === undefined || numberIn(before[index], kind) === undefined) return steps;

  const isInRange = value >= range.min && value <= range.max;
  return steps.map((step, position) => {
    const own = numberIn(before[position], kind);
    if (position === index || own === undefined) return step;
    const rise = (position - index) * slope;
    const bound = withoutTail(value + rise * range.step);
    const isFree = !isInRange || (rise > 0 ? own >= bound : own <= bound);
    const held = isFree ? own : Math.min(Math.max(bound, range.min), range.max);
    if (held === numberIn(step, kind)) return step;
    return replaceProperty(step, 'physicalProperty', kind, (property) =>
      setValue(property, held, constraint),
    );
  });
}

/** The repetitions of a set in phases are those of its phases. */
function countPhases(
  { steps, constraints }: PrescribedWorkloads,
  index: number,
  kind: PhysicalProperty,
): PhysicalActivityStep[] {
  const { Phases, PhaseIsoReps, IsoReps } = PhysicalProperty;
  const phases = numberIn(steps[index], Phases);
  const repetitions = numberIn(steps[index], PhaseIsoReps);
  const constraint = findConstraint(constraints, IsoReps);
  if (!constraint || phases === undefined || repetitions === undefined) return steps;
  if (kind !== Phases && kind !== PhaseIsoReps) return steps;
  return steps.map((step, position) =>
    position === index
      ? replaceProperty(step, 'physicalProperty', IsoReps, (property) =>
          setValue(property, phases * repetitions, constraint),
        )
      : step,
  );
}

/** The sets once a value of one of them was set, with all that follows from it. */
export const followStrategy = (
  prescribed: PrescribedWorkloads,
  index: number,
  kind: PhysicalProperty,
  before: PhysicalActivityStep[],
): PhysicalActivityStep[] =>
  prescribed.strategy === StrategyType.RestPause
    ? countPhases(prescribed, index, kind)
    : buildPyramid(prescribed, index, kind, before);
