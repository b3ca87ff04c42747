import type { WorkoutSession } from '@/services/domain/workouts';
import { NavigationService } from '@/services/navigation/NavigationService';
import { getMoreWorkoutItemsToDoAfterCurrent, getNextWorkoutItemToDo } from '@/services/training/itemsToDo';

import { getPages } from '../pages';

interface Whereabouts {
  userId: string;
  /** Of the group whose pages are on screen. */
  groupIndex?: number;
  page: number;
  routeKey: string;
  setPage: (page: number) => void;
}

/** To the next exercise that is to do: on these pages, among the workout's, or out of it where there is none. */
export function goOn(
  session: WorkoutSession,
  { userId, groupIndex, page, routeKey, setPage }: Whereabouts,
): void {
  const pages = getPages(session, groupIndex, true);
  if (getMoreWorkoutItemsToDoAfterCurrent(pages, page)) return setPage(getNextWorkoutItemToDo(pages, page));
  // The staff member may have moved on meanwhile
  if (!NavigationService.isOnTop(routeKey)) return;
  const { workoutItems } = session;
  if (groupIndex !== undefined && getMoreWorkoutItemsToDoAfterCurrent(workoutItems, groupIndex)) {
    const goToIndex = getNextWorkoutItemToDo(workoutItems, groupIndex);
    return NavigationService.goToEditWorkoutItemsIndex({ userId, inProgress: true, goToIndex });
  }
  NavigationService.goBack();
  if (groupIndex !== undefined) NavigationService.goBack();
}
