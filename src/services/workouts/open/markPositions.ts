import type { PhysicalActivity } from '@/services/domain/workouts';
import { PlatformError } from '@/services/PlatformError';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { findPlace } from '@/services/training/session/exercises';

import { hasResultsAt } from './notes';
import type { OpenWorkout } from './OpenWorkout';
import { sendToRunningWorkout } from './sendToRunningWorkout';

export async function sendAsDone(
  { workout: { userId } }: OpenWorkout,
  ...done: [exercise: PhysicalActivity, position: number, round: number | undefined, isAdded: boolean]
): Promise<void> {
  const answer = dataOf(await RepositoryService.markPhysicalActivityAsDone(userId, ...done));
  if (!answer?.performedPhysicalActivityId || !answer.physicalActivityId) throw new PlatformError();
}

/**
 * Every exercise is sent as it was chosen to be done, also after one that failed. Rejects when the platform does not have all
 * of them.
 */
export function markPositions(record: OpenWorkout, positions: number[]): Promise<void> {
  const chosen = record.whenReplaced(positions);
  return sendToRunningWorkout(record.workout.userId, record.getCurrent().session?.idCr, async () => {
    if (!(await chosen)) throw new PlatformError();
    const { session } = record.getCurrent();
    const open = positions.filter((position) => !hasResultsAt(session!, position));
    let hasFailed = false;
    for (const position of open) {
      const { item, exercise, round } = findPlace(session!, position)!;
      await sendAsDone(record, exercise, position, round, item.added).catch(() => {
        hasFailed = true;
      });
    }
    if (!hasFailed) return;
    // Whether they have arrived, the workout tells
    await record.load();
    if (open.some((position) => !hasResultsAt(record.getCurrent().session!, position)))
      throw new PlatformError();
  });
}
