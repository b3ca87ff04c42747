/*
 * Lists, shows, saves, finishes and deletes the tasks of a facility. Both lists pass their own
 * condition to listTasks, which adds the facility and status filters, the order and the paging;
 * taskRecord then gives a task the form the app reads. Saving goes the other way: readTask checks
 * the request and builds a whole new task before anything in world.tasks changes. A task belongs
 * to a staff member or a role, told apart by the text in assignedTo, and when it is done its
 * members get a new lastInteraction.
 */
import dayjs from 'dayjs';
import { randomUUID } from 'node:crypto';

import { dayOf, dayText, midnight, readDay } from '../days';
import type { Call } from '../http/Call';
import type { Fields } from '../http/Fields';
import { page } from '../http/page';
import { refuse } from '../http/Refusal';
import type { Area } from '../http/Router';
import { permissions } from '../world/permissions';
import { allRoles } from '../world/roles';
import { isDone, roleAssignee, type Task } from '../world/tasks';
import type { World } from '../world/World';
import { findMember } from './contacts';
import { findStaffMember } from './staff';

const statusOf = (done: boolean) => (done ? 'Done' : 'ToDo');

/**
 * The assignee can be a staff id or the text roleAssignee makes for a role, so staff are tried
 * first and roles second. If neither fits, the name is empty.
 */
function assigneeName(world: World, assignedTo: string): string {
  const staff = world.staff.find((one) => one.staffId === assignedTo);
  if (staff) return `${staff.firstName} ${staff.lastName}`;
  return allRoles.find((role) => roleAssignee(role) === assignedTo)?.name ?? '';
}

function taskMember(world: World, { userId, done }: Task['members'][number]) {
  const member = world.memberByUserId.get(userId);
  return {
    userId,
    taskStatus: statusOf(done),
    userFullName: member ? `${member.lastName} ${member.firstName}`.trim() || member.email : '',
    userPictureUrl: member?.pictureUrl,
    facilityUserPictureUrl: member?.facilityUserPictureUrl,
    dorLevel: member?.dorLevel,
    isNew: member?.isNew,
    facilityUserId: member?.facilityUserId,
  };
}

/**
 * For a task with one member, whose fields are spread into the task itself. taskStatus is dropped
 * because it would overwrite the status taskRecord has set, and the level is renamed to show that
 * it is the member's.
 */
const asOnlyMember = ({ dorLevel, taskStatus, ...member }: ReturnType<typeof taskMember>) => ({
  ...member,
  userDorLevel: dorLevel,
});

function taskRecord(world: World, task: Task) {
  const isMultiUserTask = task.maxNumberOfMembers > 1;
  const members = task.members.map((one) => taskMember(world, one));
  return {
    taskId: task.taskId,
    libraryTaskTypeId: task.libraryTaskTypeId,
    type: task.type,
    subTaskType: task.subTaskType,
    name: task.name,
    color: task.color,
    assignedToStaff: task.assignedTo,
    assignedToStaffFullName: assigneeName(world, task.assignedTo),
    dueDate: dayText(task.day),
    inATimeFrame: task.time !== undefined,
    ...(task.time && {
      startHour: Math.floor(task.time.start / 60),
      startMinute: task.time.start % 60,
      endHour: Math.floor(task.time.end / 60),
      endMinute: task.time.end % 60,
    }),
    isMultiUserTask,
    maxNumberOfMembers: task.maxNumberOfMembers,
    taskStatus: statusOf(isDone(task)),
    sendReminder: task.sendReminder,
    reminderNotes: task.reminderNotes,
    instructions: task.instructions,
    notes: task.notes,
    liveEvent: task.liveEvent,
    measurementDescriptorId: task.measurementDescriptorId,
    physicalActivitiesTestTypeId: task.physicalActivitiesTestTypeId,
    ...(isMultiUserTask ? { enrolledMembers: members } : members.map(asOnlyMember)[0]),
  };
}

function hasStatus(task: Task, statusFilter: string, today: number): boolean {
  const isExpired = !isDone(task) && task.day < today;
  switch (statusFilter) {
    case 'All':
      return true;
    case 'Done':
      return isDone(task);
    case 'ToDo':
      return !isDone(task);
    case 'Expired':
      return isExpired;
    case 'ToDoNotExpired':
      return !isDone(task) && !isExpired;
    default:
      throw refuse.invalid('Unknown status filter.', 'statusFilter');
  }
}

