import type { PhysicalActivity, WorkoutSession } from '@/services/domain/workouts';
import { PlatformError } from '@/services/PlatformError';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { savesInTurn } from '@/services/repository/savesInTurn';
import { findPlace } from '@/services/training/session/exercises';

import { hasResultsAt } from './notes';
import type { OpenWorkout } from './OpenWorkout';

const inTurn = savesInTurn();

export const sendAsDone = (
  { workout: { userId } }: OpenWorkout,
  ...done: [exercise: PhysicalActivity, position: number, round: number | undefined, isAdded: boolean]
): Promise<void> =>
  inTurn(userId, async () => {
    const answer = dataOf(await RepositoryService.markPhysicalActivityAsDone(userId, ...done));
    if (!answer?.performedPhysicalActivityId || !answer.physicalActivityId) throw new PlatformError();
  });

/**
 * Every exercise is sent, also after one that failed, and the workout loaded again whatever happened: it tells which are
 * done. None when the workout has ended meanwhile.
 */
export async function markPositions(
  record: OpenWorkout,
  positions: number[],
): Promise<WorkoutSession | undefined> {
  // After a failed load nobody knows what an earlier marking has done
  if (record.getCurrent().isOutdated) await record.load();
  const { session, hasEnded } = record.getCurrent();
  if (!session || hasEnded) return undefined;

  const failed: number[] = [];
  for (const position of positions) {
    const place = findPlace(session, position);
    if (!place || hasResultsAt(session, position)) continue;
    const { item, index, round } = place;
    await sendAsDone(record, item.physicalActivities[index], position, round, item.added).catch(() =>
      failed.push(position),
    );
  }
  await record.load();
  const after = record.getCurrent();
  if (!after.session || after.hasEnded) return undefined;
  if (failed.some((position) => !hasResultsAt(after.session!, position))) throw new PlatformError();
  return after.session;
}
