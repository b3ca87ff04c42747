/*
 * Translates tasks between the platform's record and the app's. On the way in, mapTask builds the
 * calendar item and mapTaskDetail extends it, both reading people through getMembers, which hides
 * whether they stand in a list or in the task itself. On the way out, mapTaskToSave and
 * mapMembersToSave share the helpers for day, times and members, but treat status and reminder
 * differently. isDone serves both directions, so a shared task counts as done by the same rule
 * when read and when saved.
 */
import { getActivityTimes } from '@/services/activityTimes';
import { toPerson } from '@/services/domain/person';
import {
  type ActivityMember,
  type CalendarItem,
  type EnrolledMember,
  eventTypes,
  type PlatformTask,
  type Task,
  taskStatus,
  type TaskToSave,
} from '@/services/domain/tasks';
import { dateFormats, I18nService } from '@/services/I18nService';

/** The platform gives a task in one spelling, and takes it back in another. */

/** As lists and calendars show it. */
export function mapTask(task: Omit<PlatformTask, 'taskId'> & { taskId?: string; id?: string }): CalendarItem {
  const date = I18nService.parseDate(task.dueDate, dateFormats.apiDate);
  // Without a time frame this is falsy, and spreading it below adds nothing, so the item carries
  // no times. Within one, a missing hour or minute counts as 0.
  const times =
    task.inATimeFrame &&
    getActivityTimes(date, {
      startHour: task.startHour ?? 0,
      startMinutes: task.startMinute ?? 0,
      endHour: task.endHour ?? 0,
      endMinutes: task.endMinute ?? 0,
    });
  // An empty taskId falls through to id as well. The done flag follows the task's own status here;
  // mapTaskDetail works it out again from the members of a shared task.
  return {
    id: task.taskId || task.id || '',
    type: eventTypes.task,
    date,
    ...times,
    done: task.taskStatus === taskStatus.done,
    name: task.name,
    color: task.color,
    participants: task.enrolledMembers?.length,
    maxParticipants: task.maxNumberOfMembers,
    isMultiUserTask: task.isMultiUserTask,
    users: getMembers(task).map(mapMember),
    assignedToStaff: task.assignedToStaff,
  };
}

/** As its own page and form show it. */
export function mapTaskDetail(task: PlatformTask): Task {
  const item = mapTask(task);
  // Mapping and filtering in one step: a member without a userId yields an empty list and
  // vanishes, which also lets the type promise a userId for those who remain.
  const users = getMembers(task).flatMap((member): ActivityMember[] => {
    const { userId, facilityUserId, taskStatus: status } = member;
    return userId ? [{ ...mapMember(member), userId, facilityUserId, done: status === taskStatus.done }] : [];
  });
  return {
    ...item,
    isMultiUserTask: !!task.isMultiUserTask,
    users,
    done: isDone({ ...task, users, done: !!item.done }),
    taskType: task.type,
    subTaskType: task.subTaskType,
    libraryTaskTypeId: task.libraryTaskTypeId,
    assignedToStaffFullName: task.assignedToStaffFullName,
    sendReminder: task.sendReminder,
    reminderNotes: task.reminderNotes,
    instructions: task.instructions,
    notes: task.notes,
    liveEvent: task.liveEvent,
    physicalActivitiesTestTypeId: task.physicalActivitiesTestTypeId,
    measurementDescriptorId: task.measurementDescriptorId,
  };
}

/** The one contact of a task that takes no others stands in the task itself. */
const getMembers = (task: Omit<PlatformTask, 'taskId'>): Partial<EnrolledMember>[] =>
  task.isMultiUserTask ? (task.enrolledMembers ?? []) : [{ ...task, dorLevel: task.userDorLevel }];

/**
 * Renames the platform's name and picture fields for toPerson. For a task with one contact, the
 * rest still holds the whole task, so toPerson is handed the task's fields too.
 */
