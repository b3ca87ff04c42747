import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';

import { isOwnActivity } from '@/services/agenda/activityKinds';
import { deleteTask, updateClassParticipants, updateTask } from '@/services/agenda/calendarDayChanges';
import type { CalendarItem } from '@/services/domain/tasks';
import { useEvents } from '@/services/useEvents';
import { useReturnToApp } from '@/services/useReturnToApp';

import type { WeekContent } from './loadWeek';
import type { WeekRequest } from './useWeekContent';

/** After so long away from the app the week is loaded anew. */
const MAX_AGE_MS = 600_000;

type Events = WeekContent['displayEvents'];

interface CalendarNews {
  request: WeekRequest;
  isLoading: boolean;
  /** The shown week could not be had. */
  hasFailed: boolean;
  changeEvents: (change: (events: Events) => Events) => void;
  reload: (how?: Partial<WeekRequest>) => void;
  onTaskAdded: (task: CalendarItem) => void;
}

/** Keeps the shown week up to date with what happens on other screens. */
export function useCalendarNews({
  request,
  isLoading,
  hasFailed,
  changeEvents,
  reload,
  onTaskAdded,
}: CalendarNews) {
  const { week, indicator } = request;

  /** A reload during a load keeps the mark that shows. */
  const refresh = (how?: Partial<WeekRequest>) => reload(isLoading ? { indicator, ...how } : how);
  const change = (apply: (events: Events) => Events) => {
    changeEvents(apply);
    // The answer under way may be older than this change
    if (isLoading) refresh();
  };
  const add = (task: CalendarItem) => {
    if (!isOwnActivity(task)) return;
    change((events) => updateTask(task, events, week));
    onTaskAdded(task);
  };

  useEvents({
    taskAdded: add,
    taskDeleted: (task) => change((events) => deleteTask(task, events, week)),
    taskUpdated: () => refresh(),
    contactDataUpdated: () => refresh(),
    contactsFound: () => refresh(),
    serviceErrored: () => refresh(),
    classUpdated: (update) => change((events) => updateClassParticipants(update, events)),
    staffAvailabilitiesChanged: () => refresh({ onlyAvailability: !isLoading }),
    userSettingsChanged: () => refresh({ indicator: 'loading' }),
  });

  const loadAnew = () => refresh({ indicator: 'loading' });
  useReturnToApp(MAX_AGE_MS, loadAnew);
  const navigation = useNavigation();
  const loadIfFailed = useEffectEvent(() => hasFailed && loadAnew());
  useEffect(() => navigation.addListener('focus', () => void loadIfFailed()), [navigation]);
}
