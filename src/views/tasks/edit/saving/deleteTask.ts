import type { PlatformTask } from '@/services/domain/tasks';
import { dateFormats, I18nService } from '@/services/I18nService';
import { PlatformError } from '@/services/PlatformError';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { listTasks } from './findTask';

/** Where the answer got lost, the day's list says whether the task is gone. */
export async function deleteTask({ taskId, isMultiUserTask, dueDate }: PlatformTask): Promise<void> {
  try {
    dataOf(await RepositoryService.deleteTask(taskId, isMultiUserTask));
  } catch (error) {
    if (!(error instanceof PlatformError) || !error.isOutcomeUnknown) throw error;
    const tasks = await listTasks(I18nService.parseDate(dueDate, dateFormats.apiDate)).catch(() => {
      throw error;
    });
    if (tasks.some((task) => task.taskId === taskId)) throw new PlatformError();
  }
}
