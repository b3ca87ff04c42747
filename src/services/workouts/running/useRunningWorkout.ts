import type { WorkoutSession } from '@/services/domain/workouts';
import type { RecordView } from '@/services/records/OpenRecord';
import { useUserRecord } from '@/services/records/useUserRecord';
import { useEvents } from '@/services/useEvents';
import { askForRunningWorkout } from '@/services/workouts/askForWorkout';

interface Running {
  /** None when nothing runs. */
  workout?: WorkoutSession;
}

export type RunningWorkout = RecordView<Running>;

const ask = async (userId: string): Promise<Running> => ({
  workout: await askForRunningWorkout(userId, false),
});

/** What a member is in the middle of, while a screen shows it. Without a user id nothing is asked. */
export function useRunningWorkout(userId: string | undefined): RunningWorkout {
  const running = useUserRecord('running workout of', userId, ask);
  useEvents({
    userWorkoutSessionStarted: (workout) => {
      if (workout.userId === userId) void running.reload();
    },
    userWorkoutSessionClosed: (workout) => {
      if (workout.userId === userId) running.update(() => ({}));
    },
  });
  return running;
}
