import { texts } from '@/i18n/texts';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

/** The task that asked for the new activity is done with it. The activity is saved, whatever comes of this. */
export async function markFollowedUpTask(taskId: string): Promise<void> {
  try {
    const before = dataOf(await RepositoryService.getTaskDetail(taskId));
    if (!before) return;
    await RepositoryService.markTaskAsDone(taskId, true, before.isMultiUserTask);
    // That answer may have got lost
    const after = dataOf(await RepositoryService.getTaskDetail(taskId));
    if (!after) return;
    const task = TaskUtils.mapTask(after);
    EventAggregatorService.publishTaskUpdated({ ...task, wasDone: !!TaskUtils.mapTask(before).done });
    if (task.done) NotificationService.showSuccess(t(texts.activityMarkedAsDone, task.name));
  } catch {
    // It stays open, and the lists show that
  }
}
