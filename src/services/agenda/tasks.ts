import { texts } from '@/i18n/texts';
import { type PlatformTask, taskStatus, type TaskToSave } from '@/services/domain/tasks';
import { dateFormats, I18nService, t } from '@/services/I18nService';
import { isOutcomeUnknown, PlatformError } from '@/services/PlatformError';
import { RecordGone } from '@/services/records/OpenRecord';
import { beforeSaving } from '@/services/repository/beforeSaving';
import { dataOf, requireData } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';
import { sendSurely } from '@/services/repository/sendSurely';

import { getMembers, isTaskDone } from './taskMembers';

/** Tasks on the platform. Whatever changes one looks at what is there when the answer gets lost. */

/** Fails with `RecordGone` when there is no such task any more. */
export async function loadTask(taskId: string): Promise<PlatformTask> {
  const answer = await RepositoryService.getTaskDetail(taskId);
  try {
    const task = dataOf(answer);
    if (task) return task;
  } catch (error) {
    // All that can be wrong with a request for a task is the task
    const isGone = error instanceof PlatformError && ['NotFound', 'Validation'].includes(error.type ?? '');
    throw isGone ? new RecordGone(t(texts.activityDeleted)) : error;
  }
  throw new PlatformError();
}

type TaskToChange = Pick<PlatformTask, 'taskId' | 'isMultiUserTask'>;

/** Everybody who takes part gets the same mark. */
export const markTask = ({ taskId, isMultiUserTask }: TaskToChange, done: boolean): Promise<void> =>
  sendSurely(
    async () => dataOf(await RepositoryService.markTaskAsDone(taskId, done, isMultiUserTask)),
    async () => isTaskDone(await loadTask(taskId)) === done,
  );

export const deleteTask = ({ taskId, isMultiUserTask }: TaskToChange): Promise<void> =>
  sendSurely(
    async () => dataOf(await RepositoryService.deleteTask(taskId, isMultiUserTask)),
    () =>
      loadTask(taskId).then(
        () => false,
        (error: unknown) => {
          if (error instanceof RecordGone) return true;
          throw error;
        },
      ),
  );

/** Gives the task as the platform has saved it. */
export const saveTask = (task: TaskToSave): Promise<PlatformTask> => taskSaver()(task);

/**
 * Saves the task of one form, which may be sent again and again. Where nobody knows what became of a new task, the next
 * try looks for it first, so that it is not there twice.
 */
export function taskSaver(): typeof saveTask {
  let unanswered: TaskToSave | undefined;

  return async (form) => {
    const earlier = unanswered && (await beforeSaving(findSaved(unanswered)));
    const task = { ...form, taskId: form.taskId ?? earlier?.taskId };
    try {
      const saved = dataOf(await RepositoryService.saveTask(task))?.task;
      if (saved?.taskId) return saved;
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
async function findSaved(task: TaskToSave): Promise<PlatformTask | undefined> {
  const candidates = task.taskId ? [await loadTask(task.taskId)] : await listTasks(task.dueDate);
  return candidates.find((found) => isSaved(task, found));
}

/** Everybody's tasks of that day, those of roles included. */
async function listTasks(dueDate: string): Promise<PlatformTask[]> {
  const day = I18nService.parseDate(dueDate, dateFormats.apiDateTimeOffset);
  const { staff } = RepositoryService.getLoggedStaff();
  const answer = requireData(
    await RepositoryService.getStaffTasks(staff?.staffId ?? '', day, day, false, false, true, taskStatus.all),
  );
  return answer.items;
}

/** Whether what was sent is what the platform has. */
function isSaved(sent: TaskToSave, found: PlatformTask): boolean {
  const pairs = [
    [sent.libraryTaskTypeId, found.libraryTaskTypeId],
    [sent.assignedTo, found.assignedToStaff],
    [sent.dueDate.slice(0, 10), found.dueDate.slice(0, 10)],
    [sent.notes, found.notes],
    [sent.instructions, found.instructions],
    [sent.inATimeFrame, found.inATimeFrame],
    ...(sent.inATimeFrame
      ? [
          [sent.startHourTime, found.startHour],
          [sent.startMinuteTime, found.startMinute],
        ]
      : []),
    [listMarks(sent.enrolledMembers ?? [sent]), listMarks(getMembers(found))],
  ];
  return pairs.every(([a, b]) => (a || '') === (b || ''));
}

const listMarks = (members: Pick<TaskToSave, 'userId' | 'taskStatus'>[]): string =>
  members
    .map(({ userId, taskStatus: status }) => `${userId} ${status}`)
    .sort()
    .join();
