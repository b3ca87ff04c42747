/*
 * Brings an appointment to what the form says in two stages. Changes that leave seats in place go
 * out first, and the attendees are updated in memory to match. The plan then carries out what is
 * still unsettled, and isn't called when nothing is. A failure in the first stage rejects before
 * the plan starts.
 */
import { saveMarks, saveTexts, updateOfSeries } from '@/services/agenda/appointments';
import { addressOf } from '@/services/agenda/movedAppointments';
import type { BookingIds } from '@/services/agenda/places';
import type { SeatPlan } from '@/services/agenda/SeatPlan';
import { type Attendee, isSettled, type Seat } from '@/services/agenda/seats';
import type { ServiceUpdate } from '@/services/domain/calendar';

import type { EditedActivity } from '../ActivityEditor';
import {
  getAttendees,
  getSeatChanges,
  isOfSeries,
  keepsSeat,
  type SeatChanges,
} from '../form/appointmentPlan';

/**
 * Sends what the form has changed, and gives where everybody stands then. The refusal of one contact is no failure: it
 * stands with them.
 */
export async function saveAppointment(
  activity: EditedActivity,
  plan: SeatPlan,
  note?: string,
): Promise<Attendee[]> {
  const attendees = getAttendees(activity, note);
  const changes = getSeatChanges(attendees.filter(keepsSeat));
  const latest = changes ? await changeAppointment(changes, attendees, activity.form.endTime) : attendees;
  return latest.every(isSettled) ? latest : plan.carryOut(latest);
}

/** Changes it as it is: nobody is booked anew. */
async function changeAppointment(
  { seat, wanted, marks, hasNewTexts, isMoved }: SeatChanges,
  attendees: Attendee[],
  endTime?: Date,
): Promise<Attendee[]> {
  const { id, bookingId, isSingleOccurrence } = seat;
  const address = addressOf(seat);
  // These ids stay unless the series update answers with others.
  let ids: BookingIds = { id, bookingId };
  if (Object.keys(marks).length) await saveMarks(address, marks);
  // The series update sends times and texts together, so saveTexts is only for seats outside a
  // series.
  if (isOfSeries(seat) && (isMoved || hasNewTexts))
    ids = await updateOfSeries(address, getSeriesUpdate({ ...wanted, endTime }, bookingId, !isMoved), seat);
  else if (hasNewTexts) await saveTexts(address, wanted, seat);
  // Whoever has the changed seat gets its new values and ids but keeps their own participant; the
  // others pass through untouched.
  return attendees.map((attendee) => {
    if (attendee.seat?.id !== id) return attendee;
    const { participant } = attendee.wanted ?? attendee.seat;
    return { ...attendee, seat: { ...wanted, ...ids, isSingleOccurrence, participant } };
  });
}

/**
 * The caller's spread sets endTime even when it is undefined, and the default then uses the start:
 * 10:00 without an end goes out as 10:00 to 10:00.
 */
function getSeriesUpdate(
  { participant, startTime, endTime = startTime, notes, instructions }: Seat,
  bookingId = '',
  onlyNotesChanged: boolean,
): ServiceUpdate {
  const { userId, notes: contactNotes } = participant;
  const times = { date: startTime, startTime, endTime };
  return { bookingId, userId, ...times, notes, instructions, onlyNotesChanged, contactNotes };
}
