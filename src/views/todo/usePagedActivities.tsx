/*
 * Holds one `PagedActivities` for the life of the component and turns its store into props for
 * `TaskList`. A new filters record starts a load, the store's view then brings the rows and
 * loading flags, and marking or deleting goes straight to the object's actions. Listening to other
 * screens lasts as long as the component is mounted.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { NoRows } from '@/components/lists/NoRows';
import type { TaskListHandle, TaskListProps } from '@/components/tasklist/TaskList';
import { texts } from '@/i18n/texts';
import { t } from '@/services/I18nService';
import { useStore } from '@/services/Store';
import { useLatest } from '@/services/useLatest';

import { PagedActivities, type ListedActivities, type SearchTasks } from './PagedActivities';

interface PagedActivitiesOptions extends ListedActivities {
  /** A new record, whatever it holds, loads the list anew from its top. */
  filters: object;
  search: SearchTasks;
}

/** A list of activities that loads page by page and follows the other screens, as `TaskList` draws it. */
export function usePagedActivities({ filters, search, ...listed }: PagedActivitiesOptions) {
  const list = useRef<TaskListHandle>(null);
  const getListed = useLatest(listed);
  // Built once, so it takes a getter instead of the options of the first render, which would go
  // stale.
  const [activities] = useState(() => new PagedActivities(getListed));
  const view = useStore(activities.rows);
  const [isSwiping, setIsSwiping] = useState(false);

  // As an effect event it reads the current `search` without depending on it: a new search
  // function alone loads nothing.
  const loadFromTop = useEffectEvent(() => {
    list.current?.scrollToTop();
    activities.load(search, filters);
  });
  useEffect(() => loadFromTop(), [filters]);

  useEffect(() => {
    const stopListening = activities.listen();
    return () => {
      stopListening();
      activities.rows.cancelLoads();
    };
  }, [activities]);

  // Unlike a change of filters, a refresh or retry leaves the scroll position alone.
  const reload = () => activities.load(search, filters);
  return {
    ref: list,
    tasks: view.rows,
    paginated: true,
    showIfEmpty: true,
    initialized: view.initialized,
    refreshing: view.refreshing,
    loadingMore: view.loadingMore,
    retryMore: view.retryMore,
    onRefresh: reload,
    fetchMore: view.fetchMore,
    onMarkTaskAsDone: activities.actions.markAsDone,
    onDeleteTask: activities.actions.delete,
    isSwiping,
    onSwipeStart: () => setIsSwiping(true),
    onSwipeRelease: () => setIsSwiping(false),
    listEmptyComponent: (
      <NoRows
        view={view}
        text={t(listed.showsDone ? texts.noActivitiesDone : texts.noActivitiesToDo)}
        onRetry={reload}
      />
    ),
  } satisfies Partial<TaskListProps>;
}
