import { type InProgressWorkout, WorkloadType } from '@/services/domain/training';
import { NavigationService } from '@/services/navigation/NavigationService';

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
