import type { IdCr } from '@/services/domain/training';
import type { WorkoutSession } from '@/services/domain/workouts';
import { AnalyticsService } from '@/services/AnalyticsService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { sendSurely } from '@/services/repository/sendSurely';
import { askForRunningWorkout } from '@/services/workouts/askForWorkout';
import { whenNamedAreSent, WorkoutOver } from '@/services/workouts/open/line';
import { findOpenWorkout } from '@/services/workouts/open/openWorkouts';
import { endRunningWorkout } from '@/services/workouts/open/runningWorkout';
import { sendToRunning } from '@/services/workouts/open/sendToRunning';
import { findFailedMarkings, tellOfUnmarked } from '@/services/workouts/open/trackWorkout';
import { untilKnown } from '@/services/workouts/untilKnown';

/** What a start does, too, to the workout in whose place it comes. */
export const sendClosing = (userId: string, idCr: IdCr): Promise<void> =>
  sendSurely(
    async () => requireData(await RepositoryService.closeUserWorkoutSession(userId)),
    async () => (await askForRunningWorkout(userId, false))?.idCr !== idCr,
  );

/**
 * Closes that workout of the member, and gives it as it was: its `idCr` opens the summary. None when the platform did not
 * close it, of which the user has been told, or when an exercise that was still being marked would be lost by it.
 */
export async function closeWorkout(userId: string, idCr: IdCr): Promise<WorkoutSession | undefined> {
  const record = findOpenWorkout({ userId, running: idCr });
  const beforeIt = Promise.all([findFailedMarkings(userId), whenNamedAreSent(userId)]);
  let isKept = false;
  const close = async () => {
    const [lost] = await beforeIt;
    isKept = lost.length > 0;
    if (isKept) tellOfUnmarked(lost);
    else await sendClosing(userId, idCr);
  };
  try {
    await untilKnown(sendToRunning(userId, idCr)(close));
    if (isKept) return undefined;
  } catch (error) {
    // Another phone may have closed it, and started the next one
    if (!(error instanceof WorkoutOver)) {
      NotificationService.showGeneralFailure(error);
      return undefined;
    }
  }
  AnalyticsService.trackCloseWorkout();
  record.outdate();
  await endRunningWorkout(record);
  return record.getCurrent().session;
}
