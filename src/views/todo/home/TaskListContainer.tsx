/*
 * Loads one section of the home tab, shows it and keeps it in step with the other screens. Rows go
 * from `fetchData` into a `PagedRows`, from there through `usePagedRows`, `useDebouncedTicks` and
 * `useGradually` into the list; ticks and deletions go back through `actions`. Events either
 * change the rows in place, where the event tells enough, or have the section read again.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useState } from 'react';

import { ComponentError } from '@/components/status/ComponentError';
import { TaskList } from '@/components/tasklist/TaskList';
import { texts } from '@/i18n/texts';
import { activityActions, whenActivitiesAreSaved } from '@/services/agenda/activityActions';
import { activitySaves, without } from '@/services/agenda/activityChanges';
import { type CalendarItem, onDeleteGoBackToView } from '@/services/domain/tasks';
import { t } from '@/services/I18nService';
import { InfrastructureUtils } from '@/services/InfrastructureUtils';
import { PagedRows } from '@/services/lists/PagedRows';
import { usePagedRows } from '@/services/lists/usePagedRows';
import { useEvents } from '@/services/useEvents';
import { useLatest } from '@/services/useLatest';

import { useDebouncedTicks } from '../useDebouncedTicks';
import { isOfToday } from './loadActivities';
import { withActivity, withEnrolled } from './sectionChanges';
import { TaskListHeader } from './TaskListHeader';
import type { ToDoViewState } from './toDoViewState';
import { useGradually } from './useGradually';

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

/** One section of the home tab. A failed load takes nothing away; where there is nothing yet, the main section says so. */
export function TaskListContainer({
  title,
  fetchData,
  preference: { filters },
  onSwipeStart,
  onSwipeRelease,
  showIfEmpty = false,
  subscribeToTaskAdded = false,
}: TaskListContainerProps) {
  const navigation = useNavigation();
  // The section below is made once and would hold on to the first filters; the getter gives it the
  // current ones.
  const getFilters = useLatest(filters);
  // Kept in state so that the rows outlive a render; the setter isn't needed, as the object itself
  // changes.
  const [section] = useState(
    () =>
      new PagedRows<CalendarItem>({
        idOf: ({ id }) => id,
        // What is to do is asked for whatever the filters say, what is done only with
        // `showDoneTasks`.
        isAsked: ({ done }) => !done || getFilters().showDoneTasks,
        dropsUnasked: true,
        saves: activitySaves,
      }),
  );
  const [actions] = useState(() => activityActions(section, { isHome: true }));
  // Made anew on every render, so it fetches with the filters of that render. The section comes as
  // a single page.
  const load = () => void section.load(async () => ({ items: await fetchData(filters) }), filters);
  const { rows, initialized, failed, refreshing } = usePagedRows(section, load);
  // A failed load with rows still present isn't unknown: those rows go on showing.
  const isUnknown = failed && !rows.length;
  // Tries again when `failed` turns true, not on every render while it stays so.
  useEffect(() => {
    if (failed) void section.readAgain();
  }, [failed, section]);
  const tickable = useDebouncedTicks(
    {
      tasks: isUnknown ? undefined : rows,
      onMarkTaskAsDone: actions.markAsDone,
      onDeleteTask: actions.delete,
    },
    filters,
  );

  // The list draws these, while the header counts `rows`.
  const shown = useGradually(tickable.tasks);

  const readAgain = () => void section.readAgain();
  const takeIn = (added: CalendarItem) => {
    // An activity that is listed already has changed, for instance because somebody joined it, so
    // the section is read anew. Another one is put in if it is of today and fits the filters.
    if (rows.some(({ id }) => id === added.id)) readAgain();
    else if (isOfToday(added, filters)) section.update(withActivity(added));
  };

  useEvents({
    refreshTodo: load,
    classUpdated: (update) => section.update(withEnrolled(update)),
    // A copy: the publisher may go on changing its record
    taskAdded: (item) => subscribeToTaskAdded && takeIn(InfrastructureUtils.deepCopy(item)),
    taskUpdated: readAgain,
    // A tick made elsewhere matters if the row is listed here; one taken back matters in any case.
    // Reading waits for the saves, since the answer could otherwise still hold the old state.
    taskDoneChanged({ taskId, done }) {
      // What is to be done again may not be listed yet
      const isConcerned = !done || rows.some(({ id }) => id === taskId);
      // A row that is ticked here stays until the next load
      if (isConcerned && !navigation.isFocused()) void whenActivitiesAreSaved().then(readAgain);
    },
    contactDataUpdated: readAgain,
    contactsFound: readAgain,
    serviceErrored: readAgain,
    // The id is enough to take the row out, so nothing is fetched.
    taskDeleted: ({ id }) => section.update(without(id)),
  });

  // A section without `showIfEmpty` gets no error text here and goes on to the list, without a
  // header as it has no rows.
  if (isUnknown && showIfEmpty)
    return <ComponentError text={t(texts.errorOccurredTryAgain)} onRetry={load} retrying={refreshing} />;
  return (
    <TaskList
      header={rows.length ? <TaskListHeader title={title} tasksCount={rows.length} /> : null}
      {...tickable}
      tasks={shown}
      loading={!initialized}
      showIfEmpty={showIfEmpty}
      onSwipeStart={onSwipeStart}
      onSwipeRelease={onSwipeRelease}
      editDeletionGoBackTo={onDeleteGoBackToView.home}
    />
  );
}
