import { useEffect, useState, useSyncExternalStore } from 'react';

import { type PlannedSessionId, WorkoutSessionType } from '@/services/domain/training';
import type { WorkoutSession } from '@/services/domain/workouts';
import { NotificationService } from '@/services/notifications/NotificationService';
import { PAGE_AGE_MS } from '@/services/records/useRecord';
import { usePatientStore } from '@/services/Store';
import { useReturnToApp } from '@/services/useReturnToApp';

import { followLiveTraining } from './keepUpToDate';
import type { OpenWorkout, WorkoutView } from './OpenWorkout';
import { followWorkout, findOpenWorkout } from './openWorkouts';
import type { PlannedWorkout, RunningWorkout, Workout } from './Workout';

export type { WorkoutView } from './OpenWorkout';

export interface ShownWorkout extends WorkoutView {
  /** The user is told when it fails. */
  reload: () => Promise<void>;
}

/**
 * The record of a workout, kept up to date while a screen shows it. Whichever runs next has a record of its own: the one before
 * is the first to hear of it. Without a user id nothing is asked.
 */
export function useOpenWorkout(workout: Workout): OpenWorkout {
  const find = () => findOpenWorkout(workout);
  const record = useSyncExternalStore(find().subscribe, find);
  const { userId } = workout;
  useEffect(() => (userId ? followWorkout(record) : undefined), [userId, record]);
  return record;
}

/** Follows a workout with all that is in it. */
export function useWorkout(workout: Workout): ShownWorkout {
  const record = useOpenWorkout(workout);
  const view = usePatientStore(record);
  // Colleagues work on the plan, too, and nobody tells of that
  useReturnToApp('planned' in workout ? PAGE_AGE_MS : Infinity, () => void record.readAgain());

  const isRunning = 'running' in workout && !!view.session && !view.hasEnded;
  useEffect(() => (isRunning ? followLiveTraining() : undefined), [isRunning]);
  return { ...view, reload: record.reload };
}

export interface WorkoutOfMember extends ShownWorkout {
  /** Which one is shown now. */
  workout: PlannedWorkout | RunningWorkout;
}

const isFree = (session: WorkoutSession | undefined) => session?.type === WorkoutSessionType.Free;

/** A free workout runs under an id of its own, also where the programme has a session for such workouts. */
const isRunOf = (planned: PlannedWorkout, running: WorkoutSession): boolean =>
  running.id === planned.planned ||
  (isFree(running) && isFree(findOpenWorkout(planned).getCurrent().session));

/**
 * For the page of a member's workout, before, during and after its run: the running one, or the session that is planned
 * while that does not run. `planned` is what was opened, and `runs` whether it is expected to; without a plan the page
 * belongs to what ran when it was opened, whatever runs later.
 */
export function useWorkoutOfMember(
  userId: string,
  planned?: PlannedSessionId,
  runs = false,
): WorkoutOfMember {
  const [first, setFirst] = useState<WorkoutSession>();
  const free = isFree(first) ? first?.idCr : undefined;
  const running = useWorkout({ userId, running: free ?? true });
  const { session, hasEnded } = running;
  const isUnknown = !session && !hasEnded;
  useEffect(() => {
    const current = { userId, running: true } as const;
    // What the phone knew before may have ended
    const hold = () => setFirst(findOpenWorkout(current).getCurrent().session);
    if (!planned)
      void findOpenWorkout(current)
        .whenLoaded()
        .then(hold, () => {});
  }, [userId, planned, isUnknown]);
  const id = planned ?? (free === undefined ? first?.id : undefined);
  const isShown =
    !id || (isUnknown ? runs : !!session && !hasEnded && isRunOf({ userId, planned: id }, session));
  const workout: PlannedWorkout | RunningWorkout = isShown
    ? { userId, running: session?.idCr ?? true }
    : { userId, planned: id };
  const view = useWorkout(workout);
  // Only the running one knows what has been done, and whether anything runs
  const shown = !isShown && (isUnknown || view.session?.inProgress) ? running : view;

  async function reload() {
    const records = new Set([findOpenWorkout({ userId, running: free ?? true }), findOpenWorkout(workout)]);
    try {
      await Promise.all([...records].map((record) => record.load()));
    } catch (error) {
      if (shown.session) NotificationService.showFailure(error);
    }
  }
  return { ...shown, workout, reload };
}
