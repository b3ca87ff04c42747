import type { CalendarItem } from '@/services/domain/tasks';
import type { OptimisticState } from '@/services/lists/OptimisticState';

import type { ActivityList } from './activityActions';

/** A section of the home tab as `activityActions` changes it; it has no rows after a failed load. */
export function sectionActivities(
  section: OptimisticState<CalendarItem[] | undefined>,
  showsDone: () => boolean,
): ActivityList {
  const without = (id: string) => (rows?: CalendarItem[]) => rows?.filter((row) => row.id !== id);
  const withDone = (id: string, done: boolean) => (rows?: CalendarItem[]) =>
    rows?.map((row) => (row.id === id ? { ...row, done } : row));

  return {
    find: (id) => section.getCurrent()?.find((row) => row.id === id),
    attemptDone: (id, done, send) => section.attempt(showsDone() ? withDone(id, done) : without(id), send),
    attemptRemoval: (id, send) => section.attempt(without(id), send),
  };
}
