import type { ContactEntry } from '@/components/searchlist/openContactSearch';
import { mapParticipant } from '@/services/agenda/appointments';
import type { ActivityMember, Task } from '@/services/domain/tasks';

/** What the staff member changes of a task on its page: who takes part, and who is done. */

const withMembers = (task: Task, users: ActivityMember[]): Task => ({
  ...task,
  users,
  participants: users.length,
  done: users.some(({ done }) => done),
});

export const withAllDone = (task: Task, done: boolean): Task => ({
  ...task,
  done,
  users: task.users.map((member) => ({ ...member, done })),
});

export const withMemberDone = (task: Task, userId: string, done: boolean): Task =>
  withMembers(
    task,
    task.users.map((member) => (member.userId === userId ? { ...member, done } : member)),
  );

export const withoutMember = (task: Task, userId: string): Task =>
  withMembers(
    task,
    task.users.filter((member) => member.userId !== userId),
  );

/** Whoever joins those who are done is done too. */
export function withContact(task: Task, contact: ContactEntry, participated: boolean): Task {
  const { userId } = contact;
  if (task.users.some((member) => member.userId === userId)) return task;
  return withMembers(task, [mapParticipant({ userId, participated }, contact), ...task.users]);
}
