import type { TaskType } from '@/services/domain/tasks';

/** The first list, followed by those of the second whose kind the first one lacks. */
export function getNormalizedTaskTypes<Type extends Pick<TaskType, 'taskType'>>(
  first: readonly Type[],
  second: readonly Type[],
): Type[] {
  const kinds = new Set(first.map(({ taskType }) => taskType));
  return [...first, ...second.filter(({ taskType }) => !kinds.has(taskType))];
}
