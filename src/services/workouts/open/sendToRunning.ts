import type { IdCr } from '@/services/domain/training';
import type { WorkoutSession } from '@/services/domain/workouts';
import { beforeSaving } from '@/services/repository/beforeSaving';

import { sendInTurn } from './line';
import { findOpenWorkout } from './openWorkouts';

/** What the member is in the middle of, as far as the phone knows. */
export function getWhatRuns(userId: string): WorkoutSession | undefined {
  const { session, hasEnded } = findOpenWorkout({ userId, running: true }).getCurrent();
  return hasEnded ? undefined : session;
}

/** The same as the platform says it now, for every screen. Rejects when nobody knows. */
export async function askWhatRuns(userId: string): Promise<WorkoutSession | undefined> {
  await findOpenWorkout({ userId, running: true }).load();
  return getWhatRuns(userId);
}

/**
 * Gives the function that sends what changes the workout that is `meant`, in the line of its member. Of several that belong
 * together the others are not tried once nobody can say what runs.
 */
export function sendToRunning(userId: string, meant: IdCr | undefined) {
  let failure: { error: unknown } | undefined;
  const ask = async () => {
    if (failure) throw failure.error;
    try {
      return (await beforeSaving(askWhatRuns(userId)))?.idCr;
    } catch (error) {
      failure = { error };
      throw error;
    }
  };
  return <Result>(send: () => Promise<Result>): Promise<Result> => sendInTurn(userId, meant, ask, send);
}
