import { memo } from 'react';

import { ErrorBoundary } from '@/components/status/ErrorBoundary';
import type { CalendarDisplayEvent } from '@/services/agenda/calendarDayEvents';

import { DayEvent } from './DayEvent';
import { getLabelColumnWidth, placeRow } from './dayGeometry';

interface DayEventsProps {
  rows: CalendarDisplayEvent[][];
  calendarWidth: number;
  onEventSelected: (event: CalendarDisplayEvent) => void;
}

/** The day's timed events, in their rows. */
export const DayEvents = memo(function DayEvents({ rows, calendarWidth, onEventSelected }: DayEventsProps) {
  const left = getLabelColumnWidth();
  return rows.flatMap((row) =>
    placeRow(row, calendarWidth - left).map(({ event, ...place }) => (
      <ErrorBoundary
        // A phone event that recurs on one day has the same id each time
        key={`${event.type} ${event.id} ${Number(event.startTime)}`}
        record={event}
      >
        <DayEvent
          event={event}
          place={{ ...place, left: left + place.left }}
          onPress={() => onEventSelected(event)}
        />
      </ErrorBoundary>
    )),
  );
});
