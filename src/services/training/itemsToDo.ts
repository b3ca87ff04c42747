import type { WorkoutItem } from '@/services/domain/workouts';

import { isPhysicalActivityDoneAtRound } from './rounds';

/** An exercise that stands for one round is done with that round. */
export const getWorkoutItemInProgressDone = ({
  done,
  physicalActivities,
  inProgressRoundIndex,
}: WorkoutItem): boolean =>
  inProgressRoundIndex === undefined
    ? done
    : physicalActivities.every((exercise) => isPhysicalActivityDoneAtRound(exercise, inProgressRoundIndex));

/** Added exercises are never to do, unless `addedCounts`: then they are until they have been performed. */
export function getWorkoutItemToDo(item: WorkoutItem, addedCounts = false): boolean {
  const { group, added, physicalActivities } = item;
  if (group) {
    return !physicalActivities.every(({ performed }) => performed?.rounds?.every((round) => round.done));
  }
  if (added) return addedCounts && !physicalActivities[0]?.performed;
  return !getWorkoutItemInProgressDone(item);
}

const findToDo = (items: WorkoutItem[], start: number) =>
  items.findIndex((item, index) => index >= start && getWorkoutItemToDo(item));

/** From `start` on; `start` itself when everything is done. */
export function getNextWorkoutItemToDo(items: WorkoutItem[], start: number): number {
  const next = findToDo(items, start);
  return next < 0 ? start : next;
}

export const getMoreWorkoutItemsToDoAfterCurrent = (items: WorkoutItem[], index: number): boolean =>
  findToDo(items, index) >= 0;
