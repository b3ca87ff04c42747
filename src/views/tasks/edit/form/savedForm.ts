import { activityColors } from '@/services/agenda/activityColors';
import { getActivityTimes } from '@/services/agenda/activityTimes';
import type { Appointment, AppointmentAddress } from '@/services/agenda/appointments';
import { TaskUtils } from '@/services/agenda/TaskUtils';
import type { NamedType } from '@/services/domain/biometrics';
import { appointmentTypes } from '@/services/domain/calendar';
import { type EnrolledMember, type PlatformTask, taskStatus } from '@/services/domain/tasks';
import { dateFormats, I18nService } from '@/services/I18nService';

import {
  type ActivityContact,
  type ActivityLists,
  type ActivityType,
  type ActivityForm,
  isShared,
} from './ActivityForm';
import { readAssignee } from './operators';

/** An activity as it stands on the platform. */
export type SavedActivity =
  | { kind: 'task'; task: PlatformTask; measurementType?: NamedType; functionalTestType?: NamedType }
  | { kind: 'service'; address: AppointmentAddress; appointment: Appointment };

const noLists: ActivityLists = { types: [], roles: [], staffs: [], keepsEnd: false };

/** The form of an existing activity. Without the facility's lists, type and assignee are as the activity names them. */
export const getSavedForm = (saved: SavedActivity, now: Date, lists = noLists): ActivityForm =>
  saved.kind === 'task' ? getTaskForm(saved, now, lists) : getServiceForm(saved, now, lists);

/** The day, at the present time of day: from there the form counts the next half hour. */
const dayAt = (now: Date, day: string | number, format: string) =>
  I18nService.getDateTime(I18nService.parseDate(day, format), now.getHours(), now.getMinutes());

function getTaskForm(
  { task, measurementType, functionalTestType }: SavedActivity & { kind: 'task' },
  now: Date,
  lists: ActivityLists,
): ActivityForm {
  const date = dayAt(now, task.dueDate, dateFormats.apiDate);
  const { startHour = 0, startMinute = 0, endHour = 0, endMinute = 0, inATimeFrame = false } = task;
  const activityType: ActivityType = {
    ...(lists.types.find(({ id }) => id === task.libraryTaskTypeId) ?? {
      id: task.libraryTaskTypeId ?? '',
      appointmentType: appointmentTypes.task,
      taskType: task.type,
      taskName: task.name,
      allRoles: true,
      color: task.color || activityColors.defaultServiceColor,
      maxNumberOfMembers: 1,
    }),
    text: task.name,
  };
  activityType.maxNumberOfMembers = task.maxNumberOfMembers || activityType.maxNumberOfMembers;
  return {
    activityType,
    subType: task.subTaskType,
    measurementType,
    functionalTestType,
    operator: readAssignee(task.assignedToStaff ?? '', task.assignedToStaffFullName ?? '', lists),
    members:
      isShared(activityType) && task.enrolledMembers
        ? task.enrolledMembers.map(toContact)
        : task.userId
          ? [toContact({ ...task, userId: task.userId, dorLevel: task.userDorLevel })]
          : [],
    done: task.taskStatus === taskStatus.done,
    date,
    setTime: inATimeFrame,
    ...(inATimeFrame &&
      getActivityTimes(date, { startHour, startMinutes: startMinute, endHour, endMinutes: endMinute })),
    remind: task.sendReminder ?? false,
    remindNotes: (task.sendReminder && task.reminderNotes?.trim()) || '',
    instructions: task.instructions?.trim() ?? '',
    notes: task.notes?.trim() ?? '',
    liveEvent: task.liveEvent ?? false,
  };
}

const toContact = (member: EnrolledMember): ActivityContact => ({
  ...TaskUtils.toMember(member),
  id: member.userId,
  facilityUserId: member.facilityUserId,
  done: member.taskStatus === taskStatus.done,
});

function getServiceForm(
  { address, appointment }: SavedActivity & { kind: 'service' },
  now: Date,
  lists: ActivityLists,
): ActivityForm {
  const { eventTypeId = '', name, participants, maxParticipants } = appointment;
  const date = dayAt(now, address.partitionDate, dateFormats.apiPartitionDate);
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
  activityType.maxNumberOfMembers = maxParticipants || activityType.maxNumberOfMembers;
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
    date,
    setTime: true,
    ...getActivityTimes(date, appointment.recurrence),
    remind: false,
    remindNotes: '',
    instructions: appointment.instructions?.trim() ?? '',
    notes: appointment.notes?.trim() ?? '',
    liveEvent: appointment.liveEvent ?? false,
  };
}
