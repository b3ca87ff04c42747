import type { Marks } from '@/services/agenda/appointments';
import type { AppointmentAddress } from '@/services/agenda/places';
import { type Attendee, hasWanted, isSettled, type Seat } from '@/services/agenda/seats';
import type { CalendarItem } from '@/services/domain/tasks';
import { PlatformError } from '@/services/PlatformError';
import { getApiPartitionDate } from '@/services/repository/apiDates';

import type { EditedActivity } from '../ActivityEditor';
import { type ActivityContact, type ActivityForm, isStaffScheduled, withoutHidden } from './ActivityForm';
import type { SavedActivity } from './savedForm';

/** A booked service, with the form as it was loaded. */
export type SavedAppointment = SavedActivity & { kind: 'service' };

export const isOfSeries = ({
  bookingId,
  isSingleOccurrence,
}: Pick<CalendarItem, 'bookingId' | 'isSingleOccurrence'>): boolean =>
  !!bookingId && isSingleOccurrence === false;

type Ids = Pick<CalendarItem, 'id' | 'bookingId' | 'isSingleOccurrence'>;

/** What the form says of one contact. The note says why they are booked against the rules. */
function getSeat(form: ActivityForm, contact: ActivityContact, ids: Ids, note?: string): Seat {
  const { activityType, operator, date, startTime, endTime, notes, instructions, liveEvent } = form;
  if (!activityType || !startTime || operator?.type !== 'Staff') throw new PlatformError();
  return {
    ...ids,
    serviceId: activityType.id,
    serviceName: activityType.text,
    staffId: operator.id,
    staffName: operator.text,
    date,
    startTime,
    endTime: isStaffScheduled(activityType) ? undefined : endTime,
    notes,
    instructions,
    liveEvent,
    participant: {
      userId: contact.id,
      participated: contact.done,
      notes: note || contact.participantNotes,
    },
  };
}

function getLoadedAttendees(initial: ActivityForm, { appointment }: SavedAppointment): Attendee[] {
  const form = withoutHidden(initial);
  const { isSingleOccurrence, address } = appointment;
  const ids = { id: address.id, bookingId: address.bookingId, isSingleOccurrence };
  return form.members.map((contact) => ({
    userId: contact.id,
    name: contact.name,
    seat: getSeat(form, contact, ids),
  }));
}

/** Whoever is booked, or was on the way when an earlier save had to stop, and whoever is new, with what the form wants. */
export function getAttendees(
  { initial, saved, attendees, ...activity }: EditedActivity,
  note?: string,
): Attendee[] {
  const form = withoutHidden(activity.form);
  const known = attendees ?? (saved?.kind === 'service' ? getLoadedAttendees(initial, saved) : []);
  const wanted = new Map(
    form.members.map((contact) => [contact.id, getSeat(form, contact, { id: '' }, note)]),
  );
  const newcomers = form.members.filter(({ id }) => !known.some(({ userId }) => userId === id));
  return [...known, ...newcomers.map(({ id, name }) => ({ userId: id, name }))].map((attendee) => ({
    ...attendee,
    wanted: wanted.get(attendee.userId),
  }));
}

/** An appointment of a series moves as it is; from another one who is moved is booked anew. */
export const keepsSeat = (attendee: Attendee): boolean => {
  const { seat, wanted, isUncertain, isLeftAlone } = attendee;
  return !!seat && !!wanted && !isUncertain && !isLeftAlone && (isOfSeries(seat) || hasWanted(attendee));
};

/** They are booked as the form says. */
export const hasArrived = (attendee: Attendee): boolean => !!attendee.seat && isSettled(attendee);

/** What changes of an appointment for those who stay in it. */
export interface SeatChanges {
  /** As one of them has it, and as they shall have it. */
  seat: Seat;
  wanted: Seat;
  marks: Marks;
  hasNewTexts: boolean;
  /** To another time: only an appointment of a series can. */
  isMoved: boolean;
}

/** None when nothing changes. */
export function getSeatChanges(staying: Attendee[]): SeatChanges | undefined {
  const pairs = staying.flatMap(({ seat, wanted }) => (seat && wanted ? [{ seat, wanted }] : []));
  const [first] = pairs;
  if (!first) return undefined;
  const marks = pairs.flatMap(({ seat: { participant: before }, wanted: { participant } }) =>
    !!before.participated === !!participant.participated
      ? []
      : [[participant.userId, !!participant.participated]],
  );
  const { seat, wanted } = first;
  const hasNewTexts = seat.notes !== wanted.notes || seat.instructions !== wanted.instructions;
  const isMoved = !hasWanted(first);
  if (!marks.length && !hasNewTexts && !isMoved) return undefined;
  return { seat, wanted, marks: Object.fromEntries(marks), hasNewTexts, isMoved };
}

/** None for an appointment that nobody has yet. */
export const getAppointmentId = ({ saved, attendees = [] }: EditedActivity): string | undefined =>
  attendees.find(({ seat, isLeftAlone }) => seat?.id && !isLeftAlone)?.seat?.id ??
  (saved?.kind === 'service' ? saved.appointment.address.id : undefined);

/** Where the appointment stands after a save, or, where nobody came along, as before. None when nobody is booked. */
export function getSavedAddress(attendees: Attendee[]): AppointmentAddress | undefined {
  const isThere = ({ seat, isUncertain, isLeftAlone }: Attendee) => seat && !isUncertain && !isLeftAlone;
  const { seat } = attendees.find(hasArrived) ?? attendees.find(isThere) ?? {};
  return seat && { id: seat.id, bookingId: seat.bookingId, partitionDate: getApiPartitionDate(seat.date) };
}
