import { texts } from '@/i18n/texts';
import { type ClassBookingResult, classBookingResults } from '@/services/domain/calendar';
import { t } from '@/services/I18nService';

import type { ClassOccurrence } from './classOccurrence';
import type { ClassPhase } from './classRules';

type Bookings = Pick<ClassOccurrence, 'participants' | 'maxParticipants'>;

/** How many have booked; from the start on, or once the check-in is open, how many of them are there. */
export function getListTitle(
  { participants, maxParticipants, checkInEnabled }: Bookings & Pick<ClassOccurrence, 'checkInEnabled'>,
  { hasStarted, hasCheckInStarted }: ClassPhase,
): string {
  const enrolled = participants.length;
  if (checkInEnabled && hasCheckInStarted) {
    const checkedIn = participants.filter(({ checkedInOn }) => checkedInOn).length;
    return t(texts.participantCount, `${checkedIn}/${enrolled}`);
  }
  if (hasStarted) {
    const tookPart = participants.filter(({ participated }) => participated).length;
    return t(texts.participantCount, `${tookPart}/${enrolled}`);
  }
  return t(texts.enrolledCount, maxParticipants ? `${enrolled}/${maxParticipants}` : enrolled);
}

/** The places left; none to tell for a class without a maximum. */
export function getPlacesText({ participants, maxParticipants }: Bookings): string | undefined {
  if (!maxParticipants) return undefined;
  const places = maxParticipants - participants.length;
  if (places <= 0) return t(texts.full);
  return places === 1 ? t(texts.onePlace) : t(texts.places, places);
}

interface Notice {
  text: string;
  isError?: boolean;
}

/** What the staff member hears about a booking that the platform has answered. */
export function getBookingNotice(
  result: ClassBookingResult | undefined,
  { name, station, maxParticipants }: { name: string; station?: string; maxParticipants?: number },
): Notice | undefined {
  switch (result) {
    case classBookingResults.booked:
      return { text: t(texts.bookingCompleted) };
    case classBookingResults.userAddedToWaitingList:
      return { text: t(texts.addedToWaitingList, name) };
    case classBookingResults.tooManyParticipants:
      return { text: t(texts.classPlacesAtMaximum, maxParticipants), isError: true };
    case classBookingResults.placeNotAvailable:
      // Without a station two blanks are left where its number would stand
      return { text: t(texts.stationNoLongerAvailable, station).replace(/ {2,}/g, ' '), isError: true };
    default:
      return undefined;
  }
}
