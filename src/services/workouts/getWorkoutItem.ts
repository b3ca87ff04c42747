/*
 * Asks the platform for one exercise as prescribed to a member and gives it its place in the
 * session. With addAtPosition it is an addition; otherwise the exercise passed in is being
 * replaced and lends its position and extData. Whatever is thrown on the way is logged and becomes
 * undefined, so callers have to test the result rather than catch.
 */
import { WorkloadType } from '@/services/domain/training';
import type { WorkoutItemRequest } from '@/services/domain/trainingRequests';
import type { WorkoutItem } from '@/services/domain/workouts';
import { LoggingService } from '@/services/LoggingService';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

export interface PreparedWorkoutItemRequest extends Omit<
  WorkoutItemRequest,
  'expertise' | 'workloadType' | 'addInGroup' | 'extData'
> {
  /** 1 to 3. */
  expertiseLevel?: number;
  workloadType?: WorkloadType;
  addInGroup?: boolean;
  /** The exercise is a new one, for this place in the session. */
  addAtPosition?: number;
}

/** An exercise as the platform prescribes it to the member, at its place in the session; none when that failed. */
export async function getWorkoutItem({
  expertiseLevel,
  workloadType = WorkloadType.Absolute,
  addInGroup = false,
  addAtPosition,
  physicalActivity,
  ...request
}: PreparedWorkoutItemRequest): Promise<WorkoutItem | undefined> {
  const isAdded = addAtPosition !== undefined;
  // When adding, an exercise passed in as well is ignored: neither its extData nor its position is
  // used.
  const replaced = isAdded ? undefined : physicalActivity;
  // An addition for place 9 gets 9; replacing the exercise at 4 gives 4. With neither, this stays
  // undefined and the positions in the answer are kept.
  const position = addAtPosition ?? replaced?.position;
  try {
    const found = dataOf(
      await RepositoryService.getUserTrainingProgramWorkoutItem({
        ...request,
        expertise: expertiseLevel,
        workloadType,
        addInGroup,
        physicalActivity: replaced,
        extData: replaced?.extData,
      }),
    );
    if (!found) return undefined;
    const { workoutItem } = found;
    return {
      ...workoutItem,
      added: isAdded,
      physicalActivities: workoutItem.physicalActivities.map((activity) => ({
        ...activity,
        position: position ?? activity.position,
      })),
    };
  } catch (error) {
    LoggingService.error(error);
    return undefined;
  }
}
