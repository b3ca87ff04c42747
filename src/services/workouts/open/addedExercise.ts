import { texts } from '@/i18n/texts';
import type { PhysicalActivity, WorkoutSession } from '@/services/domain/workouts';
import { t } from '@/services/I18nService';
import { PlatformError } from '@/services/PlatformError';
import { getWorkoutSessionPhysicalActivityToAddPosition } from '@/services/training/workoutItems';
import { getWorkoutItem } from '@/services/workouts/getWorkoutItem';

import type { OpenWorkout } from './OpenWorkout';
import { seeHowItEnded } from './runningWorkout';
import type { AddedExercise } from './Workout';

/**
 * The running workout as if it were that exercise alone: as it is prescribed to the member, and once it has been added, as
 * it was done.
 */
export async function askForAddedExercise(
  { userId, adding, expertiseLevel }: AddedExercise,
  added: OpenWorkout,
  running: OpenWorkout,
): Promise<WorkoutSession> {
  await running.load();
  await seeHowItEnded(running);
  // What has been typed into it stands, and what has been done
  const { platform } = added.getCurrent();
  if (platform) return platform;
  const session = getOpenSession(running);
  const item = await getWorkoutItem({
    userId,
    physicalActivityId: adding,
    expertiseLevel,
    addAtPosition: getWorkoutSessionPhysicalActivityToAddPosition(session),
  });
  if (!item) throw new PlatformError();
  return { ...session, workoutItems: [item] };
}

export function getAdded(added: OpenWorkout): PhysicalActivity {
  const [exercise] = getOpenSession(added).workoutItems.flatMap((item) => item.physicalActivities);
  if (!exercise) throw new PlatformError();
  return exercise;
}

export function getOpenSession(record: OpenWorkout): WorkoutSession {
  const { session, hasEnded } = record.getCurrent();
  if (!session || hasEnded) throw new PlatformError(t(texts.workoutClosed));
  return session;
}
