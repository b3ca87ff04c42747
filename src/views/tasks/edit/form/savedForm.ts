/*
 * Turns a stored task or appointment into the form that the editor works on. getSavedForm picks
 * the branch by kind and then adds the duration, which both branches leave out. Each branch looks
 * up the activity's type in the facility's lists and otherwise builds one from the record itself,
 * so an activity whose type has gone can still be shown and saved.
 */
import { atTimeOf } from '@/services/activityTimes';
import { activityColors } from '@/services/agenda/activityColors';
import type { Appointment } from '@/services/agenda/appointments';
import type { NamedType } from '@/services/domain/biometrics';
import { appointmentTypes } from '@/services/domain/calendar';
import type { Task } from '@/services/domain/tasks';

import type { ActivityForm, ActivityLists, ActivityType } from './ActivityForm';
import { readAssignee } from './operators';
import { getDuration } from './timeFrame';

/** An activity as it stands on the platform. */
export type SavedActivity =
  | { kind: 'task'; task: Task; measurementType?: NamedType; functionalTestType?: NamedType }
  | { kind: 'service'; appointment: Appointment };

const noLists: ActivityLists = { types: [], roles: [], staffs: [], keepsEnd: false };

/** The form of an existing activity. Without the facility's lists, type and assignee are as the activity names them. */
export function getSavedForm(saved: SavedActivity, now: Date, lists = noLists): ActivityForm {
  const form = saved.kind === 'task' ? getTaskForm(saved, now, lists) : getServiceForm(saved, now, lists);
  // Later changes of day or start rely on this length. An end before the start counts as the next
  // day's, so 23:30 to 00:15 gives 45 minutes; without both times it is undefined.
  return { ...form, duration: getDuration(form.startTime, form.endTime) };
}

function getTaskForm(
  { task, measurementType, functionalTestType }: SavedActivity & { kind: 'task' },
  now: Date,
  lists: ActivityLists,
): ActivityForm {
  // The spread makes a copy, so the limit set below doesn't alter the type in the lists. The text
  // comes last because the task's own name outranks that of its type. The substitute has room for
  // at least one contact, and for as many as the task already has.
  const activityType: ActivityType = {
    ...(lists.types.find(({ id }) => id === task.libraryTaskTypeId) ?? {
      id: task.libraryTaskTypeId ?? '',
      appointmentType: appointmentTypes.task,
      taskType: task.taskType,
      taskName: task.name,
      allRoles: true,
      color: task.color || activityColors.defaultServiceColor,
      maxNumberOfMembers: Math.max(1, task.users.length),
    }),
    text: task.name,
  };
  activityType.maxNumberOfMembers = task.maxParticipants || activityType.maxNumberOfMembers;
  // The date joins the task's day with the present clock time, because withAllDay counts from it:
  // opened at 14:10, a time frame that is switched on begins at 14:30.
  return {
    activityType,
    subType: task.subTaskType,
    measurementType,
    functionalTestType,
    operator: readAssignee(task.assignedToStaff ?? '', task.assignedToStaffFullName ?? '', lists),
    members: task.users.map(({ userId, ...member }) => ({ ...member, id: userId })),
    done: task.done,
    date: atTimeOf(task.date, now),
    setTime: !!task.startTime,
    startTime: task.startTime,
    endTime: task.endTime,
    remind: task.sendReminder ?? false,
    remindNotes: (task.sendReminder && task.reminderNotes?.trim()) || '',
    instructions: task.instructions?.trim() ?? '',
    notes: task.notes?.trim() ?? '',
    liveEvent: task.liveEvent ?? false,
  };
}

function getServiceForm(
  { appointment }: SavedActivity & { kind: 'service' },
  now: Date,
  lists: ActivityLists,
): ActivityForm {
  const { eventTypeId = '', name, participants, maxParticipants, startTime, endTime } = appointment;
  const activityType: ActivityType = {
    ...(lists.types.find(({ id }) => id === eventTypeId) ?? {
      id: eventTypeId,
      appointmentType: appointmentTypes.service,
      taskName: name,
      allRoles: true,
      color: activityColors.defaultServiceColor,
      maxNumberOfMembers: 1,
    }),
    text: name,
  };
  // A limit of 0 or none leaves that of the type in place.
  activityType.maxNumberOfMembers = maxParticipants || activityType.maxNumberOfMembers;
  // Participants' notes are renamed, as the form's own notes are those of the appointment, and the
  // names of who booked are left out of the members. One participant who is done marks the whole
  // form as done.
  return {
    activityType,
    operator: readAssignee(appointment.assignedTo ?? '', appointment.assignedToDescription ?? '', lists),
    members: participants.map(
      ({ userId, notes, bookedByStaffFirstName, bookedByStaffLastName, ...participant }) => ({
        ...participant,
        id: userId,
        participantNotes: notes,
      }),
    ),
    done: participants.some(({ done }) => done),
    date: atTimeOf(appointment.date, now),
    setTime: true,
    startTime,
    endTime,
    remind: false,
    remindNotes: '',
    instructions: appointment.instructions?.trim() ?? '',
    notes: appointment.notes?.trim() ?? '',
    liveEvent: appointment.liveEvent ?? false,
  };
}
