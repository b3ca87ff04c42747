import { type EnrolledMember, type PlatformTask, taskStatus } from '@/services/domain/tasks';

/** With whom a task is, and who of them is done. */

export const isMemberDone = (member: EnrolledMember): boolean => member.taskStatus === taskStatus.done;

/** The one contact of a task that takes no others stands in the task itself. */
export function getMembers(task: PlatformTask): EnrolledMember[] {
  if (task.isMultiUserTask) return task.enrolledMembers ?? [];
  const { userId, userDorLevel: dorLevel } = task;
  return userId ? [{ ...task, userId, dorLevel }] : [];
}

/** Done with one of its members, done at all. */
export const isTaskDone = (task: PlatformTask): boolean =>
  task.isMultiUserTask ? getMembers(task).some(isMemberDone) : task.taskStatus === taskStatus.done;
