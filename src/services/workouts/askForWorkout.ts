import { texts } from '@/i18n/texts';
import type { IdCr, PlannedSessionId } from '@/services/domain/training';
import type { TrainingProgramSummary } from '@/services/domain/trainingPrograms';
import type { WorkoutSession } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PlatformError } from '@/services/PlatformError';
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

const askById = async (userId: string, id: PlannedSessionId) =>
  dataOf(await RepositoryService.getUserWorkoutSessionMapped(userId, true, false, id));

/** A session as the programme plans it, also while the member trains by it. */
export async function askForPlannedSession(userId: string, id: PlannedSessionId): Promise<WorkoutSession> {
  const session = await askById(userId, id);
  if (session && !session.inProgress) return session;
  const answer = dataOf(await RepositoryService.getUserTrainingProgramMapped(userId, true, true, false));
  const planned = answer?.trainingProgram?.workoutSessions.find((one) => one.id === id);
  if (!planned) throw new PlatformError();
  return planned;
}

export async function askForPerformedWorkout(
  userId: string,
  idCr: IdCr,
  day: string | number,
): Promise<WorkoutSession> {
  const answer = requireData(await RepositoryService.getContactPerformedWorkoutSession(userId, idCr, day));
  return answer.workoutSession;
}

export interface UserWorkoutSessionResult {
  /** Nobody knows: why, in words for the user. */
  error?: string;
  /** Without an error: there is none. */
  item?: WorkoutSession;
}

/** A member's session by its id or, without one and while it runs, the running one; for whoever catches nothing. */
export async function fetchUserWorkoutSession(
  userId: string | undefined,
  workoutSessionId?: PlannedSessionId,
  showWorkloads = true,
): Promise<UserWorkoutSessionResult> {
  if (!userId) return { error: t(texts.errorOccurredTryAgain) };
  try {
    const planned = workoutSessionId && (await askById(userId, workoutSessionId));
    if (planned && !planned.inProgress) return { item: planned };
    // What was done so far is in the running session alone.
    return { item: await askForRunningWorkout(userId, showWorkloads) };
  } catch (error) {
    return { error: NotificationService.explainFailure(error) };
  }
}

/** The member's programme in short; none when they have none. Rejects when nobody knows. */
export async function askForProgrammeSummary(userId: string): Promise<TrainingProgramSummary | undefined> {
  const answer = requireData(await RepositoryService.getUserTrainingProgramSummary(userId));
  return answer.trainingProgramSummary;
}