/** Earliest first unless the request asks for the latest; tasks of the whole day come before the timed ones. */
function listTasks({ world, facility, body }: Call, matches: (task: Task) => boolean) {
  const today = dayOf(world.now());
  const statusFilter = body.text('statusFilter');
  const direction = body.optionalText('sortType') === 'Desc' ? -1 : 1;
  const found = world.tasks
    .filter(
      (task) => task.facilityId === facility.id && matches(task) && hasStatus(task, statusFilter, today),
    )
    .sort((a, b) => direction * (a.day - b.day || (a.time?.start ?? -1) - (b.time?.start ?? -1)));
  const { items, totalCount } = page(found, body);
  return { items: items.map((task) => taskRecord(world, task)), totalCount };
}

function staffTasks(call: Call) {
  call.requirePermission(permissions.manageStaffPlanner);
  const { world, body, staff } = call;
  const allStaff = body.flag('allStaff');
  // Looking beyond one's own tasks, at everybody's or at a colleague's, takes a second permission.
  if (allStaff || call.params.staffId !== staff.staffId) call.requirePermission(permissions.viewAllMembers);
  const subject = findStaffMember(call, call.params.staffId);
  const ownRoles = subject.roles.map(roleAssignee);
  // A missing date leaves that end open: 0 and Infinity let the comparisons below stay the same.
  const from = body.optionalDay('dateFrom') ?? 0;
  const to = body.optionalDay('dateTo') ?? Infinity;

  return listTasks(call, (task) => {
    const isForRole = task.assignedTo.startsWith('role_');
    // Tasks for roles appear when asked for, and then for the roles of the staff member in the
    // path, or for every role with allStaff. Other tasks must be that person's own unless allStaff
    // is set.
    const isWanted = isForRole
      ? body.flag('includeRoleTasks') && (allStaff || ownRoles.includes(task.assignedTo))
      : allStaff || task.assignedTo === subject.staffId;
    return (
      isWanted &&
      task.day >= from &&
      task.day <= to &&
      (!body.flag('onlyWhoIsIn') ||
        task.members.some((one) => world.memberByUserId.get(one.userId)?.isInFacility))
    );
  });
}

function findTask({ world, facility, params }: Call): Task {
  const task = world.tasks.find((one) => one.taskId === params.taskId && one.facilityId === facility.id);
  if (!task) throw refuse.notFound('Activity');
  return task;
}

/** The fields of a task as the editor names them. */
function readTask(call: Call, existing: Task | undefined): Task {
  const { body, world, facility } = call;
  const type = world.taskTypes.find((one) => one.id === body.text('libraryTaskTypeId'));
  if (!type) throw refuse.invalid('Unknown type of activity.', 'libraryTaskTypeId');
  const day = readDay(body.text('dueDate'));
  if (!day) throw refuse.invalid('The date is not valid.', 'dueDate');
  const minuteOf = (part: 'start' | 'end') =>
    body.number(`${part}HourTime`) * 60 + body.number(`${part}MinuteTime`);
  // 9:15 to 10:00 becomes 555 to 600. The end must be later on the same day: 22:00 to 1:00 would
  // be 1320 to 60 and is refused, as are equal times.
  const time = body.flag('inATimeFrame') ? { start: minuteOf('start'), end: minuteOf('end') } : undefined;
  if (time && time.end <= time.start) throw refuse.invalid('The end is not after the start.', 'endHourTime');
  return {
    taskId: existing?.taskId ?? randomUUID(),
    facilityId: facility.id,
    libraryTaskTypeId: type.id,
    type: type.taskType,
    subTaskType: body.optionalText('subTaskType') ?? '',
    name: body.text('name'),
    color: type.color,
    assignedTo: readAssignee(call),
    day,
    time,
    maxNumberOfMembers: type.maxNumberOfMembers,
    members: readMembers(call, type.maxNumberOfMembers),
    sendReminder: body.flag('sendReminder'),
    reminderNotes: body.optionalText('reminderNotes') ?? '',
    instructions: body.optionalText('instructions') ?? '',
    notes: body.optionalText('notes') ?? '',
    liveEvent: existing?.liveEvent ?? false,
    measurementDescriptorId: body.optionalText('measurementDescriptorId'),
    physicalActivitiesTestTypeId: body.optionalText('physicalActivitiesTestTypeId'),
  };
}

function readAssignee(call: Call): string {
  const assignedTo = call.body.text('assignedTo');
  const isRole = allRoles.some((role) => roleAssignee(role) === assignedTo);
  // A text that fits no role must be the id of somebody at this facility, or the save is refused.
  return isRole ? assignedTo : findStaffMember(call, assignedTo).staffId;
}

