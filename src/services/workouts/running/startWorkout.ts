import { texts } from '@/i18n/texts';
import { type InProgressWorkout, WorkoutSessionType } from '@/services/domain/training';
import type { WorkoutSession } from '@/services/domain/workouts';
import { AnalyticsService, TrackingStartWorkoutSessionType } from '@/services/AnalyticsService';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { LoggingService } from '@/services/LoggingService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { isOutcomeUnknown, PlatformError } from '@/services/PlatformError';
import { dataOf, requireData } from '@/services/repository/dataOf';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { sendSurely } from '@/services/repository/sendSurely';
import { askForRunningWorkout } from '@/services/workouts/askForWorkout';
import type { OpenWorkout } from '@/services/workouts/open/OpenWorkout';
import { openWorkout } from '@/services/workouts/open/openWorkouts';
import { endIfOver, endRunningWorkout } from '@/services/workouts/open/runningWorkout';

import { runningWorkouts } from './runningWorkouts';

export interface WorkoutStart extends Omit<InProgressWorkout, 'workoutName'> {
  /** As it is planned; without one the workout is free. */
  session?: WorkoutSession;
  /** The user would rather keep the workout that runs. */
  onDeclined?: () => void;
}

/** The members for whom this phone has started a free workout, or may have, that it has not seen yet. */
const unseen = new Set<string>();

/**
 * Starts a member's workout. Where another one runs, the user is asked first, and that one is closed. Gives the running
 * workout; none when the user has changed their mind, or when it failed, of which they have been told.
 */
export async function startWorkout(start: WorkoutStart): Promise<WorkoutSession | undefined> {
  const { session, onDeclined, ...workout } = start;
  const { userId } = workout;
  const record = openWorkout({ userId, running: true });
  try {
    if (!PermissionsUtils.userCanManageContactTrainingProgram()) throw new PlatformError();
    const other = await askForRunningWorkout(userId, false);
    endIfOver(record, other);
    if (!other || !isWanted(other, start)) {
      if (other && !(await confirmClosing())) {
        onDeclined?.();
        return undefined;
      }
      // In the place of a free one the platform closes it by itself
      if (other && session) await closeOther(record, other);
      await send(start, other);
      if (other && !session) endRunningWorkout(record, other);
      AnalyticsService.trackStartWorkout(getTrackedType(session));
      await RepositoryService.deleteInProgressUserWorkoutItemsPrescribed(userId).catch(LoggingService.error);
    }
  } catch (error) {
    NotificationService.showGeneralFailure(error);
    return undefined;
  }
  await runningWorkouts.add(workout).catch(LoggingService.error);
  try {
    await record.load();
  } catch (error) {
    // It runs: the next try finds it
    if (!session) NotificationService.showGeneralFailure(error);
    return undefined;
  }
  const { session: running, hasEnded } = record.getCurrent();
  if (!running || hasEnded) return undefined;
  unseen.delete(userId);
  EventAggregatorService.publishUserWorkoutSessionStarted(userId, session?.id ?? running.id);
  return running;
}

const isFree = (session: WorkoutSession | undefined) => !session || session.type === WorkoutSessionType.Free;

/** It was started elsewhere, by the member, or by an earlier try whose answer got lost. */
const isWanted = (running: WorkoutSession, { userId, session }: WorkoutStart) =>
  isFree(session) ? isFree(running) && unseen.has(userId) : running.id === session?.id;

const confirmClosing = () =>
  new Promise<boolean>((resolve) =>
    NotificationService.showConfirmAlert(
      t(texts.startWorkout),
      t(texts.otherWorkoutInProgress),
      t(texts.startAction),
      () => resolve(true),
      () => resolve(false),
    ),
  );

async function closeOther(record: OpenWorkout, other: WorkoutSession): Promise<void> {
  try {
    requireData(await RepositoryService.closeUserWorkoutSession(record.workout.userId));
    endRunningWorkout(record, other);
  } catch (error) {
    // The start closes it, too
    NotificationService.showGeneralFailure(error);
  }
}

async function send({ userId, session }: WorkoutStart, other: WorkoutSession | undefined): Promise<void> {
  const { startUserFreeWorkoutSession: startFree, startUserWorkoutSession: startPlanned } = RepositoryService;
  unseen.add(userId);
  try {
    await sendSurely(
      async () => {
        const answer = session && !isFree(session) ? startPlanned(userId, session.id) : startFree(userId);
        if (!dataOf<unknown>(await answer)) throw new PlatformError();
      },
      async () => {
        const running = await askForRunningWorkout(userId, false);
        return !!running && running.idCr !== other?.idCr;
      },
    );
  } catch (error) {
    if (!isOutcomeUnknown(error)) unseen.delete(userId);
    throw error;
  }
}

function getTrackedType(session: WorkoutSession | undefined) {
  if (isFree(session)) return TrackingStartWorkoutSessionType.Free;
  return session?.type === WorkoutSessionType.Tarvix
    ? TrackingStartWorkoutSessionType.Tarvix
    : TrackingStartWorkoutSessionType.Generic;
}
