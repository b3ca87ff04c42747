/*
 * Makes row changes as functions from old rows to new; with nothing to change they return the same
 * array.
 */
import { findUpdatedClass } from '@/services/agenda/findUpdatedClass';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import type { CalendarItem } from '@/services/domain/tasks';

/** What the news of other screens change in a section. */

type Change = (rows: CalendarItem[]) => CalendarItem[];

export const withActivity =
  (added: CalendarItem): Change =>
  (rows) =>
    rows.some(({ id }) => id === added.id) ? rows : [...rows, added].sort(TaskUtils.sortTasks);

/**
 * The matching row is replaced by a copy, so the old array and its rows stay as they were.
 */
export const withEnrolled =
  (update: { id: string; enrolled: number; partitionDate: number }): Change =>
  (rows) => {
    const updated = findUpdatedClass(rows, update);
    return updated
      ? rows.map((row) => (row === updated ? { ...row, participants: update.enrolled } : row))
      : rows;
  };
