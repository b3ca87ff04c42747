import type { PlatformTask, TaskToSave } from '@/services/domain/tasks';
import { dateFormats, I18nService } from '@/services/I18nService';
import { isOutcomeUnknown, PlatformError } from '@/services/PlatformError';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { isSaved, listTasks } from './findTask';

/**
 * Saves the task of one editor. Where the answer got lost, it looks for the task; and before the next try it looks
 * again, so that no task is there twice.
 */
export function taskSaves() {
  let unanswered: TaskToSave | undefined;

  return async (form: TaskToSave): Promise<PlatformTask> => {
    const earlier = unanswered && (await findTask(unanswered));
    const task = { ...form, taskId: form.taskId ?? earlier?.taskId };
    try {
      const saved = dataOf(await RepositoryService.saveTask(task))?.task;
      if (saved) return saved;
    } catch (error) {
      if (!isOutcomeUnknown(error)) throw error;
      unanswered = task;
      const found = await findTask(task).catch(() => {
        throw error;
      });
      if (found) return found;
    }
    throw new PlatformError();
  };
}

async function findTask(task: TaskToSave): Promise<PlatformTask | undefined> {
  const tasks = await listTasks(I18nService.parseDate(task.dueDate, dateFormats.apiDateTimeOffset));
  return tasks.find((found) => (!task.taskId || task.taskId === found.taskId) && isSaved(task, found));
}
