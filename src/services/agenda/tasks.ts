import { texts } from '@/i18n/texts';
import { minuteOfDay } from '@/services/activityTimes';
import { type CalendarItem, type Task, taskStatus, type TaskToSave } from '@/services/domain/tasks';
import { t } from '@/services/I18nService';
import type { Change } from '@/services/lists/OptimisticState';
import { isOutcomeUnknown, PlatformError, RecordGone } from '@/services/PlatformError';
import { rebase } from '@/services/rebase';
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

  /** `before` is an existing task without what the form has changed. */
  return async (form: TaskToSave, before = form): Promise<Task> => {
    const earlier = unanswered && (await beforeSaving(findNew(unanswered)));
    const task = { ...form, id: form.id ?? earlier?.id };
    let saved: Task | undefined;
    const send = async () => {
      const answer = dataOf(await RepositoryService.saveTask(mapTaskToSave(task)))?.task;
      if (!answer?.taskId) throw new PlatformError('', { isOutcomeUnknown: true });
      saved = mapTaskDetail(answer);
    };
    await sendSurely(send, async () => {
      if (!form.id) unanswered = form;
      saved = await (form.id ? findChanged(form.id, form, before) : findNew(form));
      return !!saved;
    });
    return saved!;
  };
}

/** None when the platform has it without the changes. A colleague may have made others since. */
async function findChanged(id: string, task: TaskToSave, before: TaskToSave): Promise<Task | undefined> {
  const found = await loadTask(id);
  return summariseAll(rebase(task, before, found)) === summariseAll(found) ? found : undefined;
}

const findNew = async (task: TaskToSave): Promise<Task | undefined> =>
  (await listTasks(task.date)).find((found) => summarise(found) === summarise(task));

/** Everybody's tasks of that day, those of roles included. */
async function listTasks(day: Date): Promise<Task[]> {
  const { staff } = RepositoryService.getLoggedStaff();
  const answer = requireData(
    await RepositoryService.getStaffTasks(staff?.staffId ?? '', day, day, false, false, true, taskStatus.all),
  );
  return answer.items.map(mapTaskDetail);
}

/** All by which a task that was sent is known again. */
const summarise = ({ date, startTime, endTime, users, ...task }: TaskToSave): string =>
  JSON.stringify([
    task.libraryTaskTypeId || '',
    task.assignedToStaff || '',
    task.notes || '',
    task.instructions || '',
    getApiDate(date),
    startTime && [startTime, endTime].map((time) => time && minuteOfDay(time)),
    users.map(({ userId, done }) => `${userId} ${done}`).sort(),
  ]);

/** With what only the task itself is sure to have, and no list. */
const summariseAll = (task: TaskToSave): string =>
  JSON.stringify([
    summarise(task),
    task.subTaskType || '',
    !!task.sendReminder && (task.reminderNotes || ''),
  ]);
