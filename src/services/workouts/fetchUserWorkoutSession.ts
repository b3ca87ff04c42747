import type { WorkoutSession } from '@/services/domain/workouts';
import { explainFailure } from '@/services/notices';
import { PlatformError } from '@/services/PlatformError';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

export interface UserWorkoutSessionResult {
  /** For the user. */
  error?: string;
  item?: WorkoutSession;
}

/** A member's session; without an id, and for one that runs, the running one as it stands. */
export async function fetchUserWorkoutSession(
  userId: string | undefined,
  workoutSessionId?: string,
  showWorkloads = true,
): Promise<UserWorkoutSessionResult> {
  try {
    if (!userId) throw new PlatformError();
    const item = dataOf(
      await RepositoryService.getUserWorkoutSessionMapped(userId, showWorkloads, false, workoutSessionId),
    );
    if (!item) throw new PlatformError();
    if (!workoutSessionId || !item.inProgress) return { item };
    // What was done so far is in the running session alone.
    return { item: (await RepositoryService.getUserWorkoutSessionMapped(userId, true)).data };
  } catch (error) {
    return { error: explainFailure(error) };
  }
}
