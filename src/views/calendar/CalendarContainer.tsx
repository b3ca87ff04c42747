/*
 * Holds the state behind the calendar tab and connects it to loading, news and navigation. A touch
 * on a picker or page goes through `move`, which works out the new selection and, if needed, a new
 * request; `useWeekContent` loads that request, and its content flows down to Calendar. News from
 * elsewhere either changes the loaded events in place or asks for the same week again through
 * `reload`.
 */
import { useCallback, useState } from 'react';

import { atTimeOf } from '@/services/activityTimes';
import { activityKinds } from '@/services/agenda/activityKinds';
import { type CalendarDisplayEvent, getWeekPosition, isTimed } from '@/services/agenda/calendarDayEvents';
import { DateUtils } from '@/services/DateUtils';
import { onDeleteGoBackToView } from '@/services/domain/tasks';
import { NavigationService } from '@/services/navigation/NavigationService';
import { useNow } from '@/services/useNow';

import { Calendar } from './Calendar';
import { createDateGrid, type DateGrid, getMonthIndex } from './dateGrid';
import { type CalendarSelection, selectDate, selectDay, selectWeek } from './selection';
import { useCalendarNews } from './useCalendarNews';
import { useWeekContent, type WeekRequest } from './useWeekContent';

/**
 * Cuts the week around the selected day out of the grid: a start index of 14 gives the days 14 to
 * 20. At the end of the grid the slice may be shorter.
 */
function requestWeek(grid: DateGrid, selection: CalendarSelection): WeekRequest {
  const position = getWeekPosition(selection.selectedDate, selection.selectedDateIndex);
  const days = grid.days.slice(position.startIndex, position.startIndex + 7);
  return { week: { ...position, days }, indicator: 'loading' };
}

/** The calendar tab. It begins anew each day: who takes up the phone in the morning finds today. */
export function CalendarContainer() {
  // With a new key React drops the old component and its state, so grid, selection and an open
  // month list all start afresh.
  return <CalendarOfToday key={useNow(() => new Date().toDateString())} />;
}

/** It owns the selected day: pickers and pages are told where to be. */
function CalendarOfToday() {
  // Built once per mount, because the indexes in the selection refer to exactly this grid.
  const [grid] = useState(() => createDateGrid(new Date()));
  // Selection and request share one state, so a move changes both in the same update and no render
  // sees the day of one week with the request of another.
  const [{ selection, request }, setState] = useState(() => {
    const today = selectDate(grid, new Date());
    return { selection: today, request: requestWeek(grid, today) };
  });
  const [showFullCalendar, setShowFullCalendar] = useState(false);
  const [timeToShow, setTimeToShow] = useState(() => new Date());
  const { content, update, isLoading, hasFailed } = useWeekContent(request);

  /** A move to another week loads it; if that failed, so does a move to another of its days. */
  const move = (select: (from: CalendarSelection) => CalendarSelection) =>
    setState(({ selection: from, request: before }) => {
      // Computed from the state at the time of the update, so two quick moves add up. Within a
      // loaded week `before` is passed on as the same object, and nothing new is requested.
      const to = select(from);
      if (to.selectedWeek !== from.selectedWeek) return { selection: to, request: requestWeek(grid, to) };
      const isRetry = hasFailed && to.selectedDateIndex !== from.selectedDateIndex;
      return { selection: to, request: isRetry ? { week: before.week, indicator: 'loading' } : before };
    });
  // Makes a new request object for the same week. The old indicator is not carried over, so a call
  // without arguments reloads without either sign of loading.
  const reload = useCallback(
    (how: Partial<WeekRequest> = {}) =>
      setState(({ request: { week }, ...state }) => ({ ...state, request: { week, ...how } })),
    [],
  );

  useCalendarNews({
    request,
    isLoading,
    hasFailed,
    changeEvents: (change) =>
      update((current) => ({ ...current, displayEvents: change(current.displayEvents) })),
    reload,
    onTaskAdded: (task) => {
      // Only a task with hours on the selected day moves the view to its start; one added for
      // another day leaves the hours where they are.
      if (isTimed(task) && DateUtils.countDays(task.date, selection.selectedDate) === 0)
        setTimeToShow(task.startTime);
    },
  });

  const onEventSelected = useCallback(
    (event: CalendarDisplayEvent) =>
      activityKinds[event.type].open(event, onDeleteGoBackToView.home, () =>
        reload({ indicator: 'loading' }),
      ),
    [reload],
  );

  return (
    <Calendar
      {...grid}
      {...selection}
      {...content}
      showFullCalendar={showFullCalendar}
      timeToShow={timeToShow}
      loading={isLoading && request.indicator === 'loading'}
      refreshing={isLoading && request.indicator === 'refreshing'}
      hasFailed={hasFailed}
      onDaySelected={(index) => move((from) => selectDay(grid, from, index))}
      onWeekSelected={(week) => {
        // Also moves the hours to the present time, which a move by single days does not do.
        move((from) => selectWeek(grid, from, week));
        setTimeToShow(new Date());
      }}
      onMonthSelected={(selectedMonth) => move((from) => ({ ...from, selectedMonth }))}
      onToggleFullCalendar={() => {
        // Browsing may have left the list at another month, so each toggle returns to the month of
        // the selected day.
        setShowFullCalendar(!showFullCalendar);
        move((from) => ({ ...from, selectedMonth: getMonthIndex(grid, from.selectedDate) }));
      }}
      onEventSelected={onEventSelected}
      onTimeSelected={(time) => NavigationService.goToAddTask(undefined, selection.selectedDate, time)}
      onAddTask={() => NavigationService.goToAddTask(undefined, atTimeOf(selection.selectedDate, new Date()))}
      onRefresh={() => reload({ indicator: 'refreshing' })}
    />
  );
}
