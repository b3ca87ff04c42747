import type { CalendarItem } from '@/services/domain/tasks';
import type { Change } from '@/services/lists/OptimisticState';

type ActivityChange = Change<CalendarItem[]>;

export const without =
  (id: string): ActivityChange =>
  (rows) =>
    rows.filter((row) => row.id !== id);

export const withDone =
  (id: string, done: boolean): ActivityChange =>
  (rows) =>
    rows.map((row) => (row.id === id ? { ...row, done } : row));
