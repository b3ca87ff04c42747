/*
 * Loads an appointment together with what its service adds to it, and derives from that record
 * what lists and calendars need. The loaded record is the single source: whether it is shared or
 * done is computed from it on demand, so a change of its participants needs no second update
 * elsewhere.
 */
import { activityColors } from '@/services/agenda/activityColors';
import { type Appointment, type AppointmentAddress, loadAppointment } from '@/services/agenda/appointments';
import {
  type ActivityMember,
  type CalendarItem,
  defaultActivityColor,
  eventTypes,
} from '@/services/domain/tasks';
import { dataOf } from '@/services/repository/dataOf';
import { RepositoryService } from '@/services/repository/RepositoryService';

/** All that the page of an appointment shows. */
export interface LoadedAppointment extends Appointment {
  color: string;
  /** The staff member's own timetable says how long it takes. */
  bookingIntervalIsForStaff?: boolean;
}

export async function loadWithService(address: AppointmentAddress): Promise<LoadedAppointment> {
  // Both requests run side by side, and a rejection of either one rejects the whole load.
  const [appointment, answer] = await Promise.all([
    loadAppointment(address),
    RepositoryService.getFacilityServices(),
  ]);
  // Without a matching service the appointment still loads. Its colour then is
  // defaultServiceColor, while a service that is found but has an empty colour gives
  // defaultActivityColor. The picture comes from the service alone, as it is set after the spread.
  const service = dataOf(answer)?.services?.find(({ id }) => id === appointment.eventTypeId);
  return {
    ...appointment,
    color: service ? service.color || defaultActivityColor : activityColors.defaultServiceColor,
    pictureUrl: service?.pictureUrl,
    bookingIntervalIsForStaff: service?.bookingIntervalIsForStaff,
  };
}

/** Several contacts can share it. */
export const isShared = ({ maxParticipants = 0 }: Appointment): boolean => maxParticipants > 1;

/** Done with one of its participants, done at all. */
export const isDone = ({ participants }: Appointment): boolean => participants.some(({ done }) => done);

/** The appointment as lists and calendars show it. */
export function toCalendarItem(appointment: LoadedAppointment): CalendarItem {
  // Here participants becomes a count and users holds the list: three participants of whom one is
  // done give participants 3 and done true.
  const { address, participants } = appointment;
  return {
    id: address.id,
    bookingId: address.bookingId,
    partitionDate: Number(address.partitionDate),
    type: eventTypes.service,
    serviceId: appointment.eventTypeId,
    staffId: appointment.assignedTo,
    name: appointment.name,
    color: appointment.color,
    pictureUrl: appointment.pictureUrl,
    date: appointment.date,
    startTime: appointment.startTime,
    endTime: appointment.endTime,
    liveEvent: appointment.liveEvent,
    isSingleOccurrence: appointment.isSingleOccurrence,
    isMultiUserTask: isShared(appointment),
    maxParticipants: appointment.maxParticipants,
    participants: participants.length,
    users: participants,
    done: isDone(appointment),
  };
}

type ChangeParticipants = (participants: ActivityMember[]) => ActivityMember[];

/**
 * Takes the change first and the appointment later, so that the change is applied to whatever
 * record is the latest by then.
 */
export const changeParticipants =
  (change: ChangeParticipants) =>
  (latest: LoadedAppointment): LoadedAppointment => ({
    ...latest,
    participants: change(latest.participants),
  });
