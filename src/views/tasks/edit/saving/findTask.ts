/*
 * Reads tasks back from the platform and compares them with what was sent. listTasks fetches the
 * tasks of one day, and isSaved matches a sent task with a found one, first field by field and
 * then by contacts.
 */
import { type PlatformTask, taskStatus, type TaskToSave } from '@/services/domain/tasks';
import { PlatformError } from '@/services/PlatformError';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

/** Everybody's tasks of that day, those of roles included. */
export async function listTasks(day: Date): Promise<PlatformTask[]> {
  const { staff } = RepositoryService.getLoggedStaff();
  const answer = dataOf(
    await RepositoryService.getStaffTasks(staff?.staffId ?? '', day, day, false, false, true, taskStatus.all),
  );
  // An empty list would read as a finished deletion in deleteTask, so a missing answer has to
  // throw.
  if (!answer) throw new PlatformError();
  return answer.items;
}

/** Whether what was sent is what the platform has. */
export function isSaved(sent: TaskToSave, found: PlatformTask): boolean {
  // Dates are cut to their first ten characters, and start times count only inside a time frame.
  const pairs = [
    [sent.libraryTaskTypeId, found.libraryTaskTypeId],
    [sent.assignedTo, found.assignedToStaff],
    [sent.dueDate.slice(0, 10), found.dueDate.slice(0, 10)],
    [sent.taskStatus, found.taskStatus],
    [sent.notes, found.notes],
    [sent.instructions, found.instructions],
    [sent.inATimeFrame, found.inATimeFrame],
    ...(sent.inATimeFrame
      ? [
          [sent.startHourTime, found.startHour],
          [sent.startMinuteTime, found.startMinute],
        ]
      : []),
  ];
  const contacts = sent.enrolledMembers?.map(({ userId }) => userId) ?? [sent.userId];
  const members = found.isMultiUserTask
    ? (found.enrolledMembers ?? []).map(({ userId }) => userId)
    : [found.userId];
  // Undefined, null, 0, false and empty text count as equal, so a start hour of 0 matches a
  // missing one. Contacts match in a different order too.
  return (
    pairs.every(([a, b]) => (a || '') === (b || '')) &&
    contacts.length === members.length &&
    contacts.every((userId) => members.includes(userId ?? ''))
  );
}
