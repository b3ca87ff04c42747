import { texts } from '@/i18n/texts';
import { loadTask, markTask } from '@/services/agenda/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';

/** The task that asked for the new activity is done with it. The activity is saved, whatever comes of this. */
export async function markFollowedUpTask(taskId: string): Promise<void> {
  try {
    const before = await loadTask(taskId);
    await markTask(before, true);
    const task = await loadTask(taskId);
    EventAggregatorService.publishTaskUpdated({ ...task, wasDone: before.done });
    NotificationService.showSuccess(t(texts.activityMarkedAsDone, task.name));
  } catch {
    // It stays open, and the lists show that
  }
}
