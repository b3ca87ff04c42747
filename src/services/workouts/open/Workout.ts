import type { IdCr, PlannedSessionId } from '@/services/domain/training';

/** Which session a screen shows. They look alike, but each is asked for in its own way and has a record of its own. */
export type Workout = PlannedWorkout | RunningWorkout | PerformedWorkout | AddedExercise;

/** A session of the member's programme, as it is prescribed. It may be edited while a workout runs by it. */
export interface PlannedWorkout {
  userId: string;
  planned: PlannedSessionId;
}

/**
 * What the member is in the middle of: at most one. Named by its number it stays that one, whatever runs later; `true` is
 * whichever runs now.
 */
export interface RunningWorkout {
  userId: string;
  running: IdCr | true;
}

/** It can only be looked at. */
export interface PerformedWorkout {
  userId: string;
  performed: IdCr;
  /** "YYYYMMDD", as the platform gave it. */
  day: string | number;
}

/** An exercise on its way into the running workout: until it is marked as done, the phone alone knows it. */
export interface AddedExercise {
  userId: string;
  /** The workout for which it was chosen. */
  to: RunningWorkout['running'];
  /** The exercise in the library. */
  adding: string;
  /** 1 to 3. */
  expertiseLevel?: number;
}
