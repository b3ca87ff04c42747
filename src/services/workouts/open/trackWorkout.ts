import type { WorkoutSession } from '@/services/domain/workouts';

import type { AddedExercise, RunningWorkout } from './Workout';

/**
 * Reports exercises as done, of a group those rounds whose positions are named, and loads the workout again. What is
 * done already is not sent. Gives the workout as it then is; none when something failed, of which the user has been
 * told, or while another marking is under way.
 */
export function markAsDone(
  _workout: RunningWorkout | AddedExercise,
  _positions: number[],
): Promise<WorkoutSession | undefined> {
  throw new Error('Not built yet');
}

/**
 * Notes on an exercise, or on one of its rounds. They reach the platform as soon as it has results. Gives false when
 * they were refused: the user has been told, and they stay to be saved again.
 */
export function writeNotes(
  _workout: RunningWorkout | AddedExercise,
  _position: number,
  _notes: string,
): Promise<boolean> {
  throw new Error('Not built yet');
}

/** How hard exercises that are done were, 1 to 10. Gives whether all of it was saved; if not, the user has been told. */
export function rateEffort(
  _workout: RunningWorkout | AddedExercise,
  _positions: number[],
  _rpe: number,
  _notes?: string,
): Promise<boolean> {
  throw new Error('Not built yet');
}
