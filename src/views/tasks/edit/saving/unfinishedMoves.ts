import { unbookAll } from '@/services/agenda/cancelAppointment';
import type { Attendee } from '@/services/agenda/seats';

import type { ActivityEditor } from '../ActivityEditor';
import { getAttendees } from '../form/appointmentPlan';

/** What becomes of people whom a save has left on the way to another hour, when no other save follows. */

/** The editor is left: whoever has given up their hour gets that back as soon as the platform answers. */
export function restoreBookings({ activity, plan }: ActivityEditor): void {
  const { initial, saved, attendees } = activity;
  if (!attendees) return;
  const form = saved ? initial : { ...initial, members: [] };
  void plan.complete(getAttendees({ ...activity, form }), new Date());
}

/** The activity is deleted: whoever still has an hour leaves it, and nobody is given one. */
export async function cancelMove(editor: ActivityEditor, attendees: Attendee[]): Promise<void> {
  const found = await editor.plan.locate(attendees);
  await editor.plan.forget();
  editor.goOn([]);
  await unbookAll(
    found.flatMap(({ userId, name, seat, isLeftAlone }) =>
      seat && !isLeftAlone ? [{ userId, name, seat }] : [],
    ),
  );
}
