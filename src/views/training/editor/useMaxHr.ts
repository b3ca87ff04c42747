import { useEffect, useState } from 'react';

import { PhysicalActivityType } from '@/services/domain/training';
import type { WorkoutItem } from '@/services/domain/workouts';
import { askUntilAnswered } from '@/services/lists/askUntilAnswered';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

/** The member's highest heart rate, once an exercise is done by it. */
export function useMaxHr(userId: string, pages: WorkoutItem[]): number | undefined {
  const [maxHr, setMaxHr] = useState<number>();
  const isNeeded = pages.some(({ physicalActivities }) =>
    physicalActivities.some(({ type }) => type === PhysicalActivityType.CardioCPR),
  );
  useEffect(() => {
    if (!isNeeded) return;
    return askUntilAnswered(async () =>
      setMaxHr(dataOf(await RepositoryService.getUserPublicProfile(userId))?.maxHr),
    );
  }, [userId, isNeeded]);
  return maxHr;
}
