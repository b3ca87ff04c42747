import { I18nService } from '@/services/I18nService';

import type { ClassOccurrence } from './classOccurrence';
import type { ClassPhase } from './classRules';

type Bookings = Pick<ClassOccurrence, 'participants' | 'maxParticipants'>;

/** A class without a maximum is never full. */
export const isFull = ({ participants, maxParticipants }: Bookings): boolean =>
  !!maxParticipants && participants.length >= maxParticipants;

/** How many have booked; from the start on, or once the check-in is open, how many of them are there. */
export function getListTitle(
  { participants, maxParticipants, checkInEnabled }: Bookings & Pick<ClassOccurrence, 'checkInEnabled'>,
  { hasStarted, hasCheckInStarted }: ClassPhase,
): string {
  const enrolled = participants.length;
  if (checkInEnabled && hasCheckInStarted) {
    const checkedIn = participants.filter(({ checkedInOn }) => checkedInOn).length;
    return I18nService.t('S367', `${checkedIn}/${enrolled}`);
  }
  if (hasStarted) {
    const tookPart = participants.filter(({ partecipated }) => partecipated).length;
    return I18nService.t('S367', `${tookPart}/${enrolled}`);
  }
  return I18nService.t('S368', maxParticipants ? `${enrolled}/${maxParticipants}` : enrolled);
}

/** The places left; none to tell for a class without a maximum. */
export function getPlacesText({ participants, maxParticipants }: Bookings): string | undefined {
  if (!maxParticipants) return undefined;
  const places = maxParticipants - participants.length;
  if (places <= 0) return I18nService.t('S52');
  return places === 1 ? I18nService.t('S78') : I18nService.t('S79', places);
}
