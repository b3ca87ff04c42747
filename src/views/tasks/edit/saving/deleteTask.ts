/*
 * Deletes a task by handing sendSurely two callbacks: the delete request, and a check that holds
 * once the list has no task with that taskId.
 */
import type { PlatformTask } from '@/services/domain/tasks';
import { dateFormats, I18nService } from '@/services/I18nService';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { sendSurely } from '@/services/repository/sendSurely';

import { listTasks } from './findTask';

/** Where the answer got lost, the day's list says whether the task is gone. */
export async function deleteTask({ taskId, isMultiUserTask, dueDate }: PlatformTask): Promise<void> {
  // The check lists only the day the task is due.
  const day = I18nService.parseDate(dueDate, dateFormats.apiDate);
  await sendSurely(
    async () => dataOf(await RepositoryService.deleteTask(taskId, isMultiUserTask)),
    async () => !(await listTasks(day)).some((task) => task.taskId === taskId),
  );
}
