import { type PlatformTask, TaskTypes, taskStatus, type TaskToSave } from '@/services/domain/tasks';
import { dateFormats, I18nService } from '@/services/I18nService';

import { type ActivityForm, isDone, isShared, kindOf } from './ActivityForm';
import { toAssignee } from './operators';

const statusOf = (done: boolean) => (done ? taskStatus.done : taskStatus.toDo);

/** What goes out to save a task. `existing` is the task that is edited. */
export function getTaskToSave(form: ActivityForm, existing?: PlatformTask): TaskToSave {
  const { activityType, operator, members, date, setTime, startTime, endTime } = form;
  const kind = kindOf(activityType);
  if (!activityType || !kind || !operator)
    throw new Error('The form has no kind of task, or nobody to do it');
  const chosenFor = (wanted: TaskTypes, chosen?: { id: string }) =>
    kind === wanted ? chosen?.id : undefined;
  return {
    taskId: existing?.taskId,
    libraryTaskTypeId: activityType.id,
    type: kind,
    name: activityType.text,
    assignedTo: toAssignee(operator),
    dueDate: I18nService.formatDate(I18nService.getStartUnitDate(date, 'day'), dateFormats.apiDateTimeOffset),
    notes: form.notes,
    instructions: form.instructions,
    inATimeFrame: setTime,
    ...(setTime && {
      startHourTime: startTime?.getHours(),
      startMinuteTime: startTime?.getMinutes(),
      endHourTime: endTime?.getHours(),
      endMinuteTime: endTime?.getMinutes(),
    }),
    sendReminder: setTime && form.remind,
    reminderNotes: setTime ? form.remindNotes : '',
    subTaskType: form.subType,
    taskStatus: statusOf(isDone(form)),
    ...(isShared(activityType)
      ? { enrolledMembers: members.map(({ id, done }) => ({ userId: id, taskStatus: statusOf(done) })) }
      : { userId: members[0]?.id }),
    measurementDescriptorId:
      existing?.measurementDescriptorId || chosenFor(TaskTypes.Measurement, form.measurementType),
    physicalActivitiesTestTypeId:
      existing?.physicalActivitiesTestTypeId ||
      chosenFor(TaskTypes.PhysicalActivityTest, form.functionalTestType),
  };
}
