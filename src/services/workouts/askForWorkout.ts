import { texts } from '@/i18n/texts';
import type { IdCr, PlannedSessionId } from '@/services/domain/training';
import type { WorkoutSession } from '@/services/domain/workouts';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { RecordGone } from '@/services/PlatformError';
import { dataOf, requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

/** What the member is in the middle of; none when nothing runs. Rejects when nobody knows. */
export async function askForRunningWorkout(
  userId: string,
  showWorkloads = true,
): Promise<WorkoutSession | undefined> {
  const session = dataOf(await RepositoryService.getUserWorkoutSessionMapped(userId, showWorkloads));
  return session?.inProgress ? session : undefined;
}

/** A session as the programme plans it, also while the member trains by it. */
export async function askForPlannedSession(userId: string, id: PlannedSessionId): Promise<WorkoutSession> {
  const session = dataOf(await RepositoryService.getUserWorkoutSessionMapped(userId, true, false, id));
  if (session && !session.inProgress) return session;
  const answer = dataOf(await RepositoryService.getUserTrainingProgramMapped(userId, true, true, false));
  const planned = answer?.trainingProgram?.workoutSessions.find((one) => one.id === id);
  if (!planned) {
    EventAggregatorService.publishUserWorkoutSessionDeleted(id);
    throw new RecordGone(t(texts.noLongerExists));
  }
  return { ...planned, idCr: undefined };
}

export async function askForPerformedWorkout(
  userId: string,
  idCr: IdCr,
  day: string | number,
): Promise<WorkoutSession> {
  const answer = requireData(await RepositoryService.getContactPerformedWorkoutSession(userId, idCr, day));
  return answer.workoutSession;
}

/** A workout of today as it is now: it may run, or somebody may have closed it a moment ago. */
export async function askForWorkoutOfToday(userId: string, idCr: IdCr): Promise<WorkoutSession> {
  const running = await askForRunningWorkout(userId);
  if (running?.idCr === idCr) return running;
  return askForPerformedWorkout(
    userId,
    idCr,
    I18nService.formatDate(new Date(), dateFormats.apiPartitionDate),
  );
}
