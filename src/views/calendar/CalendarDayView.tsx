/*
 * Shows one day per page and gives the pages one vertical position. A single SharedScroll goes to
 * each CalendarDay. `timeToShow` sets its offset, and the start of a drag applies that offset to
 * the registered views again, so the neighbouring day comes into sight at the same hours. One
 * index stands for the same day in `days`, `displayEvents` and `availability`.
 */
import { useLayoutEffect, useState } from 'react';

import { Pager } from '@/components/page/Pager';
import { LayoutStyles } from '@/components/theme/LayoutStyles';
import type { CalendarDisplayEvent } from '@/services/agenda/calendarDayEvents';

import { CalendarDay } from './CalendarDay';
import { getOffsetToShow } from './dayGeometry';
import type { WeekContent } from './loadWeek';
import { SharedScroll } from './SharedScroll';

export interface CalendarDayViewProps extends WeekContent {
  calendarWidth: number;
  days: Date[];
  selectedDateIndex: number;
  refreshing: boolean;
  /** The shown week could not be had: its days are not free, but unknown. */
  hasFailed: boolean;
  /** Each new one scrolls to its time of day. */
  timeToShow: Date;
  onDaySelected: (index: number) => void;
  onEventSelected: (event: CalendarDisplayEvent) => void;
  onTimeSelected: (time: Date) => void;
  onRefresh: () => void;
}

/** The hours of one day a page. */
export function CalendarDayView({
  days,
  selectedDateIndex,
  displayEvents,
  availability,
  timeToShow,
  hasFailed,
  onDaySelected,
  ...page
}: CalendarDayViewProps) {
  // Made by an initializer, so it stays the same object across renders; a new one would lose the
  // offset and the registered views.
  const [scroll] = useState(() => new SharedScroll());

  useLayoutEffect(() => {
    // Noted first, because `align` scrolls to the offset noted last.
    scroll.note(getOffsetToShow(timeToShow));
    scroll.align();
  }, [scroll, timeToShow]);

  return (
    <Pager
      testID="days"
      page={selectedDateIndex}
      pages={days}
      pageWidth={page.calendarWidth}
      onPageSelected={onDaySelected}
      onDragStart={scroll.align}
      style={LayoutStyles.fullflex}
      renderPage={(day, index) => (
        <CalendarDay
          {...page}
          day={day}
          events={displayEvents[index]}
          isUnknown={hasFailed && !displayEvents[index]}
          availability={availability[index]}
          scroll={scroll}
          isShown={index === selectedDateIndex}
        />
      )}
    />
  );
}
