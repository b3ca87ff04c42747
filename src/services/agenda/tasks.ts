import { texts } from '@/i18n/texts';
import { minuteOfDay } from '@/services/activityTimes';
import { permissions } from '@/services/domain/staff';
import { type CalendarItem, type Task, taskStatus, type TaskToSave } from '@/services/domain/tasks';
import { t } from '@/services/I18nService';
import { isEqual } from '@/services/isEqual';
import type { Change } from '@/services/lists/OptimisticState';
import { isOutcomeUnknown, PlatformError, RecordGone } from '@/services/PlatformError';
import { rebase } from '@/services/rebase';
import { addOnce } from '@/services/repository/addOnce';
import type { ApiResponse } from '@/services/repository/ApiResponse';
import { changeRecord } from '@/services/repository/changeRecord';
import { dataOf, requireData } from '@/services/repository/dataOf';
import { mapMembersToSave, mapTaskDetail, mapTaskToSave } from '@/services/repository/mappers/taskMappers';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { sendSurely } from '@/services/repository/sendSurely';

import { dropActivity } from './activityChanges';

/** Tasks on the platform. Whatever changes one looks at what is there when the answer gets lost. */

/** Where there is no such task any more it leaves every list, and this fails with `RecordGone`. */
export async function loadTask(id: string): Promise<Task> {
  const answer = await RepositoryService.getTaskDetail(id);
  try {
    const task = dataOf(answer);
    if (task) return mapTaskDetail(task);
  } catch (error) {
    // All that can be wrong with a request for a task is the task
    const isGone = error instanceof PlatformError && ['NotFound', 'Validation'].includes(error.type ?? '');
    if (!isGone) throw error;
    void dropActivity(id);
    throw new RecordGone(t(texts.activityDeleted));
  }
  throw new PlatformError();
}

const isDeleted = (id: string): Promise<boolean> =>
  loadTask(id).then(
    () => false,
    (error: unknown) => {
      if (error instanceof RecordGone) return true;
      throw error;
    },
  );

/** What is refused because a colleague has deleted the task fails with `RecordGone`, too. */
async function send(id: string, request: Promise<ApiResponse<unknown>>): Promise<void> {
  try {
    dataOf(await request);
  } catch (error) {
    if (isOutcomeUnknown(error) || !(await isDeleted(id).catch(() => false))) throw error;
    throw new RecordGone(t(texts.activityDeleted));
  }
}

type TaskToChange = Pick<CalendarItem, 'id' | 'isMultiUserTask' | 'users'>;

/** Everybody who takes part gets the same mark. */
export const markTask = ({ id, isMultiUserTask, users = [] }: TaskToChange, done: boolean): Promise<void> =>
  sendSurely(
    () => send(id, RepositoryService.markTaskAsDone(id, done, isMultiUserTask)),
    async () => {
      const task = await loadTask(id);
      const marked = task.users.filter(({ userId }) => users.some((one) => one.userId === userId));
      return (marked.length ? marked : [task]).every((one) => one.done === done);
    },
  );

export const deleteTask = ({ id, isMultiUserTask }: TaskToChange): Promise<void> =>
  sendSurely(
    () => send(id, RepositoryService.deleteTask(id, isMultiUserTask)),
    () => isDeleted(id),
  );

/** The platform takes the members only with the whole task. Gives it as it is then. */
export const changeMembers = (id: string, change: Change<Task>): Promise<Task> =>
  changeRecord(
    {
      read: () => loadTask(id),
      write: mapMembersToSave,
      send: (request) => send(id, RepositoryService.saveTask(request)),
    },
    change,
  );

/** Saves the task of one form, which may be sent again and again, and gives it as the platform has it then. */
export function taskSaver() {
  const add = addOnce(findAdded);

  /** `before` is an existing task without what the form has changed. */
  return (form: TaskToSave, before = form): Promise<Task> =>
    form.id
      ? saveChanges(form.id, form, before)
      : add(
          form,
          () => sendTask(form),
          (added, first) => saveChanges(added.id, { ...rebase(form, first, added), id: added.id }, added),
        );
}

async function sendTask(task: TaskToSave): Promise<Task> {
  const answer = dataOf(await RepositoryService.saveTask(mapTaskToSave(task)))?.task;
  if (!answer?.taskId) throw new PlatformError('', { isOutcomeUnknown: true });
  return mapTaskDetail(answer);
}

async function saveChanges(id: string, task: TaskToSave, before: TaskToSave): Promise<Task> {
  let saved: Task | undefined;
  await sendSurely(
    async () => (saved = await sendTask(task)),
    async () => {
      saved = await loadTask(id);
      return isEqual(summarise(rebase(task, before, saved)), summarise(saved));
    },
  );
  return saved!;
}

/** Whatever it says: the platform may keep an empty text or not. */
const summarise = (task: TaskToSave) => Object.entries(mapTaskToSave(task)).filter(([, value]) => value);

/** Looks through everybody's tasks of that day. A colleague may have ticked it already, taken it over, or added somebody. */
async function findAdded(task: TaskToSave): Promise<Task | undefined> {
  const { date, users } = task;
  const { items } = requireData(
    await RepositoryService.getStaffTasks(
      RepositoryService.getLoggedStaffId(),
      date,
      date,
      !RepositoryService.loggedStaffHasPermission(permissions.viewAllContacts),
      false,
      true,
      taskStatus.all,
    ),
  );
  return items
    .map(mapTaskDetail)
    .find(
      (found) =>
        isEqual(describe(found), describe(task)) &&
        users.every(({ userId }) => found.users.some((one) => one.userId === userId)),
    );
}

const describe = ({ libraryTaskTypeId, notes, instructions, startTime }: TaskToSave) => [
  libraryTaskTypeId || '',
  notes || '',
  instructions || '',
  startTime && minuteOfDay(startTime),
];
