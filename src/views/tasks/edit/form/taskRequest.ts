/*
 * Turns a form into the record that saves a task. Hidden fields are dropped first, so nothing that
 * the form doesn't show is sent; then a missing type, kind or operator stops the save with an
 * error. What remains is renamed to the fields of the task.
 */
import type { Task, TaskToSave } from '@/services/domain/tasks';

import { type ActivityForm, isShared, kindOf, withoutHidden } from './ActivityForm';
import { toAssignee } from './operators';

/** What goes out to save a task. `existing` is the task that is edited. */
export function getTaskToSave(form: ActivityForm, existing?: Task): TaskToSave {
  const { activityType, operator, members, measurementType, functionalTestType, ...sent } =
    withoutHidden(form);
  const kind = kindOf(activityType);
  if (!activityType || !kind || !operator)
    throw new Error('The form has no kind of task, or nobody to do it');
  const { date, startTime, endTime, notes, instructions, done } = sent;
  // Descriptor ids of the existing task win over the types in the form, which count only where it
  // has none.
  return {
    id: existing?.id,
    libraryTaskTypeId: activityType.id,
    taskType: kind,
    subTaskType: sent.subType,
    name: activityType.text,
    assignedToStaff: toAssignee(operator),
    ...{ date, startTime, endTime, notes, instructions, done },
    sendReminder: sent.remind,
    reminderNotes: sent.remindNotes,
    isMultiUserTask: isShared(activityType),
    users: members.map((contact) => ({ userId: contact.id, done: contact.done })),
    measurementDescriptorId: existing?.measurementDescriptorId || measurementType?.id,
    physicalActivitiesTestTypeId: existing?.physicalActivitiesTestTypeId || functionalTestType?.id,
  };
}
