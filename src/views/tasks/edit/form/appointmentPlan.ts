import type { Marks } from '@/services/agenda/appointments';
import { type Attendee, hasWanted, isSettled, type Seat } from '@/services/agenda/seats';
import type { CalendarItem } from '@/services/domain/tasks';
import { PlatformError } from '@/services/PlatformError';

import type { EditedActivity } from '../ActivityEditor';
import { type ActivityForm, isStaffScheduled, withoutHidden } from './ActivityForm';

export const isOfSeries = ({
  bookingId,
  isSingleOccurrence,
}: Pick<CalendarItem, 'bookingId' | 'isSingleOccurrence'>): boolean =>
  !!bookingId && isSingleOccurrence === false;

type Ids = Pick<CalendarItem, 'id' | 'bookingId' | 'isSingleOccurrence'>;

/** What the form says of each contact. The note says why they are booked against the rules. */
function getSeats(form: ActivityForm, ids: Ids, note?: string) {
  const { activityType, operator, startTime, endTime, members, ...sent } = withoutHidden(form);
  return members.map(({ id: userId, name, done, participantNotes }) => {
    if (!activityType || !startTime || operator?.type !== 'Staff') throw new PlatformError();
    const seat: Seat = {
      ...ids,
      serviceId: activityType.id,
      serviceName: activityType.text,
      staffId: operator.id,
      staffName: operator.text,
      date: sent.date,
      startTime,
      endTime: isStaffScheduled(activityType) ? undefined : endTime,
      notes: sent.notes,
      instructions: sent.instructions,
      liveEvent: sent.liveEvent,
      participant: { userId, participated: done, notes: note || participantNotes },
    };
    return { userId, name, seat };
  });
}

function getBookedSeats({ initial, saved }: EditedActivity): Attendee[] {
  if (saved?.kind !== 'service') return [];
  const { address, isSingleOccurrence } = saved.appointment;
  return getSeats(initial, { id: address.id, bookingId: address.bookingId, isSingleOccurrence });
}

/** Whoever is booked, or was on the way when an earlier save had to stop, and whoever is new, with what the form wants. */
export function getAttendees(activity: EditedActivity, note?: string): Attendee[] {
  const known = activity.attendees ?? getBookedSeats(activity);
  const seats = getSeats(activity.form, { id: '' }, note);
  const newcomers = seats.filter(({ userId }) => !known.some((one) => one.userId === userId));
  return [...known, ...newcomers.map(({ userId, name }) => ({ userId, name }))].map((attendee) => ({
    ...attendee,
    wanted: seats.find(({ userId }) => userId === attendee.userId)?.seat,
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

/** Somebody's in the appointment after a save or, where nobody came along, as before. None when nobody is booked. */
export function getSavedSeat(attendees: Attendee[]): Seat | undefined {
  const isThere = ({ seat, isUncertain, isLeftAlone }: Attendee) => seat && !isUncertain && !isLeftAlone;
  return (attendees.find(hasArrived) ?? attendees.find(isThere))?.seat;
}
