import type { FacilityUserItem } from '@/services/domain/contacts';
import type { CalendarItem, CalendarItemUser } from '@/services/domain/tasks';
import { dateFormats, I18nService } from '@/services/I18nService';

type ContactRow = Pick<FacilityUserItem, 'userId' | 'lastInteractionDate' | 'tasksToDo'>;
type Activity = Pick<CalendarItem, 'done' | 'isMultiUserTask'> & {
  users?: Partial<CalendarItemUser>[];
  /** The mark before the change; none for a new activity. */
  wasDone?: boolean;
};

/** The rows of the contacts whom an activity is about. */
function getRowsOf<Row extends ContactRow>(rows: Row[], { isMultiUserTask, users = [] }: Activity): Row[] {
  if (isMultiUserTask) return rows.filter((row) => users.some(({ userId }) => userId === row.userId));
  const row = users[0] && rows.find(({ userId }) => userId === users[0]?.userId);
  return row ? [row] : [];
}

/** An activity that was just done is the last interaction with its contacts. Changes the rows in place. */
export function updateUsersLastInteractionDate<Row extends ContactRow>(
  rows: Row[],
  activity: Activity,
): Row[] {
  if (!activity.done) return rows;
  const now = I18nService.formatDate(new Date(), dateFormats.apiDateTime);
  for (const row of getRowsOf(rows, activity)) row.lastInteractionDate = now;
  return rows;
}

/**
 * One activity less to do for its contacts when it is done, one more when it is not, and none when only other details
 * of it have changed. Changes the rows in place.
 */
export function updateUsersTaskCounter<Row extends ContactRow>(rows: Row[], activity: Activity): Row[] {
  if (activity.wasDone === !!activity.done) return rows;
  for (const row of getRowsOf(rows, activity))
    row.tasksToDo = (row.tasksToDo ?? 0) + (activity.done ? -1 : 1);
  return rows;
}
