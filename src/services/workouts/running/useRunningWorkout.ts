import { useEffect } from 'react';

import type { WorkoutSession } from '@/services/domain/workouts';
import type { RecordView } from '@/services/records/OpenRecord';
import { useStore } from '@/services/Store';
import { followWorkout, findOpenWorkout } from '@/services/workouts/open/openWorkouts';

interface Running {
  /** None when nothing runs. */
  workout?: WorkoutSession;
}

export type CurrentWorkout = Omit<RecordView<Running>, 'update' | 'attempt'>;

/** What a member is in the middle of, for a screen that shows more than that. Without a user id nothing is asked. */
export function useRunningWorkout(userId = ''): CurrentWorkout {
  const record = findOpenWorkout({ userId, running: true });
  const { session, hasEnded, failure, isLoading } = useStore(record);
  useEffect(() => (userId ? followWorkout(record) : undefined), [userId, record]);

  const { reload, readAgain } = record;
  const isKnown = !!session || hasEnded;
  return {
    data: isKnown ? { workout: hasEnded ? undefined : session } : undefined,
    failure: isKnown ? undefined : failure,
    isLoading,
    reload,
    readAgain,
  };
}