function readMembers(call: Call, maxNumberOfMembers: number): Task['members'] {
  const { body } = call;
  // Works on the body itself for a single member and on one record for each of several. A status
  // other than Done, or none, counts as open.
  const read = (fields: Fields) => ({
    userId: findMember(call, { userId: fields.text('userId') }).userId,
    done: fields.optionalText('taskStatus') === 'Done',
  });
  if (maxNumberOfMembers === 1) return [read(body)];
  const members = body.records('enrolledMembers').map(read);
  if (members.length === 0) throw refuse.required('enrolledMembers');
  if (members.length > maxNumberOfMembers) throw refuse.invalid('Too many members.', 'enrolledMembers');
  return members;
}

function saveTask(call: Call) {
  call.requirePermission(permissions.manageStaffPlanner);
  const { world, body } = call;
  const taskId = body.optionalText('taskId');
  // Without a taskId nothing is found and the task is new. An id that is sent but not found is
  // refused, so a save cannot bring back a deleted task.
  const existing = world.tasks.find((one) => one.taskId === taskId && one.facilityId === call.facility.id);
  if (taskId && !existing) throw refuse.notFound('Activity');
  const task = readTask(call, existing);
  // Writes into the stored object, so its place in world.tasks stays. readTask sets time even when
  // it is undefined, and Object.assign copies that too; if the key were left out, a task changed
  // to a whole day would keep its old hours.
  if (existing) Object.assign(existing, task);
  else world.tasks.push(task);
  noteInteraction(call, task);
  return { task: taskRecord(world, task) };
}

/** Whoever a task was done with has just been spoken to. */
function noteInteraction(call: Call, task: Task) {
  // Members whose part is still open are passed over, so taking a task back to open changes no
  // interaction.
  for (const { userId } of task.members.filter((one) => one.done)) {
    findMember(call, { userId }).lastInteraction = call.world.now();
  }
}

/** What is worth knowing before a member is followed up. */
function extendedData(call: Call): Record<string, string> {
  const {
    type,
    members: [member],
  } = findTask(call);
  // The reply is empty for other types and for a task without members. Only the first member is
  // looked at.
  if (type !== 'FollowUp' || !member) return {};
  const { lastVisit, membership } = findMember(call, member);
  const inWords = (date: Date) => dayjs(date).format('D MMMM YYYY');
  // A fact that is not known adds no line. The day of joining is first made a date, so that both
  // read like 10 March 2027.
  return {
    ...(lastVisit && { 'Last visit': inWords(lastVisit) }),
    ...(membership && { 'Member since': inWords(midnight(membership.memberSince)) }),
  };
}

/**
 * In LibraryTaskTypeItems the flag compared with isOfPlatform chooses between two groups, one or
 * the other, while the two show flags narrow the list when set. A type without roles is open to
 * all, which allRoles tells the app.
 */
export const tasksArea: Area = {
  'POST general/{fu}/core/staff/{staffId}/Tasks': staffTasks,
  'POST general/{fu}/core/facilityuser/{facilityUserId}/Tasks': (call) => {
    call.requirePermission(permissions.manageStaffPlanner);
    const { userId } = findMember(call, { facilityUserId: call.params.facilityUserId });
    return listTasks(call, (task) => task.members.some((one) => one.userId === userId));
  },
  'POST core/core/facility/{fid}/LibraryTaskTypeItems': ({ world, facility, body }) =>
    world.taskTypes
      .filter(
        (type) =>
          type.facilityId === facility.id &&
          type.isOfPlatform === body.flag('onlyOrvantaTaskType') &&
          (type.isAssignable || !body.flag('showOnlyAssignable')) &&
          (type.isAvailable || !body.flag('showOnlyAvailable')),
      )
      .map(({ facilityId, isOfPlatform, roles, ...type }) => ({
        ...type,
        allRoles: roles.length === 0,
        roles: roles.map(({ id }) => ({ id })),
        staffIds: [],
      })),
  'POST general/{fu}/core/task/{taskId}/Details': (call) => taskRecord(call.world, findTask(call)),
  'POST general/{fu}/core/task/{taskId}/ExtendedData': (call) => ({ extendedData: extendedData(call) }),
  'POST general/{fu}/core/facility/{fid}/SaveTask': saveTask,
  'POST general/{fu}/core/task/{taskId}/markasdone': (call) => {
    call.requirePermission(permissions.manageStaffPlanner);
    const task = findTask(call);
    // Every member gets the same mark. This must come before noteInteraction, which reads the
    // marks.
    task.members = task.members.map((one) => ({ ...one, done: call.body.flag('done') }));
    noteInteraction(call, task);
  },
  'POST general/{fu}/core/task/{taskId}/delete': (call) => {
    call.requirePermission(permissions.manageStaffPlanner);
    const task = findTask(call);
    // findTask has thrown if the task is not there, so indexOf finds it; with -1, splice would
    // remove the last task.
    call.world.tasks.splice(call.world.tasks.indexOf(task), 1);
  },
};
