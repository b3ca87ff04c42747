/*
 * Sends exercises of the running workout to the platform as done, and finds out what became of a
 * request whose answer was lost. One request for each position joins the member's line, and the
 * exercise is read from the record only when its turn comes. The sending itself is shared with the
 * marking of an added exercise.
 */
import type { PhysicalActivity } from '@/services/domain/workouts';
import { PlatformError } from '@/services/PlatformError';
import { requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { sendSurely } from '@/services/repository/sendSurely';
import { findExercise, findPlace } from '@/services/training/session/exercises';
import { hasResults } from '@/services/training/session/results';
import { askForWorkoutOfToday } from '@/services/workouts/askForWorkout';
import { untilKnown } from '@/services/workouts/untilKnown';

import { hasResultsAt } from './notes';
import type { OpenWorkout } from './OpenWorkout';
import { sendToRunning } from './sendToRunning';

export async function sendAsDone(
  userId: string,
  ...done: [exercise: PhysicalActivity, position: number, round: number | undefined, isAdded: boolean]
): Promise<void> {
  const answer = requireData(await RepositoryService.markPhysicalActivityAsDone(userId, ...done));
  // Without both ids nothing proves that the result was stored, so the outcome counts as unknown,
  // not as refused.
  if (!answer.performedPhysicalActivityId || !answer.physicalActivityId)
    throw new PlatformError('', { isOutcomeUnknown: true });
}

/**
 * Every exercise is sent as it was chosen to be done, one after the other, also after one that failed. Each answer rejects
 * when the platform does not have that exercise.
 */
export function markPositions(record: OpenWorkout, positions: number[]): Promise<void>[] {
  const { userId } = record.workout;
  const idCr = record.getCurrent().session!.idCr!;
  const chosen = record.whenReplaced(positions);
  const send = sendToRunning(userId, idCr);
  const mark = async (position: number) => {
    if (!(await chosen)) throw new PlatformError();
    const { item, exercise, round } = findPlace(record.getCurrent().session!, position)!;
    // An earlier try or somebody else may have brought the results by now: that counts as marked,
    // and nothing is sent twice.
    if (hasResults(exercise, round)) return;
    await sendSurely(
      () => sendAsDone(userId, exercise, position, round, item.added),
      async () => {
        const now = await askForWorkoutOfToday(userId, idCr);
        // The id is compared, too, since another exercise with results may stand at this position.
        return findExercise(now, position)?.id === exercise.id && hasResultsAt(now, position);
      },
    );
  };
  return positions.map((position) => untilKnown(send(() => mark(position))));
}
