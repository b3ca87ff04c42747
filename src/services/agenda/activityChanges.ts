import type { CalendarItem } from '@/services/domain/tasks';
import type { Change } from '@/services/lists/OptimisticState';
import { SavesUnderWay } from '@/services/lists/SavesUnderWay';

/** What is ticked or deleted in one list of activities shows in all of them. */
export const activitySaves = new SavesUnderWay<CalendarItem[]>();

type ActivityChange = Change<CalendarItem[]>;

export const without =
  (id: string): ActivityChange =>
  (rows) =>
    rows.filter((row) => row.id !== id);

export const withDone =
  (id: string, done: boolean): ActivityChange =>
  (rows) =>
    rows.map((row) => (row.id === id && !!row.done !== done ? { ...row, done } : row));

/** A colleague has deleted the activity: it leaves every list. Appointments of a series may differ only in their day. */
export function dropActivity(id: string, partitionDate?: string | number): Promise<void> {
  const isMeant = (row: CalendarItem) =>
    row.id === id && (!partitionDate || Number(row.partitionDate) === Number(partitionDate));
  return activitySaves.add({
    apply: (rows) => rows.filter((row) => !isMeant(row)),
    answer: Promise.resolve(),
  });
}
