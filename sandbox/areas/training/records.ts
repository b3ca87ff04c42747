/*
 * Builds the plain records that answers carry from exercises, prescribed loads and results.
 * activityRecord is the widest: it looks the exercise up, takes what was prescribed from
 * prescriptionRecord and what was performed from performanceRecord. Both pass their values through
 * propertiesOf, so the two sides have the same shape and can be compared. Before anything
 * performed is read, isDone has to confirm that the result has a load.
 */
import { timeText } from '../../days';
import { constraintsOf, executionModesOf } from '../../world/training/constraints';
import { findExercise, type Exercise } from '../../world/training/exercises';
import { machineTotals, valuesOf } from '../../world/training/loads';
import { propertyRecord, valueOf } from '../../world/training/properties';
import type {
  ExerciseGroup,
  Load,
  PrescribedExercise,
  Result,
  Session,
  Value,
} from '../../world/training/records';
import { statusOf } from '../../world/training/Training';
import { allStrategies, strategiesOf, targetsOf } from '../../world/training/workloads';

/** Steps that an exercise may have, for the kinds whose steps can be changed. */
export function stepLimits({ kind }: Exercise, isInGroup: boolean) {
  // With 0 for both limits, these kinds cannot be given any steps.
  if (kind === 'activity' || kind === 'profile') return { minStep: 0, maxStep: 0 };
  // In a group the maximum is 1 whatever the kind. So 'phases' gets 1 to 30 alone but 1 to 1 in a
  // group, and other kinds get 1 to 10 alone.
  return { minStep: 1, maxStep: isInGroup ? 1 : kind === 'phases' ? 30 : 10 };
}

/**
 * The kind is tested before isCardio: a cardio exercise of kind 'phases' has intervals, not steps.
 */
export const stepPropertyName = ({ isCardio, kind }: Exercise) =>
  kind === 'phases' ? 'interval' : isCardio ? 'step' : 'set';

/** A drop set goes on until nothing goes any more. */
const isToExhaustion = ({ strategy }: Load, name: string) => strategy === 'Stripping' && name === 'IsoReps';

/**
 * Spreading false adds nothing, so toExhaustion is either true or missing from the record, never
 * false.
 */
export const propertiesOf = (load: Load, values: Value[]) =>
  values.map((value) => ({
    ...propertyRecord(value),
    ...(isToExhaustion(load, value.name) && { toExhaustion: true }),
  }));

/**
 * Asks for constraints on the quantities that the load really has. Where one goes to exhaustion,
 * both the constraint and its range are copied before the type is changed, so the objects that
 * constraintsOf returned stay as they were.
 */
export function constraintRecords(exercise: Exercise, load: Load) {
  const names = valuesOf(load).map((value) => value.name);
  return constraintsOf(exercise, names).map((one) =>
    one.discreteRange && isToExhaustion(load, one.physicalProperty)
      ? { ...one, discreteRange: { ...one.discreteRange, discreteRangeType: 'ToExhaustion' } }
      : one,
  );
}

export const executionModeProperty = (exercise: Exercise) =>
  executionModesOf(exercise).length > 0 ? 'ExecutionMode' : '';

/**
 * The targets on offer carry the value 0, since they name quantities and not amounts. Fields that
 * go out under another name (stepData, finiteSet, weightStack) are taken out of the rest first, or
 * they would appear twice.
 */
export function prescriptionRecord(exercise: Exercise, load: Load) {
  return {
    target: load.target,
    strategy: load.strategy,
    executionMode: load.executionMode,
    executionModeProperty: executionModeProperty(exercise),
    stepPropertyName: stepPropertyName(exercise),
    availableStrategies: strategiesOf(exercise),
    availableTargets: targetsOf(exercise).map((name) => propertyRecord(valueOf(name, 0))),
    properties: propertiesOf(load, load.data),
    steps: load.steps.map(({ stepData, ...step }) => ({
      ...step,
      properties: propertiesOf(load, stepData),
    })),
    stepGroups: load.stepGroups,
    constraints: constraintRecords(exercise, load).map(({ finiteSet, weightStack, ...one }) => ({
      ...one,
      finiteSetConstraints: finiteSet,
      weightStackConstraint: weightStack,
    })),
  };
}

/**
 * A result can exist without a load: addExercise in workouts.ts files one before the exercise is
 * marked as done.
 */
interface Done extends Result {
  load: Load;
}

/**
 * Takes undefined too, so what a Map returns for a position can be passed in directly.
 */
export const isDone = (result: Result | undefined): result is Done => result?.load !== undefined;

