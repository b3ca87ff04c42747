import { texts } from '@/i18n/texts';
import { type InProgressWorkout, WorkoutSessionType } from '@/services/domain/training';
import type { WorkoutSession } from '@/services/domain/workouts';
import { AnalyticsService, TrackingStartWorkoutSessionType } from '@/services/AnalyticsService';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { askUntilAnswered } from '@/services/connection';
import { LoggingService } from '@/services/LoggingService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { isOutcomeUnknown, PlatformError } from '@/services/PlatformError';
import { dataOf } from '@/services/repository/dataOf';
import { PermissionsUtils } from '@/services/repository/PermissionsUtils';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { sendSurely } from '@/services/repository/sendSurely';
import { askForPlannedSession, askForRunningWorkout } from '@/services/workouts/askForWorkout';
import { WorkoutOver } from '@/services/workouts/open/line';
import { findOpenWorkout } from '@/services/workouts/open/openWorkouts';
import { endRunningWorkout } from '@/services/workouts/open/runningWorkout';
import { askWhatRuns, getWhatRuns, sendToRunning } from '@/services/workouts/open/sendToRunning';
import { findFailedMarkings, tellOfUnmarked } from '@/services/workouts/open/trackWorkout';
import { untilKnown } from '@/services/workouts/untilKnown';

import { sendClosing } from './closeWorkout';
import { runningWorkouts } from './runningWorkouts';

export interface WorkoutStart extends Omit<InProgressWorkout, 'workoutName'> {
  /** As it is planned; without one the workout is free. */
  session?: WorkoutSession;
  /** The user would rather keep the workout that runs. */
  onDeclined?: () => void;
}

/** The members for whom this phone has started a free workout, or may have, that it has not led to yet. */
const unseen = new Set<string>();

/**
 * Starts a member's workout. Where another one runs, the user is asked first, and that one is closed, unless an exercise
 * that was still being marked would be lost by it. Gives the running workout; none when the user has changed their mind, or
 * when it failed, of which they have been told.
 */
export async function startWorkout(start: WorkoutStart): Promise<WorkoutSession | undefined> {
  const { userId, session, onDeclined } = start;
  const markings = findFailedMarkings(userId);
  // It is read for its owner alone
  const { load } = findOpenWorkout({ userId, running: true });
  try {
    if (!PermissionsUtils.userCanManageContactTrainingProgram()) throw new PlatformError();
    let other: WorkoutSession | undefined;
    while (!(await sendInPlaceOf(other, start))) {
      other = getWhatRuns(userId);
      if (!other) continue;
      if (isWanted(other, start)) break;
      const lost = await markings;
      if (lost.length) {
        tellOfUnmarked(lost);
        return undefined;
      }
      if (!(await confirmClosing())) {
        onDeclined?.();
        return undefined;
      }
    }
  } catch (error) {
    NotificationService.showGeneralFailure(error);
    return undefined;
  }
  try {
    const running = await findStarted(start);
    unseen.delete(userId);
    if (!running && !getWhatRuns(userId)) NotificationService.showInfo(t(texts.workoutClosed));
    return running;
  } catch (error) {
    // It runs, and shows as soon as it can be had
    askUntilAnswered(async () => {
      await load();
      await findStarted(start);
    });
    if (!session) NotificationService.showGeneralFailure(error);
    return undefined;
  }
}

/** Gives false when something else runs by now than the workout that the user agrees to end. */
async function sendInPlaceOf(other: WorkoutSession | undefined, start: WorkoutStart): Promise<boolean> {
  const { userId, session } = start;
  const send = async () => {
    // In the place of a free one the platform closes it by itself
    if (other && session) await closeOther(userId, other);
    await sendStart(start, other);
  };
  try {
    await untilKnown(sendToRunning(userId, other?.idCr)(send));
  } catch (error) {
    if (error instanceof WorkoutOver) return false;
    throw error;
  }
  if (other) void endRunningWorkout(findOpenWorkout({ userId, running: other.idCr! }));
  AnalyticsService.trackStartWorkout(getTrackedType(session));
  await RepositoryService.deleteInProgressUserWorkoutItemsPrescribed(userId).catch(LoggingService.error);
  return true;
}

/** Tells the other screens of it, and the banner. None where it does not run. */
async function findStarted(start: WorkoutStart): Promise<WorkoutSession | undefined> {
  const { session, onDeclined, ...workout } = start;
  const { userId } = workout;
  const running = await askWhatRuns(userId);
  if (!running || !isWanted(running, start)) return undefined;
  await runningWorkouts.add(workout).catch(LoggingService.error);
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

async function closeOther(userId: string, other: WorkoutSession): Promise<void> {
  try {
    await sendClosing(userId, other.idCr!);
    void endRunningWorkout(findOpenWorkout({ userId, running: other.idCr! }));
  } catch (error) {
    // The start closes it, too
    NotificationService.showGeneralFailure(error);
  }
}

async function sendStart(
  { userId, session }: WorkoutStart,
  other: WorkoutSession | undefined,
): Promise<void> {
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
        if (!running || running.idCr === other?.idCr) return false;
        return isFree(session) ? isFree(running) : running.id === session?.id;
      },
    );
  } catch (error) {
    if (isOutcomeUnknown(error)) throw error;
    unseen.delete(userId);
    // Where a colleague has deleted the session, that is what the user hears
    if (session) await askForPlannedSession(userId, session.id);
    throw error;
  }
}

function getTrackedType(session: WorkoutSession | undefined) {
  if (isFree(session)) return TrackingStartWorkoutSessionType.Free;
  return session?.type === WorkoutSessionType.Tarvix
    ? TrackingStartWorkoutSessionType.Tarvix
    : TrackingStartWorkoutSessionType.Generic;
}
