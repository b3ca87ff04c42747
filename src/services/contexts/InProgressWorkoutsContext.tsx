import { createContext, type ReactNode, useContext, useEffect, useMemo, useState } from 'react';

import type { InProgressWorkout } from '@/services/domain/training';
import { followRunningWorkouts, useRunningWorkouts } from '@/services/workouts/running/runningWorkouts';

export interface InProgressWorkoutsContextValue {
  inProgressWorkoutsBannerVisible: boolean;
  inProgressWorkouts: InProgressWorkout[];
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

/** For the screens of who is signed in to a facility: the workouts that run there, and whether their banner shows. */
export function InProgressWorkoutsProvider({ children }: { children: ReactNode }) {
  const inProgressWorkouts = useRunningWorkouts();
  const [isHidden, setHidden] = useState(false);
  useEffect(followRunningWorkouts, []);

  const value = useMemo(
    () => ({
      inProgressWorkoutsBannerVisible: !isHidden && inProgressWorkouts.length > 0,
      inProgressWorkouts,
      setHidden,
    }),
    [isHidden, inProgressWorkouts],
  );
  return <InProgressWorkoutsContext value={value}>{children}</InProgressWorkoutsContext>;
}
