import { texts } from '@/i18n/texts';
import { explainBookings } from '@/services/agenda/bookingNotices';
import { followMove, isMoved } from '@/services/agenda/movedAppointments';
import type { Attendee } from '@/services/agenda/seats';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';

import type { EditedActivity } from '../ActivityEditor';
import { type ActivityContact, type ActivityForm, getFormerState, isShared } from '../form/ActivityForm';
import { getAppointmentId, getAppointmentItem, getSavedItem } from '../form/appointmentPlan';

/**
 * Tells what a colleague has made of an appointment since the user has `seen` it. Gives whether it can be saved as the form
 * says: not when nobody is left in it, nor at an hour that the user hears of only now.
 */
export function tellChanges(seen: EditedActivity, { form, initial, saved }: EditedActivity): boolean {
  if (saved?.kind !== 'service' || seen.saved?.kind !== 'service' || saved === seen.saved) return true;
  const before = getAppointmentItem(seen.initial, seen.saved.appointment.address);
  const move = isMoved(saved.appointment, before) ? followMove(saved.appointment, before) : undefined;
  const isIn = ({ members }: ActivityForm, { id }: ActivityContact) => members.some((one) => one.id === id);
  const left = seen.initial.members.filter((one) => isIn(seen.form, one) && !isIn(initial, one));
  const joined = initial.members.filter((one) => !isIn(seen.initial, one) && !isIn(seen.form, one));
  const news = [
    ...(move ? [move.message] : []),
    ...left.map(({ name }) => t(texts.labelled, name, t(texts.noLongerBooked))),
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

/** Tells the user and the other screens what has become of an appointment that was to be as the form says. */
export function tellSaved(activity: EditedActivity, attendees: Attendee[]): void {
  const { publishServiceErrored, publishTaskAdded, publishTaskUpdated } = EventAggregatorService;
  const oldId = getAppointmentId(activity);
  const item = getSavedItem(activity, attendees);
  if (!item) publishServiceErrored(oldId ?? '');
  else if (!oldId) publishTaskAdded(item);
  else
    publishTaskUpdated({
      ...item,
      ...(item.id !== oldId && { oldId }),
      ...getFormerState(activity.initial),
    });
  tellRefusals(activity, attendees);
}
