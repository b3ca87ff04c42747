import { useEffect, useEffectEvent, useState, useSyncExternalStore } from 'react';

import { TaskList } from '@/components/TaskList/TaskList';
import { activityActions } from '@/services/agenda/activityActions';
import { sectionActivities } from '@/services/agenda/sectionActivities';
import { type CalendarItem, onDeleteGoBackToView } from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { I18nService } from '@/services/I18nService';
import { InfrastructureUtils } from '@/services/InfrastructureUtils';
import { OptimisticState } from '@/services/lists/OptimisticState';
import { LoggingService } from '@/services/LoggingService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { RepositoryService } from '@/services/repository/RepositoryService';

import { useDebouncedTicks } from '../useDebouncedTicks';
import { useLatest } from '../useLatest';
import { belongsToToday, withActivity, withEnrolled, withoutActivity } from './sectionChanges';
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
  const [section] = useState(() => new OptimisticState<CalendarItem[] | undefined>([]));
  const [actions] = useState(() =>
    activityActions(
      sectionActivities(section, () => getFilters().showDoneTasks),
      { isHome: true },
    ),
  );
  const tasks = useSyncExternalStore(section.subscribe, section.getCurrent);
  const [loading, setLoading] = useState(true);
  const tickable = useDebouncedTicks({
    tasks,
    onMarkTaskAsDone: actions.markAsDone,
    onDeleteTask: actions.delete,
  });

  const load = useEffectEvent(() => {
    const ask = () =>
      fetchData(filters).catch((error: unknown) => {
        LoggingService.error(error);
        return undefined;
      });
    void section
      .load(ask, (_, answer) => answer)
      .then((counts) => {
        if (!counts) return;
        setLoading(false);
        if (!section.getCurrent()) NotificationService.showError(I18nService.t('S30'));
      });
  });

  const takeIn = useEffectEvent((added: CalendarItem) => {
    if (section.getCurrent()?.some(({ id }) => id === added.id)) load();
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
      events.subscribeTaskDeleted((_, item) => section.update(withoutActivity(item))),
    ];
    load();
    return () => {
      subscriptions.forEach((subscription) => subscription && events.unsubscribe(subscription));
      section.cancelLoads();
    };
  }, [section, subscribeToTaskAdded]);

  return (
    <TaskList
      header={tasks?.length ? <TaskListHeader title={title} tasksCount={tasks.length} /> : null}
      {...tickable}
      loading={loading}
      showIfEmpty={showIfEmpty}
      onSwipeStart={onSwipeStart}
      onSwipeRelease={onSwipeRelease}
      editDeletionGoBackTo={onDeleteGoBackToView.home}
    />
  );
}
