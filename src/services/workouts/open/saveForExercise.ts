import type { IdCr } from '@/services/domain/training';
import type { WorkoutSession } from '@/services/domain/workouts';
import { PlatformError } from '@/services/PlatformError';
import type { ApiResponse } from '@/services/repository/ApiResponse';
import { beforeSaving } from '@/services/repository/beforeSaving';
import { requireData } from '@/services/repository/dataOf';
import { sendSurely } from '@/services/repository/sendSurely';
import { findPlace } from '@/services/training/session/exercises';
import { findAgain } from '@/services/training/session/findAgain';
import { askForWorkoutOfToday } from '@/services/workouts/askForWorkout';
import { untilKnown } from '@/services/workouts/untilKnown';

/**
 * Saves what is said of the exercise that was `seen` at that position. What is planned stays there; what was added moves on
 * when another phone adds something in its place, and is looked for first.
 */
export async function saveForExercise(
  userId: string,
  seen: WorkoutSession,
  position: number,
  save: (idCr: IdCr, place: number) => Promise<ApiResponse<unknown>>,
  isSaved: (now: WorkoutSession, place: number) => boolean,
): Promise<void> {
  const idCr = seen.idCr!;
  const find = async () => {
    const now = await askForWorkoutOfToday(userId, idCr);
    const place = findAgain(now, seen, position);
    if (place === undefined) throw new PlatformError();
    return [now, place] as const;
  };
  const isAdded = findPlace(seen, position)?.item.added;
  const place = isAdded ? (await beforeSaving(find()))[1] : position;
  await untilKnown(
    sendSurely(
      async () => requireData(await save(idCr, place)),
      async () => isSaved(...(await find())),
    ),
  );
}
