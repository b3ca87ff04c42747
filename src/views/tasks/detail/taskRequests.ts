import { texts } from '@/i18n/texts';
import type { PlatformTask, TaskToSave } from '@/services/domain/tasks';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { isOutcomeUnknown, PlatformError } from '@/services/PlatformError';
import { RecordGone } from '@/services/records/OpenRecord';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { sendSurely } from '@/services/repository/sendSurely';

import { getMembers, isDone } from './taskMembers';

/** All that the page of a task shows. */
export interface LoadedTask {
  task: PlatformTask;
  /** A staff member, or a role. */
  assignedToDescription?: string;
  /** What the platform adds, from its label to its text. */
  extendedData?: Record<string, string>;
}

export async function loadTask(taskId: string): Promise<LoadedTask> {
  const [task, extended] = await Promise.all([
    askForTask(taskId),
    RepositoryService.getTaskExtendedData(taskId),
  ]);
  return {
    task,
    assignedToDescription: await findAssignee(task),
    extendedData: dataOf(extended)?.extendedData,
  };
}

/** A task that the platform does not give is taken for deleted; without an answer nobody knows. */
async function askForTask(taskId: string): Promise<PlatformTask> {
  const answer = await RepositoryService.getTaskDetail(taskId);
  try {
    const task = dataOf(answer);
    if (task) return task;
  } catch (error) {
    if (isOutcomeUnknown(error)) throw error;
    throw new RecordGone(t(texts.activityDeleted));
  }
  throw new PlatformError();
}

const ROLE_PREFIX = 'role_';

async function findAssignee({
  assignedToStaff = '',
  assignedToStaffFullName,
}: PlatformTask): Promise<string | undefined> {
  if (!assignedToStaff.startsWith(ROLE_PREFIX)) return assignedToStaffFullName;
  const { data: roles = [] } = await RepositoryService.getRoles();
  const role = roles.find(({ id }) => id === assignedToStaff.slice(ROLE_PREFIX.length));
  return role?.name ?? assignedToStaffFullName;
}

export const sendDone = ({ taskId, isMultiUserTask }: PlatformTask, done: boolean): Promise<void> =>
  sendSurely(
    async () => dataOf(await RepositoryService.markTaskAsDone(taskId, done, isMultiUserTask)),
    async () => isDone(await askForTask(taskId)) === done,
  );

/** The platform takes the members of a task only with the whole task. */
export const sendMembers = (task: PlatformTask): Promise<void> =>
  sendSurely(
    async () => dataOf(await RepositoryService.saveTask(getTaskToSave(task))),
    async () => listMarks(await askForTask(task.taskId)) === listMarks(task),
  );

const listMarks = (task: PlatformTask) =>
  getMembers(task)
    .map(({ userId, taskStatus }) => `${userId} ${taskStatus}`)
    .sort()
    .join();

function getTaskToSave(task: PlatformTask): TaskToSave {
  const { inATimeFrame = false } = task;
  const sendReminder = !isDone(task) && !!task.sendReminder;
  return {
    taskId: task.taskId,
    libraryTaskTypeId: task.libraryTaskTypeId,
    type: task.type,
    subTaskType: task.subTaskType,
    name: task.name,
    assignedTo: task.assignedToStaff,
    dueDate: I18nService.formatDate(
      I18nService.parseDate(task.dueDate, dateFormats.apiDate),
      dateFormats.apiDateTimeOffset,
    ),
    inATimeFrame,
    ...(inATimeFrame && {
      startHourTime: task.startHour,
      startMinuteTime: task.startMinute,
      endHourTime: task.endHour,
      endMinuteTime: task.endMinute,
    }),
    instructions: task.instructions,
    notes: task.notes,
    sendReminder,
    reminderNotes: sendReminder ? task.reminderNotes : '',
    enrolledMembers: getMembers(task).map(({ userId, taskStatus }) => ({ userId, taskStatus })),
    physicalActivitiesTestTypeId: task.physicalActivitiesTestTypeId || undefined,
    measurementDescriptorId: task.measurementDescriptorId || undefined,
  };
}
