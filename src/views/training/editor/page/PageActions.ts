import type { WorkloadsChoice } from '@/services/domain/workloads';
import type { WorkoutItem } from '@/services/domain/workouts';

import type { ExerciseChange } from '../../workloads/changeWorkloads';

/** What the pages report. Exercises go by their positions in the workout, those of a group by that of the round. */
export interface PageActions {
  /** `lastStepToggled`: the last set was ticked, which makes the exercise done. */
  onChange: (position: number, change: ExerciseChange, lastStepToggled?: boolean) => void;
  onSubstitutePhysicalActivity: (position: number, choice: WorkloadsChoice) => void;
  onNotesChange: (position: number, notes: string) => void;
  /** An exercise of a group was tapped: its page in the group's own carousel. */
  onWorkoutItemGroupPhysicalActivitySelected: (groupId: string, pageIndex: number) => void;
  onWorkoutItemRoundDoneSelected: (groupId: string, round: number) => void;
  onWorkoutItemRoundRPESelected: (groupId: string, round: number) => void;
  onViewHistorySelected: (physicalActivityId: string) => void;
}

export interface EditWorkoutItemProps {
  workoutItem: WorkoutItem;
  /** Of the group that the exercise belongs to. */
  rounds?: number;
  /** The page is the one on screen. */
  focused: boolean;
  /** The workout runs. */
  inProgress?: boolean;
  /** The workout is over: only results are shown. */
  showPerformed?: boolean;
  /** The exercise is being added to a running workout. */
  addDoneExercise?: boolean;
  /** Off for those who may only look. */
  editable?: boolean;
  /** Its results are on their way. */
  isBeingMarked?: boolean;
  maxHr?: number;
  /** They have to stay the same. What isn't given is not offered. */
  actions: Partial<PageActions>;
}
