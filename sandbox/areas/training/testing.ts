/**
 * Turns what the platform answers back into what a phone sends, so that a test can load something,
 * change it and save it again. programmeToSave lifts nested settings to the top level and passes
 * each exercise through toSave, which in turn renames the fields of every property through value.
 */
const value = ({ name, unitOfMeasure, displayValue, additionalWeight }: any) => ({
  name,
  um: unitOfMeasure,
  value: displayValue,
  additionalWeight,
});

/** For tests: an exercise as phones send it, from how the platform gave it. */
export function toSave({ physicalActivityId, notes, position, extData, analitics, ...activity }: any) {
  // The prescription has to be there: for an exercise loaded without workloads, or one added
  // during a workout, it is undefined and this line throws.
  const { target, strategy, executionMode, properties, steps, stepGroups } =
    activity.displayPrescibedPhysicalActivity;
  return {
    physicalActivityId,
    notes: notes || undefined,
    position,
    extData,
    physicalActivityData: {
      target,
      strategy,
      executionMode,
      data: properties.map(value),
      steps: steps.map(({ properties: stepProperties, ...step }: any) => ({
        ...step,
        stepData: stepProperties.map(value),
      })),
      stepGroups,
      analitics,
    },
  };
}

/** The same of a programme. */
export const programmeToSave = (programme: any) => ({
  userTrainingProgramId: programme.id,
  ...programme,
  specificGoalType: programme.specificGoal?.specificGoalType,
  workoutRotationModeType: programme.workoutRotationMode?.workoutRotationModeType,
  expertiseLevelType: programme.expertiseLevel?.expertiseLevelType,
  ...programme.validityPeriod,
  targetWorkoutPerWeek: programme.targetWorkouts,
  workoutSessions: programme.workoutSessions.map((session: any, index: number) => ({
    ...session,
    name: session.displayName,
    position: index + 1,
    physicalActivities: session.physicalActivities.map(toSave),
  })),
});
