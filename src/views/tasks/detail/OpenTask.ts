/*
 * Keeps a task while its page is open. Marking the whole task is one kind of save, and all that
 * concerns members is another, so that quick ticks and a change of members can go out together.
 * Its changes touch only the task and leave the other loaded data as it was.
 */
import type { ContactEntry } from '@/components/searchlist/openContactSearch';
import { changeMembers, markTask } from '@/services/agenda/tasks';
import type { Task } from '@/services/domain/tasks';
import type { Change } from '@/services/lists/OptimisticState';

import type { ShownActivity } from './ShownActivity';
import { OpenActivity } from './OpenActivity';
import { withAllDone, withContact, withMemberDone, withoutMember } from './memberChanges';
import { type LoadedTask, loadWithAssignee } from './taskRequests';

export const nameOfTask = (taskId: string): string => `task ${taskId}`;

export class OpenTask extends OpenActivity<LoadedTask> {
  constructor(readonly id: string) {
    super(nameOfTask(id), () => loadWithAssignee(id));
  }

  toggleDone(): void {
    const done = !this.loaded.task.done;
    this.save({
      kind: 'done',
      change: changeTask((task) => withAllDone(task, done)),
      // Three quick taps on an open task send one request, with the last value, true.
      send: () => markTask(this.loaded.task, done),
      mayFollow: true,
    });
  }

  toggleMember(userId: string): void {
    const done = this.loaded.task.users.some((one) => one.userId === userId && one.done);
    this.saveMembers((task) => withMemberDone(task, userId, !done), true);
  }

  addMember(contact: ContactEntry): void {
    const done = this.loaded.task.done;
    // Doesn't wait for another tap, but takes ticks that still wait along in the same save.
    this.saveMembers((task) => withContact(task, contact, done));
  }

  removeMember(userId: string): void {
    this.saveMembers((task) => withoutMember(task, userId));
  }

  describe({ task, assignedToDescription, extendedData }: LoadedTask): ShownActivity {
    return {
      ...task,
      dueDate: task.date,
      assignedToDescription,
      extendedData,
      maxNumberOfMembers: task.maxParticipants,
      enrolledMembers: task.users,
      showExpiredWarning: true,
    };
  }

  protected toItem({ task }: LoadedTask) {
    return task;
  }

  private saveMembers(change: Change<Task>, mayFollow = false): void {
    this.save({
      kind: 'members',
      change: changeTask(change),
      // Unlike a mark of the whole task, this sends all changes that were gathered, applied in
      // order to the task that changeMembers hands in. The answer can leave out the other loaded
      // fields, because only toItem reads it, and that needs just the task.
      send: async (changeAll) => ({
        task: await changeMembers(this.id, (task) => changeAll({ task }).task),
      }),
      mayFollow,
    });
  }
}

const changeTask =
  (change: Change<Task>): Change<LoadedTask> =>
  (latest) => ({ ...latest, task: change(latest.task) });
