import { useEffect, useMemo, useState } from 'react';

import type { TaskListProps } from '@/components/TaskList/TaskList';
import type { MarkTaskAsDone } from '@/services/agenda/activityActions';
import type { CalendarItem } from '@/services/domain/tasks';
import { debounceByKey } from '@/services/lists/debounceByKey';

type TickableList = Pick<TaskListProps, 'tasks' | 'onMarkTaskAsDone' | 'onDeleteTask'>;
type Ticks = ReadonlyMap<string, boolean>;

/**
 * The same list, where a tick shows at once and acts half a second after the last tap on its row: a double tap counts
 * once, and where done activities are hidden, no other row moves under the finger. On leaving the screen, the ticks
 * that still wait act. `onMarkTaskAsDone` stays the same for the life of the list.
 */
export function useDebouncedTicks({ tasks, onMarkTaskAsDone, onDeleteTask }: TickableList): TickableList {
  const [ticks, setTicks] = useState<Ticks>(new Map());

  const [act] = useState(() =>
    debounceByKey<Parameters<MarkTaskAsDone>>((...tick) => {
      onMarkTaskAsDone(...tick);
      setTicks((current) => without(current, tick[0]));
    }),
  );
  useEffect(() => act.flush, [act]);

  return {
    tasks: useMemo(() => withTicks(tasks, ticks), [tasks, ticks]),

    onMarkTaskAsDone(id, reported, ...rest) {
      const done = ticks.get(id) ?? reported;
      setTicks((current) => new Map(current).set(id, done));
      act(id, done, ...rest);
    },

    onDeleteTask(id, isMultiUserTask) {
      act.cancel(id);
      setTicks((current) => without(current, id));
      onDeleteTask(id, isMultiUserTask);
    },
  };
}

function without(ticks: Ticks, id: string): Ticks {
  const others = new Map(ticks);
  others.delete(id);
  return others;
}

function withTicks(tasks: CalendarItem[] | undefined, ticks: Ticks): CalendarItem[] | undefined {
  if (!ticks.size) return tasks;
  return tasks?.map((task) => (ticks.has(task.id) ? { ...task, done: ticks.get(task.id) } : task));
}
