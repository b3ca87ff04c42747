import { type Task, TaskTypes } from '@/services/domain/tasks';
import { NavigationService } from '@/services/navigation/NavigationService';

import { getScheduleActivityInfo } from './getScheduleActivityInfo';

type TaskToFollowUp = Pick<Task, 'id' | 'subTaskType' | 'isMultiUserTask' | 'users'>;

/** Whether a task asks to plan another one. Once it is done, it has been planned. */
export const asksForFollowUp = ({ taskType, subTaskType }: Task, done: boolean): boolean =>
  taskType === TaskTypes.ScheduleActivity && !!subTaskType && !done;

/** Opens the editor with the activity that the task asks for. For an unknown one nothing opens. */
export function planFollowUp({ id, subTaskType, isMultiUserTask, users }: TaskToFollowUp): void {
  const followUp = getScheduleActivityInfo(subTaskType);
  if (!followUp) return;
  const contactId = isMultiUserTask ? undefined : users[0]?.facilityUserId;
  NavigationService.goToAddTask(contactId, undefined, undefined, undefined, false, {
    defaultAppointmentCategoryType: followUp.type,
    defaultSubType: followUp.subType,
    defaultInstructions: followUp.instructions,
    scheduleActivityId: id,
    force: true,
  });
}
