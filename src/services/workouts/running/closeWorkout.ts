import type { WorkoutSession } from '@/services/domain/workouts';

/**
 * Closes what the member is in the middle of, and gives it as it was: its `idCr` opens the summary. None when the
 * platform did not close it, of which the user has been told.
 */
export function closeWorkout(_userId: string): Promise<WorkoutSession | undefined> {
  throw new Error('Not built yet');
}
