import type { WorkoutSession } from '@/services/domain/workouts';
import type { RecordView } from '@/services/records/OpenRecord';
import { useStore } from '@/services/Store';
import type { WorkoutView } from '@/services/workouts/open/OpenWorkout';
import { useOpenWorkout } from '@/services/workouts/open/useWorkout';

interface Running {
  /** Without what is in it. None when nothing runs. */
  workout?: WorkoutSession;
}

export type CurrentWorkout = Omit<RecordView<Running>, 'update' | 'attempt'>;

/** What a member is in the middle of, for a screen that shows more than that. Without a user id nothing is asked. */
export function useRunningWorkout(userId = ''): CurrentWorkout {
  const record = useOpenWorkout({ userId, running: true });
  const { reload, readAgain } = record;
  return { ...useStore(record, summarise), reload, readAgain };
}

/** The screen may lie beneath the editor, where every key changes the rest. */
function summarise({ session, hasEnded, failure, isLoading }: WorkoutView) {
  if (hasEnded) return { data: {}, isLoading: false };
  if (!session) return { failure, isLoading };
  const { id, name, type, inProgress, physicalActivitiesCount, duration } = session;
  const workout = { id, name, type, inProgress, physicalActivitiesCount, duration, workoutItems: [] };
  return { data: { workout }, isLoading: false };
}
