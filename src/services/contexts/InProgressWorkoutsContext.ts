/*
 * Shares the running workouts and their banner's visibility through a React context. Without a
 * provider, readers get a hidden banner, an empty list and no `setHidden`, so they must allow for
 * its absence.
 */
import { createContext, useContext } from 'react';

import type { InProgressWorkout } from '@/services/domain/training';

export interface InProgressWorkoutsContextValue {
  inProgressWorkoutsBannerVisible: boolean;
  inProgressWorkouts: (InProgressWorkout & { workoutName?: string })[];
  /** Hides the banner, or shows it again. */
  setHidden?: (hidden: boolean) => void;
}

export const InProgressWorkoutsContext = createContext<InProgressWorkoutsContextValue>({
  inProgressWorkoutsBannerVisible: false,
  inProgressWorkouts: [],
});

export function useInProgressWorkouts(): InProgressWorkoutsContextValue {
  return useContext(InProgressWorkoutsContext);
}
