import { type PlatformTask, TaskTypes } from '@/services/domain/tasks';
import { NavigationService } from '@/services/navigation/NavigationService';

import { getScheduleActivityInfo } from './getScheduleActivityInfo';

type TaskToFollowUp = Pick<PlatformTask, 'taskId' | 'subTaskType' | 'isMultiUserTask' | 'facilityUserId'>;

/** Whether a task asks to plan another one. Once it is done, it has been planned. */
export const asksForFollowUp = ({ type, subTaskType }: Partial<PlatformTask>, done: boolean): boolean =>
  type === TaskTypes.ScheduleActivity && !!subTaskType && !done;

/** Opens the editor with the activity that the task asks for. For an unknown one nothing opens. */
export function planFollowUp({ taskId, subTaskType, isMultiUserTask, facilityUserId }: TaskToFollowUp): void {
  const followUp = getScheduleActivityInfo(subTaskType);
  if (!followUp) return;
  const contactId = isMultiUserTask ? undefined : facilityUserId;
  NavigationService.goToAddTask(contactId, undefined, undefined, undefined, false, {
    defaultAppointmentCategoryType: followUp.type,
    defaultSubType: followUp.subType,
    defaultInstructions: followUp.instructions,
    scheduleActivityId: taskId,
    force: true,
  });
}
