import type { IdCr } from '@/services/domain/training';
import type { WorkoutSession } from '@/services/domain/workouts';
import { isOutcomeUnknown } from '@/services/PlatformError';

import { sendToRunning } from './line';
import { openWorkout } from './openWorkouts';

/** What the member is in the middle of, as far as the phone knows. */
export function getWhatRuns(userId: string): WorkoutSession | undefined {
  const { session, hasEnded } = openWorkout({ userId, running: true }).getCurrent();
  return hasEnded ? undefined : session;
}

/** The same as the platform says it now, for every screen. Rejects when nobody knows. */
export async function askWhatRuns(userId: string): Promise<WorkoutSession | undefined> {
  await openWorkout({ userId, running: true }).load();
  return getWhatRuns(userId);
}

/**
 * `sendToRunning` for whatever changes what runs. Where nobody knows what came of it, the workout is read again, as long as
 * it takes.
 */
export async function sendToRunningWorkout<Result>(
  userId: string,
  meant: IdCr | undefined,
  send: () => Promise<Result>,
): Promise<Result> {
  try {
    return await sendToRunning(userId, meant, async () => (await askWhatRuns(userId))?.idCr, send);
  } catch (error) {
    if (isOutcomeUnknown(error)) void openWorkout({ userId, running: true }).readAgain();
    throw error;
  }
}
