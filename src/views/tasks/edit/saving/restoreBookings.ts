import { askUntilAnswered } from '@/services/lists/askUntilAnswered';
import { PlatformError } from '@/services/PlatformError';
import { holdSession } from '@/services/repository/savesInTurn';

import type { EditedActivity } from '../ActivityEditor';
import { tellSaved } from './appointmentNews';
import { saveAppointment } from './saveAppointment';

/**
 * For an editor that is left without saving, after a save that had to stop on the way: whoever has given up their hour for
 * it gets that back as soon as the platform answers.
 */
export function restoreBookings(activity: EditedActivity): void {
  const { initial, saved, attendees } = activity;
  if (!attendees) return;
  let latest = { ...activity, form: saved ? initial : { ...initial, members: [] } };
  const requireSession = holdSession();
  const restore = async () => {
    const after = await saveAppointment(latest);
    if (!after) return;
    latest = { ...latest, attendees: after.filter(({ isGone }) => !isGone) };
    if (after.some(({ isUncertain }) => isUncertain)) throw new PlatformError();
    tellSaved({ ...latest, attendees }, after);
  };
  askUntilAnswered(async () => {
    try {
      requireSession();
    } catch {
      return;
    }
    await restore();
  });
}
