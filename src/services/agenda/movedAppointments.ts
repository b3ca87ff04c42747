import { texts } from '@/i18n/texts';
import type { CalendarItem } from '@/services/domain/tasks';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { I18nService, t } from '@/services/I18nService';
import { PlatformError } from '@/services/PlatformError';
import { getApiPartitionDate } from '@/services/repository/apiDates';

import {
  type Appointment,
  isNotThere,
  loadAppointment,
  type Marks,
  saveMarks,
  toCalendarItem,
} from './appointments';
import { describeSeat } from './bookingNotices';
import type { AppointmentAddress } from './places';

/** An appointment as the user has it before their eyes. */
type Seen = Pick<CalendarItem, 'id' | 'date'> & Partial<CalendarItem>;
type Hour = Pick<Seen, 'date' | 'startTime' | 'staffId'>;

/** What the user hears of an appointment that somebody has moved since they saw it. */
export const explainMove = (appointment: Appointment, seen: Hour): string => {
  const { startTime, assignedTo: staffId = '', assignedToDescription: staffName } = appointment;
  return t(texts.stillBooked, describeSeat({ startTime, staffId, staffName }, seen));
};

export const isMoved = ({ startTime, assignedTo }: Appointment, seen: Hour): boolean =>
  (!!seen.staffId && assignedTo !== seen.staffId) ||
  (!!seen.startTime && !I18nService.isSameTimeInterval(startTime, seen.startTime, 'minute'));

export const addressOf = (service: Seen): AppointmentAddress => ({
  id: service.id,
  partitionDate: service.partitionDate ?? getApiPartitionDate(service.date),
  bookingId: service.bookingId,
  serviceId: service.serviceId,
  staffId: service.staffId,
  userIds: service.users?.flatMap(({ userId }) => userId ?? []),
});

/** The appointment as it stands, for whoever is about to change the one that they see. */
export async function loadUnmoved(seen: Seen): Promise<Appointment> {
  const appointment = await loadAppointment(addressOf(seen));
  if (isMoved(appointment, seen)) throw new PlatformError(followMove(appointment, seen));
  return appointment;
}

/** Takes the other screens along to where the appointment stands now. Gives what the user has to hear of it. */
export function followMove(appointment: Appointment, seen: Seen): string {
  EventAggregatorService.publishTaskUpdated({
    ...toCalendarItem(appointment),
    oldId: seen.id,
    wasDone: !!seen.done,
  });
  return explainMove(appointment, seen);
}

/** Notes who took part. The platform may also be given the day as "YYYY-MM-DD". */
export async function markParticipants(seen: Seen, marks: Marks, day?: string): Promise<void> {
  try {
    await saveMarks(addressOf(seen), marks, day);
  } catch (error) {
    if (!isNotThere(error)) throw error;
    const { address } = await loadUnmoved(seen);
    await saveMarks(address, marks);
  }
}
