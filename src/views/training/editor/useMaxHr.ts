/*
 * Loads the maxHr of a user's public profile through usePart, but only while some page holds an
 * exercise of type CardioCPR; otherwise no loader is passed.
 */
import { PhysicalActivityType } from '@/services/domain/training';
import type { WorkoutItem } from '@/services/domain/workouts';
import { usePart } from '@/services/records/useRecord';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

/** The member's highest heart rate, once an exercise is done by it. */
export function useMaxHr(userId: string, pages: WorkoutItem[]): number | undefined {
  const isNeeded = pages.some(({ physicalActivities }) =>
    physicalActivities.some(({ type }) => type === PhysicalActivityType.CardioCPR),
  );
  const load = async () => ({ maxHr: dataOf(await RepositoryService.getUserPublicProfile(userId))?.maxHr });
  // Without need the key ends in false, so it changes together with the loader once such an
  // exercise appears.
  const { data } = usePart(`heart rate of ${isNeeded && userId}`, isNeeded ? load : undefined);
  return data?.maxHr;
}
