import { type InProgressWorkout, WorkloadType } from '@/services/domain/training';
import { NavigationService } from '@/services/navigation/NavigationService';

/** The page of what a member is in the middle of. */
export const openRunningWorkout = ({
  userId,
  contactId,
  expertiseLevel,
  hasTrainingProgram,
}: InProgressWorkout): void =>
  NavigationService.goToContactWorkoutSession({
    userId,
    contactId,
    workloadType: WorkloadType.Absolute,
    expertiseLevel,
    hasTrainingProgram,
    inProgress: true,
  });
