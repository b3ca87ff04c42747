/*
 * Builds the request that saves a whole training program, from the program down to the single
 * exercise. Sessions are numbered from 1 in list order, and the items of a session are split into
 * two lists: a flat one of exercises and one of groups that refer into it. A grouped exercise is
 * therefore sent once for each round, with the values that `getPhysicalActivityInRound` picks for
 * it. Exercise positions start again at 1 in each session.
 */
import { trainingPropgramEditModeTypes } from '@/services/domain/training';
import type { TrainingProgram } from '@/services/domain/trainingPrograms';
import type {
  GenericPhysicalActivity,
  GenericPhysicalActivityGroup,
  GenericWorkoutSession,
  SaveTrainingProgramRequest,
} from '@/services/domain/trainingRequests';
import type { PhysicalActivity, WorkoutItem, WorkoutSession } from '@/services/domain/workouts';
import { getPhysicalActivityInRound } from '@/services/training/rounds';

import { mapToGenericPhysicalActivity } from './workloadsRequest';

/**
 * Positions run from 1 through the whole session: an exercise alone takes one, a group one for each of its exercises in
 * each round, round after round. Groups name their exercises by the positions given here.
 */
export function mapWorkoutItems(
  items: WorkoutItem[],
): Pick<GenericWorkoutSession, 'physicalActivities' | 'physicalActivitiesGroups'> {
  const physicalActivities: GenericPhysicalActivity[] = [];
  const physicalActivitiesGroups: GenericPhysicalActivityGroup[] = [];

  // The position is read before the push, so it is always the index in the list plus one; groups
  // rely on the returned number to name the exercise.
  function place(activity: PhysicalActivity): number {
    const position = physicalActivities.length + 1;
    physicalActivities.push(mapToGenericPhysicalActivity(activity, position));
    return position;
  }

  items.forEach(({ title, group, physicalActivities: exercises }, index) => {
    if (!group) {
      exercises.forEach(place);
      return;
    }
    // `position` counts items, not exercises, and the rounds must be built in order, since `place`
    // numbers by call. With one lone exercise, then two exercises in three rounds, the group gets
    // position 2 and the rounds [2, 3], [4, 5] and [6, 7]; a lone exercise after it gets 8.
    physicalActivitiesGroups.push({
      groupType: group.type,
      name: title,
      position: index + 1,
      restTime: group.restTime,
      roundRestTime: group.roundRestTime,
      transitionTime: group.transitionTime,
      workTime: group.workTime,
      targetTime: group.targetTime || null,
      roundTimes: group.rounds,
      rounds: Array.from({ length: group.rounds }, (_, round) => ({
        round: exercises.map((exercise) => place(getPhysicalActivityInRound(exercise, round))),
      })),
    });
  });
  return { physicalActivities, physicalActivitiesGroups };
}

export const mapWorkoutSessionToGenericWorkoutSession = (
  session: WorkoutSession,
  position: number,
): GenericWorkoutSession => ({
  id: session.id,
  name: session.name,
  position,
  sessionType: session.type,
  ...mapWorkoutItems(session.workoutItems),
});

export const mapSaveTrainingProgramRequest = (program: TrainingProgram): SaveTrainingProgramRequest => ({
  userTrainingProgramId: program.id,
  name: program.name,
  description: program.description,
  nutritionalTips: program.nutritionalTips,
  lifestyleTips: program.lifestyleTips,
  pictureUrl: program.pictureUrl,
  editMode: program.readOnly ? trainingPropgramEditModeTypes.readOnly : trainingPropgramEditModeTypes.edit,
  progressionsEnabled: program.progressionsEnabled,
  specificGoalType: program.specificGoal?.type,
  workoutRotationModeType: program.workoutRotationMode?.type,
  expertiseLevelType: program.expertiseLevel?.type,
  expirationMode: program.validityPeriod?.type,
  expirationValue: program.validityPeriod?.value,
  targetWorkoutPerWeek: program.targetWorkouts,
  workoutSessions: program.workoutSessions.map((session, index) =>
    mapWorkoutSessionToGenericWorkoutSession(session, index + 1),
  ),
});
