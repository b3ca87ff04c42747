import { texts } from '@/i18n/texts';
import { type CalendarItem, type Task, taskStatus, type TaskToSave } from '@/services/domain/tasks';
import { t } from '@/services/I18nService';
import type { Change } from '@/services/lists/OptimisticState';
import { isOutcomeUnknown, PlatformError, RecordGone } from '@/services/PlatformError';
import { getApiDate } from '@/services/repository/apiDates';
import type { ApiResponse } from '@/services/repository/ApiResponse';
import { beforeSaving } from '@/services/repository/beforeSaving';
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

type TaskToChange = Pick<CalendarItem, 'id' | 'isMultiUserTask'>;

/** Everybody who takes part gets the same mark. */
export const markTask = ({ id, isMultiUserTask }: TaskToChange, done: boolean): Promise<void> =>
  sendSurely(
    () => send(id, RepositoryService.markTaskAsDone(id, done, isMultiUserTask)),
    async () => {
      const task = await loadTask(id);
      return [task, ...task.users].every((one) => one.done === done);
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

/**
 * Saves the task of one form, which may be sent again and again, and gives it as the platform has it then. Where nobody
 * knows what became of a new task, the next try looks for it first, so that it is not there twice.
 */
export function taskSaver() {
  let unanswered: TaskToSave | undefined;

  return async (form: TaskToSave): Promise<Task> => {
    const earlier = unanswered && (await beforeSaving(findSaved(unanswered)));
    const task = { ...form, id: form.id ?? earlier?.id };
    try {
      const saved = dataOf(await RepositoryService.saveTask(mapTaskToSave(task)))?.task;
      if (saved?.taskId) return mapTaskDetail(saved);
      throw new PlatformError('', { isOutcomeUnknown: true });
    } catch (error) {
      if (!isOutcomeUnknown(error)) throw error;
      unanswered = task;
      const found = await findSaved(task).catch(() => {
        throw error;
      });
      if (found) return found;
      throw new PlatformError();
    }
  };
}

/** None when the platform has it in another form, or not at all. */
async function findSaved(task: TaskToSave): Promise<Task | undefined> {
  const candidates = task.id ? [await loadTask(task.id)] : await listTasks(task.date);
  return candidates.find((found) => summarise(found) === summarise(task));
}

/** Everybody's tasks of that day, those of roles included. */
async function listTasks(day: Date): Promise<Task[]> {
  const { staff } = RepositoryService.getLoggedStaff();
  const answer = requireData(
    await RepositoryService.getStaffTasks(staff?.staffId ?? '', day, day, false, false, true, taskStatus.all),
  );
  return answer.items.map(mapTaskDetail);
}

/** All by which a task that was sent is known again. */
const summarise = ({ date, startTime, users, ...task }: TaskToSave): string =>
  JSON.stringify([
    task.libraryTaskTypeId || '',
    task.assignedToStaff || '',
    task.notes || '',
    task.instructions || '',
    getApiDate(date),
    startTime && [startTime.getHours(), startTime.getMinutes()],
    users.map(({ userId, done }) => `${userId} ${done}`).sort(),
  ]);
