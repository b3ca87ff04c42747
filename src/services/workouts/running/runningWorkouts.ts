import type { InProgressWorkout } from '@/services/domain/training';

/** The members whose workouts this phone has started in this facility, as far as they still run. */
export function useRunningWorkouts(): InProgressWorkout[] {
  throw new Error('Not built yet');
}
