import type { InProgressWorkout, PlannedSessionId } from '@/services/domain/training';
import type { WorkoutSession } from '@/services/domain/workouts';

export interface WorkoutStart extends Omit<InProgressWorkout, 'workoutName'> {
  /** A session of the programme; without one the workout is free. */
  planned?: PlannedSessionId;
}

/**
 * Starts a member's workout. Where another one runs, the user is asked first, and that one is closed. Gives the running
 * workout; none when the user has changed their mind, or when it failed, of which they have been told.
 */
export function startWorkout(_start: WorkoutStart): Promise<WorkoutSession | undefined> {
  throw new Error('Not built yet');
}
