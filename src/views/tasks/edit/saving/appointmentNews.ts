import { texts } from '@/i18n/texts';
import { loadAppointment, toCalendarItem } from '@/services/agenda/appointments';
import { describeSeat, explainBookings } from '@/services/agenda/bookingNotices';
import { addressOf, followMove, isMoved } from '@/services/agenda/movedAppointments';
import { listNewPlaces } from '@/services/agenda/places';
import type { Attendee } from '@/services/agenda/seats';
import { whenAnswered } from '@/services/connection';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';
import { beforeSaving } from '@/services/repository/beforeSaving';

import type { EditedActivity } from '../ActivityEditor';
import { type ActivityContact, type ActivityForm, getFormerState, isShared } from '../form/ActivityForm';
import { getAppointmentId, getSavedSeat } from '../form/appointmentPlan';

/**
 * Tells what a colleague has made of an appointment since the user has `seen` it. Gives whether it can be saved as the form
 * says: not when nobody is left in it, nor at an hour that the user hears of only now.
 */
export async function tellChanges(
  seen: EditedActivity,
  { form, initial, saved }: EditedActivity,
): Promise<boolean> {
  if (saved?.kind !== 'service' || seen.saved?.kind !== 'service' || saved === seen.saved) return true;
  const { appointment } = saved;
  const before = toCalendarItem(seen.saved.appointment);
  const isIn = ({ members }: ActivityForm, { id }: ActivityContact) => members.some((one) => one.id === id);
  const left = seen.initial.members.filter((one) => isIn(seen.form, one) && !isIn(initial, one));
  const joined = initial.members.filter((one) => !isIn(seen.initial, one) && !isIn(seen.form, one));
  // Some may have got another hour: whoever hears only that they left would book them twice
  const places = left.length ? await beforeSaving(listNewPlaces(addressOf(before))) : [];
  const describeLeft = ({ id, name }: ActivityContact) => {
    const place = places.find(({ userId }) => userId === id);
    const standing = place ? t(texts.stillBooked, describeSeat(place, before)) : t(texts.noLongerBooked);
    return t(texts.labelled, name, standing);
  };

  const move = isMoved(appointment, before) ? followMove(appointment, before) : undefined;
  const news = [
    ...(move ? [move] : []),
    ...left.map(describeLeft),
    ...joined.map(({ name }) => t(texts.labelled, t(texts.enrolled), name)),
  ].join('\n');
  const canSave = !!form.members.length && !move;
  if (news) (canSave ? NotificationService.showInfo : NotificationService.showErrorSticky)(news);
  if (!initial.members.length) EventAggregatorService.publishServiceErrored(before.id);
  return canSave;
}

/** Names whoever does not have what the form says. */
function tellRefusals({ form }: EditedActivity, attendees: Attendee[]): void {
  const { activityType, date, operator } = form;
  const notice = explainBookings(attendees, {
    isShared: isShared(activityType),
    date,
    staffId: operator?.id,
  });
  if (notice && attendees.every(({ reason }) => NotificationService.concernsUser(reason)))
    NotificationService.showErrorSticky(notice);
}

/**
 * Tells the user and the other screens what has become of an appointment that was to be as the form says: others may have been
 * in it before, or have come since. Where nobody can say, the screens look themselves.
 */
export async function tellSaved(activity: EditedActivity, attendees: Attendee[]): Promise<void> {
  const { publishServiceErrored, publishTaskAdded, publishTaskUpdated } = EventAggregatorService;
  tellRefusals(activity, attendees);
  const oldId = getAppointmentId(activity);
  const seat = getSavedSeat(attendees);
  const load = seat && whenAnswered(() => loadAppointment(addressOf(seat)));
  const saved = await load?.catch(() => undefined);
  if (!saved) publishServiceErrored(oldId ?? '');
  else if (!oldId) publishTaskAdded(toCalendarItem(saved));
  else
    publishTaskUpdated({
      ...toCalendarItem(saved),
      ...(saved.address.id !== oldId && { oldId }),
      ...getFormerState(activity.initial),
    });
}
