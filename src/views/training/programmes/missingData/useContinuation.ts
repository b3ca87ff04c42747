import { biometricExpertiseLevels, type InProgressWorkout, WorkloadType } from '@/services/domain/training';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { startWorkout } from '@/services/workouts/running/startWorkout';

type Route = ScreenProps<MainRoutes, 'usertrainingmandatorydata'>['route'];

/**
 * Opens what the data was needed for, in the place of this screen: the library of plans, or a free workout at the
 * member's level. Gives whether there is nothing more to do here.
 */
export function useContinuation({ key, params }: Route, userId: string) {
  const { contactId = '', goTo, hasTrainingProgram } = params;

  return async (expertise: number = biometricExpertiseLevels.Intermediate): Promise<boolean> => {
    if (goTo !== 'contactDetailStartFreeWorkout') {
      if (!NavigationService.isOnTop(key)) return true;
      NavigationService.goBack();
      NavigationService.goToTrainingProgramLibrary(userId, hasTrainingProgram);
      return true;
    }

    const expertiseLevel = expertise as InProgressWorkout['expertiseLevel'];
    let isDeclined = false;
    const running = await startWorkout({
      userId,
      contactId,
      expertiseLevel,
      hasTrainingProgram: hasTrainingProgram ?? true,
      onDeclined: () => (isDeclined = true),
    });
    if (!running && !isDeclined) return false;
    if (!NavigationService.isOnTop(key)) return true;
    NavigationService.goBack();
    if (running)
      NavigationService.goToContactWorkoutSession({
        userId,
        contactId,
        workloadType: WorkloadType.Absolute,
        expertiseLevel,
        hasTrainingProgram,
        inProgress: true,
      });
    return true;
  };
}
