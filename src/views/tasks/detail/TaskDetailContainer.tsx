/*
 * Shows the page of one task. The record is opened under a name made from the task id, the shared
 * page hook follows it and supplies the actions, and the loaded data is described anew on each
 * render before the detail view gets it. Editing and following up are added here, since they need
 * the route.
 */
import { WhenLoaded } from '@/components/status/WhenLoaded';
import { appointmentTypes } from '@/services/domain/calendar';
import { NavigationService } from '@/services/navigation/NavigationService';
import type { MainRoutes, ScreenProps } from '@/services/navigation/routes';
import { useOpenRecord } from '@/services/records/useRecord';

import { asksForFollowUp, planFollowUp } from '../followup/planFollowUp';
import { ActivityDetail } from './ActivityDetail';
import { nameOfTask, OpenTask } from './OpenTask';
import { useActivityPage } from './useActivityPage';

export function TaskDetailContainer({ route }: ScreenProps<MainRoutes, 'taskDetail'>) {
  const { taskId, editDeletionGoBackTo, isFromNotice } = route.params;
  const openTask = useOpenRecord(nameOfTask(taskId), () => new OpenTask(taskId));
  const { record, actions } = useActivityPage(openTask, isFromNotice);

  return (
    <WhenLoaded record={record}>
      {(loaded) => {
        const activity = openTask.describe(loaded);
        // The page is left first, by its own route key, and then the follow-up is planned from the
        // task as this render had it.
        const followUp = () => {
          NavigationService.goBack(route.key);
          planFollowUp(loaded.task);
        };
        return (
          <ActivityDetail
            {...actions}
            activity={activity}
            refreshing={record.isLoading}
            onEdit={() =>
              NavigationService.goToEditTask(appointmentTypes.task, taskId, undefined, editDeletionGoBackTo)
            }
            onFollowUp={asksForFollowUp(loaded.task, activity.done) ? followUp : undefined}
          />
        );
      }}
    </WhenLoaded>
  );
}
