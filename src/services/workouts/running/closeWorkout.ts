import type { WorkoutSession } from '@/services/domain/workouts';
import { AnalyticsService } from '@/services/AnalyticsService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PlatformError } from '@/services/PlatformError';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { sendSurely } from '@/services/repository/sendSurely';
import { askForRunningWorkout } from '@/services/workouts/askForWorkout';
import { openWorkout } from '@/services/workouts/open/openWorkouts';
import { endRunningWorkout } from '@/services/workouts/open/runningWorkout';

/**
 * Closes what the member is in the middle of, and gives it as it was: its `idCr` opens the summary. None when the
 * platform did not close it, of which the user has been told.
 */
export async function closeWorkout(userId: string): Promise<WorkoutSession | undefined> {
  const record = openWorkout({ userId, running: true });
  const ask = () => askForRunningWorkout(userId, false);
  try {
    const running = await ask();
    const { session = running, hasEnded } = record.getCurrent();
    const closed = hasEnded ? running : session;
    if (!closed) throw new PlatformError();
    // Another phone may have closed it, and started the next one
    if (running?.idCr === closed.idCr) {
      await sendSurely(
        async () => {
          requireData(await RepositoryService.closeUserWorkoutSession(userId));
        },
        async () => (await ask())?.idCr !== closed.idCr,
      );
    }
    AnalyticsService.trackCloseWorkout();
    endRunningWorkout(record, closed);
    return closed;
  } catch (error) {
    NotificationService.showGeneralFailure(error);
    return undefined;
  }
}
