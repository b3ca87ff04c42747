import type { WorkoutItem, WorkoutSession } from '@/services/domain/workouts';
import { getWorkoutItemToDo } from '@/services/training/itemsToDo';
import { isPhysicalActivityDoneAtRound } from '@/services/training/rounds';
import { getGroupWorkoutItems, getPositions } from '@/services/training/workoutItems';

/** The items of a session, or the exercises of one of its groups: while it runs, once for every round. */
export function getPages(
  session: WorkoutSession | undefined,
  groupIndex: number | undefined,
  inProgress: boolean,
): WorkoutItem[] {
  if (!session) return [];
  return groupIndex === undefined
    ? session.workoutItems
    : getGroupWorkoutItems(groupIndex, session.workoutItems, inProgress);
}

export const isPageDone = (page: WorkoutItem): boolean =>
  page.inProgressRoundIndex === undefined
    ? !getWorkoutItemToDo(page, true)
    : isGroupRoundDone(page, page.inProgressRoundIndex);

export const getDoneIndexes = (pages: WorkoutItem[]): number[] =>
  pages.flatMap((page, index) => (isPageDone(page) ? index : []));

/** The exercises of a group in some of its rounds, or in all. */
export const getRoundPages = (item: WorkoutItem, rounds?: number[]): WorkoutItem[] =>
  getGroupWorkoutItems(0, [item], true).filter(
    ({ inProgressRoundIndex }) => !rounds || rounds.includes(inProgressRoundIndex!),
  );

export const getDonePositions = (item: WorkoutItem, rounds: number[]): number[] =>
  getRoundPages(item, rounds).filter(isPageDone).flatMap(getPositions);

export const isGroupRoundDone = (item: WorkoutItem, round: number): boolean =>
  item.physicalActivities.every((exercise) => isPhysicalActivityDoneAtRound(exercise, round));
