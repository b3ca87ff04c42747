import type { WorkloadsChoice } from '@/services/domain/workloads';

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
