import { biometricExpertiseLevels, type InProgressWorkout } from '@/services/domain/training';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { openRunningWorkout } from '@/services/workouts/running/openRunningWorkout';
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
    const workout = { userId, contactId, expertiseLevel, hasTrainingProgram: hasTrainingProgram ?? true };
    let isDeclined = false;
    const running = await startWorkout({ ...workout, onDeclined: () => (isDeclined = true) });
    if (!running && !isDeclined) return false;
    if (!NavigationService.isOnTop(key)) return true;
    NavigationService.goBack();
    if (running) openRunningWorkout(workout);
    return true;
  };
}
