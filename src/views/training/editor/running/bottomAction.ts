import type { WorkoutItem } from '@/services/domain/workouts';
import { getMoreWorkoutItemsToDoAfterCurrent } from '@/services/training/itemsToDo';

import { getRoundPages, isPageDone } from '../pages';

/** What the bar under a page offers: to mark it as done, or to go on. */
export function getBottomAction(pages: WorkoutItem[], index: number): 'mark' | 'next' | undefined {
  const page: WorkoutItem | undefined = pages[index];
  if (!page) return undefined;
  if (isPageDone(page)) return getMoreWorkoutItemsToDoAfterCurrent(pages, index) ? 'next' : undefined;
  return !page.group || getRoundPages(page).some((one) => !isPageDone(one)) ? 'mark' : undefined;
}
