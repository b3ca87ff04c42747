import type { ContactEntry } from '@/components/searchlist/openContactSearch';
import { getMembers, isMemberDone } from '@/services/agenda/taskMembers';
import { type EnrolledMember, type PlatformTask, taskStatus } from '@/services/domain/tasks';
import { PictureUtils } from '@/services/PictureUtils';

/** What the staff member changes of a task on its page: who takes part, and who is done. */

const statusOf = (done: boolean) => (done ? taskStatus.done : taskStatus.toDo);

function withMembers(task: PlatformTask, enrolledMembers: EnrolledMember[]): PlatformTask {
  return { ...task, enrolledMembers, taskStatus: statusOf(enrolledMembers.some(isMemberDone)) };
}

export function withAllDone(task: PlatformTask, done: boolean): PlatformTask {
  const status = statusOf(done);
  if (!task.isMultiUserTask) return { ...task, taskStatus: status };
  return withMembers(
    task,
    getMembers(task).map((member) => ({ ...member, taskStatus: status })),
  );
}

export const withMemberDone = (task: PlatformTask, userId: string, done: boolean): PlatformTask =>
  withMembers(
    task,
    getMembers(task).map((member) =>
      member.userId === userId ? { ...member, taskStatus: statusOf(done) } : member,
    ),
  );

export const withoutMember = (task: PlatformTask, userId: string): PlatformTask =>
  withMembers(
    task,
    getMembers(task).filter((member) => member.userId !== userId),
  );

/** Whoever joins those who are done is done too. */
export function withContact(task: PlatformTask, contact: ContactEntry, done: boolean): PlatformTask {
  const members = getMembers(task);
  if (members.some(({ userId }) => userId === contact.userId)) return task;
  const { userId, facilityUserId, dorLevel, isNew } = contact;
  const added = {
    userId,
    facilityUserId,
    dorLevel,
    isNew,
    taskStatus: statusOf(done),
    userFullName: contact.text,
    userPictureUrl: PictureUtils.getUserPictureUrl(contact.facilityUserPictureUrl, contact.pictureUrl),
  };
  return withMembers(task, [added, ...members]);
}
