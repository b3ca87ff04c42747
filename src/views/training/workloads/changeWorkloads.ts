import { getId } from '@/services/CommonUtils';
import type {
  PhysicalActivityConstraint,
  PhysicalActivityProperty,
  PrescribedWorkloads,
} from '@/services/domain/workloads';
import type { PhysicalActivity } from '@/services/domain/workouts';

import { findConstraint, replaceProperty } from './properties';
import { followStrategy } from './strategies';
import { applyValueChange, type ValueChange } from './valueField';

/** What becomes of an exercise. It is applied to the exercise as it then is, not as it was drawn. */
export type ExerciseChange = (latest: PhysicalActivity) => PhysicalActivity;

const changePrescription =
  (change: (prescribed: PrescribedWorkloads) => Partial<PrescribedWorkloads>): ExerciseChange =>
  (exercise) =>
    exercise.prescribed
      ? { ...exercise, prescribed: { ...exercise.prescribed, ...change(exercise.prescribed) } }
      : exercise;

const changeProperty = <Owner extends { properties: PhysicalActivityProperty[] }>(
  owner: Owner,
  propertyId: string,
  change: ValueChange,
  constraints: PhysicalActivityConstraint[],
): Owner =>
  replaceProperty(owner, 'id', propertyId, (property) =>
    applyValueChange(property, change, findConstraint(constraints, property.physicalProperty)),
  );

/** A value that holds for the exercise as a whole. */
export const changeExerciseValue = (propertyId: string, change: ValueChange): ExerciseChange =>
  changePrescription((prescribed) => changeProperty(prescribed, propertyId, change, prescribed.constraints));

/** A value of a set, of a round or of whatever else the rows of a table stand for. */
export type RowValueChange = (
  rowId: string,
  propertyId: string,
  change: ValueChange,
  /** The exercise as it was when the field got the focus. */
  before?: PhysicalActivity,
) => ExerciseChange;

/** Changes what follows from the value too, by the strategy. */
export const changeStepValue: RowValueChange = (stepId, propertyId, change, before) =>
  changePrescription((prescribed) => {
    const { constraints } = prescribed;
    const index = prescribed.steps.findIndex(({ id }) => id === stepId);
    const changed = prescribed.steps[index]?.properties.find(({ id }) => id === propertyId);
    if (!changed) return {};
    const steps = prescribed.steps.map((step, position) =>
      position === index ? changeProperty(step, propertyId, change, constraints) : step,
    );
    if (!('value' in change)) return { steps };
    const stepsBefore = before?.prescribed?.steps ?? prescribed.steps;
    return { steps: followStrategy({ ...prescribed, steps }, index, changed.physicalProperty, stepsBefore) };
  });

/** Where all rounds are to be alike, the session gives the value to the others. */
export const changeRoundValue: RowValueChange = (roundId, propertyId, change) =>
  changePrescription(({ rounds, constraints }) => ({
    rounds: rounds?.map((round) =>
      round.id === roundId ? changeProperty(round, propertyId, change, constraints) : round,
    ),
  }));

/** Sets are done in their order: without one, those after it can't be. */
export const tickStep = (stepId: string, done: boolean): ExerciseChange =>
  changePrescription(({ steps }) => {
    const index = steps.findIndex(({ id }) => id === stepId);
    return {
      steps: steps.map((step, position) =>
        position === index || (!done && position > index) ? { ...step, done } : step,
      ),
    };
  });

/** Every set becomes like this one, and stays done or to do. */
export const copyStepToAll = (stepId: string): ExerciseChange =>
  changePrescription(({ steps }) => {
    const origin = steps.find(({ id }) => id === stepId);
    if (!origin) return {};
    return {
      steps: steps.map(({ id, done }) => ({ ...origin, id, done })),
    };
  });

/** Without a limit of its own an exercise neither gets sets nor loses them. */
export const canAddStep = ({ prescribed, maxSteps }: PhysicalActivity): boolean =>
  !!maxSteps && !!prescribed?.steps.length && prescribed.steps.length < maxSteps;

export const canRemoveStep = ({ prescribed, minSteps }: PhysicalActivity): boolean =>
  !!minSteps && !!prescribed && prescribed.steps.length > minSteps;

/** One more set like the last, still to do. */
export const addStep: ExerciseChange = (exercise) =>
  canAddStep(exercise)
    ? changePrescription(({ steps }) => {
        const added = steps.slice(-1).map((last) => ({ ...last, id: getId(), done: false }));
        return { steps: [...steps, ...added] };
      })(exercise)
    : exercise;

/** The phases after it move up. */
export const removeStep =
  (stepId: string, stepGroupIndex?: number): ExerciseChange =>
  (exercise) =>
    canRemoveStep(exercise)
      ? changePrescription(({ steps, stepGroups }) => ({
          steps: steps.filter(({ id }) => id !== stepId),
          stepGroups:
            stepGroupIndex === undefined
              ? stepGroups
              : stepGroups?.map((group, index) => ({
                  ...group,
                  start: group.start - (index > stepGroupIndex ? 1 : 0),
                  end: group.end - (index >= stepGroupIndex ? 1 : 0),
                })),
        }))(exercise)
      : exercise;
