import { texts } from '@/i18n/texts';
import type { WorkoutSession } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import { explainFailure } from '@/services/notices';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

export interface UserWorkoutSessionResult {
  /** For the user. */
  error?: string;
  item?: WorkoutSession;
}

/**
 * A member's session; without an id, and for one that runs, the running one as it stands. To have none is an error too,
 * though nothing failed.
 */
export async function fetchUserWorkoutSession(
  userId: string | undefined,
  workoutSessionId?: string,
  showWorkloads = true,
): Promise<UserWorkoutSessionResult> {
  const none = { error: t(texts.errorOccurredTryAgain) };
  if (!userId) return none;
  try {
    const item = dataOf(
      await RepositoryService.getUserWorkoutSessionMapped(userId, showWorkloads, false, workoutSessionId),
    );
    if (!item) return none;
    if (!workoutSessionId || !item.inProgress) return { item };
    // What was done so far is in the running session alone.
    return { item: (await RepositoryService.getUserWorkoutSessionMapped(userId, true)).data };
  } catch (error) {
    return { error: explainFailure(error) };
  }
}
