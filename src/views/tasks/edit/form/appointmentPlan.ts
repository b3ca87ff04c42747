import type { BookedService, ServiceToBook } from '@/services/agenda/serviceShops';
import { type CalendarItem, eventTypes } from '@/services/domain/tasks';
import { I18nService } from '@/services/I18nService';
import { PictureUtils } from '@/services/PictureUtils';
import { getApiPartitionDate } from '@/services/repository/apiDates';

import {
  type ActivityContact,
  type EditTaskFormState,
  isDone,
  isShared,
  isStaffScheduled,
} from './EditTaskFormState';
import type { SavedActivity } from './savedForm';

/** A booked service, with the form as it was loaded. */
export type SavedAppointment = SavedActivity & { kind: 'service' };

/** What has to be sent so that the platform has what the form says. */
export interface AppointmentPlan {
  /** To another time, day or staff member. */
  isMoved: boolean;
  hasNewTexts: boolean;
  /** By user id, for those who stay. */
  marks: Record<string, boolean>;
  toUnbook: ActivityContact[];
  toBook: ActivityContact[];
}

const doneIn = (form: EditTaskFormState, contact: ActivityContact) =>
  isShared(form.taskType) ? contact.done : form.taskDone;

const isSameMinute = (a?: Date, b?: Date) => !!a && !!b && I18nService.isSameTimeInterval(a, b, 'minute');

/**
 * `before` is the form as it was loaded: without one, everybody is new. Who is moved is booked anew, with all that the
 * form says; only an appointment of a series can be moved as it is.
 */
export function planAppointment(
  form: EditTaskFormState,
  before?: EditTaskFormState,
  isOfSeries = false,
): AppointmentPlan {
  const plan = { isMoved: false, hasNewTexts: false, marks: {}, toUnbook: [] };
  if (!before) return { ...plan, toBook: form.members };
  const isMoved =
    form.operator?.id !== before.operator?.id ||
    !isSameMinute(form.startTime, before.startTime) ||
    !isSameMinute(form.endTime, before.endTime);
  if (isMoved && !isOfSeries) return { ...plan, isMoved, toUnbook: before.members, toBook: form.members };

  const without = (listed: ActivityContact[], others: ActivityContact[]) =>
    listed.filter(({ id }) => !others.some((other) => other.id === id));
  const marks = form.members.flatMap((contact) => {
    const booked = before.members.find(({ id }) => id === contact.id);
    const done = doneIn(form, contact);
    return booked && done !== doneIn(before, booked) ? [[contact.id, done]] : [];
  });
  return {
    isMoved,
    hasNewTexts: form.notes !== before.notes || form.instructions !== before.instructions,
    marks: Object.fromEntries(marks),
    toUnbook: without(before.members, form.members),
    toBook: without(form.members, before.members),
  };
}

export const isEmptyPlan = ({ isMoved, hasNewTexts, marks, toUnbook, toBook }: AppointmentPlan): boolean =>
  !isMoved && !hasNewTexts && !Object.keys(marks).length && !toUnbook.length && !toBook.length;

export const isOfSeries = ({ address, appointment }: SavedAppointment): boolean =>
  !!address.bookingId && !appointment.isSingleOccurrence;

/** The appointment that is to be unbooked: as it was loaded, whatever the form says by now. */
export function getBookedService(
  { address: { id, bookingId }, appointment }: SavedAppointment,
  { operator, date, startTime }: EditTaskFormState,
): BookedService {
  const { eventTypeId: serviceId, isSingleOccurrence } = appointment;
  return { id, bookingId, isSingleOccurrence, serviceId, staffId: operator?.id, date, startTime };
}

export function getServiceToBook(form: EditTaskFormState): ServiceToBook | undefined {
  const { taskType, operator, startTime, endTime, notes, instructions, liveEvent } = form;
  if (!taskType || !startTime || operator?.type !== 'Staff') return undefined;
  return {
    serviceId: taskType.id,
    staffId: operator.id,
    startTime,
    endTime: isStaffScheduled(taskType) ? undefined : endTime,
    notes,
    instructions,
    liveEvent,
  };
}

export const getParticipant = (form: EditTaskFormState, contact: ActivityContact, note?: string) => ({
  userId: contact.id,
  participated: doneIn(form, contact),
  notes: note || contact.participantNotes,
});

/** What the other screens are told of the appointment. */
export function getAppointmentItem(
  form: EditTaskFormState,
  ids: Pick<CalendarItem, 'id' | 'bookingId' | 'oldId' | 'isSingleOccurrence'>,
): CalendarItem {
  const { taskType, operator, members, date, startTime, endTime, liveEvent } = form;
  return {
    ...ids,
    type: eventTypes.service,
    name: taskType?.text ?? '',
    color: taskType?.color,
    pictureUrl: taskType && 'pictureUrl' in taskType ? taskType.pictureUrl : undefined,
    serviceId: taskType?.id,
    maxParticipants: taskType?.maxNumberOfMembers,
    isMultiUserTask: isShared(taskType),
    date: I18nService.getStartUnitDate(date, 'day'),
    startTime,
    endTime,
    partitionDate: getApiPartitionDate(date),
    assignedToStaff: operator?.id,
    staffId: operator?.id,
    users: members.map((contact) => ({
      userId: contact.id,
      name: contact.text,
      picture: PictureUtils.getUserPictureUrl(contact.facilityUserPictureUrl, contact.pictureUrl),
      dorLevel: contact.dorLevel,
      done: doneIn(form, contact),
    })),
    participants: members.length,
    done: isDone(form),
    liveEvent,
  };
}
