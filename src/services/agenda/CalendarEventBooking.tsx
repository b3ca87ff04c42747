/*
 * Works out the booking status of an event, picks the caller's element for it and renders a copy
 * that carries the status.
 */
import { cloneElement, isValidElement, type ReactElement, useMemo } from 'react';

import {
  type BookingEvent,
  type CalendarStatusResult,
  type EventStatus,
  getCalendarEventStatus,
} from './classBookingStatus';

type StatusDrawing = ReactElement<{ eventStatus?: CalendarStatusResult }>;

const Nothing = (_: { eventStatus?: CalendarStatusResult }) => null;

/** Draws the element that stands for a contact's booking status, and hands it the status. */
export function CalendarEventBooking({
  event,
  userInFacility = false,
  components,
  notFoundComponent = <Nothing />,
}: {
  event: BookingEvent;
  userInFacility?: boolean;
  components: Partial<Record<EventStatus, StatusDrawing>>;
  notFoundComponent?: StatusDrawing;
}) {
  // Worked out again only for another event object or flag: an event changed in place keeps its
  // old status.
  const eventStatus = useMemo(
    () => getCalendarEventStatus({ event, userInFacility }),
    [event, userInFacility],
  );
  const drawing = components[eventStatus.status] ?? notFoundComponent;
  // The default stands in only for undefined; a `notFoundComponent` of null ends here when the
  // status has no drawing.
  if (!isValidElement(drawing)) throw new Error('Component not found');
  return cloneElement(drawing, { eventStatus });
}
