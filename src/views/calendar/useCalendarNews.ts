import { useEffect, useEffectEvent } from 'react';
import { AppState } from 'react-native';

import { deleteTask, updateClassParticipants, updateTask } from '@/services/agenda/calendarDayChanges';
import type { CalendarItem } from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';

import type { WeekContent } from './loadWeek';
import type { WeekRequest } from './useWeekContent';

/** Whoever comes back to the app after a longer time gets the week anew. */
const MAX_AGE_MS = 600_000;

type Events = WeekContent['displayEvents'];

interface CalendarNews {
  request: WeekRequest;
  isLoading: boolean;
  changeEvents: (change: (events: Events) => Events) => void;
  reload: (how?: Partial<WeekRequest>) => void;
  onTaskAdded: (task: CalendarItem) => void;
}

/** Keeps the shown week up to date with what happens on other screens. */
export function useCalendarNews({ request, isLoading, changeEvents, reload, onTaskAdded }: CalendarNews) {
  const { week, indicator } = request;

  /** What is loading already goes on showing it. */
  const refresh = useEffectEvent((how?: Partial<WeekRequest>) =>
    reload(isLoading ? { indicator, ...how } : how),
  );
  const change = useEffectEvent((apply: (events: Events) => Events) => {
    changeEvents(apply);
    // The answer that is on its way may not know of it yet
    if (isLoading) refresh();
  });
  const add = useEffectEvent((task: CalendarItem) => {
    change((events) => updateTask(task, events, week, task.participants));
    onTaskAdded(task);
  });
  const remove = useEffectEvent((task: CalendarItem) => change((events) => deleteTask(task, events, week)));
  const refreshAvailability = useEffectEvent(() => refresh({ onlyAvailability: !isLoading }));

  useEffect(() => {
    const news = EventAggregatorService;
    const subscriptions = [
      news.subscribeTaskAdded((_, task) => add(task)),
      news.subscribeTaskDeleted((_, task) => remove(task)),
      news.subscribeTaskUpdated(() => refresh()),
      news.subscribeClassUpdated((_, update) => change((events) => updateClassParticipants(update, events))),
      news.subscribeStaffAvailabilitiesChanged(() => refreshAvailability()),
      news.subscribeUserSettingsChanged(() => refresh({ indicator: 'loading' })),
    ];
    let lastReturn = Date.now();
    const appStates = AppState.addEventListener('change', (state) => {
      if (state !== 'active' || Date.now() - lastReturn <= MAX_AGE_MS) return;
      lastReturn = Date.now();
      refresh({ indicator: 'loading' });
    });
    return () => {
      subscriptions.forEach(news.unsubscribe);
      appStates.remove();
    };
  }, []);
}
