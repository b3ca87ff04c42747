import type { ContactEntry } from '@/components/searchlist/openContactSearch';
import type { ActivityMember } from '@/services/agenda/appointments';
import { getMembers, isMemberDone, isTaskDone } from '@/services/agenda/taskMembers';
import { markTask } from '@/services/agenda/tasks';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import type { EnrolledMember, PlatformTask } from '@/services/domain/tasks';

import type { ShownActivity } from './ShownActivity';
import { OpenActivity } from './OpenActivity';
import { withAllDone, withContact, withMemberDone, withoutMember } from './memberChanges';
import { type LoadedTask, loadWithAssignee, sendMembers } from './taskRequests';

export const nameOfTask = (taskId: string): string => `task ${taskId}`;

export class OpenTask extends OpenActivity<LoadedTask> {
  constructor(readonly id: string) {
    super(nameOfTask(id), () => loadWithAssignee(id));
  }

  toggleDone(): void {
    const done = !isTaskDone(this.loaded.task);
    this.save({
      kind: 'done',
      change: changeTask((task) => withAllDone(task, done)),
      send: () => markTask(this.loaded.task, done),
      mayFollow: true,
    });
  }

  toggleMember(userId: string): void {
    const done = getMembers(this.loaded.task).some((one) => one.userId === userId && isMemberDone(one));
    this.saveMembers((task) => withMemberDone(task, userId, !done), true);
  }

  addMember(contact: ContactEntry): void {
    const done = isTaskDone(this.loaded.task);
    this.saveMembers((task) => withContact(task, contact, done));
  }

  removeMember(userId: string): void {
    this.saveMembers((task) => withoutMember(task, userId));
  }

  describe({ task, assignedToDescription, extendedData }: LoadedTask): ShownActivity {
    const { date: dueDate, startTime, endTime } = TaskUtils.mapTask(task);
    return {
      ...task,
      dueDate,
      startTime,
      endTime,
      assignedToDescription,
      extendedData,
      isMultiUserTask: !!task.isMultiUserTask,
      enrolledMembers: getMembers(task).map(describeMember),
      done: isTaskDone(task),
      showExpiredWarning: true,
    };
  }

  protected toItem({ task }: LoadedTask) {
    return TaskUtils.mapTask(task);
  }

  /** The list goes out as it is by then: with what was changed while an earlier save was on its way. */
  private saveMembers(change: (task: PlatformTask) => PlatformTask, mayFollow = false): void {
    this.save({
      kind: 'members',
      change: changeTask(change),
      send: () => sendMembers(this.loaded.task),
      mayFollow,
    });
  }
}

const describeMember = (member: EnrolledMember): ActivityMember => ({
  ...TaskUtils.toMember(member),
  userId: member.userId,
  facilityUserId: member.facilityUserId,
  done: isMemberDone(member),
});

const changeTask = (change: (task: PlatformTask) => PlatformTask) => (latest: LoadedTask) => ({
  ...latest,
  task: change(latest.task),
});
