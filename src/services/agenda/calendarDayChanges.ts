import type { CalendarItem } from '@/services/domain/tasks';
import { isEqual } from '@/services/isEqual';
import type { Change } from '@/services/lists/OptimisticState';

import {
  type CalendarDayEvents,
  type CalendarDays,
  type CalendarDisplayEvent,
  type CalendarWeekPosition,
  getDayIndex,
  isTimed,
  mapDisplayEvent,
  mapTimeFrameEvents,
} from './calendarDayEvents';
import { findUpdatedClass } from './findUpdatedClass';

/** How the shown week follows what other screens add, change and delete. Each gives a new layout. */

type Layout = CalendarDays<CalendarDayEvents>;

function changeDay(
  layout: Layout,
  index: number,
  change: (day: CalendarDayEvents) => CalendarDayEvents,
): Layout {
  const day = layout[index];
  return day ? { ...layout, [index]: change(day) } : layout;
}

/** Where a reload would show it: the latest of the whole day come first. */
export function addTask(task: CalendarItem, layout: Layout, week: CalendarWeekPosition): Layout {
  const added = mapDisplayEvent(task);
  return changeDay(layout, getDayIndex(task.date, week), (day) =>
    isTimed(task)
      ? { ...day, timeFrame: mapTimeFrameEvents([...day.timeFrame.flat(), added]) }
      : { ...day, allDay: [added, ...day.allDay] },
  );
}

export function deleteTask(task: CalendarItem, layout: Layout, week: CalendarWeekPosition): Layout {
  return changeDay(layout, getDayIndex(task.date, week), (day) => {
    if (isTimed(task)) {
      return {
        ...day,
        timeFrame: mapTimeFrameEvents(day.timeFrame.flat().filter(({ id }) => id !== task.id)),
      };
    }
    const isDeleted = (event: CalendarItem) =>
      task.bookingId ? event.bookingId === task.bookingId : event.id === task.id;
    return { ...day, allDay: day.allDay.filter((event) => !isDeleted(event)) };
  });
}

/** Moves a shown activity to its new place, or adds one that was not shown; one of another week changes nothing. */
export function updateTask(task: CalendarItem, layout: Layout, week: CalendarWeekPosition): Layout {
  if (!layout[getDayIndex(task.date, week)]) return layout;
  const shown = findShown(task, layout);
  return addTask(task, shown ? deleteTask(shown, layout, week) : layout, week);
}

/** Looks at the latest day first, and there at the all-day events; the task's own id comes before its booking. */
function findShown(task: CalendarItem, layout: Layout): CalendarDisplayEvent | undefined {
  const hasId = ({ id }: CalendarItem) => id === task.id || id === task.oldId;
  const hasBooking = ({ bookingId }: CalendarItem) => !!bookingId && bookingId === task.bookingId;
  const days = Object.values(layout).reverse();
  const findOnDays = (find: (day: CalendarDayEvents) => CalendarDisplayEvent | undefined) =>
    days.map(find).find(Boolean);
  return (
    findOnDays((day) => day.allDay.find(hasId) ?? day.timeFrame.flat().find(hasId)) ??
    findOnDays((day) => day.timeFrame.flat().find(hasBooking))
  );
}

/** The number of people booked into a class has changed. */
export function updateClassParticipants(
  update: { id: string; enrolled: number; partitionDate: number | string },
  layout: Layout,
): Layout {
  for (const [index, day] of Object.entries(layout)) {
    const events = day.timeFrame.flat();
    const updated = findUpdatedClass(events, update);
    if (!updated) continue;
    const changed = events.map((event) =>
      event === updated ? mapDisplayEvent({ ...event, participants: update.enrolled }) : event,
    );
    return { ...layout, [index]: { ...day, timeFrame: mapTimeFrameEvents(changed) } };
  }
  return layout;
}

/** Applies a change that is written for a list of activities, such as a tick, to every day. */
export function changeActivities(change: Change<CalendarItem[]>, layout: Layout): Layout {
  const days = Object.entries(layout).map(([index, day]) => {
    const allDay = change(day.allDay);
    const timed = change(day.timeFrame.flat());
    const isSame = isEqual(allDay, day.allDay) && isEqual(timed, day.timeFrame.flat());
    return [index, isSame ? day : { allDay, timeFrame: mapTimeFrameEvents(timed) }];
  });
  return Object.fromEntries(days);
}
