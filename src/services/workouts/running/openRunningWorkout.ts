import { type InProgressWorkout, WorkloadType } from '@/services/domain/training';
import { NavigationService } from '@/services/navigation/NavigationService';

/** The page of what a member is in the middle of. */
export const openRunningWorkout = (workout: InProgressWorkout): void =>
  NavigationService.goToContactWorkoutSession({
    ...workout,
    workloadType: WorkloadType.Absolute,
    inProgress: true,
  });
