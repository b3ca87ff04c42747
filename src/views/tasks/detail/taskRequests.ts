import { loadTask } from '@/services/agenda/tasks';
import type { Task } from '@/services/domain/tasks';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

/** All that the page of a task shows. */
export interface LoadedTask {
  task: Task;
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
}: Task): Promise<string | undefined> {
  if (!assignedToStaff.startsWith(ROLE_PREFIX)) return assignedToStaffFullName;
  const { data: roles = [] } = await RepositoryService.getRoles();
  const role = roles.find(({ id }) => id === assignedToStaff.slice(ROLE_PREFIX.length));
  return role?.name ?? assignedToStaffFullName;
}
