/*
 * Turns booked services, classes and events of the phone into the one CalendarItem shape. Services
 * and classes get their day from the partition date and their hours from getActivityTimes, whereas
 * a phone event brings full dates, from which its day and partition date are derived. mapServices
 * runs mapService over a list and can drop what has ended.
 */
import type { PhoneCalendarEvent } from '@/device/calendar';
import { DateUtils } from '@/services/DateUtils';
import type { ClassEvent, FacilityService, StaffEventItem } from '@/services/domain/calendar';
import { toPerson } from '@/services/domain/person';
import { type CalendarItem, eventTypes } from '@/services/domain/tasks';
import { dateFormats, I18nService } from '@/services/I18nService';
import { getApiPartitionDate } from '@/services/repository/apiDates';

import { activityColors } from './activityColors';
import { getActivityTimes } from '@/services/activityTimes';

/** Booked services, classes and the phone's events, as the lists and calendars show them. */

export function mapService(
  service: StaffEventItem,
  facilityServices?: Pick<FacilityService, 'id' | 'color'>[] | null,
): CalendarItem {
  const date = I18nService.parseDate(service.partitionDate, dateFormats.apiPartitionDate);
  // Matched by eventTypeId, not by the id of the booking. Without a list this stays undefined, and
  // the service's own colour counts.
  const facilityService = facilityServices?.find(({ id }) => id === service.eventTypeId);
  const users = (service.participants ?? []).map((participant) => ({
    userId: participant.userId,
    ...toPerson(participant),
    done: !!participant.participated,
  }));
  // A facility service that is found decides the colour even if it has none. A
  // numberOfParticipants of 0 falls through to actualParticipants, as the operator is ||. One
  // participant who took part makes the whole service done.
  return {
    id: service.id,
    bookingId: service.bookingId,
    type: eventTypes.service,
    date,
    ...getActivityTimes(date, service),
    partitionDate: service.partitionDate,
    name: service.name,
    color: facilityService ? facilityService.color : service.color || activityColors.defaultServiceColor,
    participants: service.numberOfParticipants || service.actualParticipants || 0,
    maxParticipants: service.maxParticipants,
    isMultiUserTask: (service.maxParticipants ?? 0) > 1,
    users,
    done: users.some(({ done }) => done),
    pictureUrl: service.pictureUrl,
    liveEvent: service.liveEvent,
    serviceId: service.eventTypeId,
    staffId: service.staffId,
    isSingleOccurrence: service.isSingleOccurrence ?? true,
  };
}

export function mapServices(
  services: StaffEventItem[],
  facilityServices?: Pick<FacilityService, 'id' | 'color'>[] | null,
  onlyNotEnded = false,
): CalendarItem[] {
  const items = services.map((service) => mapService(service, facilityServices));
  if (!onlyNotEnded) return items;
  const now = new Date();
  // An item without an end is dropped too. One that ends this very second has a difference of 0
  // and stays.
  return items.filter(({ endTime }) => endTime && I18nService.dateDiff(endTime, now, 'seconds') >= 0);
}

export function mapClass(event: ClassEvent): CalendarItem {
  const date = I18nService.parseDate(event.partitionDate, dateFormats.apiPartitionDate);
  return {
    id: event.id,
    type: eventTypes.class,
    date,
    ...getActivityTimes(date, event),
    partitionDate: event.partitionDate,
    name: event.name,
    color: activityColors.defaultClassColor,
    participants: event.actualParticipants || 0,
    maxParticipants: event.maxParticipants,
    pictureUrl: event.pictureUrl,
    bookingAvailable: event.bookingAvailable,
    liveEvent: event.liveEvent,
  };
}

export function mapNativeCalendarEvent(event: PhoneCalendarEvent): CalendarItem {
  const start = I18nService.parseDate(event.startDate);
  const end = I18nService.parseDate(event.endDate);
  // For an all-day event the local day can mislead: midnight in UTC on 10 May is still 9 May in
  // New York.
  const date = event.allDay ? getNamedDay(start) : I18nService.getStartUnitDate(start, 'day');
  // All-day events get no times and never span days here. A timed one from 22:00 to 01:00 does,
  // although it lasts only three hours.
  return {
    id: event.id,
    type: eventTypes.calendarEvent,
    date,
    ...(!event.allDay && { startTime: start, endTime: end }),
    partitionDate: getApiPartitionDate(date),
    name: event.title,
    color: event.calendar?.color || activityColors.nativeCalendarEventBackground,
    users: event.attendees?.map(({ name }) => toPerson({ fullName: name })),
    spansMultipleDays: !event.allDay && DateUtils.countDays(start, end) !== 0,
  };
}

/** Some phones give the day of an all-day event as its midnight in UTC, others as its local midnight. */
function getNamedDay(start: Date): Date {
  // getTime counts milliseconds from a midnight in UTC, and a day has 86,400,000 of them. Local
  // midnight in Tokyo is 15:00 in UTC, which leaves 54,000,000, so the local day is taken.
  const isMidnightInUtc = start.getTime() % 86_400_000 === 0;
  return isMidnightInUtc
    ? new Date(start.getUTCFullYear(), start.getUTCMonth(), start.getUTCDate())
    : I18nService.getStartUnitDate(start, 'day');
}
