import { texts } from '@/i18n/texts';
import type { WorkoutSession } from '@/services/domain/workouts';
import { WorkoutSessionType } from '@/services/domain/training';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { findExercise } from '@/services/training/session/exercises';
import { getWorkoutSessionNotes } from '@/services/training/session/notes';

import type { OpenWorkout } from './OpenWorkout';
import { sendNotes, sendNotesOn } from './notes';

/** What the platform says of the running workout: it goes on, it has ended, or another one runs in its place. */
export function takeRunningWorkout(record: OpenWorkout, running: WorkoutSession | undefined): void {
  const { session, hasEnded } = record.getCurrent();
  if (session && !hasEnded && running && running.idCr === session.idCr) {
    record.dispatch({ type: 'loaded', session: running });
    void sendNotes(record);
    return;
  }
  const isReplaced = endIfOver(record, running);
  if (!running) {
    record.show({ hasEnded: true, failure: session ? undefined : t(texts.workoutClosed) });
    return;
  }
  record.begin(running);
  if (isReplaced) EventAggregatorService.publishUserWorkoutSessionStarted(record.workout.userId, running.id);
}

/** Whether what is shown as running does so no more, given what runs now. The user is told. */
export function endIfOver(record: OpenWorkout, running: WorkoutSession | undefined): boolean {
  const { session, hasEnded } = record.getCurrent();
  if (!session || hasEnded || running?.idCr === session.idCr) return false;
  NotificationService.showInfo(t(texts.workoutClosed));
  endRunningWorkout(record, session);
  return true;
}

/** It was closed, here or elsewhere. What was written in it and not sent still belongs to it. */
export function endRunningWorkout(record: OpenWorkout, closed: WorkoutSession): void {
  const { userId } = record.workout;
  const isFree = closed.type === WorkoutSessionType.Free;
  EventAggregatorService.publishUserWorkoutSessionClosed(userId, closed.id, isFree);
  const { session, platform, hasEnded } = record.getCurrent();
  if (!session || !platform || hasEnded) return;
  record.show({ hasEnded: true });
  void sendLastNotes(userId, session, platform);
}

async function sendLastNotes(userId: string, session: WorkoutSession, platform: WorkoutSession) {
  const refused: string[] = [];
  for (const note of getWorkoutSessionNotes(session, platform)) {
    await sendNotesOn(userId, session, note).catch(() => {
      refused.push(findExercise(session, note.position)?.name ?? '');
    });
  }
  if (refused.length) NotificationService.showError(t(texts.notesNotSaved, refused.join(', ')));
}
