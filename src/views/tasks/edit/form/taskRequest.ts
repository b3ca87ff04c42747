import { type Task, TaskTypes, type TaskToSave } from '@/services/domain/tasks';

import { type ActivityForm, isDone, isShared, kindOf } from './ActivityForm';
import { toAssignee } from './operators';

/** What goes out to save a task. `existing` is the task that is edited. */
export function getTaskToSave(form: ActivityForm, existing?: Task): TaskToSave {
  const { activityType, operator, members, setTime } = form;
  const kind = kindOf(activityType);
  if (!activityType || !kind || !operator)
    throw new Error('The form has no kind of task, or nobody to do it');
  const chosenFor = (wanted: TaskTypes, chosen?: { id: string }) =>
    kind === wanted ? chosen?.id : undefined;
  const isMultiUserTask = isShared(activityType);
  return {
    id: existing?.id,
    libraryTaskTypeId: activityType.id,
    taskType: kind,
    subTaskType: form.subType,
    name: activityType.text,
    assignedToStaff: toAssignee(operator),
    date: form.date,
    ...(setTime && { startTime: form.startTime, endTime: form.endTime }),
    notes: form.notes,
    instructions: form.instructions,
    sendReminder: setTime && form.remind,
    reminderNotes: setTime ? form.remindNotes : '',
    done: isDone(form),
    isMultiUserTask,
    users: members.map(({ id, done }) => ({ userId: id, done: isMultiUserTask ? done : form.done })),
    measurementDescriptorId:
      existing?.measurementDescriptorId || chosenFor(TaskTypes.Measurement, form.measurementType),
    physicalActivitiesTestTypeId:
      existing?.physicalActivitiesTestTypeId ||
      chosenFor(TaskTypes.PhysicalActivityTest, form.functionalTestType),
  };
}
