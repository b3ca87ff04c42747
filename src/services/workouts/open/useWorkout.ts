import type { PlannedSessionId } from '@/services/domain/training';
import type { WorkoutSession } from '@/services/domain/workouts';

import type { PlannedWorkout, RunningWorkout, Workout } from './Workout';

/** A workout as every screen that shows it sees it. */
export interface WorkoutView {
  /** With every change made on this phone. None until it has been loaded; stays when a later load fails. */
  session?: WorkoutSession;
  /** Why there is nothing to show, in words for the user. */
  failure?: string;
  isLoading: boolean;
  /** The ids of the items with changes that the platform lacks. */
  unsavedItems: string[];
  isSaving: boolean;
  isMarking: boolean;
  /** A connected machine has reported the exercise at this position, whose results are on their way. */
  reportedPosition?: number;
  /** It runs no more: closed, here or elsewhere, or another one was started in its place. */
  hasEnded: boolean;
}

/** Follows a workout, and loads it where no screen has done so yet. */
export function useWorkout(_workout: Workout): WorkoutView {
  throw new Error('Not built yet');
}

/**
 * For the page of a member's workout: a session of the programme, or the running one if it is that, before, during and
 * after its run. Without a planned id it is the running one.
 */
export function useWorkoutOfMember(
  _userId: string,
  _planned?: PlannedSessionId,
): WorkoutView & { workout: PlannedWorkout | RunningWorkout; reload: () => Promise<void> } {
  throw new Error('Not built yet');
}