const mapMember = ({ userId, userFullName, userPictureUrl, ...member }: Partial<EnrolledMember>) => ({
  userId,
  ...toPerson({ fullName: userFullName, pictureUrl: userPictureUrl, ...member }),
});

/** Done with one of its members, done at all. */
const isDone = ({
  isMultiUserTask,
  users,
  done,
}: Pick<TaskToSave, 'users' | 'done'> & Pick<PlatformTask, 'isMultiUserTask'>) =>
  isMultiUserTask ? users.some((one) => one.done) : done;

const writeStatus = (done: boolean) => (done ? taskStatus.done : taskStatus.toDo);

/**
 * Only the id and the status go back; names and pictures are left behind.
 */
const writeMembers = ({ users }: TaskToSave) =>
  users.map(({ userId, done }) => ({ userId, taskStatus: writeStatus(done) }));

/**
 * Any time of day is cut off, since writeTimes sends the hours on their own. The tenth of March
 * goes out as "2027-03-10 00:00:00+01:00" in the test.
 */
const writeDay = ({ date }: TaskToSave) =>
  I18nService.formatDate(I18nService.getStartUnitDate(date, 'day'), dateFormats.apiDateTimeOffset);

/**
 * The start time alone decides whether there is a time frame. An end of 0:15 is sent as 0 and 15
 * without a day, even when it falls after midnight. Without an end both end fields are undefined,
 * which JSON leaves out.
 */
const writeTimes = ({ startTime, endTime }: TaskToSave) => ({
  inATimeFrame: !!startTime,
  ...(startTime && {
    startHourTime: startTime.getHours(),
    startMinuteTime: startTime.getMinutes(),
    endHourTime: endTime?.getHours(),
    endMinuteTime: endTime?.getMinutes(),
  }),
});

/** A task as its form has it. */
export const mapTaskToSave = (task: TaskToSave) => ({
  taskId: task.id,
  libraryTaskTypeId: task.libraryTaskTypeId,
  type: task.taskType,
  name: task.name,
  assignedTo: task.assignedToStaff,
  dueDate: writeDay(task),
  notes: task.notes,
  instructions: task.instructions,
  ...writeTimes(task),
  sendReminder: task.sendReminder,
  reminderNotes: task.reminderNotes,
  subTaskType: task.subTaskType,
  taskStatus: writeStatus(isDone(task)),
  ...(task.isMultiUserTask ? { enrolledMembers: writeMembers(task) } : { userId: task.users[0]?.userId }),
  measurementDescriptorId: task.measurementDescriptorId,
  physicalActivitiesTestTypeId: task.physicalActivitiesTestTypeId,
});

/** The members of a task, which the platform takes only with the whole task. Whoever is done needs no reminder. */
export function mapMembersToSave(task: TaskToSave): SaveTaskRequest {
  // Reads the done flag as given and doesn't derive it from the users as mapTaskToSave does, so
  // the caller must pass a task whose flag is up to date.
  const sendReminder = !task.done && !!task.sendReminder;
  // Carries no status for the task itself, just those of its members. Empty test and measurement
  // ids become undefined, so that they drop out of the JSON.
  return {
    taskId: task.id,
    libraryTaskTypeId: task.libraryTaskTypeId,
    type: task.taskType,
    subTaskType: task.subTaskType,
    name: task.name,
    assignedTo: task.assignedToStaff,
    dueDate: writeDay(task),
    ...writeTimes(task),
    instructions: task.instructions,
    notes: task.notes,
    sendReminder,
    reminderNotes: sendReminder ? task.reminderNotes : '',
    enrolledMembers: writeMembers(task),
    physicalActivitiesTestTypeId: task.physicalActivitiesTestTypeId || undefined,
    measurementDescriptorId: task.measurementDescriptorId || undefined,
  };
}

/**
 * Derived from mapTaskToSave, so a field added there is allowed here at once. Partial, because
 * mapMembersToSave sends no taskStatus, and a task has either enrolledMembers or a userId.
 */
export type SaveTaskRequest = Partial<ReturnType<typeof mapTaskToSave>>;
