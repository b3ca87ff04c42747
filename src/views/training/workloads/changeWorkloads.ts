import { getId } from '@/services/CommonUtils';
import type { PhysicalActivityStep, PrescribedWorkloads } from '@/services/domain/workloads';
import type { PhysicalActivity } from '@/services/domain/workouts';
import { isPhysicalActivityDoneAtRound } from '@/services/training/rounds';

import { findConstraint, replaceProperty } from './properties';
import { followStrategy } from './strategies';
import { applyValueChange, type ValueChange } from './valueField';

/** What becomes of an exercise. It is applied to the exercise as it then is, not as it was drawn. */
export type ExerciseChange = (latest: PhysicalActivity) => PhysicalActivity;

const changePrescription =
  (
    change: (prescribed: PrescribedWorkloads, exercise: PhysicalActivity) => Partial<PrescribedWorkloads>,
  ): ExerciseChange =>
  (exercise) =>
    exercise.prescribed
      ? { ...exercise, prescribed: { ...exercise.prescribed, ...change(exercise.prescribed, exercise) } }
      : exercise;

/** A value that holds for the exercise as a whole. */
export const changeExerciseValue = (propertyId: string, change: ValueChange): ExerciseChange =>
  changePrescription((prescribed) =>
    replaceProperty({ properties: prescribed.properties }, 'id', propertyId, (property) =>
      applyValueChange(property, change, findConstraint(prescribed.constraints, property.physicalProperty)),
    ),
  );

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
      position === index
        ? replaceProperty(step, 'id', propertyId, (property) =>
            applyValueChange(property, change, findConstraint(constraints, property.physicalProperty)),
          )
        : step,
    );
    if (!('value' in change)) return { steps };
    const stepsBefore = before?.prescribed?.steps ?? prescribed.steps;
    return { steps: followStrategy({ ...prescribed, steps }, index, changed.physicalProperty, stepsBefore) };
  });

/** Where all rounds are to be alike, those that aren't done yet get the value too. */
export const changeRoundValue: RowValueChange = (roundId, propertyId, change) =>
  changePrescription(({ rounds = [], constraints }, exercise) => {
    const changed = rounds
      .find(({ id }) => id === roundId)
      ?.properties.find(({ id }) => id === propertyId)?.physicalProperty;
    if (!changed) return {};
    return {
      rounds: rounds.map((round, index) =>
        round.id === roundId ||
        (exercise.equalRoundsWorkloads && !isPhysicalActivityDoneAtRound(exercise, index))
          ? replaceProperty(round, 'physicalProperty', changed, (property) =>
              applyValueChange(property, change, findConstraint(constraints, changed)),
            )
          : round,
      ),
    };
  });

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

/** The order of the list is what counts. */
const inOrder = (steps: PhysicalActivityStep[]) => steps.map((step, position) => ({ ...step, position }));

/** A set like another one, with ids of its own. */
const likeStep = (step: PhysicalActivityStep): PhysicalActivityStep => ({
  ...step,
  id: getId(),
  properties: step.properties.map((property) => ({ ...property, id: getId() })),
});

/** Every set becomes like this one, and stays done or to do. */
export const copyStepToAll = (stepId: string): ExerciseChange =>
  changePrescription(({ steps }) => {
    const origin = steps.find(({ id }) => id === stepId);
    if (!origin) return {};
    return {
      steps: inOrder(
        steps.map(({ id, done, properties }) => ({
          ...origin,
          id,
          done,
          properties: origin.properties.map((property, index) => ({
            ...property,
            id: properties[index]?.id ?? getId(),
          })),
        })),
      ),
    };
  });

/** Without a limit of its own an exercise neither gets sets nor loses them. */
export const canAddStep = ({ prescribed, maxSteps }: PhysicalActivity): boolean =>
  !!maxSteps && !!prescribed?.steps.length && prescribed.steps.length < maxSteps;

export const canRemoveStep = ({ prescribed, minSteps }: PhysicalActivity): boolean =>
  !!minSteps && !!prescribed && prescribed.steps.length > minSteps;

/** One more set, like the last. */
export const addStep: ExerciseChange = (exercise) => {
  const last = exercise.prescribed?.steps.at(-1);
  if (!last || !canAddStep(exercise)) return exercise;
  return changePrescription(({ steps }) => ({
    steps: inOrder([...steps, { ...likeStep(last), done: false }]),
  }))(exercise);
};

export const removeStep =
  (stepId: string, stepGroupIndex?: number): ExerciseChange =>
  (exercise) =>
    canRemoveStep(exercise)
      ? changePrescription(({ steps, stepGroups }) => ({
          steps: inOrder(steps.filter(({ id }) => id !== stepId)),
          ...(stepGroupIndex !== undefined && {
            stepGroups: stepGroups?.map((group, index) => {
              if (index < stepGroupIndex) return group;
              const { start, end } = group;
              return { ...group, start: index > stepGroupIndex ? start - 1 : start, end: end - 1 };
            }),
          }),
        }))(exercise)
      : exercise;
