import { useEffect, useMemo, useState } from 'react';
import { AppState } from 'react-native';

import type { TaskListProps } from '@/components/tasklist/TaskList';
import type { MarkTaskAsDone } from '@/services/agenda/activityActions';
import { withDone } from '@/services/agenda/activityChanges';
import { debounceByKey } from '@/services/lists/debounceByKey';

type TickableList = Pick<TaskListProps, 'tasks' | 'onMarkTaskAsDone' | 'onDeleteTask'>;
type Ticks = ReadonlyMap<string, boolean>;

/**
 * The same list, where a tick shows at once and acts half a second after the last tap on its row: a double tap counts
 * once, and where done activities are hidden, no other row moves under the finger. Ticks that still wait act when the
 * staff member leaves the list, its filters or the app. `onMarkTaskAsDone` stays the same for the life of the list.
 */
export function useDebouncedTicks(
  { tasks, onMarkTaskAsDone, onDeleteTask }: TickableList,
  filters: object,
): TickableList {
  const [ticks, setTicks] = useState<Ticks>(new Map());

  const [act] = useState(() =>
    debounceByKey<Parameters<MarkTaskAsDone>>((...tick) => {
      onMarkTaskAsDone(...tick);
      setTicks((current) => withoutTick(current, tick[0]));
    }),
  );
  useEffect(() => act.flush, [act, filters]);
  useEffect(() => {
    const appStates = AppState.addEventListener('change', act.flush);
    return () => appStates.remove();
  }, [act]);

  return {
    tasks: useMemo(
      () => tasks && [...ticks].reduce((rows, [id, done]) => withDone(id, done)(rows), tasks),
      [tasks, ticks],
    ),

    onMarkTaskAsDone(id, reported, ...rest) {
      const done = ticks.get(id) ?? reported;
      setTicks((current) => new Map(current).set(id, done));
      act(id, done, ...rest);
    },

    onDeleteTask(id, isMultiUserTask) {
      act.cancel(id);
      setTicks((current) => withoutTick(current, id));
      onDeleteTask(id, isMultiUserTask);
    },
  };
}

function withoutTick(ticks: Ticks, id: string): Ticks {
  const others = new Map(ticks);
  others.delete(id);
  return others;
}
