import { texts } from '@/i18n/texts';
import type { WorkoutSession } from '@/services/domain/workouts';
import { WorkoutSessionType } from '@/services/domain/training';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { askForWorkoutOfToday } from '@/services/workouts/askForWorkout';

import { receiveAdditions } from './additions';
import { sendNotes } from './notes';
import type { OpenWorkout } from './OpenWorkout';

/** What the platform says of a running workout. Gives whether it runs; if not, it has ended, and the user is told. */
export function takeRunningWorkout(record: OpenWorkout, running: WorkoutSession | undefined): boolean {
  const { session, hasEnded } = record.getCurrent();
  if (running && isNamed(record, running)) {
    if (session && !hasEnded) record.dispatch({ type: 'loaded', session: running });
    else record.begin(running);
    receiveAdditions(record);
    void sendNotes(record);
    return true;
  }
  if (!session) record.show({ hasEnded: true, failure: t(texts.workoutClosed) });
  else if (!hasEnded) {
    NotificationService.showInfo(t(texts.workoutClosed));
    void endRunningWorkout(record);
  }
  return false;
}

/** One that is opened as whatever runs is named by the first that is found. */
function isNamed({ workout, getCurrent }: OpenWorkout, { idCr }: WorkoutSession): boolean {
  const named = 'running' in workout && workout.running;
  const known = getCurrent().session?.idCr ?? named;
  return known === true || known === idCr;
}

/** Where somebody has closed it while results were on their way, it has them all the same. */
export async function seeHowItEnded(record: OpenWorkout): Promise<void> {
  const { session, hasEnded } = record.getCurrent();
  if (!session || !hasEnded) return;
  const { userId } = record.workout;
  const ended = await askForWorkoutOfToday(userId, session.idCr!).catch(() => undefined);
  if (!ended) return;
  record.dispatch({ type: 'loaded', session: ended });
  receiveAdditions(record);
  void sendNotes(record);
}

/** It was closed, here or elsewhere. What was written in it and not sent still goes to it: resolves when it has. */
export async function endRunningWorkout(record: OpenWorkout): Promise<void> {
  const { session, hasEnded } = record.getCurrent();
  if (!session || hasEnded) return;
  const isFree = session.type === WorkoutSessionType.Free;
  record.show({ hasEnded: true });
  EventAggregatorService.publishUserWorkoutSessionClosed(record.workout.userId, session.id, isFree);
  await sendNotes(record);
}
