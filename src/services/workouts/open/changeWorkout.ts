import type { WorkloadType } from '@/services/domain/training';
import type { PhysicalActivity } from '@/services/domain/workouts';

import type { AddedExercise, PlannedWorkout, RunningWorkout } from './Workout';

/** What can be edited. An exercise is found by its position; one of a group by that of any of its rounds. */
export type EditableWorkout = PlannedWorkout | RunningWorkout | AddedExercise;

/** Shows a change of an exercise at once, on every screen. It keeps its stored position, whatever the change says. */
export function changeExercise(
  _workout: EditableWorkout,
  _position: number,
  _change: (latest: PhysicalActivity) => PhysicalActivity,
): void {
  throw new Error('Not built yet');
}

export interface Replacement {
  newTarget?: string;
  newExecutionMode?: string;
  newStrategy?: string;
  workloadType?: WorkloadType;
  /** 1 to 3. */
  expertiseLevel?: number;
}

/**
 * Asks for the exercise with another target, strategy or mode, and puts it in its place, however late it comes. Gives
 * whether it came; if not, the user has been told.
 */
export function replaceExercise(
  _workout: EditableWorkout,
  _position: number,
  _replacement: Replacement,
): Promise<boolean> {
  throw new Error('Not built yet');
}

/** Saves the session into the member's programme, and gives whether it is there; if not, the user has been told. */
export function saveToTrainingProgram(_workout: PlannedWorkout): Promise<boolean> {
  throw new Error('Not built yet');
}

/** "Do not save": the items named, or all, are shown as the platform has them. */
export function dropChanges(_workout: PlannedWorkout, _itemIds?: string[]): void {
  throw new Error('Not built yet');
}
