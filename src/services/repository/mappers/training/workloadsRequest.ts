/*
 * Maps the workloads of an exercise to the generic form that requests carry. Values for the whole
 * exercise go to `data`, those of sets to `steps`, and the steps come either from the prescription
 * itself or, for a group member, from its rounds. Steps are numbered from 0 by their order, except
 * for done exercises, which get their prescribed places back.
 */
import { PhysicalProperty } from '@/services/domain/physicalProperty';
import type {
  GenericPhysicalActivity,
  GenericPhysicalActivityData,
  GenericStep,
  GenericValue,
} from '@/services/domain/trainingRequests';
import type {
  PhysicalActivityProperty,
  PhysicalActivityStep,
  PrescribedRound,
  PrescribedWorkloads,
} from '@/services/domain/workloads';
import type { PhysicalActivity } from '@/services/domain/workouts';

const mapValue = ({ name, unitOfMeasure, displayValue }: PhysicalActivityProperty): GenericValue => ({
  name,
  um: unitOfMeasure,
  value: displayValue,
});

/**
 * Step values carry `additionalWeight` as well, which the values in `data` go without.
 */
const mapStepData = (properties: PhysicalActivityProperty[]): GenericStep['stepData'] =>
  properties.map((property) => ({ ...mapValue(property), additionalWeight: property.additionalWeight }));

/** Copied and added steps still carry the place of another one: the list's order is what counts. */
const mapStep = (step: PhysicalActivityStep, position: number): GenericStep => ({
  position,
  stepData: mapStepData(step.properties),
  extData: step.extData,
  target: step.target,
  userInstructions: step.userInstructions,
});

const mapSteps = ({ properties, steps }: PrescribedWorkloads) => ({
  data: properties.map(mapValue),
  steps: steps.map(mapStep),
});

/** In a group every round goes as a step. */
const mapRounds = (rounds: PrescribedRound[]) => ({
  data: (rounds[0]?.properties ?? []).filter(({ isExerciseProperty }) => isExerciseProperty).map(mapValue),
  steps: rounds
    .map(({ properties }) => mapStepData(properties.filter(({ isExerciseProperty }) => !isExerciseProperty)))
    .filter((stepData) => stepData.length)
    .map((stepData, position) => ({ position, stepData })),
});

/** `asGroupMember`: the workloads of all rounds at once. */
export function mapToGenericPhysicalActivityData(
  { prescribed, analytics, equalRoundsWorkloads }: PhysicalActivity,
  asGroupMember = false,
): GenericPhysicalActivityData {
  // Without the flag, rounds are ignored and the exercise's own steps count; a group member that
  // has no rounds is treated the same way.
  const rounds = asGroupMember ? prescribed?.rounds : undefined;
  // Equal rounds are sent as one: three rounds of the same 12 give a single step, while 12, 10 and
  // 8 give three. Without a prescription both lists below end up empty.
  const values =
    prescribed &&
    (rounds ? mapRounds(equalRoundsWorkloads ? rounds.slice(0, 1) : rounds) : mapSteps(prescribed));
  // `||` also replaces an empty target, not just a missing one.
  return {
    target: prescribed?.target || PhysicalProperty.IsoReps,
    strategy: prescribed?.strategy,
    executionMode: prescribed?.executionMode,
    data: values?.data ?? [],
    steps: values?.steps ?? [],
    stepGroups: (prescribed?.stepGroups ?? []).map(({ id, start, end, ...group }) => ({
      ...group,
      stepStart: start,
      stepEnd: end,
    })),
    analitics: analytics,
  };
}

export const mapToGenericPhysicalActivity = (
  activity: PhysicalActivity,
  position: number,
): GenericPhysicalActivity => ({
  physicalActivityId: activity.id,
  notes: activity.instructions || undefined,
  position,
  physicalActivityData: mapToGenericPhysicalActivityData(activity),
  extData: activity.extData,
});

/** Only the steps that were done are left: each names its place among all. */
export function mapToDonePhysicalActivity(
  activity: PhysicalActivity,
  position: number,
): GenericPhysicalActivity {
  // The generic steps are renumbered from 0, but match the prescribed ones index by index, so the
  // old places can be looked up. If the steps at 0 and 2 are left, they come back as 0 and 1, and
  // the second gets its 2 again.
  const generic = mapToGenericPhysicalActivity(activity, position);
  const { physicalActivityData: data } = generic;
  const steps = data.steps.map((step, index) => ({
    ...step,
    position: activity.prescribed?.steps[index]?.position ?? index,
  }));
  return { ...generic, physicalActivityData: { ...data, steps } };
}
