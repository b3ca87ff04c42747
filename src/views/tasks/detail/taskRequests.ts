import { getMembers, isTaskDone } from '@/services/agenda/taskMembers';
import { loadTask, saveTask } from '@/services/agenda/tasks';
import type { PlatformTask, TaskToSave } from '@/services/domain/tasks';
import { dateFormats, I18nService } from '@/services/I18nService';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

/** All that the page of a task shows. */
export interface LoadedTask {
  task: PlatformTask;
  /** A staff member, or a role. */
  assignedToDescription?: string;
  /** What the platform adds, from its label to its text. */
  extendedData?: Record<string, string>;
}

export async function loadWithAssignee(taskId: string): Promise<LoadedTask> {
  const [task, extended] = await Promise.all([
    loadTask(taskId),
    RepositoryService.getTaskExtendedData(taskId),
  ]);
  return {
    task,
    assignedToDescription: await findAssignee(task),
    extendedData: dataOf(extended)?.extendedData,
  };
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

/** The platform takes the members of a task only with the whole task. */
export const sendMembers = (task: PlatformTask): Promise<PlatformTask> => saveTask(getTaskToSave(task));

function getTaskToSave(task: PlatformTask): TaskToSave {
  const { inATimeFrame = false } = task;
  const sendReminder = !isTaskDone(task) && !!task.sendReminder;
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
