import { texts } from '@/i18n/texts';
import { getId } from '@/services/CommonUtils';
import {
  findKeptPrescription,
  type IdCr,
  type KeptPrescription,
  type PlannedSessionId,
  WorkoutSessionType,
} from '@/services/domain/training';
import type { PhysicalActivity, WorkoutSession } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import { LoggingService } from '@/services/LoggingService';
import { NavigationService } from '@/services/navigation/NavigationService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { CacheService } from '@/services/repository/CacheService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { changeProgramme } from './changeProgramme';

const newProgramCacheKey = 'UserNewTrainingProgramWorkoutSession';

/** A performed free workout has lost its prescriptions: they are what the phone kept, else what was performed. */
function recoverPrescription(
  activity: PhysicalActivity,
  kept: KeptPrescription | undefined,
): PhysicalActivity {
  const { prescribed, performed } = activity;
  if (prescribed || !performed) return activity;
  return {
    ...activity,
    prescribed: {
      availableStrategies: [],
      availableTargets: [],
      constraints: [],
      stepGroups: [],
      properties: kept?.properties ?? [],
      steps: kept?.steps ?? performed.steps,
      target: kept?.target || performed.target,
      executionMode: kept?.executionMode || performed.executionMode,
      strategy: kept?.strategy || performed.strategy,
      rounds: performed.rounds,
    },
  };
}

/** A performed workout as a session that a programme can hold. */
export async function getWorkoutSessionFromPerformed(
  userId: string,
  session: WorkoutSession,
  id = session.id,
  name = t(texts.workoutName, 1),
): Promise<WorkoutSession> {
  try {
    const snapshot = await RepositoryService.getInProgressUserWorkoutItemsPrescribed(userId);
    const exercises = session.workoutItems.flatMap((item) => item.physicalActivities);
    const workoutItems = session.workoutItems
      .map((item) => ({
        ...item,
        physicalActivities: item.physicalActivities.map((activity) =>
          recoverPrescription(activity, findKeptPrescription(snapshot, exercises, activity)),
        ),
      }))
      .filter((item) => item.physicalActivities.every(({ prescribed }) => prescribed?.steps.length));
    return { ...session, id, name, type: WorkoutSessionType.Generic, workoutItems };
  } catch (error) {
    LoggingService.error(error);
    return session;
  }
}

/** Which session each workout became: one that is added again, after an answer was lost, is there already. */
const addedAs = new Map<IdCr | undefined, PlannedSessionId>();

/** Adds a performed workout to the member's programme, as its last session. */
export async function addWorkoutSessionToTrainingProgram(
  userId: string | undefined,
  contactId: string | undefined,
  performed: WorkoutSession | undefined,
): Promise<boolean> {
  if (!userId || !contactId || !performed) return false;
  const id = addedAs.get(performed.idCr) ?? getId();
  addedAs.set(performed.idCr, id);
  try {
    await changeProgramme(userId, async (programme) => {
      const { workoutSessions } = programme;
      if (workoutSessions.some((session) => session.id === id)) return programme;
      const name = t(texts.workoutName, workoutSessions.length + 1);
      const session = await getWorkoutSessionFromPerformed(userId, performed, id, name);
      return { ...programme, workoutSessions: [...workoutSessions, session] };
    });
  } catch (error) {
    NotificationService.showFailure(error);
    return false;
  }
  // Left behind, it would be swept out within a day.
  await RepositoryService.deleteInProgressUserWorkoutItemsPrescribed(userId).catch(LoggingService.error);
  return true;
}

/** Opens the form for a new programme that begins with a performed workout. */
export function createTrainingProgramFromWorkoutSession(
  contactId: string | undefined,
  session: WorkoutSession | undefined,
): void {
  if (!contactId || !session) return;
  CacheService.set(newProgramCacheKey, session);
  NavigationService.goToContactNewTrainingProgramFromScratchModal({
    contactId,
    createFromWorkoutCacheKey: newProgramCacheKey,
    hasTp: false,
  });
}
