/*
 * Turns an exercise prepared for a member into the workout item that takes the place of another.
 * It is first rewritten as a PlatformActivity, so that the mappers for that form can do the rest,
 * and then completed with what only the request and the replaced exercise know. If the request has
 * a number of rounds, every step becomes a round, and further rounds are added until the number is
 * reached.
 */
import type { PhysicalProperty } from '@/services/domain/physicalProperty';
import type { WorkoutItemRequest } from '@/services/domain/trainingRequests';
import { UnitFormat } from '@/services/domain/training';
import type { WorkoutItem } from '@/services/domain/workouts';
import { I18nService, t } from '@/services/I18nService';
import { addRounds } from '@/services/training/rounds';

import { mapPhysicalActivityToWorkoutItem } from './activity';
import type {
  PhysicalActivityExe,
  PlatformActivity,
  PlatformConstraint,
  PlatformPrescription,
} from './records';
import { mapExerciseWithRounds } from './roundsOfExercise';

const mapConstraints = ({ constraints, steps, properties }: PhysicalActivityExe): PlatformConstraint[] => {
  // A first step with a list of its own, even an empty one, hides the values of the whole
  // exercise.
  const formatted = steps?.[0]?.properties ?? properties ?? [];
  // Both names are taken out of the rest, so that they do not remain beside the platform's longer
  // ones. A rule whose kind is not among the values gets no unit format.
  return (constraints ?? []).map(({ finiteSet, weightStack, ...constraint }) => ({
    ...constraint,
    finiteSetConstraints: finiteSet,
    weightStackConstraint: weightStack,
    measurementUnitFormat: formatted.find(
      ({ physicalProperty }) => physicalProperty === constraint.physicalProperty,
    )?.measurementUnitFormat,
  }));
};

/** Here a target comes without the name that users know it by. */
const mapTargets = ({ targets }: PhysicalActivityExe): PlatformPrescription['availableTargets'] =>
  (targets ?? []).map((target) => ({
    physicalProperty: target,
    name: target,
    displayName: getTargetName(target),
    displayValue: 0,
    formattedDisplayValue: '0',
    numberOfDecimals: 0,
    measurementUnitFormat: UnitFormat.Number,
    unitOfMeasure: '',
    unitOfMeasureShortString: '',
  }));

/**
 * HDistance is looked up as "physicalpropertydisplayname_hdistance"; a kind without a translation
 * is shown as it is.
 */
function getTargetName(target: PhysicalProperty): string {
  const key = `physicalpropertydisplayname_${target.toLowerCase()}` as const;
  return I18nService.exists(key) ? t(key) : target;
}

/** The same exercise in the form that sessions have. */
export const mapPhysicalActivityExeToPhysicalActivity = (
  exe: PhysicalActivityExe,
  position: number,
): PlatformActivity => ({
  physicalActivityId: exe.physicalActivityId,
  physicalActivityShortName: exe.name,
  equipmentName: exe.equipmentName,
  equipmentType: exe.equipmentType,
  pictureUrl: exe.pictureUrl,
  videoUrl: exe.videoUrl,
  isCardio: exe.isCardio,
  physicalActivityType: exe.physicalActivityType,
  notes: exe.notes,
  maxStep: exe.maxStep,
  minStep: exe.minStep,
  extData: exe.extData,
  position,
  displayPrescibedPhysicalActivity: {
    strategy: exe.strategy,
    availableStrategies: exe.availableStrategies,
    target: exe.targetProperty,
    availableTargets: mapTargets(exe),
    executionMode: exe.executionMode,
    executionModeProperty: exe.executionModeProperty,
    stepPropertyName: exe.stepPropertyName,
    constraints: mapConstraints(exe),
    properties: [...(exe.properties ?? []), ...(exe.executionProperties ?? [])],
    steps: exe.steps,
    stepGroups: exe.stepGroups,
  },
});

/** In a group every step is a round of its own. */
function splitIntoRounds(activity: PlatformActivity): PlatformActivity[] {
  const prescription = activity.displayPrescibedPhysicalActivity;
  // An exercise without steps is a single round.
  if (!prescription?.steps?.length) return [activity];
  // Each copy keeps the values of the whole exercise and differs only in its step: steps of 12 and
  // 8 repetitions give two activities with one step each.
  return prescription.steps.map((step) => ({
    ...activity,
    displayPrescibedPhysicalActivity: { ...prescription, steps: [step] },
  }));
}

/** The exercise that was asked for, in the place of the one it replaces. The caller knows its position. */
export function mapGetUserTrainingProgramWorkoutItemResponse(
  exe: PhysicalActivityExe,
  { rounds, physicalActivity: replaced, extData }: WorkoutItemRequest,
): { workoutItem: WorkoutItem } {
  const prepared = mapPhysicalActivityExeToPhysicalActivity(exe, 1);
  // The order matters, since the fields after the spread override the prepared ones. So extData is
  // that of the request even when it is undefined, and empty notes give way to the old
  // instructions.
  const activity = {
    ...prepared,
    extData,
    notes: prepared.notes || replaced?.instructions,
    equalRoundsWorkloads: replaced?.equalRoundsWorkloads,
    isAvailable: replaced?.isAvailable,
  };
  // Zero rounds count as none, and the exercise then keeps all its steps together.
  if (!rounds) return { workoutItem: mapPhysicalActivityToWorkoutItem(activity) };

  const exercise = mapExerciseWithRounds(splitIntoRounds(activity));
  const workoutItem = mapPhysicalActivityToWorkoutItem(activity, exercise);
  // Only the difference is added: four rounds asked for and two made from steps leave two to add.
  return { workoutItem: addRounds(workoutItem, rounds - (exercise.prescribed?.rounds?.length ?? 0)) };
}