/** Those left out are empty: the others stand beside what was prescribed for them. */
const stepsByPlace = ({ steps }: Load): Value[][] =>
  Array.from(
    { length: (steps.at(-1)?.position ?? -1) + 1 },
    (_, place) => steps.find(({ position }) => position === place)?.stepData ?? [],
  );

/** The values of a performance, in which its effort is one of them. */
export function performedValues(exercise: Exercise, { load, rpe }: Done) {
  // The effort comes last, and only if one was given: without an rpe there is no 'RPE' entry at
  // all.
  const values = [
    ...load.data,
    ...(exercise.isCardio ? machineTotals(load) : []),
    ...(rpe === undefined ? [] : [valueOf('RPE', rpe)]),
  ];
  // stepsByPlace takes its length from the last step, so the steps have to be in ascending order.
  // If only the step at position 1 was done, the length is 1 + 1 = 2 and the result is an empty
  // list followed by the values of that step. A strategy or mode that isn't found gives an empty
  // name.
  return {
    values: propertiesOf(load, values),
    steps: stepsByPlace(load).map((stepData) => propertiesOf(load, stepData)),
    strategyName: allStrategies.find(({ strategy }) => strategy === load.strategy)?.name ?? '',
    executionModeName: executionModesOf(exercise).find(([id]) => id === load.executionMode)?.[1] ?? '',
  };
}

function performanceRecord(exercise: Exercise, result: Done) {
  const { values, steps, ...names } = performedValues(exercise, result);
  return {
    data: { data: values, steps: steps.map((data) => ({ data })), ...names },
    extData: {},
    doneOn: result.doneOn && timeText(result.doneOn),
    notes: result.notes,
  };
}

/**
 * Whether group is present decides the step limits. Without a result the exercise is shown as not
 * yet performed.
 */
export interface ActivityOptions {
  facilityUrl: string;
  showWorkloads: boolean;
  group?: ExerciseGroup;
  result?: Result;
}

/** Only the first facility has the machines that guide one's strength. */
export const isAvailableIn = ({ equipment }: Exercise, facilityUrl: string) =>
  equipment.category !== 'strivon' || facilityUrl === 'riverside';

/**
 * One unknown or unavailable exercise makes the whole session unavailable. A session without
 * exercises counts as available, because every() holds for an empty list.
 */
export const isSessionAvailableIn = ({ exercises }: Session, facilityUrl: string) =>
  exercises.every(({ physicalActivityId }) => {
    const exercise = findExercise(physicalActivityId);
    return exercise !== undefined && isAvailableIn(exercise, facilityUrl);
  });

export function exerciseRecord(exercise: Exercise) {
  const { id, equipment, pictureUrl, videoUrl, isCardio, physicalActivityType } = exercise;
  return {
    physicalActivityId: id,
    equipmentName: equipment.name,
    equipmentType: equipment.type,
    pictureUrl,
    videoUrl,
    isCardio,
    physicalActivityType,
  };
}

/**
 * An unknown id throws here, while isSessionAvailableIn only answers false for it.
 */
export function activityRecord(prescribed: PrescribedExercise, options: ActivityOptions) {
  const exercise = findExercise(prescribed.physicalActivityId);
  if (!exercise) throw new Error(`No exercise ${prescribed.physicalActivityId}`);
  const { showWorkloads, group, result, facilityUrl } = options;
  const { physicalActivityData: load, extData = {}, notes, position } = prescribed;
  // What was added on the way had never been prescribed.
  const showPrescription = showWorkloads && !result?.isAdded;
  // In a group the rounds count as equal if the group is timed (workTime above 0) or the load has
  // no steps; outside a group this is false. The performed part needs both showWorkloads and a
  // result with a load.
  return {
    ...exerciseRecord(exercise),
    physicalActivityShortName: exercise.shortName,
    physicalActivityName: exercise.name,
    notes,
    position,
    extData,
    ...stepLimits(exercise, group !== undefined),
    equalRoundsWorkloads: group !== undefined && (group.workTime > 0 || load.steps.length === 0),
    isAvailable: isAvailableIn(exercise, facilityUrl),
    analitics: load.analitics,
    status: statusOf(prescribed, result),
    targetType: load.target,
    strategy: load.strategy,
    executionMode: load.executionMode,
    displayPrescibedPhysicalActivity: showPrescription ? prescriptionRecord(exercise, load) : undefined,
    performedPhysicalActivity:
      showWorkloads && isDone(result) ? performanceRecord(exercise, result) : undefined,
  };
}
