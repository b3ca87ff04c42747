import { findUpdatedClass } from '@/services/agenda/findUpdatedClass';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import { DateUtils } from '@/services/DateUtils';
import type { StaffContext } from '@/services/domain/session';
import type { CalendarItem } from '@/services/domain/tasks';

/** What the news of other screens change in a section, which has no rows after a failed load. */

type Rows = CalendarItem[] | undefined;

export const withoutActivity =
  ({ id }: CalendarItem) =>
  (rows: Rows): Rows =>
    rows?.filter((row) => row.id !== id);

export const withActivity =
  (added: CalendarItem) =>
  (rows: Rows): Rows =>
    rows?.some(({ id }) => id === added.id) ? rows : rows && [...rows, added].sort(TaskUtils.sortTasks);

export const withEnrolled =
  (update: { id: string; enrolled: number; partitionDate: number }) =>
  (rows: Rows): Rows => {
    const updated = rows && findUpdatedClass(rows, update);
    return rows?.map((row) => (row === updated ? { ...row, participants: update.enrolled } : row));
  };

/** Whether a new activity is one of the staff member's own today, or of one of their roles. */
export function belongsToToday({ date, assignedToStaff = '' }: CalendarItem, staff?: StaffContext): boolean {
  const isOwn = assignedToStaff.includes('role_')
    ? staff?.roles.includes(assignedToStaff.replace('role_', ''))
    : assignedToStaff !== '' && assignedToStaff === staff?.staffId;
  return !!isOwn && DateUtils.isToday(date);
}
