import { texts } from '@/i18n/texts';
import type { WorkoutSession } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import { PlatformError } from '@/services/PlatformError';
import { getWorkoutSessionPhysicalActivityToAddPosition } from '@/services/training/workoutItems';
import { getWorkoutItem } from '@/services/workouts/getWorkoutItem';

import type { OpenWorkout } from './OpenWorkout';
import type { AddedExercise } from './Workout';

/** The running workout as if it were that exercise alone, as it is prescribed to the member. */
export async function askForAddedExercise(
  { userId, adding, expertiseLevel }: AddedExercise,
  running: OpenWorkout,
): Promise<WorkoutSession> {
  await running.load();
  const { session, hasEnded } = running.getCurrent();
  if (!session || hasEnded) throw new PlatformError(t(texts.workoutClosed));
  const item = await getWorkoutItem({
    userId,
    physicalActivityId: adding,
    expertiseLevel,
    addAtPosition: getWorkoutSessionPhysicalActivityToAddPosition(session),
  });
  if (!item) throw new PlatformError();
  return { ...session, workoutItems: [item] };
}
