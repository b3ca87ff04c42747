import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';

import { TaskList } from '@/components/tasklist/TaskList';
import { activityActions, activitySaves } from '@/services/agenda/activityActions';
import { without } from '@/services/agenda/activityChanges';
import { type CalendarItem, onDeleteGoBackToView } from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { InfrastructureUtils } from '@/services/InfrastructureUtils';
import { PagedRows } from '@/services/lists/PagedRows';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { useDebouncedTicks } from '../useDebouncedTicks';
import { useLatest } from '../useLatest';
import { belongsToToday, withActivity, withEnrolled } from './sectionChanges';
import { TaskListHeader } from './TaskListHeader';
import type { ToDoViewState } from './toDoViewState';

export interface TaskListContainerProps {
  title: string;
  /** In the order to show. */
  fetchData: (filters: ToDoViewState['filters']) => Promise<CalendarItem[]>;
  preference: ToDoViewState;
  onSwipeStart: () => void;
  onSwipeRelease: () => void;
  /** Tells that something loads, or that there is nothing. */
  showIfEmpty?: boolean;
  /** Takes in what is created on other screens. */
  subscribeToTaskAdded?: boolean;
}

/** One section of the home tab. After a failed load it draws nothing until the next one. */
export function TaskListContainer({
  title,
  fetchData,
  preference: { filters },
  onSwipeStart,
  onSwipeRelease,
  showIfEmpty = false,
  subscribeToTaskAdded = false,
}: TaskListContainerProps) {
  const getFilters = useLatest(filters);
  const [section] = useState(
    () =>
      new PagedRows<CalendarItem>({
        idOf: ({ id }) => id,
        isAsked: ({ done }) => !done || getFilters().showDoneTasks,
        dropsUnasked: true,
        saves: activitySaves,
      }),
  );
  const [actions] = useState(() => activityActions(section, { isHome: true }));
  const { rows, initialized, failed } = useSyncExternalStore(section.subscribe, section.getCurrent);
  const tickable = useDebouncedTicks(
    { tasks: failed ? undefined : rows, onMarkTaskAsDone: actions.markAsDone, onDeleteTask: actions.delete },
    filters,
  );

  const load = useEffectEvent(() => void section.load(async () => ({ items: await fetchData(filters) })));

  const takeIn = useEffectEvent((added: CalendarItem) => {
    if (rows.some(({ id }) => id === added.id)) load();
    else if (
      (filters.showDoneTasks || !added.done) &&
      belongsToToday(added, RepositoryService.getLoggedStaff().staff)
    )
      section.update(withActivity(added));
  });

  useEffect(() => {
    const { subscribeTaskAdded, ...events } = EventAggregatorService;
    const subscriptions = [
      events.subscribeRefreshTodo(() => load()),
      events.subscribeClassUpdated((_, update) => section.update(withEnrolled(update))),
      // Its publisher may go on changing it
      subscribeToTaskAdded && subscribeTaskAdded((_, item) => takeIn(InfrastructureUtils.deepCopy(item))),
      events.subscribeTaskUpdated(() => load()),
      events.subscribeTaskDeleted((_, { id }) => section.update(without(id))),
    ];
    load();
    return () => {
      subscriptions.forEach((subscription) => subscription && events.unsubscribe(subscription));
      section.cancelLoads();
    };
  }, [section, subscribeToTaskAdded]);

  return (
    <TaskList
      header={rows.length ? <TaskListHeader title={title} tasksCount={rows.length} /> : null}
      {...tickable}
      loading={!initialized}
      showIfEmpty={showIfEmpty}
      onSwipeStart={onSwipeStart}
      onSwipeRelease={onSwipeRelease}
      editDeletionGoBackTo={onDeleteGoBackToView.home}
    />
  );
}
