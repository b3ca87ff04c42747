import type { SeatPlan } from '@/services/agenda/SeatPlan';

import type { EditedActivity } from '../ActivityEditor';
import { getAttendees } from '../form/appointmentPlan';
import { tellSaved } from './appointmentNews';
import { saveAppointment } from './saveAppointment';

/**
 * For an editor that is left without saving, after a save that had to stop on the way: whoever has given up their hour for
 * it gets that back as soon as the platform answers.
 */
export function restoreBookings(activity: EditedActivity, plan: SeatPlan): void {
  const { initial, saved, attendees } = activity;
  if (!attendees) return;
  let latest = { ...activity, form: saved ? initial : { ...initial, members: [] } };
  plan.settle(
    async () => {
      await plan.keep(getAttendees(latest));
      const after = (await saveAppointment(latest, plan)) ?? [];
      latest = { ...latest, attendees: after.filter(({ isGone }) => !isGone) };
      return after;
    },
    (after) => tellSaved({ ...latest, attendees }, after),
  );
}
