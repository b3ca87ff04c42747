import { explainBookings } from '@/services/agenda/bookingNotices';
import type { Attendee } from '@/services/agenda/seats';
import { EventAggregatorService } from '@/services/EventAggregatorService';
import { NotificationService } from '@/services/notifications/NotificationService';

import type { EditedActivity } from '../ActivityEditor';
import { getAppointmentId, getSavedItem } from '../form/appointmentPlan';
import { getFormerState, isShared } from '../form/ActivityForm';

/** Names whoever does not have what the form says. */
export function tellRefusals({ form }: EditedActivity, attendees: Attendee[]): void {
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
