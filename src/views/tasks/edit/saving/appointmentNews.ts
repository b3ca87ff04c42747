import { texts } from '@/i18n/texts';
import { explainBookings } from '@/services/agenda/bookingNotices';
import { AppointmentMoved, isMoved } from '@/services/agenda/movedAppointments';
import type { Attendee } from '@/services/agenda/seats';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { t } from '@/services/I18nService';
import { NotificationService } from '@/services/notifications/NotificationService';

import type { EditedActivity } from '../ActivityEditor';
import { type ActivityContact, type ActivityForm, getFormerState, isShared } from '../form/ActivityForm';
import { getSavedItem } from '../form/appointmentPlan';

const hourOf = ({ date, startTime, operator }: ActivityForm) => ({ date, startTime, staffId: operator?.id });

/**
 * Tells what a colleague has made of an appointment since the user has `seen` it. Gives whether it can be saved as the form
 * says: not when nobody is left in it, nor when both have moved it.
 */
export function tellChanges(seen: EditedActivity, { form, initial, saved }: EditedActivity): boolean {
  if (saved?.kind !== 'service' || saved === seen.saved) return true;
  const { appointment } = saved;
  const hour = hourOf(seen.initial);
  const hasMoved = isMoved(appointment, hour);
  const isIn = ({ members }: ActivityForm, { id }: ActivityContact) => members.some((one) => one.id === id);
  const left = seen.initial.members.filter((one) => isIn(seen.form, one) && !isIn(initial, one));
  const joined = initial.members.filter((one) => !isIn(seen.initial, one) && !isIn(seen.form, one));
  const news = [
    ...(hasMoved ? [new AppointmentMoved(appointment, hour).message] : []),
    ...left.map(({ name }) => t(texts.labelled, name, t(texts.noLongerBooked))),
    ...joined.map(({ name }) => t(texts.labelled, t(texts.enrolled), name)),
  ].join('\n');
  const canSave = !!form.members.length && !(hasMoved && isMoved(appointment, hourOf(form)));
  if (news) (canSave ? NotificationService.showInfo : NotificationService.showErrorSticky)(news);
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
 * Tells the user and the other screens what has become of an appointment that was to be as the form says. They know it by
 * its former id, unless it is new.
 */
export function tellSaved(activity: EditedActivity, attendees: Attendee[], oldId?: string): void {
  const { publishServiceErrored, publishTaskAdded, publishTaskUpdated } = EventAggregatorService;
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
